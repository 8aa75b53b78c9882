import { secureStorage } from './secureStorage';

/** Android has all values in memory and in one file, which it writes anew where it lacks something. */
const mockPhone = { isFull: false, memory: new Map<string, string>(), file: '[]' };

jest.mock('expo-secure-store', () => {
  function isWritten(): boolean {
    const text = JSON.stringify([...mockPhone.memory]);
    if (!mockPhone.isFull) mockPhone.file = text;
    return mockPhone.file === text;
  }
  return {
    async setItemAsync(key: string, value: string) {
      mockPhone.memory.set(key, value);
      isWritten();
    },
    async deleteItemAsync(key: string) {
      mockPhone.memory.delete(key);
      if (!isWritten()) throw new Error('Could not delete the item from SecureStore');
    },
  };
});

test('what a full phone has not stored counts as failed, and as stored once there is room', async () => {
  const save = () => secureStorage.setItem('session', 'Ana');
  mockPhone.isFull = true;
  await expect(save()).rejects.toThrow('SecureStore');
  mockPhone.isFull = false;
  await save();
  expect(mockPhone.file).toBe('[["session","Ana"]]');
});
