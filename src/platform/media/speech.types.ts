export interface Speech {
  /** Reads a text aloud; `onEnd` is called once, however it ends. What was being read goes on before it: stop that first. */
  speak(text: string, language: string, onEnd: () => void): void;
  stop(): void;
}
