import { useLayoutEffect, useRef } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { KeyboardAvoidingView } from '@/platform/layout/KeyboardAvoidingView';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { eachContained } from '@/core/ui/Contained';
import { EmptyState } from '@/core/ui/EmptyState';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { Loading } from '@/core/ui/Loading';
import { Screen } from '@/core/ui/Screen';
import { showError } from '@/core/ui/over/showError';
import { useTranslation } from '@/i18n';
import { CommentField } from './CommentField';
import { inThreads } from './commentList';
import { CommentRow } from './CommentRow';
import { OriginalMessage } from './OriginalMessage';
import { useCommentThread } from './useCommentThread';
import { draftOf } from '../drafts';
import { useCompatibleMembers } from '../useCompatibleMembers';

/** What people say about one message of a room. */
export function CommentThreadScreen({ route, navigation }: ScreenProps<'CommentThread'>) {
  const { message } = route.params;
  const { t } = useTranslation();
  const { comments, isLoading, failure, unanswered, thread, userId } = useCommentThread(message.id);
  const compatible = useCompatibleMembers(comments.map(({ sender_id }) => sender_id));
  const draft = draftOf(userId ?? 0, 'comments', message.id);
  const list = useRef<FlatList>(null);

  const title = t('comments.title', { count: comments.length });
  useLayoutEffect(() => navigation.setOptions({ title }), [navigation, title]);

  async function write(content: string, parentId?: number) {
    const outcome = await thread.write(content, parentId);
    if (outcome.isStored && !parentId) requestAnimationFrame(() => list.current?.scrollToEnd());
    return outcome;
  }
  const orTell = (hasGone: boolean) => {
    if (!hasGone) showError(t('common.errorServerUnreachable'));
  };
  const notice = failure !== null && (
    <LoadFailure failure={failure} compact={comments.length > 0} onRetry={thread.reload} />
  );

  return (
    <Screen>
      <KeyboardAvoidingView behavior="padding" automaticOffset style={styles.fill}>
        <FlatList
          ref={list}
          data={inThreads(comments)}
          keyExtractor={({ id }) => String(id)}
          renderItem={eachContained(({ item }) => (
            <CommentRow
              comment={item}
              userId={userId}
              match={compatible.get(item.sender_id)}
              onPressMatch={() => navigation.navigate('DatingProfileView', { userId: item.sender_id })}
              onReact={(emoji) => orTell(thread.react(item.id, emoji))}
              onReply={() => draft.set({ answering: item })}
              onDelete={() => orTell(thread.remove(item.id))}
            />
          ))}
          ListHeaderComponent={
            <>
              <OriginalMessage message={message} />
              {comments.length > 0 && notice}
            </>
          }
          ListEmptyComponent={isLoading ? <Loading /> : notice || <EmptyState text={t('comments.empty')} />}
          keyboardShouldPersistTaps="handled"
          style={styles.fill}
          contentContainerStyle={styles.list}
        />
        <CommentField
          draft={draft}
          unanswered={unanswered}
          isConnected={thread.isConnected}
          write={write}
        />
      </KeyboardAvoidingView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  list: { flexGrow: 1, gap: 12, padding: spacing.md },
});
