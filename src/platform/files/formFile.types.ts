/** A local file chosen, captured or recorded, ready to be uploaded. */
export interface PickedFile {
  uri: string;
  name: string;
  mimeType: string;
}
export type AppendFile = (form: FormData, field: string, file: PickedFile) => Promise<void>;
