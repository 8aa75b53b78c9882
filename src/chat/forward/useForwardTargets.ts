import { useEffect, useState } from 'react';
import { messagesApi } from '@/core/api/messagesApi';
import { useAuth } from '@/core/auth/useAuth';
import { useLatestRequest } from '@/core/hooks/useLatestRequest';
import { showDialog } from '@/core/ui/over/dialog';
import i18n from '@/i18n';
import type { ForwardTargetLists } from './forwardTargets';

/** Where the user may send to, asked for once a visit. */
export function useForwardTargets() {
  const { token } = useAuth();
  const beginRequest = useLatestRequest();
  const [targets, setTargets] = useState<ForwardTargetLists | 'loading' | 'failed'>('loading');
  const [attempt, setAttempt] = useState(0);

  useEffect(() => {
    if (!token) return;
    const isLatest = beginRequest();
    messagesApi.forwardTargets(token).then(
      (answer) => isLatest() && setTargets(answer),
      () => {
        if (!isLatest()) return;
        setTargets('failed');
        void showDialog({ title: i18n.t('common.error'), message: i18n.t('forwardMessage.errorLoad') });
      },
    );
  }, [token, attempt, beginRequest]);

  const retry = () => {
    setTargets('loading');
    setAttempt((before) => before + 1);
  };
  return { targets, retry };
}
