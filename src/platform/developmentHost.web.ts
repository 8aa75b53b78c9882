const port = process.env.EXPO_PUBLIC_API_PORT || 4000;

export function developmentApiOrigin(): string {
  return `http://${globalThis.location?.hostname ?? 'localhost'}:${port}`;
}
