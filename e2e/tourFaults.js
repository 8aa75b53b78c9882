/**
 * Runs in the page. What a picture doesn't tell at once: pale texts, buttons without a name, words that are
 * cut off or run out of the window, text keys in place of texts.
 */
(() => {
  const LEAST_CONTRAST = 2.5;
  const faults = new Set();

  const colorOf = (value) => {
    const [red = 0, green = 0, blue = 0, alpha = 1] = (value.match(/[\d.]+/g) ?? []).map(Number);
    return [red, green, blue, alpha];
  };
  const over = (top, ground) => [0, 1, 2].map((part) => top[part] * top[3] + ground[part] * (1 - top[3]));
  const brightness = (color) => {
    const [red, green, blue] = color.map((part) =>
      part / 255 <= 0.03928 ? part / 255 / 12.92 : ((part / 255 + 0.055) / 1.055) ** 2.4,
    );
    return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
  };
  const parentsOf = (element) => {
    const parents = [];
    for (let parent = element.parentElement; parent; parent = parent.parentElement) parents.push(parent);
    return parents;
  };

  /** Undefined on a picture. */
  function groundOf(element) {
    const layers = [];
    for (const layer of [element, ...parentsOf(element)]) {
      const { backgroundColor, backgroundImage } = getComputedStyle(layer);
      if (backgroundImage !== 'none' || layer.querySelector(':scope > img')) return undefined;
      layers.push(colorOf(backgroundColor));
      if (layers.at(-1)[3] === 1) break;
    }
    return layers.reduceRight((ground, layer) => over(layer, ground), [255, 255, 255]);
  }

  function contrastOf(element) {
    const ground = groundOf(element);
    if (!ground) return Infinity;
    const text = brightness(over(colorOf(getComputedStyle(element).color), ground));
    const [dark, bright] = [text, brightness(ground)].sort((one, other) => one - other);
    return (bright + 0.05) / (dark + 0.05);
  }

  function isInView(element) {
    const { x, y, width, height } = element.getBoundingClientRect();
    if (!width || !height || y > innerHeight || y + height < 0 || !element.checkVisibility({ opacityProperty: true })) return false;
    const within = (value, size) => Math.min(Math.max(value, 1), size - 1);
    const top = document.elementFromPoint(within(x + width / 2, innerWidth), within(y + height / 2, innerHeight));
    return !top || top.contains(element) || element.contains(top);
  }

  const canScrollSideways = (element) =>
    parentsOf(element).some(
      (parent) => /auto|scroll/.test(getComputedStyle(parent).overflowX) && parent.scrollWidth > parent.clientWidth + 1,
    );

  for (const control of document.querySelectorAll('button, a, input, textarea, [role=button], [role=switch], [role=checkbox]')) {
    const name = control.ariaLabel || control.textContent.trim() || control.placeholder;
    if (!name && isInView(control)) faults.add(`no name: ${control.outerHTML.slice(0, 200)}`);
  }
  const pen = document.createElement('canvas').getContext('2d');
  for (const field of document.querySelectorAll('input')) {
    if (field.value || !isInView(field)) continue;
    const { font, letterSpacing, paddingLeft, paddingRight } = getComputedStyle(field);
    Object.assign(pen, { font, letterSpacing });
    const room = field.clientWidth - parseFloat(paddingLeft) - parseFloat(paddingRight);
    if (pen.measureText(field.placeholder).width > room + 1) faults.add(`cut off in its field: ${field.placeholder}`);
  }
  for (const element of document.querySelectorAll('body *')) {
    const words = [...element.childNodes].map((node) => (node.nodeType === Node.TEXT_NODE ? node.data : '')).join('').trim();
    if (!/[\p{L}\p{N}]/u.test(words) || !isInView(element)) continue;
    const { left, right } = element.getBoundingClientRect();
    const { overflowX, textOverflow } = getComputedStyle(element);
    if ((left < -1 || right > innerWidth + 1) && !canScrollSideways(element)) faults.add(`outside the window: ${words}`);
    if (overflowX === 'hidden' && textOverflow !== 'ellipsis' && element.scrollWidth > element.clientWidth + 2)
      faults.add(`cut off: ${words}`);
    if (/^[a-z]\w*(\.\w+)+$/.test(words) || /\b(undefined|null|NaN)\b|Invalid Date|\[object|\{\{/.test(words)) faults.add(`no text: ${words}`);
    if (contrastOf(element) < LEAST_CONTRAST) faults.add(`pale, ${contrastOf(element).toFixed(1)}: ${words}`);
  }
  if ([...document.querySelectorAll('[role=progressbar]:not([aria-valuenow])')].some(isInView)) faults.add('still loading');
  return [...faults];
})();
