import { shareAsync } from 'expo-sharing';
import { shareFileModule } from '../../../modules/share-file';
import type { PickedFile } from './formFile.types';

/** Shows a local file in the phone's own app for such files. */
export async function viewFile({ uri, mimeType }: PickedFile): Promise<void> {
  if (shareFileModule) await shareFileModule.view(uri, mimeType);
  else await shareAsync(uri, { mimeType });
}
