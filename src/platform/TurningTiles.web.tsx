import { useImperativeHandle, useLayoutEffect, useRef } from 'react';
import type { TurningTiles as Tiles } from './TurningTiles.types';

const RADIANS = Math.PI / 180;

/** One canvas: as elements, a hundred turning pictures would weigh more than the messages above them. */
export const TurningTiles: Tiles = ({ ref, picture, pictureSize, opacity, tiles }) => {
  const canvas = useRef<HTMLCanvasElement>(null);
  const turnTo = useRef((_degrees: number) => {});
  useImperativeHandle(ref, () => ({ turnTo: (degrees) => turnTo.current(degrees) }), []);

  useLayoutEffect(() => {
    const node = canvas.current!;
    const pen = node.getContext('2d')!;
    const sharpness = Math.min(2, devicePixelRatio);
    const side = pictureSize * sharpness;
    const image = new Image();
    let small: HTMLCanvasElement | null = null;
    let turned = 0;

    turnTo.current = (degrees) => {
      turned = degrees;
      if (!small) return;
      pen.resetTransform();
      pen.clearRect(0, 0, node.width, node.height);
      for (const { x, y, angle } of tiles) {
        const cos = Math.cos((angle + turned) * RADIANS);
        const sin = Math.sin((angle + turned) * RADIANS);
        pen.setTransform(cos, sin, -sin, cos, x * sharpness, y * sharpness);
        pen.drawImage(small, -side / 2, -side / 2);
      }
    };
    image.onload = () => {
      // Made small and faint once, not for each of the tiles.
      small = document.createElement('canvas');
      small.width = side;
      small.height = side;
      const first = small.getContext('2d')!;
      first.globalAlpha = opacity;
      first.drawImage(image, 0, 0, side, side);
      node.width = Math.max(...tiles.map(({ x }) => x + pictureSize)) * sharpness;
      node.height = Math.max(...tiles.map(({ y }) => y + pictureSize)) * sharpness;
      node.style.width = `${node.width / sharpness}px`;
      turnTo.current(turned);
    };
    image.src = String(picture);
    return () => {
      image.onload = null;
    };
  }, [picture, pictureSize, opacity, tiles]);

  return <canvas ref={canvas} style={{ display: 'block' }} />;
};
