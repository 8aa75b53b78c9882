const port = process.env.EXPO_PUBLIC_API_PORT || 4000;

export function developmentApiOrigin(): string {
  return `http://${globalThis.location?.hostname ?? 'localhost'}:${port}`;
}

/** Beside the app, so that the browser lets the app sign its pages in. */
export const developmentBackOffice = (): string => `${globalThis.location?.origin ?? ''}/back-office`;
