import { useState } from 'react';

/** The search over a conversation. The header's button keeps what was typed, the bar's own close empties it. */
export function useMessageSearch() {
  const [isOpen, setIsOpen] = useState(false);
  const [text, setText] = useState('');
  return {
    /** Null while the search is closed. */
    query: isOpen ? text : null,
    toggle: () => setIsOpen((wasOpen) => !wasOpen),
    /** What the search bar needs while there is one. */
    bar: isOpen && {
      value: text,
      onChangeText: setText,
      onClose: () => {
        setIsOpen(false);
        setText('');
      },
    },
  };
}
