import { keptFiles } from './keptFiles';

/** A phone's files, and how many blocks they may take. */
const mockDisk = { files: new Map<string, Uint8Array>(), blocks: 100 };

jest.mock('expo-file-system', () => {
  const blocksOf = (bytes: Uint8Array) => Math.ceil(bytes.length / 4096);
  function put(path: string, bytes: Uint8Array) {
    let taken = blocksOf(bytes);
    for (const [other, held] of mockDisk.files) if (other !== path) taken += blocksOf(held);
    if (taken > mockDisk.blocks) throw new Error('no space left');
    mockDisk.files.set(path, bytes);
  }
  class Directory {
    path: string;
    constructor(...parts: string[]) {
      this.path = parts.join('/');
    }
    create() {}
  }
  class File {
    path: string;
    constructor(place: Directory, name: string) {
      this.path = `${place.path}/${name}`;
    }
    get exists() {
      return mockDisk.files.has(this.path);
    }
    get size() {
      return mockDisk.files.get(this.path)!.length;
    }
    textSync = () => new TextDecoder().decode(mockDisk.files.get(this.path));
    delete = () => void mockDisk.files.delete(this.path);
    write(text: string) {
      mockDisk.files.set(this.path, new Uint8Array());
      put(this.path, new TextEncoder().encode(text));
    }
    rename(name: string) {
      const bytes = mockDisk.files.get(this.path)!;
      this.delete();
      mockDisk.files.set(this.path.replace(/[^/]*$/, name), bytes);
    }
    open = () => ({ writeBytes: (bytes: Uint8Array) => put(this.path, bytes), close() {} });
  }
  return { Directory, File, Paths: { document: '' } };
});

test('a full phone still takes what needs no more room than before, and keeps the old text where it does', () => {
  const kept = () => JSON.parse(keptFiles.read('1', 'outbox')!) as unknown;
  keptFiles.write('1', 'outbox', '["first","second"]');
  mockDisk.blocks = 1;
  for (const next of [['second'], [], ['é'.repeat(2000)]]) {
    keptFiles.write('1', 'outbox', JSON.stringify(next));
    expect(kept()).toEqual(next);
  }
  expect(() => keptFiles.write('1', 'outbox', JSON.stringify(['é'.repeat(2100)]))).toThrow('no space left');
  expect(() => keptFiles.write('1', 'another', '[]')).toThrow('no space left');
  expect(kept()).toEqual(['é'.repeat(2000)]);
  expect(mockDisk.files.size).toBe(1);
});
