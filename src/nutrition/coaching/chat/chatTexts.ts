import type { CoachChatMessage } from '../records';
import { wallTimeHere } from '@/core/format/zones';

export const COACH_SIGN = '\u{1F468}\u200D\u2695\uFE0F';

const writtenAt = ({ created_at }: CoachChatMessage): number => Date.parse(created_at) || 0;

/** Messages of the same moment keep their order. */
export const newestFirst = (messages: readonly CoachChatMessage[]): CoachChatMessage[] =>
  [...messages].sort((one, other) => writtenAt(other) - writtenAt(one));

export const coachName = ({ coach_display_name }: CoachChatMessage): string => coach_display_name || 'Votre coach';

export function senderName(message: CoachChatMessage): string {
  if (message.sender_type === 'ai') return '🤖 Coach Orvane';
  return message.sender_type === 'coach' ? `${COACH_SIGN} ${coachName(message)}` : 'Moi';
}

/** Day, month and time as they are written in French. */
export function timeText(instant: string): string {
  const written = Date.parse(instant);
  if (Number.isNaN(written)) return '';
  const [, month, day, time] = /-(\d+)-(\d+)T(\d+:\d+)/.exec(new Date(wallTimeHere(written)).toISOString())!;
  return `${day}/${month} ${time}`;
}

/** What a voice would stumble over goes: pictures, and the marks of bold, italic and headings. */
export const cleanForSpeech = (text: string): string =>
  text
    .replace(/[\u{1F000}-\u{1FFFF}\u2600-\u27FF]/gu, '')
    .replace(/\*\*([\s\S]+?)\*\*/g, '$1')
    .replace(/\*([\s\S]+?)\*/g, '$1')
    .replace(/^#{1,6}\s/gm, '')
    .replace(/\s{2,}/g, ' ')
    .trim();
