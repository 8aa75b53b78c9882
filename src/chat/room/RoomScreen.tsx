import { useState } from 'react';
import { View } from 'react-native';
import type { ChatMessage } from '@/core/api/records/chat';
import { useAuth } from '@/core/auth/useAuth';
import type { ScreenProps } from '@/core/navigation/routes';
import { ChatFrame } from '../frame/ChatFrame';
import { SurroundingsProvider, useSurroundings } from '../frame/places';
import { useMemberProfile } from '../frame/useMemberProfile';
import { ResolveSignalSheet } from '../actions/ResolveSignalSheet';
import { MembersRail, RAIL_RESERVED_WIDTH } from './people/MembersRail';
import { useRail } from './people/useRail';
import { RoomComposer } from './RoomComposer';
import { RoomDrawer } from './RoomDrawer';
import { roomLayout } from './roomLayout';
import { RoomTop } from './RoomTop';
import { BannerStrip, BottomBanner } from './strips/BannerStrip';
import { useRoomButtons } from './useRoomButtons';
import { useRoomAsItIsNow } from './useRoomAsItIsNow';
import { useRoomRecords } from './useRoomRecords';
import { useChatPeople } from '../useChatPeople';
import { useChatRoom } from '../useChatRoom';

/** A notification can put another room into the open screen; nothing of the first one may stay there. */
export function RoomScreen(props: ScreenProps<'Room'>) {
  const { user } = useAuth();
  const { roomId, contextType = '' } = props.route.params;
  return (
    <SurroundingsProvider key={roomId} account={user?.id} here={String(roomId)} kind={contextType}>
      <Room {...props} />
    </SurroundingsProvider>
  );
}

function Room({ navigation, route }: ScreenProps<'Room'>) {
  const { roomId, flightNumber: title, flightDate, contextType } = route.params;
  const chat = useChatRoom({ roomType: 'flight', roomId, flightNumber: title, flightDate });
  const people = useChatPeople('flight', roomId, chat);
  const openProfile = useMemberProfile(people, roomId);
  const { room, isOwner, blocked, showsPhotos, isAwaited } = useRoomRecords(roomId);
  const layout = roomLayout(contextType);
  useRoomAsItIsNow({ navigation, route }, room);
  const { isSettled } = useSurroundings();
  const { rail, hasRail } = useRail(roomId, chat.messages.at(-1)?.id, isSettled);
  const buttons = useRoomButtons(route.params, layout.hasKnownMembers, isSettled);
  const [footHeight, setFootHeight] = useState(0);
  const [resolving, setResolving] = useState<ChatMessage | null>(null);

  // Room is kept from the start, or the messages would move as soon as somebody stands there.
  const showsRail = hasRail && (room === null || room.members_rail_enabled === true);

  return (
    <ChatFrame
      chat={chat}
      people={people}
      isAwaited={isAwaited}
      messages={blocked.size > 0 ? chat.messages.filter(({ sender_id }) => !blocked.has(sender_id)) : chat.messages}
      bubbles={{
        currentUserId: chat.user?.id,
        hidePhotoInFeed: !showsPhotos,
        onPressSender: openProfile,
        onHelp: chat.handleSignalHelp,
        onResolveSignal: setResolving,
        onOpenComments: (message) => navigation.navigate('CommentThread', { message }),
      }}
      title={title}
      onPressTitle={() => navigation.navigate('RoomAllMembers', { roomId, title })}
      buttons={buttons}
      top={
        <RoomTop
          params={route.params}
          layout={layout}
          room={room}
          isOwner={isOwner}
          memberIds={people.isRead ? [...people.members.keys()] : []}
        />
      }
      isOnPaper
      feedBanner={
        layout.hasBanners && (
          <BannerStrip flightNumber={title} position="feed" contextType={contextType} mayLoad={false} />
        )
      }
      rail={
        showsRail
          ? {
              width: RAIL_RESERVED_WIDTH,
              content: rail && (
                <MembersRail
                  {...rail}
                  onPressMember={({ id }) => openProfile(id)}
                  onPressGroup={({ id, name }) => navigation.navigate('GroupChat', { groupId: id, groupName: name })}
                />
              ),
            }
          : undefined
      }
      bottom={
        <View onLayout={({ nativeEvent }) => setFootHeight(nativeEvent.layout.height)}>
          {layout.hasBanners && (
            <BottomBanner
              flightNumber={title}
              contextType={contextType}
              hasCover={Boolean(room?.cover_photo_url)}
            />
          )}
          <RoomComposer roomId={roomId} layout={layout} room={room} isOwner={isOwner} chat={chat} />
        </View>
      }
      onReplyPrivate={openProfile}
    >
      <ResolveSignalSheet
        // Somebody may offer help while it is open.
        message={resolving && (chat.messages.find(({ id }) => id === resolving.id) ?? resolving)}
        onClose={() => setResolving(null)}
        onConfirm={(helperUserIds) => {
          if (resolving) chat.handleSignalResolve(resolving.id, helperUserIds);
          setResolving(null);
        }}
      />
      <RoomDrawer params={route.params} footHeight={footHeight} />
    </ChatFrame>
  );
}
