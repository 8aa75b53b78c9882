import { NativeModule, requireOptionalNativeModule } from 'expo';

declare class CallWindow extends NativeModule {
  /**
   * Whether the app may be seen and used on a locked phone, whose screen it then turns on. With a time this ends by
   * itself, also while the app's own timers sleep; 0 is no limit.
   */
  showOverLockScreen(shown: boolean, lastsMs: number): void;
}

/** Null where there is no native part (web, tests). */
export const callWindowModule = requireOptionalNativeModule<CallWindow>('CallWindow');
