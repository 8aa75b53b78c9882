/*
 * Builds an album's web page as one string of HTML, with its styles inside. Texts and picture
 * addresses pass through escaped, because a quote or an angle bracket in them would otherwise
 * break the markup.
 */
import { escaped } from '../../page';

interface AlbumPage {
  title: string;
  room: string;
  intro: string | null;
  /**
   * Shown in this order; the caller has already turned stored references into addresses.
   */
  pictures: string[];
}

/** The album for those who have its link and not the app. */
export const albumPage = ({ title, room, intro, pictures }: AlbumPage): string => `<!doctype html>
<html lang="fr"><meta name="viewport" content="width=device-width"><title>${escaped(title)}</title>
<style>body{margin:0;background:#111;color:#fff;font-family:sans-serif;text-align:center}
div{display:grid;grid-template-columns:repeat(auto-fill,minmax(160px,1fr));gap:4px}img{width:100%;height:200px;object-fit:cover}</style>
<h1>${escaped(title)}</h1><p>${escaped(room)}</p>${intro ? `<p>${escaped(intro)}</p>` : ''}
<div>${pictures.map((path) => `<img alt="" src="${escaped(path)}">`).join('')}</div></html>`;
