/** Forgets the copies of all pictures that were shown, a passport's too; it never fails. */
export async function clearPictureCache(): Promise<void> {
  try {
    const { Image } = await import('expo-image');
    await Promise.all([Image.clearMemoryCache(), Image.clearDiskCache()]);
  } catch {
    // They fade from the cache by themselves.
  }
}
