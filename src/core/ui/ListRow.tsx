import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { spacing } from '@/core/theme/scales';
import { Card, type CardProps } from './Card';
import { Text } from './Text';

interface ListRowProps extends Omit<CardProps, 'children'> {
  title: string;
  /** Smaller, below the title. */
  detail?: string | null;
  /** One emoji before the texts; anything else goes into `start`. */
  icon?: string;
  start?: ReactNode;
  /** After the texts: a date, a badge. */
  end?: ReactNode;
  /** What can be pressed by itself, beside what the row does. */
  action?: ReactNode;
  titleLines?: number;
  detailLines?: number;
  /** Below the texts, over their whole width. */
  children?: ReactNode;
}

/** A line of a list: who or what, a detail, and what there is to say at the side. */
export function ListRow({
  title,
  detail,
  icon,
  start,
  end,
  action,
  titleLines = 2,
  detailLines = 2,
  style,
  children,
  ...card
}: ListRowProps) {
  const row = (
    <Card {...card} style={[styles.row, action ? styles.besideAction : style]}>
      {icon ? (
        <Text aria-hidden style={styles.icon}>
          {icon}
        </Text>
      ) : null}
      {start}
      <View style={styles.texts}>
        <Text numberOfLines={titleLines} style={styles.title}>
          {title}
        </Text>
        {detail ? (
          <Text color="secondary" numberOfLines={detailLines} style={styles.detail}>
            {detail}
          </Text>
        ) : null}
        {children}
      </View>
      {end}
    </Card>
  );
  if (!action) return row;
  // A screen reader finds no button within another one.
  return (
    <Card style={[styles.frame, style]}>
      {row}
      {action}
    </Card>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: spacing.sm },
  // A long action goes below rather than leave a name a few letters a line.
  frame: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'flex-end', padding: 0, paddingEnd: 12 },
  besideAction: { flexGrow: 1, flexShrink: 1, flexBasis: 200, minWidth: 0, borderWidth: 0 },
  icon: { fontSize: 22 },
  texts: { flex: 1, minWidth: 0, gap: 2 },
  title: { fontWeight: '600' },
  detail: { fontSize: 14 },
});
