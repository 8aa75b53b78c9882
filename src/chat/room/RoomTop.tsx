import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { RoomDetail } from '@/core/api/records/rooms';
import { useFreeHeight } from '@/core/hooks/useFreeHeight';
import type { RoomRouteParams } from '@/core/navigation/routes';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { useIsUnseen, useSurroundings } from '../frame/places';
import { CoverPhoto } from './CoverPhoto';
import { FlightStatusBar } from './flight/FlightStatusBar';
import { offerTransport } from './flight/transport';
import { useFlightStatus } from './flight/useFlightStatus';
import { DatingVignetteRow } from './people/DatingVignetteRow';
import { useDatingCards } from './people/useDatingCards';
import { surroundingsThatFit, type RoomLayout } from './roomLayout';
import { BannerStrip } from './strips/BannerStrip';
import { useActiveBanners, useBannerTitle } from './strips/useBanners';
import { RoomImpressionsStrip } from './strips/RoomImpressionsStrip';

interface RoomTopProps {
  params: RoomRouteParams;
  layout: RoomLayout;
  room: RoomDetail | null;
  isOwner: boolean;
  memberIds: readonly number[];
}

/**
 * What stands over the messages. A phone has no room for all of it: what is looked at once waits until it is asked for,
 * and everything leaves while the keyboard is open.
 */
export function RoomTop({ params, layout, room, isOwner, memberIds }: RoomTopProps) {
  const { roomId, flightNumber: title, flightDate, endDate, contextType } = params;
  const { t } = useTranslation();
  const { mayLoad } = useSurroundings();
  const hasCover = Boolean(room?.cover_photo_url);
  const { strips, topBanner, cover, dating: hasDatingRoom } = surroundingsThatFit(useFreeHeight(), hasCover);
  const [isUnfolded, setIsUnfolded] = useState(false);
  // One flight says nothing about how many lines another one takes: the messages wait for them.
  const isNewFlight = useIsUnseen('status') && (contextType ?? 'flight') === 'flight';
  const status = useFlightStatus(roomId, layout.hasStatus, mayLoad || isNewFlight);
  const dating = useDatingCards(roomId, memberIds, layout.hasDating, hasDatingRoom);
  // The last thing to be known of a room takes its place beside the flight without moving that.
  const [keepsPlace] = useState(layout.hasDating && !dating.isKnown);
  const banner = { flightNumber: title, position: 'top', contextType } as const;
  const bannerTitle = useBannerTitle(banner);
  // The strip between the messages would move them if it asked by itself.
  useActiveBanners({ ...banner, position: 'feed' }, layout.hasBanners && mayLoad);
  const folded = [
    !hasDatingRoom && dating.cards.length > 0 && { icon: '💕', label: t('nav.datingDiscover') },
    layout.hasStatus && !cover && hasCover && { icon: '🖼️', label: t('roomSettings.coverPhotoTitle') },
    !topBanner && bannerTitle !== undefined && { icon: '📣', label: bannerTitle },
  ].filter((one) => one !== false);
  // A notification opens the room without its kind.
  const airport = (contextType ?? room?.context_type) === 'flight' ? status?.departure_airport_iata : null;

  return (
    <>
      {strips ? (
        <>
          {hasDatingRoom || isUnfolded ? (
            <DatingVignetteRow profiles={dating.cards} sendingTo={dating.sendingTo} onPress={dating.offerRequest} />
          ) : null}
          {room && (cover || isUnfolded || !layout.hasStatus) ? (
            <CoverPhoto roomId={roomId} room={room} isOwner={isOwner} />
          ) : null}
          {layout.hasStatus ? (
            <FlightStatusBar
              flightNumber={title}
              flightDate={flightDate}
              endDate={endDate}
              status={status}
              onPress={airport ? () => offerTransport(airport, t) : undefined}
              action={
                folded.length > 0 ? (
                  <Pressable
                    accessibilityRole="button"
                    accessibilityLabel={folded.map(({ label }) => label).join(', ')}
                    aria-expanded={isUnfolded}
                    onPress={() => setIsUnfolded(!isUnfolded)}
                    style={styles.fold}
                  >
                    <Text style={styles.icon}>{folded.map(({ icon }) => icon).join('')}</Text>
                    <Text color="secondary" style={[styles.arrow, isUnfolded && styles.turned]}>
                      ⌄
                    </Text>
                  </Pressable>
                ) : keepsPlace ? (
                  <View style={styles.fold} />
                ) : null
              }
            />
          ) : null}
        </>
      ) : null}
      {layout.hasBanners ? (
        <BannerStrip {...banner} mayLoad={mayLoad} isHidden={!strips || !(topBanner || isUnfolded)} />
      ) : null}
      {strips && layout.hasImpressions ? <RoomImpressionsStrip roomId={roomId} /> : null}
    </>
  );
}

const styles = StyleSheet.create({
  fold: { minWidth: 48, height: 44, flexDirection: 'row', alignItems: 'center', gap: 2, paddingHorizontal: 10 },
  icon: { fontSize: 16 },
  arrow: { fontSize: 18 },
  turned: { transform: [{ rotate: '180deg' }] },
});
