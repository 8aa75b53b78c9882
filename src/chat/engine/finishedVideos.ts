import type { PendingVideo } from '@/core/api/records/chat';
import type { ChatRoomOptions } from './chatRoomState';

export interface VideoOwner {
  userId: number;
  room: ChatRoomOptions;
}

const keyOf = ({ userId, room }: VideoOwner) => `${userId} ${room.roomType} ${room.roomId}`;

const waiting = new Map<string, PendingVideo>();
const takers = new Map<string, (video: PendingVideo) => void>();

/** Gives an uploaded video to the chat that it was picked for, now or when that opens again. */
export function handOverVideo(owner: VideoOwner, video: PendingVideo): void {
  const take = takers.get(keyOf(owner));
  if (take) take(video);
  else waiting.set(keyOf(owner), video);
}

/** Takes the videos of an open chat until the returned function is called. */
export function takeVideos(owner: VideoOwner, take: (video: PendingVideo) => void): () => void {
  const key = keyOf(owner);
  takers.set(key, take);
  const video = waiting.get(key);
  if (video) {
    waiting.delete(key);
    take(video);
  }
  return () => {
    if (takers.get(key) === take) takers.delete(key);
  };
}
