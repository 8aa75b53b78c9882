import { useEffect, useState } from 'react';
import { useAuth } from '@/core/auth/useAuth';
import { resolveMessageMediaUrl } from '@/core/media/mediaUrl';
import { isSecureRef, resolveSecureRef } from '@/core/media/secureLinks';

/** The loadable address of a message's medium, once it is known. */
export function useSecureMedia(content: string | null | undefined): string | undefined {
  const { token } = useAuth();
  const [answer, setAnswer] = useState<{ content: string; token: string; uri: string | undefined }>();

  useEffect(() => {
    if (!token || !isSecureRef(content)) return;
    let isCurrent = true;
    void resolveSecureRef(token, content).then((uri) => {
      if (isCurrent) setAnswer({ content, token, uri });
    });
    return () => {
      isCurrent = false;
    };
  }, [token, content]);

  if (!isSecureRef(content)) return resolveMessageMediaUrl(content);
  return answer?.content === content && answer.token === token ? answer.uri : undefined;
}
