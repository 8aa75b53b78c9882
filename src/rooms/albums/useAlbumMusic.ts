import { useEffect, useEffectEvent, useState } from 'react';
import { useSecureMedia } from '@/chat/bubble/useSecureMedia';
import { useInFront } from '@/core/hooks/useInFront';
import { useSound } from '@/core/media/useSound';

/** The album's music, over and over, while the album is what the user looks at. */
export function useAlbumMusic(reference: string | null | undefined, isInterrupted: boolean) {
  const uri = useSecureMedia(reference);
  const { playing, play, pause } = useSound(uri, { loop: true, isAside: true });
  const [isWanted, setIsWanted] = useState(true);
  const isInFront = useInFront();
  const sounds = Boolean(uri) && isWanted && isInFront && !isInterrupted;

  // Nothing that the player answers may reach React, which would call it when the album closes.
  const follow = useEffectEvent((isOn: boolean) => {
    if (isOn) play();
    else pause();
  });
  useEffect(() => follow(sounds), [uri, sounds]);

  return {
    playing,
    /** A browser may have refused to begin by itself, so a press starts what does not play. */
    toggle: () => {
      setIsWanted(!playing);
      if (playing) pause();
      else play();
    },
  };
}
