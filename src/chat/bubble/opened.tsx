import { createContext, use, useState, type ReactNode } from 'react';
import type { ChatMessage } from '@/core/api/records/chat';
import { Contained } from '@/core/ui/Contained';

type Draw = (messages: ChatMessage[], onClose: () => void) => ReactNode;

interface Opening {
  /** Shows these messages over the conversation, as they are by then, until they are closed or deleted. */
  open: (messages: ChatMessage[], draw: Draw) => void;
  isOpen: boolean;
}

const OpeningContext = createContext<Opening>({ open: () => {}, isOpen: false });

/** For what a message shows over the whole screen: its row goes as soon as enough others have come in. */
export const useOpening = () => use(OpeningContext);

interface OpenedProps {
  /** All that the conversation holds, and those of them that the user may see. */
  messages: ChatMessage[];
  visible: ChatMessage[];
  children: ReactNode;
}

/** Draws beside a conversation's list what its rows have opened. */
export function Opened({ messages, visible, children }: OpenedProps) {
  const [opened, setOpened] = useState<{ messages: ChatMessage[]; draw: Draw } | null>(null);
  const shown = opened?.messages
    .map((held) => messages.find(({ id }) => id === held.id) ?? held)
    .filter((one) => !one.deleted_at && (visible.includes(one) || !messages.includes(one)));
  // What has gone stays away, also when the list lets go of the message that says so.
  if (opened && shown && shown.length < opened.messages.length) setOpened({ ...opened, messages: shown });
  const isOpen = Boolean(shown?.length);
  return (
    <OpeningContext value={{ open: (chosen, draw) => setOpened({ messages: chosen, draw }), isOpen }}>
      {children}
      {opened && shown && isOpen ? (
        <Contained quiet subject={opened}>
          {opened.draw(shown, () => setOpened(null))}
        </Contained>
      ) : null}
    </OpeningContext>
  );
}
