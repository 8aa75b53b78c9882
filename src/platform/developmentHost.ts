import Constants from 'expo-constants';

const port = process.env.EXPO_PUBLIC_API_PORT || 4000;

/** The computer that serves the bundle also runs the development server. */
export function developmentApiOrigin(): string {
  const host = Constants.expoConfig?.hostUri?.split(':')[0] ?? 'localhost';
  return `http://${host}:${port}`;
}
