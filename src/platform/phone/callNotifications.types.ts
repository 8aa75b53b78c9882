export interface CallNotice {
  id: string;
  title: string;
  body: string;
  data: Record<string, string>;
  actions: { id: string; title: string; opensApp: boolean }[];
  /** The notice leaves by itself after this time. */
  lastsMs: number;
}

/** What the user did with a notice; no action means that the notice itself was pressed. */
export interface CallNoticePress {
  data: unknown;
  action: string | null;
  /** When the notice appeared, where the system remembers. */
  shownAt?: number;
}

/** Notices that ring and, on a locked phone, fill the screen. */
export interface CallNotifications {
  ensureChannel(): Promise<void>;
  show(notice: CallNotice): Promise<void>;
  cancel(id: string): Promise<void>;
  /** While the app is in the background or closed; to be called while the app loads. */
  onBackgroundPress(handler: (press: CallNoticePress) => Promise<void>): void;
  onForegroundPress(handler: (press: CallNoticePress) => Promise<void>): () => void;
  /** Those that the user sees, whichever start of the app put them up. */
  shown(): Promise<Omit<CallNoticePress, 'action'>[]>;
  /** Lets the app be seen on a locked phone, until each call takes this back at its end or the time is over. */
  showOverLockScreen(shown: boolean, lastsMs?: number): void;
  /** Without this the system takes the microphone away as soon as the screen goes dark. Returns how to end it. */
  keepLineOpen(title: string): () => void;
  /** What opened the app, once; null when it wasn't a notice. */
  takeOpeningPress(): Promise<CallNoticePress | null>;
}
