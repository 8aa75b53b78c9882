import { StyleSheet, View } from 'react-native';
import { Card } from './Card';
import { Text } from './Text';

/** What is known of something, each under its label; what is empty is left out. */
export function Facts({ facts }: { facts: readonly (readonly [label: string, value: string | null | undefined])[] }) {
  return (
    <Card style={styles.facts}>
      {facts.map(([label, value]) =>
        value ? (
          <View key={label}>
            <Text variant="caption" color="secondary">
              {label}
            </Text>
            <Text>{value}</Text>
          </View>
        ) : null,
      )}
    </Card>
  );
}

const styles = StyleSheet.create({ facts: { gap: 12 } });
