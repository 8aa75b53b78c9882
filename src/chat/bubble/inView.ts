import { createContext, use } from 'react';

const InViewContext = createContext<(messageId: number) => boolean>(() => true);

export const InViewProvider = InViewContext.Provider;

/** Whether a message stands before the reader's eyes; a list also draws what comes next, and keeps what has just left. */
export const useInView = () => use(InViewContext);
