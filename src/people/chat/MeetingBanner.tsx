/*
 * Leads two matched people from confirming their meeting to rating it, one line at a time. The
 * loaded room status alone decides which line shows; only the open state of the rating sheet is
 * kept beside it. Own actions patch that status through change once the service has answered,
 * while the other person's confirmation arrives as a socket event and loads it again.
 */
import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { useAwaited } from '@/chat/frame/firstPicture';
import { datingApi } from '@/core/api/datingApi';
import { recordOf } from '@/core/api/unchecked';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { SocketEvents } from '@/core/realtime/events';
import { useSocketEvents } from '@/core/realtime/useSocketEvents';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { RatingSheet } from './RatingSheet';

/** For two people who matched: whether they have met, then how it was. */
export function MeetingBanner({ dmRoomId }: { dmRoomId: number }) {
  const { t } = useTranslation();
  const { data, failure, reload, change } = useLoaded(
    ['dating-room', dmRoomId],
    (access) => datingApi.roomStatus(access, dmRoomId),
    { staysHeld: true },
  );
  // A failed load has to end the waiting too, or whatever waits for this banner would go on doing
  // so without data.
  useAwaited(!data && !failure);
  const { busy, send } = useSend(t('dating.errorConfirmMeeting'));
  const [isRating, setIsRating] = useState(false);

  useSocketEvents([SocketEvents.DatingMeetingConfirmed], (payload) => {
    // The comparison is strict, so an event for another room, or one whose payload lacks a numeric
    // dmRoomId, loads nothing.
    if (recordOf(payload)?.dmRoomId === dmRoomId) void reload();
  });

  // If the answer says false but a reload has already set bothConfirmed to true, the "or" keeps
  // true, and the banner doesn't fall back to the waiting line.
  const handleConfirmMeeting = () =>
    send(
      (token) => datingApi.confirmMeeting(token, dmRoomId),
      ({ bothConfirmed }) =>
        // The other one's word may have come in meanwhile.
        change((status) => ({
          ...status,
          meetingConfirmedByMe: true,
          bothConfirmed: bothConfirmed || status.bothConfirmed,
        })),
    );

  // Covers loading and a failed first load as well, since data is empty in both. The order of the
  // checks below matters: each relies on the earlier ones having returned.
  if (!data?.isDatingMatch || data.alreadyReviewed) return null;
  if (!data.meetingConfirmedByMe) {
    return (
      <Line
        text={`💕 ${t('dating.confirmMeetingPrompt')}`}
        action={busy ? '...' : t('dating.confirmMeetingButton')}
        disabled={busy}
        onPress={handleConfirmMeeting}
      />
    );
  }
  if (!data.bothConfirmed) return <Line text={t('dating.waitingOtherConfirmation')} />;
  return (
    <>
      <Line
        text={`🐾 ${t('dating.readyToRate')}`}
        action={t('dating.rateMeetingButton')}
        onPress={() => setIsRating(true)}
      />
      <RatingSheet
        dmRoomId={dmRoomId}
        visible={isRating}
        onClose={() => setIsRating(false)}
        onRated={() => change((status) => ({ ...status, alreadyReviewed: true }))}
      />
    </>
  );
}

interface LineProps {
  text: string;
  action?: string;
  disabled?: boolean;
  onPress?: () => void;
}

/**
 * Without onPress the line is plain text: it is disabled and has no button role, as with the
 * waiting line. The two digits appended to the colour are its alpha, which needs a six-digit hex
 * colour before them.
 */
function Line({ text, action, disabled, onPress }: LineProps) {
  const { colors } = useTheme();
  return (
    <Pressable
      accessibilityRole={onPress && 'button'}
      disabled={disabled || !onPress}
      onPress={onPress}
      style={({ pressed }) => [styles.line, { backgroundColor: `${colors.primary}14` }, pressed && styles.pressed]}
    >
      <Text style={styles.text}>{text}</Text>
      {action ? (
        <Text color="link" style={styles.action}>
          {action}
        </Text>
      ) : null}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  line: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
  },
  pressed: { opacity: 0.6 },
  text: { flex: 1, fontSize: 14 },
  action: { fontSize: 14, fontWeight: '600' },
});
