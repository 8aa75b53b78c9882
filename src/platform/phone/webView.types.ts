import type { ComponentType, Ref } from 'react';

export interface WebRequest {
  url: string;
  /** False only for a frame within the page. */
  isTopFrame: boolean;
}

export interface WebViewHandle {
  /** False when there is no page to go back to. */
  goBack(): boolean;
}

interface WebViewProps {
  url: string;
  /** Asked before the view leaves for another address; what it refuses is not loaded. */
  mayLoad: (request: WebRequest) => boolean;
  /** Runs in each page before the page's own scripts; it has to look at the page's origin by itself. */
  script?: string;
  onLoad?: () => void;
  onFailure?: () => void;
  ref?: Ref<WebViewHandle>;
}

/**
 * A web page within the app; screens use `core/ui/WebPage`.
 *
 * A browser lets the app into pages of its own origin only. There the script runs once, for what it leaves in the
 * session storage, and what the page stored goes with the view. A page of another origin is shown as it is: nothing
 * reaches it, and its own links can't be held back.
 */
export type WebViewComponent = ComponentType<WebViewProps>;
