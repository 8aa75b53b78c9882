/** Work that the system starts now and then, also while the app is closed. */
export interface BackgroundTasks {
  /** To be called while the app loads, since the system may start it for nothing but the task. */
  define(name: string, run: () => Promise<unknown>): void;
  /** Once for all later starts; it does nothing where the system offers no such work. */
  register(name: string, everyMinutes: number): Promise<void>;
}
