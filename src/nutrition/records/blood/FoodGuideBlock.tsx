import { StyleSheet, View } from 'react-native';
import type { FoodGuide } from './records';
import { Text } from '@/core/ui/Text';

const lists = [
  { key: 'eat_freely', title: '✅ À manger librement', color: '#16a34a', emoji: '🥗' },
  { key: 'eat_moderately', title: '⚠️ En quantité modérée', color: '#d97706', emoji: '🍽️' },
  { key: 'avoid', title: '🚫 À éviter', color: '#dc2626', emoji: '⛔' },
] as const;

export function FoodGuideBlock({ guide }: { guide: FoodGuide }) {
  return (
    <>
      {guide.summary ? <Text style={styles.summary}>{guide.summary}</Text> : null}
      {lists.map(({ key, title, color, emoji }) =>
        guide[key]?.length ? (
          <View key={key} style={styles.list}>
            <Text accessibilityRole="header" style={[styles.title, { color }]}>
              {title}
            </Text>
            {guide[key].map((item, index) => (
              <View key={index} style={styles.item}>
                <Text aria-hidden>{item.emoji || emoji}</Text>
                <View style={styles.texts}>
                  <Text style={styles.food}>{item.food}</Text>
                  {item.reason ? (
                    <Text color="secondary" style={styles.reason}>
                      {item.reason}
                    </Text>
                  ) : null}
                </View>
              </View>
            ))}
          </View>
        ) : null,
      )}
    </>
  );
}

const styles = StyleSheet.create({
  summary: { fontSize: 14, lineHeight: 20, fontStyle: 'italic' },
  list: { gap: 8 },
  title: { fontSize: 15, fontWeight: '700' },
  item: { flexDirection: 'row', gap: 8 },
  texts: { flex: 1, minWidth: 0 },
  food: { fontSize: 14, fontWeight: '700' },
  reason: { fontSize: 13 },
});
