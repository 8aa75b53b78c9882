import type { ReactNode } from 'react';
import type { ChatMessage, MessageMetadata } from '@/core/api/records/chat';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { AlbumBody } from './AlbumBody';
import { HiddenPhotoLine, PhotoBody } from './PhotoBody';
import { ContactBody, FileBody, LocationBody } from './SharedThings';
import { SignalBody, type SignalLook } from './SignalBody';
import { TextBody } from './TextBody';
import type { Translating } from './useMessageTranslation';
import { VideoBubble } from './VideoBubble';
import { VoiceBody } from './VoiceBody';

/** A message and what can be done with the things in it. */
export interface ShownMessage {
  message: ChatMessage;
  isOwn: boolean;
  currentUserId?: number;
  hidePhotoInFeed?: boolean;
  /** The one video that plays inside the list. */
  isActiveVideo?: boolean;
  onPressContact?: (contact: MessageMetadata) => void;
  onHelp?: (messageId: number) => void;
  onResolveSignal?: (message: ChatMessage) => void;
}

interface BodyProps extends ShownMessage {
  details: MessageMetadata;
  /** Only for a picture or video, which decides how wide it may be. */
  quoteBlock: ReactNode;
  album: ChatMessage[] | undefined;
  /** Each picture of an album is held by itself. */
  onHoldPicture: (picture: ChatMessage) => void;
  caption: string | undefined;
  signal: SignalLook | undefined;
  color: string;
  translating: Translating;
  readerLanguage: string;
  onLongPress: (() => void) | undefined;
}

/** Keyed by the message unless it is plain text: no picture, sound or open viewer may pass to the next one that a row shows. */
export function Body(props: BodyProps) {
  const { message, isOwn, details, quoteBlock, album, caption, signal, color, translating, readerLanguage, onLongPress } = props;
  const theme = useTheme();
  const { t } = useTranslation();
  const { type, content, metadata } = message;
  const look = { color, onLongPress };

  if (message.deleted_at) {
    return (
      <Text color="secondary" style={{ fontStyle: 'italic' }}>
        {t('messageBubble.deleted')}
      </Text>
    );
  }
  if (signal) {
    const { currentUserId, onHelp, onResolveSignal } = props;
    return <SignalBody {...{ message, isOwn, currentUserId, onHelp, onResolveSignal }} look={signal} />;
  }
  if ((album || (type === 'image' && content)) && props.hidePhotoInFeed) {
    return <HiddenPhotoLine text={t('messageBubble.photoHiddenFromFeed')} color={color} />;
  }
  if (album) {
    return <AlbumBody {...{ quoteBlock, caption, color }} pictures={album} onHold={props.onHoldPicture} />;
  }
  if (type === 'location' && metadata) {
    return <LocationBody {...look} latitude={details.latitude} longitude={details.longitude} />;
  }
  if (type === 'contact' && metadata) return <ContactBody {...look} contact={details} onPressContact={props.onPressContact} />;
  if (!content) return null;

  switch (type) {
    case 'text':
      return <TextBody {...look} content={content} translating={translating} readerLanguage={readerLanguage} />;
    case 'voice': {
      const transcript = translating.shownText ?? details.transcript;
      const { durationSeconds } = details;
      return <VoiceBody {...look} {...{ content, durationSeconds, transcript, readerLanguage }} />;
    }
    case 'image':
      return <PhotoBody {...look} message={message} quoteBlock={quoteBlock} content={content} details={details} />;
    case 'video':
      return (
        <VideoBubble
          message={message}
          quoteBlock={quoteBlock}
          uri={content}
          posterUri={details.posterUrl}
          width={details.width}
          height={details.height}
          isActive={props.isActiveVideo === true}
          soundEnabled={theme.videoSoundEnabled}
          onToggleSound={() => theme.setVideoSound(!theme.videoSoundEnabled)}
          onLongPress={onLongPress}
        />
      );
    case 'file':
      return <FileBody {...look} content={content} />;
    default:
      return null;
  }
}
