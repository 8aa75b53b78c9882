export const copiedTexts: string[] = [];

export const copyText = async (text: string) => copiedTexts.push(text) > 0;
