/*
 * Paints all tiles on one canvas and turns them there. The component makes the canvas, shrinks the
 * picture to the size it needs and hands both to a painter. That painter runs in a worker where
 * the canvas can be given away, otherwise on the page. Either way it has the same two methods, so
 * the effects and the handle needn't know which one they talk to.
 */
import { useImperativeHandle, useLayoutEffect, useRef } from 'react';
import type { Tile, TurningTiles as Tiles } from './TurningTiles.types';

type Painting = [
  canvas: HTMLCanvasElement | OffscreenCanvas,
  picture: ImageBitmap,
  tiles: Tile[],
  opacity: number,
  sharpness: number,
  turnMs: number,
];

interface Painter {
  setTurning: (isTurning: boolean) => void;
  rest: (ms: number) => void;
}

/** Also runs as a worker's own text, so it uses nothing from outside itself. */
function startPainter(painting: Painting): Painter {
  const canvas = painting[0];
  const picture = painting[1];
  const tiles = painting[2];
  const sharpness = painting[4];
  const turnMs = painting[5];
  // So faint and slow a turn looks steady at this rate.
  const stepMs = 100;
  const pen = canvas.getContext('2d') as CanvasRenderingContext2D;
  // Set once, since `resetTransform` leaves it alone.
  pen.globalAlpha = painting[3];
  let turned = 0;
  let restsUntil = 0;
  let timer: ReturnType<typeof setInterval> | undefined;

  function paint() {
    // Clearing goes through the current transform too: with the last tile's still set, only a
    // turned part of the canvas would be wiped.
    pen.resetTransform();
    pen.clearRect(0, 0, canvas.width, canvas.height);
    tiles.forEach(function paintTile(tile) {
      // In radians: a tile of 90° after a quarter of a turn gets (0.5 + 0.5) * π, which is upside
      // down.
      const angle = (tile.angle / 180 + 2 * turned) * Math.PI;
      const cos = Math.cos(angle);
      const sin = Math.sin(angle);
      // Puts the origin at the tile's middle, so the picture is drawn from minus half its size.
      // Places are in page pixels and need the sharpness; the bitmap already has it.
      pen.setTransform(cos, sin, -sin, cos, tile.x * sharpness, tile.y * sharpness);
      pen.drawImage(picture, -picture.width / 2, -picture.height / 2);
    });
  }
  function step() {
    // A rest skips steps without making up for them, so nothing jumps when it ends.
    if (Date.now() < restsUntil) return;
    turned = (turned + stepMs / turnMs) % 1;
    paint();
  }
  paint();
  return {
    setTurning: function setTurning(isTurning) {
      // Also when turning begins, or a second call would leave two timers running.
      clearInterval(timer);
      if (isTurning) timer = setInterval(step, stepMs);
    },
    rest: function rest(ms) {
      restsUntil = Date.now() + ms;
    },
  };
}

/**
 * The first message is the painting itself. Each later one is a pair of a method's name and its
 * argument, such as `['rest', 500]`. Messages arrive in order, so the painting has to be sent
 * before any call.
 */
const workerText = () => `
  const startPainter = (${startPainter.toString()});
  let painter;
  onmessage = function ({ data }) {
    if (painter) painter[data[0]](data[1]);
    else painter = startPainter(data);
  };`;

/** In a thread of its own, which also keeps the time: the page does nothing for what turns behind its messages. */
function startWorker([canvas, picture, ...rest]: Painting): Painter & { stop: () => void } {
  const address = URL.createObjectURL(new Blob([workerText()], { type: 'text/javascript' }));
  const worker = new Worker(address);
  // A canvas can be handed over only once, and the page can't draw on it afterwards. That is why
  // each run of the effect below makes a new one. Canvas and bitmap are both moved to the worker,
  // not copied.
  const surface = (canvas as HTMLCanvasElement).transferControlToOffscreen();
  worker.postMessage([surface, picture, ...rest], [surface, picture]);
  return {
    setTurning: (isTurning) => worker.postMessage(['setTurning', isTurning]),
    rest: (ms) => worker.postMessage(['rest', ms]),
    stop() {
      worker.terminate();
      URL.revokeObjectURL(address);
    },
  };
}

/** One canvas: as elements, a hundred turning pictures would make every letter typed before them cost three times as much. */
export const TurningTiles: Tiles = ({ ref, picture, pictureSize, opacity, tiles, turnMs, isTurning }) => {
  const place = useRef<HTMLDivElement>(null);
  const painter = useRef<Painter>(null);
  // The painter is ready only after some waiting; this tells it then whether to turn, as of that
  // moment.
  const turns = useRef(isTurning);
  useImperativeHandle(ref, () => ({ rest: (ms) => painter.current?.rest(ms) }), []);

  useLayoutEffect(() => {
    turns.current = isTurning;
    painter.current?.setTurning(isTurning);
  }, [isTurning]);

  useLayoutEffect(() => {
    const sharpness = Math.min(2, devicePixelRatio);
    const canvas = document.createElement('canvas');
    // With the farthest tile at x = 300, pictures of 40 and a sharpness of 2, the canvas is 680
    // pixels wide and is shown at 340.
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
      // The component may have gone, or got other tiles, during the waiting. No worker or timer
      // may start then, as the cleanup that would stop it has already run.
      if (isGone) return;
      const painting: Painting = [canvas, small, tiles, opacity, sharpness, turnMs];
      if ('transferControlToOffscreen' in canvas) {
        const worker = startWorker(painting);
        painter.current = worker;
        stop = worker.stop;
      } else {
        const own = startPainter(painting);
        painter.current = own;
        stop = () => own.setTurning(false);
      }
      painter.current.setTurning(turns.current);
    }
    begin().catch(() => {
      // The messages need no background.
    });
    // `isGone` holds back a `begin` that is still waiting, and `stop` ends one that is through.
    return () => {
      isGone = true;
      painter.current = null;
      stop();
      canvas.remove();
    };
  }, [picture, pictureSize, opacity, tiles, turnMs]);

  return <div ref={place} />;
};
