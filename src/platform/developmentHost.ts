import Constants from 'expo-constants';

export const DEVELOPMENT_API_PORT = 4000;

/** The computer that serves the bundle also runs the development server. */
export function developmentApiOrigin(): string {
  const host = Constants.expoConfig?.hostUri?.split(':')[0] ?? 'localhost';
  return `http://${host}:${DEVELOPMENT_API_PORT}`;
}
