import { useEffect, useState } from 'react';
import { useAuth } from '@/core/auth/useAuth';
import { tryLater } from '@/core/hooks/useTries';
import { resolveMessageMediaUrl } from '@/core/media/mediaUrl';
import { isSecureRef, knownSecureLink, resolveSecureRef } from '@/core/media/secureLinks';
import { keptMedia } from '@/platform/files/keptMedia';

/** A picture that leaves the screen sooner needs no link. */
const FLYING_PAST_MS = 100;

interface Answer {
  content: string | null | undefined;
  token: string | null;
  uri: string | undefined;
}

/** The loadable address of a message's medium, once it is known. */
export function useSecureMedia(content: string | null | undefined): string | undefined {
  const { token } = useAuth();
  const [answer, setAnswer] = useState<Answer>(() => ({ content, token, uri: knownSecureLink(content) }));

  useEffect(() => {
    if (!token || !isSecureRef(content)) return;
    let isCurrent = true;
    const ask = (tries: number) =>
      void resolveSecureRef(token, content).then((uri) => {
        if (!isCurrent) return;
        if (!uri) callOff = tryLater(tries, () => ask(tries + 1));
        const next = { content, token, uri };
        setAnswer((held) => (held.content === content && held.token === token && held.uri === uri ? held : next));
      });
    const timer = setTimeout(() => ask(0), knownSecureLink(content) ? 0 : FLYING_PAST_MS);
    let callOff = () => clearTimeout(timer);
    return () => {
      isCurrent = false;
      callOff();
    };
  }, [token, content]);

  // What has not been sent yet is on this phone only.
  if (content && keptMedia.holds(content)) return content;
  if (!isSecureRef(content)) return resolveMessageMediaUrl(content);
  return token && answer.content === content && answer.token === token ? answer.uri : undefined;
}
