import { useFocusEffect } from '@react-navigation/native';
import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { useAuth } from '@/core/auth/useAuth';
import { chatServices } from './chatServices';
import { draftOf, type Draft } from './drafts';
import { createChatEngine } from './engine/chatEngine';
import type { ChatRoomOptions, ChatRoomState } from './engine/chatRoomState';
import { createDispatches } from './engine/dispatch';

export type { ChatRoomState } from './engine/chatRoomState';

export interface OpenChat extends ChatRoomState {
  /** What the user has begun to write here. */
  draft: Draft;
}

const dispatchOf = createDispatches(chatServices);

/** The open conversation of a chat screen. */
export function useChatRoom({ roomType, roomId, flightNumber, flightDate }: ChatRoomOptions): OpenChat {
  const { user, token, businessAdminToken } = useAuth();
  const [engine] = useState(() => createChatEngine(chatServices, dispatchOf));
  const data = useSyncExternalStore(engine.subscribe, engine.getSnapshot, engine.getSnapshot);

  // Before anything is drawn: what the last account had unsent here is not for this one.
  useLayoutEffect(() => {
    engine.show({ roomType, roomId, flightNumber, flightDate }, { user, token, businessAdminToken });
  }, [engine, roomType, roomId, flightNumber, flightDate, user, token, businessAdminToken]);

  useEffect(() => engine.close, [engine]);

  useFocusEffect(engine.followFocus);

  return { user, ...data, ...engine.operations, draft: draftOf(user?.id ?? 0, roomType, roomId) };
}
