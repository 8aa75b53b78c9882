export const DEVELOPMENT_API_PORT = 4000;

export function developmentApiOrigin(): string {
  return `http://${globalThis.location?.hostname ?? 'localhost'}:${DEVELOPMENT_API_PORT}`;
}
