/** Text for a script within a page: neither line separators nor the end of the script element may end it early. */
export const scriptLiteral = (text: string): string =>
  JSON.stringify(text).replace(/[\u2028\u2029<]/g, (sign) => `\\u${sign.charCodeAt(0).toString(16).padStart(4, '0')}`);

/**
 * Android runs an app's script only after the page's own. What the script leaves in the session storage is there in time
 * when a page of the same origin, with nothing else in it, runs it first and then leads on.
 */
export function handover(url: string, script: string) {
  const baseUrl = new URL('/app-handover', url).href;
  return {
    source: { baseUrl, html: `<script>${script}\nlocation.replace(${scriptLiteral(url)});</script>` },
    /** Whether an address that the view reports is only this page's. */
    isOnTheWay: (shown: string) => shown === baseUrl || !/^https?:/i.test(shown),
  };
}
