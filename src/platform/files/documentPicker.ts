import { getDocumentAsync } from 'expo-document-picker';
import type { PickDocument } from './documentPicker.types';

export const pickDocument: PickDocument = async (types) => {
  const { assets } = await getDocumentAsync({ type: [...types], copyToCacheDirectory: true });
  const asset = assets?.[0];
  return asset?.uri ? { uri: asset.uri, name: asset.name || null, mimeType: asset.mimeType || null } : null;
};
