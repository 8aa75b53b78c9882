/** Resolves with the local video to send; progress comes as a fraction or as a percentage. */
export type CompressVideo = (uri: string, onProgress: (progress: number) => void) => Promise<string>;
