import { TurboModuleRegistry, type TurboModule } from 'react-native';

interface SourceCode extends TurboModule {
  getConstants(): { scriptURL: string | null };
}

const port = process.env.EXPO_PUBLIC_API_PORT || 4000;

/** The computer that serves the bundle also runs the development server. */
export function developmentApiOrigin(): string {
  const bundle = TurboModuleRegistry.get<SourceCode>('SourceCode')?.getConstants().scriptURL ?? '';
  const host = /^https?:\/\/([^/:]+)/.exec(bundle)?.[1] ?? 'localhost';
  return `http://${host}:${port}`;
}

/** The pages that companies open inside the app. */
export const developmentBackOffice = (): string => `${developmentApiOrigin()}/back-office`;
