import { NativeModule, requireOptionalNativeModule } from 'expo';

declare class CallWindow extends NativeModule {
  /** Whether the app may be seen and used on a locked phone, whose screen it then turns on. */
  showOverLockScreen(shown: boolean): void;
}

/** Null where there is no native part (web, tests). */
export const callWindowModule = requireOptionalNativeModule<CallWindow>('CallWindow');
