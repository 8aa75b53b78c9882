import { useState } from 'react';

/** The search over a conversation. The header's button keeps what was typed, the bar's own close empties it. */
export function useMessageSearch() {
  const [isOpen, setIsOpen] = useState(false);
  const [text, setText] = useState('');
  return {
    isOpen,
    text,
    /** Null while the search is closed. */
    query: isOpen ? text : null,
    setText,
    toggle: () => setIsOpen((wasOpen) => !wasOpen),
    close: () => {
      setIsOpen(false);
      setText('');
    },
  };
}
