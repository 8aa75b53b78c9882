export function discardFile(uri: string): void {
  if (uri.startsWith('blob:')) URL.revokeObjectURL(uri);
}

/** A browser's copies end with its page. */
export function discardPickedFiles(_wanted?: string): void {}
