/** The day that uploads carry: the one in UTC. */
export const utcDay = (): string => new Date().toISOString().slice(0, 10);
