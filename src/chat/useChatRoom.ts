import { useFocusEffect } from '@react-navigation/native';
import { useEffect, useState, useSyncExternalStore } from 'react';
import { useAuth } from '@/core/auth/useAuth';
import { chatServices } from './chatServices';
import { createChatEngine } from './engine/chatEngine';
import type { ChatRoomOptions, ChatRoomState } from './engine/chatRoomState';

export type {
  AttachmentOutcome,
  ChatRoomOptions,
  ChatRoomState,
  ImageSource,
  SendRequest,
  VideoSource,
} from './engine/chatRoomState';

/** The open conversation of a chat screen. */
export function useChatRoom({ roomType, roomId, flightNumber, flightDate }: ChatRoomOptions): ChatRoomState {
  const { user, token, businessAdminToken } = useAuth();
  const [engine] = useState(() => createChatEngine(chatServices));
  const data = useSyncExternalStore(engine.subscribe, engine.getSnapshot, engine.getSnapshot);

  useEffect(() => {
    engine.show({ roomType, roomId, flightNumber, flightDate }, { user, token, businessAdminToken });
  }, [engine, roomType, roomId, flightNumber, flightDate, user, token, businessAdminToken]);

  useEffect(() => engine.close, [engine]);

  useFocusEffect(engine.followFocus);

  return { user, ...data, ...engine.operations };
}
