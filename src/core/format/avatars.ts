const AVATAR_COLORS = ['#2F80ED', '#EB5757', '#27AE60', '#9B51E0', '#F2994A', '#2D9CDB', '#EB579A'] as const;

export function avatarColorFor(key: number): string {
  return AVATAR_COLORS[Math.abs(Math.trunc(key)) % AVATAR_COLORS.length] ?? AVATAR_COLORS[0];
}

/** One whole character: a name may begin with an emoji. */
const firstCharacter = (text: string) => Array.from(text)[0] ?? '';

export function initialsFor(name: string | null | undefined, fallback: string | number): string {
  const bareName = name?.trim().replace(/^@+/, '').trim();
  return bareName ? firstCharacter(bareName).toUpperCase() : firstCharacter(String(fallback));
}
