import { useState } from 'react';
import type { ChatMessage } from '@/core/api/records/chat';
import type { ScreenProps } from '@/core/navigation/routes';
import { ChatFrame } from './frame/ChatFrame';
import { useMemberProfile } from './frame/useMemberProfile';
import { ResolveSignalSheet } from './ResolveSignalSheet';
import { RoomComposer } from './room/RoomComposer';
import { RoomDrawer } from './room/RoomDrawer';
import { roomLayout } from './room/roomLayout';
import { useRoomRecords } from './room/useRoomRecords';
import { useChatPeople } from './useChatPeople';
import { useChatRoom } from './useChatRoom';

/** A notification can put another room into the open screen; nothing of the first one may stay there. */
export function RoomScreen(props: ScreenProps<'Room'>) {
  return <Room key={props.route.params.roomId} {...props} />;
}

function Room({ navigation, route }: ScreenProps<'Room'>) {
  const { roomId, flightNumber, flightDate, contextType } = route.params;
  const chat = useChatRoom({ roomType: 'flight', roomId, flightNumber, flightDate });
  const people = useChatPeople('flight', roomId, chat.messages.at(-1));
  const openProfile = useMemberProfile(people, roomId);
  const { room, isOwner, blocked, showsPhotos } = useRoomRecords(roomId);
  const [resolving, setResolving] = useState<ChatMessage | null>(null);

  return (
    <ChatFrame
      chat={chat}
      people={people}
      messages={blocked.size > 0 ? chat.messages.filter(({ sender_id }) => !blocked.has(sender_id)) : chat.messages}
      bubbles={{
        currentUserId: chat.user?.id,
        hidePhotoInFeed: !showsPhotos,
        onPressSender: openProfile,
        onHelp: chat.handleSignalHelp,
        onResolveSignal: setResolving,
        onOpenComments: (message) => navigation.navigate('CommentThread', { message }),
      }}
      title={flightNumber}
      onPressTitle={() => navigation.navigate('RoomAllMembers', { roomId, title: flightNumber })}
      buttons={['search']}
      isOnPaper
      bottom={
        <RoomComposer
          roomId={roomId}
          layout={roomLayout(contextType)}
          room={room}
          isOwner={isOwner}
          chat={chat}
        />
      }
      onReplyPrivate={openProfile}
    >
      <ResolveSignalSheet
        message={resolving}
        onClose={() => setResolving(null)}
        onConfirm={(helperUserIds) => {
          if (resolving) chat.handleSignalResolve(resolving.id, helperUserIds);
          setResolving(null);
        }}
      />
      <RoomDrawer {...route.params} />
    </ChatFrame>
  );
}
