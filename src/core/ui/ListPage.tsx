import { useState, type ReactElement, type ReactNode } from 'react';
import { FlatList, RefreshControl, StyleSheet, View, type FlatListProps, type StyleProp, type ViewStyle } from 'react-native';
import { errorMessage } from '@/core/api/errorTexts';
import type { Loaded } from '@/core/hooks/useLoaded';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { eachContained } from './Contained';
import { EmptyState, type EmptyStateProps } from './EmptyState';
import { LoadFailure } from './LoadFailure';
import { Loading } from './Loading';
import { Screen } from './Screen';

type ListOptions = Pick<
  FlatListProps<unknown>,
  'numColumns' | 'onEndReached' | 'onEndReachedThreshold' | 'extraData' | 'initialNumToRender' | 'windowSize'
>;

export interface ListPageProps<Row> extends ListOptions {
  loaded: Pick<Loaded<unknown>, 'failure' | 'reload'>;
  /** What `loaded` holds, as rows; undefined until there is an answer. */
  rows: readonly Row[] | undefined;
  keyOf: (row: Row) => string | number;
  renderRow: (row: Row, index: number) => ReactElement | null;
  /** Left out by a page that says it above or below. */
  empty?: EmptyStateProps;
  /** For a failure that says nothing itself. */
  failureText?: string;
  /** Always in view above the list: a search field, tabs, filters. */
  above?: ReactNode;
  /** Scrolls with the rows, before and after them. */
  header?: ReactElement | null;
  footer?: ReactElement | null;
  /** Always in view below the list: what there is to do. */
  below?: ReactNode;
  contentStyle?: StyleProp<ViewStyle>;
}

/** A list from the service with its four faces: being loaded, failed, empty, and rows that can be pulled to refresh. */
export function ListPage<Row>({
  loaded: { failure, reload },
  rows,
  keyOf,
  renderRow,
  empty,
  failureText = '',
  above,
  header,
  footer,
  below,
  contentStyle,
  ...list
}: ListPageProps<Row>) {
  const { colors } = useTheme();
  const [isPulled, setIsPulled] = useState(false);
  const message = failure ? errorMessage(failure, failureText) : null;

  async function refresh(): Promise<void> {
    setIsPulled(true);
    await reload();
    setIsPulled(false);
  }

  return (
    <Screen>
      {above}
      {rows ? (
        <FlatList
          windowSize={SCREENS_KEPT}
          {...(list as ListOptions)}
          data={rows as Row[]}
          keyExtractor={(row) => String(keyOf(row))}
          renderItem={eachContained(({ item, index }) => renderRow(item, index))}
          keyboardShouldPersistTaps="handled"
          refreshControl={
            <RefreshControl refreshing={isPulled} onRefresh={() => void refresh()} colors={[colors.primary]} />
          }
          ListHeaderComponent={
            <>
              {failure ? <LoadFailure compact message={message} onRetry={reload} /> : null}
              {header}
            </>
          }
          ListFooterComponent={footer}
          ListEmptyComponent={empty && <EmptyState {...empty} />}
          contentContainerStyle={[styles.list, contentStyle]}
        />
      ) : failure ? (
        <LoadFailure message={message} onRetry={reload} />
      ) : (
        <Loading />
      )}
      {below ? <View style={styles.below}>{below}</View> : null}
    </Screen>
  );
}

/** Of rows kept around those in view, for a list that says nothing itself: three times as many by default. */
export const SCREENS_KEPT = 7;

const styles = StyleSheet.create({
  list: { flexGrow: 1, gap: spacing.sm, padding: spacing.md },
  below: { gap: spacing.sm, padding: spacing.md, paddingTop: spacing.sm },
});
