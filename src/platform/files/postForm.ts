import type { FormAnswer, PostForm } from './postForm.types';

/** The one request of phone and browser that tells how far an upload is. */
export const postForm: PostForm = ({ url, headers, form, signal, onProgress }) =>
  new Promise<FormAnswer>((resolve, reject) => {
    const exchange = new XMLHttpRequest();
    let rejectText = reject;
    const text = new Promise<string>((resolveText, rejectOnlyText) => {
      exchange.addEventListener('load', () => resolveText(exchange.responseText));
      exchange.onreadystatechange = () => {
        if (exchange.readyState !== 2 || exchange.status === 0) return;
        rejectText = rejectOnlyText;
        resolve({ status: exchange.status, text });
      };
    });
    const fail = (message: string) => () => rejectText(new Error(message));
    exchange.addEventListener('error', fail('Network request failed'));
    exchange.addEventListener('timeout', fail('Network request timed out'));
    exchange.addEventListener('abort', fail('Aborted'));
    if (onProgress) {
      exchange.upload.addEventListener('progress', ({ lengthComputable, loaded, total }) => {
        if (lengthComputable && total > 0) onProgress(Math.min(1, loaded / total));
      });
    }
    exchange.open('POST', url);
    for (const [name, value] of Object.entries(headers)) exchange.setRequestHeader(name, value);
    signal.addEventListener('abort', () => exchange.abort());
    exchange.send(form);
  });
