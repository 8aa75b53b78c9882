/** For the browser's own platform files only. */
interface ChooserOptions {
  /** As an input's `accept`: "image/*", "application/pdf,image/*" … */
  accept: string;
  multiple?: boolean;
  /** On a phone's browser, opens this camera in place of the files. */
  capture?: 'user' | 'environment';
}

let closeLast: (() => void) | null = null;

/** Resolves with nothing when the chooser is closed, cannot open, or another one takes its place. */
export function chooseFiles({ accept, multiple = false, capture }: ChooserOptions): Promise<File[]> {
  closeLast?.();
  // Without a fresh press the browser ignores the request and never reports back.
  if (navigator.userActivation?.isActive === false) return Promise.resolve([]);
  return new Promise((resolve) => {
    const input = document.createElement('input');
    const finish = (files: File[]) => {
      input.remove();
      if (closeLast === close) closeLast = null;
      resolve(files);
    };
    const close = () => finish([]);
    closeLast = close;
    input.type = 'file';
    input.accept = accept;
    input.multiple = multiple;
    if (capture) input.setAttribute('capture', capture);
    input.style.display = 'none';
    input.addEventListener('change', () => finish([...(input.files ?? [])]));
    input.addEventListener('cancel', close);
    // Some browsers only report back for an input that is in the page.
    document.body.append(input);
    input.click();
  });
}
