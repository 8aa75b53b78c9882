import { inThisTab, isInAnyTab } from './tab.web';
import type { KeptMedia } from './keptMedia.types';

/** Stands at the end of an address, which changes with each page. */
const MARK = '#unsent-';
const keyOf = (uri: string) => uri.split(MARK)[1];

/** What this page has opened, by folder and key: each address holds its file in memory until it is given back. */
const addresses = new Map<string, string>();

function giveBack(isLeft: (place: string) => boolean): void {
  for (const [place, uri] of addresses) {
    if (!isLeft(place)) continue;
    URL.revokeObjectURL(uri.split(MARK)[0]!);
    addresses.delete(place);
  }
}

let database: Promise<IDBDatabase> | undefined;

const answerOf = <Answer>(request: IDBRequest<Answer>) =>
  new Promise<Answer>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error ?? new Error('The browser stores nothing'));
  });

function open(): Promise<IDBDatabase> {
  const request = indexedDB.open('unsent', 1);
  request.onupgradeneeded = () => request.result.createObjectStore('files');
  return answerOf(request);
}

let last: Promise<unknown> = Promise.resolve();

/** One after another, in the order in which they were asked for. */
function inTurn<Answer>(act: (files: () => IDBObjectStore) => Promise<Answer>): Promise<Answer | undefined> {
  const outcome = last
    .then(async () => {
      const opened = await (database ??= open());
      return act(() => opened.transaction('files', 'readwrite').objectStore('files'));
    })
    .catch(() => undefined);
  last = outcome;
  return outcome;
}

function drop(isMeant: (place: string) => boolean): void {
  giveBack(isMeant);
  void inTurn(async (files) => {
    const places = (await answerOf(files().getAllKeys())) as string[];
    await Promise.all(places.filter(isMeant).map((place) => answerOf(files().delete(place))));
  });
}

export const keptMedia: KeptMedia = {
  keep(folder, file) {
    if (keyOf(file.uri)) return file;
    const key = `${Date.now()}-${Math.random()}`;
    const place = `${inThisTab(folder)}/${key}`;
    // Before anybody gives its address back.
    const content = fetch(file.uri).then((answer) => answer.blob());
    content.catch(() => {});
    void inTurn(async (files) => {
      const blob = await content;
      await answerOf(files().put(blob, place));
    });
    const uri = `${file.uri}${MARK}${key}`;
    addresses.set(place, uri);
    return { ...file, uri };
  },
  async find(folder, file) {
    const key = keyOf(file.uri);
    const place = `${inThisTab(folder)}/${key}`;
    const blob = await inTurn((files) => answerOf(files().get(place)) as Promise<Blob | undefined>);
    if (!blob) return null;
    if (!addresses.has(place)) addresses.set(place, `${URL.createObjectURL(blob)}${MARK}${key}`);
    return { ...file, uri: addresses.get(place)! };
  },
  holds: (uri) => uri.startsWith('blob:') && keyOf(uri) !== undefined,
  keepOnly(folder, uris) {
    const own = `${inThisTab(folder)}/`;
    const wanted = uris.map((uri) => own + keyOf(uri));
    drop((place) => place.startsWith(own) && !wanted.includes(place));
  },
  removeFolder(folder) {
    drop((place) => isInAnyTab(folder, place));
  },
};
