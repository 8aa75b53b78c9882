import type { PostForm } from '../files/postForm.types';

export const postForm: PostForm = async ({ url, headers, form, signal, onProgress }) => {
  const response = await fetch(url, { method: 'POST', headers, body: form, signal });
  onProgress?.(1);
  return { status: response.status, text: response.text() };
};
