export interface SecureStorage {
  getItem(key: string): Promise<string | null>;
  setItem(key: string, value: string): Promise<void>;
  deleteItem(key: string): Promise<void>;
  /** Told the key that another tab of the browser has changed; a phone has none. Returns how to stop. */
  onOtherTab(listener: (key: string) => void): () => void;
}
