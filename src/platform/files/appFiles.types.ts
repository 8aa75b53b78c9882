/** Small text files that belong to the app, by plain file name. */
export interface AppFiles {
  read(name: string): Promise<string | null>;
  write(name: string, text: string): Promise<void>;
  remove(name: string): Promise<void>;
}
