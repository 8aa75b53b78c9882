jest.mock('@/platform/files/localFile', () => ({ discardPickedFiles: jest.fn() }));

const uri = 'file:///cache/ImagePicker/a.jpeg';
const never = () => new Promise<never>(() => {});

/** The same phone after the system has ended the app: its files are there still, its memory isn't. */
async function startAgain() {
  const { appFiles } = await import('@/platform/testing/appFiles');
  jest.resetModules();
  jest.doMock('@/platform/testing/appFiles', () => ({ appFiles }));
  const { recoverInterruptedPhoto, pickForChat } = await import('./interruptedPhoto');
  const { takePendingCameraPhoto } = await import('./pendingCameraPhoto');
  const { imagePicker: picker } = await import('@/platform/testing/imagePicker');
  picker.interruptedPhoto = async () => ({ uri, name: 'a.jpg', mimeType: 'image/jpeg' });
  const files = await import('@/platform/files/localFile');
  return { recoverInterruptedPhoto, pickForChat, takePendingCameraPhoto, discard: jest.mocked(files.discardPickedFiles) };
}

test('only a photo that was picked for a chat comes back to one; all other copies go', async () => {
  const first = await startAgain();
  await first.pickForChat(async () => 'a photo that arrived');
  void first.pickForChat(never);
  await new Promise(setImmediate);

  const second = await startAgain();
  await second.recoverInterruptedPhoto();
  expect(second.takePendingCameraPhoto()).toMatchObject({ uri });
  expect(second.discard.mock.calls).toEqual([[uri]]);
  // The system builds the screen anew while the app runs on, with a photo in somebody's hand.
  await second.recoverInterruptedPhoto();
  expect(second.discard).toHaveBeenCalledTimes(1);

  const third = await startAgain();
  await third.recoverInterruptedPhoto();
  expect(third.takePendingCameraPhoto()).toBeNull();
  expect(third.discard.mock.calls).toEqual([[undefined]]);
});
