import type { FollowingEnd, UserScrolling } from './followingEnd.types';

const GLIDE_MS = 250;
const AT_END_POINTS = 24;
const REST_MS = 100;

/**
 * A browser's keyboard changes the window before the page can bring back what had made room for it. In between the list
 * is higher than it will be and its messages slip down, which the list takes for the user's scrolling. It does so too
 * when a row comes in at that very moment.
 *
 * `onRest` hears of the user's scrolling only: a list that corrects its place isn't always done with that when it rests.
 */
function stayAtEnd(scroller: HTMLElement, { onHold, onRest }: UserScrolling): void {
  let height = scroller.clientHeight;
  let offset = scroller.scrollTop;
  let isAtEnd = true;
  let ownOffset: number | undefined;
  let hasUserScrolled = false;
  let resting: ReturnType<typeof setTimeout> | undefined;
  scroller.addEventListener('scroll', () => {
    clearTimeout(resting);
    const { scrollTop, scrollHeight, clientHeight } = scroller;
    if (clientHeight === height) {
      const isNear = scrollHeight - scrollTop - clientHeight < AT_END_POINTS;
      // Only who goes up leaves the end; otherwise it is the end that has moved.
      isAtEnd = isNear || (isAtEnd && scrollTop >= offset);
    }
    offset = scrollTop;
    if (scrollTop !== ownOffset) hasUserScrolled = true;
  });
  scroller.addEventListener('scrollend', () => {
    if (!hasUserScrolled) return;
    // A wheel stops after each of its steps.
    resting = setTimeout(() => {
      hasUserScrolled = false;
      onRest();
    }, REST_MS);
  });
  let isHeld = false;
  const hold = (isNow: boolean) => onHold((isHeld = isNow));
  scroller.addEventListener(
    'touchmove',
    ({ target }) => {
      if (isHeld) return;
      hold(true);
      // Only the row under the finger hears its end when the list has let go of that row meanwhile.
      for (const end of ['touchend', 'touchcancel']) target!.addEventListener(end, () => hold(false), { once: true });
    },
    { passive: true },
  );
  let hasOpened = false;
  const observer = new ResizeObserver(() => {
    height = scroller.clientHeight;
    // At first it only says that it watches, and the list is still on its way to its end.
    if (isAtEnd && hasOpened && !isHeld) scroller.scrollTop = scroller.scrollHeight;
    hasOpened = true;
  });
  // The list moves itself to where it guesses the end to be, before it has measured the rows that have just come in.
  for (const move of ['scrollTo', 'scrollBy'] as const) {
    const moveItself = scroller[move].bind(scroller);
    scroller[move] = (way?: ScrollToOptions | number) => {
      const wasAtEnd = isAtEnd && hasOpened && !isHeld;
      moveItself(way as ScrollToOptions);
      if (wasAtEnd) scroller.scrollTop = scroller.scrollHeight;
      ownOffset = scroller.scrollTop;
    };
  }
  observer.observe(scroller);
  observer.observe(scroller.firstElementChild!);
}

/**
 * A browser that scrolls softly wakes the page for every step of the way. Rows that start where they stood and are
 * moved into their new place need the page only once.
 */
export const followingEnd: FollowingEnd = {
  isAnimated: false,
  createGlide(user) {
    let last: { offset: number; height: number; newest: unknown } = { offset: 0, height: 0, newest: undefined };
    let newSince = -Infinity;
    let way = 0;
    let gliding: Animation | undefined;
    let known: HTMLElement | undefined;
    return (node, newest) => {
      const scroller = node as HTMLElement;
      if (scroller !== known) {
        known = scroller;
        stayAtEnd(scroller, user);
      }
      const { scrollTop: offset, scrollHeight: height, clientHeight } = scroller;
      const grown = height - last.height;
      const isJump = last.height > 0 && grown > 0 && Math.abs(offset - last.offset - grown) < 2;
      if (last.newest !== undefined && newest !== last.newest) newSince = performance.now();
      last = { offset, height, newest };
      const isNew = performance.now() - newSince < GLIDE_MS;
      if (!isJump || !isNew || offset + clientHeight < height - 2 || grown > clientHeight) return;
      if (matchMedia('(prefers-reduced-motion: reduce)').matches) return;
      const content = scroller.firstElementChild as HTMLElement;
      // Rows on their way would make the list longer for as long as they move, and it would follow that too.
      content.style.overflowY = 'clip';
      // Another row comes in while the last one is still on its way.
      way = grown + way * (1 - (gliding?.effect?.getComputedTiming().progress ?? 1));
      gliding?.cancel();
      gliding = content.firstElementChild!.animate(
        { transform: [`translateY(${way}px)`, 'translateY(0)'] },
        { duration: GLIDE_MS, easing: 'ease-out' },
      );
    };
  },
};
