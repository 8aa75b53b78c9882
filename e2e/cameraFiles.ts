import type { Page } from '@playwright/test';

interface ChosenFile {
  name: string;
  mimeType: string;
  buffer: Buffer;
}

/** What the phone's camera sees right now. */
export async function takePhoto(page: Page, name = 'photo'): Promise<ChosenFile> {
  const content = await page.evaluate(async () => {
    const stream = await navigator.mediaDevices.getUserMedia({ video: { width: 320, height: 240 } });
    const video = Object.assign(document.createElement('video'), { srcObject: stream, muted: true });
    await video.play();
    const canvas = Object.assign(document.createElement('canvas'), { width: 320, height: 240 });
    canvas.getContext('2d')!.drawImage(video, 0, 0);
    for (const track of stream.getTracks()) track.stop();
    return canvas.toDataURL('image/jpeg').split(',')[1]!;
  });
  return { name: `${name}.jpg`, mimeType: 'image/jpeg', buffer: Buffer.from(content, 'base64') };
}

export async function film(page: Page, milliseconds: number): Promise<ChosenFile> {
  const content = await page.evaluate(async (duration) => {
    const stream = await navigator.mediaDevices.getUserMedia({ video: { width: 320, height: 240 }, audio: true });
    const machine = new MediaRecorder(stream, { mimeType: 'video/webm' });
    const clip = new Promise<Blob>((resolve) => machine.addEventListener('dataavailable', ({ data }) => resolve(data)));
    machine.start();
    await new Promise((resolve) => setTimeout(resolve, duration));
    machine.stop();
    const bytes = new Uint8Array(await (await clip).arrayBuffer());
    for (const track of stream.getTracks()) track.stop();
    return btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
  }, milliseconds);
  return { name: 'film.webm', mimeType: 'video/webm', buffer: Buffer.from(content, 'base64') };
}
