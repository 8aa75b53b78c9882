import { plainFileName } from './fileName';

test.each([
  ['https://x.test/uploads/été à Nice.JPEG?size=2', 'image/jpeg', 'ete-a-Nice.jpeg'],
  ['https://x.test/a/..%2F..%2Fetc/passwd', 'image/png', 'passwd.png'],
  ['..\\..\\evil.exe', 'image/jpeg', 'evil.jpg'],
  ['https://x.test/chat-media/Ab_c-9', 'video/mp4', 'Ab-c-9.mp4'],
  ['../..', 'image/jpeg', 'file.jpg'],
  ['.htaccess', 'application/pdf', 'htaccess.pdf'],
  ['notes.txt', 'text/plain', 'notes.txt'],
  ['עברית.pdf', 'application/pdf', 'file.pdf'],
])('%s as %s is kept as %s', (source, mimeType, expected) => {
  expect(plainFileName(source, mimeType)).toBe(expected);
});
