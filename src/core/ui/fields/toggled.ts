/** Takes a choice back, or adds it at the end. */
export const toggled = <Choice>(chosen: readonly Choice[], choice: Choice): Choice[] =>
  chosen.includes(choice) ? chosen.filter((other) => other !== choice) : [...chosen, choice];
