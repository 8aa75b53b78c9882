import { useImperativeHandle, useLayoutEffect, useRef } from 'react';
import type { Tile, TurningTiles as Tiles } from './TurningTiles.types';

type Turn = (degrees: number) => void;

/** Also runs as a worker's own text, so it uses nothing from outside itself. */
function painter(
  canvas: HTMLCanvasElement | OffscreenCanvas,
  picture: ImageBitmap,
  tiles: Tile[],
  opacity: number,
  sharpness: number,
): Turn {
  const pen = canvas.getContext('2d') as CanvasRenderingContext2D;
  pen.globalAlpha = opacity;
  return function turnTo(degrees) {
    pen.resetTransform();
    pen.clearRect(0, 0, canvas.width, canvas.height);
    tiles.forEach(function paint(tile) {
      const angle = ((tile.angle + degrees) * Math.PI) / 180;
      const cos = Math.cos(angle);
      const sin = Math.sin(angle);
      pen.setTransform(cos, sin, -sin, cos, tile.x * sharpness, tile.y * sharpness);
      pen.drawImage(picture, -picture.width / 2, -picture.height / 2);
    });
  };
}

const workerText = () => `
  const painter = (${painter.toString()});
  let turnTo;
  onmessage = function ({ data }) {
    if (typeof data === 'number') turnTo(data);
    else turnTo = painter(...data);
  };`;

/** In a thread of its own: without a graphics card each step would hold up the page for milliseconds. */
function startWorker(canvas: HTMLCanvasElement, picture: ImageBitmap, ...rest: [Tile[], number, number]): [Turn, () => void] {
  const address = URL.createObjectURL(new Blob([workerText()], { type: 'text/javascript' }));
  const worker = new Worker(address);
  const surface = canvas.transferControlToOffscreen();
  worker.postMessage([surface, picture, ...rest], [surface, picture]);
  return [
    (degrees) => worker.postMessage(degrees),
    () => {
      worker.terminate();
      URL.revokeObjectURL(address);
    },
  ];
}

/** One canvas: as elements, a hundred turning pictures would weigh more than the messages above them. */
export const TurningTiles: Tiles = ({ ref, picture, pictureSize, opacity, tiles }) => {
  const place = useRef<HTMLDivElement>(null);
  const turn = useRef<Turn>(null);
  useImperativeHandle(ref, () => ({ turnTo: (degrees) => turn.current?.(degrees) }), []);

  useLayoutEffect(() => {
    const sharpness = Math.min(2, devicePixelRatio);
    const canvas = document.createElement('canvas');
    canvas.width = Math.max(...tiles.map(({ x }) => x + pictureSize)) * sharpness;
    canvas.height = Math.max(...tiles.map(({ y }) => y + pictureSize)) * sharpness;
    canvas.style.display = 'block';
    canvas.style.width = `${canvas.width / sharpness}px`;
    place.current!.append(canvas);
    let isGone = false;
    let stop = () => {};

    async function begin(): Promise<void> {
      const image = new Image();
      image.src = String(picture);
      await image.decode();
      const side = pictureSize * sharpness;
      const small = await createImageBitmap(image, { resizeWidth: side, resizeHeight: side, resizeQuality: 'high' });
      if (isGone) return;
      if ('transferControlToOffscreen' in canvas) {
        [turn.current, stop] = startWorker(canvas, small, tiles, opacity, sharpness);
      } else {
        turn.current = painter(canvas, small, tiles, opacity, sharpness);
      }
      turn.current(0);
    }
    begin().catch(() => {
      // The messages need no background.
    });
    return () => {
      isGone = true;
      turn.current = null;
      stop();
      canvas.remove();
    };
  }, [picture, pictureSize, opacity, tiles]);

  return <div ref={place} />;
};
