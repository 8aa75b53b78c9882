import { startService, type RunningService } from '../../../dev-server';
import type { ChatMessage } from '@/core/api/records/chat';
import { dismissDialog, getSnapshot } from '@/core/ui/over/dialog';
import type { Translate } from '@/i18n';
import { savedFiles } from '@/platform/testing/mediaLibrary';
import { talkTo } from '@/platform/testing/settings';
import { getMediaActionHandlers, mediaTypeOf } from './mediaActions';

const t = ((key: string) => key) as Translate;
const photo = (fields: Partial<ChatMessage>) => ({ id: 9, sender_id: 1, type: 'image', ...fields }) as ChatMessage;
const offered = (fields: Partial<ChatMessage>, viewerId = 1) => Object.keys(getMediaActionHandlers(photo(fields), viewerId, t));

let service: RunningService;
beforeAll(async () => {
  service = await startService();
  talkTo(service.url);
});
afterAll(() => service.close());

test.each<[string, Partial<ChatMessage>, number, string[]]>([
  ['an own photo', { content: '/uploads/a.jpg' }, 1, ['onDownload']],
  ['an own private photo', { content: 'secure:4' }, 1, ['onDownload']],
  ["another's photo", { content: '/uploads/a.jpg' }, 2, ['onShareLink']],
  ["another's private photo", { content: 'secure:4' }, 2, []],
  ['a photo without an address', { content: null }, 1, []],
  ['a voice', { type: 'voice', content: '/uploads/a.m4a' }, 1, []],
])('%s offers what it can', (_, fields, viewerId, expected) => {
  expect(offered(fields, viewerId)).toEqual(expected);
});

test.each([
  ['https://a.example/x.png?v=1', 'image', 'image/png'],
  ['https://a.example/x.mov', 'video', 'video/quicktime'],
  ['https://a.example/x.png', 'video', 'video/mp4'],
  ['https://a.example/chat-media/key', 'image', 'image/jpeg'],
] as const)('%s is saved as %s of type %s', (url, medium, expected) => {
  expect(mediaTypeOf(url, medium)).toBe(expected);
});

test('only a photo that arrived is told to be saved', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const picture = service.service.files.publish({ mimeType: 'image/png', content: Buffer.from('a picture') });
  for (const [content, title, saved] of [
    [picture, 'messageActions.downloadSuccess', ['orvane-9.png']],
    ['/uploads/files/gone.png', 'common.error', []],
  ] as const) {
    savedFiles.length = 0;
    getMediaActionHandlers(photo({ content }), 1, t).onDownload!();
    while (!getSnapshot().open) await new Promise((resolve) => setTimeout(resolve, 5));
    expect(getSnapshot().dialog!.title).toBe(title);
    expect(savedFiles.map(({ name }) => name)).toEqual(saved);
    dismissDialog(getSnapshot().dialog!.id);
  }
});
