/** Without a share sheet the text is put on the clipboard. */
export type ShareOutcome = 'shared' | 'copied' | 'dismissed';

export interface SharePlatform {
  shareText(text: string): Promise<ShareOutcome>;
}
