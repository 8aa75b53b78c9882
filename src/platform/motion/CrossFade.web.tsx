import { useLayoutEffect, useRef, useState } from 'react';
import type { CrossFade as CrossFadeView } from './CrossFade.types';

function pictureOf(source: string): HTMLImageElement {
  const picture = new Image();
  picture.alt = '';
  picture.src = source;
  picture.style.cssText = 'position: absolute; inset: 0; width: 100%; height: 100%; object-fit: cover';
  return picture;
}

/** Pictures that come back in turn are kept: neither they nor the page around them are laid out anew. */
export const CrossFade: CrossFadeView = ({ source, ms }) => {
  const place = useRef<HTMLDivElement>(null);
  const [pictures] = useState(() => new Map<string, HTMLImageElement>());

  useLayoutEffect(() => {
    if (!source) return;
    const picture = pictures.get(source) ?? pictureOf(source);
    pictures.set(source, picture);
    let isLate = false;
    async function comeIn(next: HTMLImageElement): Promise<void> {
      await next.decode();
      if (isLate) return;
      const others = [...place.current!.children].filter((other) => other !== next);
      place.current!.append(next);
      await next.animate({ opacity: [0, 1] }, ms).finished;
      if (!isLate) others.forEach((other) => other.remove());
    }
    comeIn(picture).catch(() => {
      // What can't be shown leaves the one before in its place.
    });
    return () => {
      isLate = true;
    };
  }, [source, ms, pictures]);

  return <div ref={place} style={{ position: 'absolute', inset: 0, overflow: 'hidden' }} />;
};
