import { NativeModule, requireOptionalNativeModule } from 'expo';

declare class ShareFile extends NativeModule {
  /** Opens the share sheet; what the user does there is not reported. */
  share(uri: string, mimeType: string, text: string | null): Promise<void>;
  /** Opens the file in the app that the phone reads such files with. */
  view(uri: string, mimeType: string): Promise<void>;
}

/** Null where there is no native part (web, tests). */
export const shareFileModule = requireOptionalNativeModule<ShareFile>('ShareFile');
