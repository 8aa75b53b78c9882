import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

// They say the same in light and dark.
export const BLUE = { background: '#EFF6FF', border: '#BFDBFE', color: '#1D4ED8' };
export const GREEN = { background: '#F0FDF4', border: '#BBF7D0', color: '#15803D' };
export const VIOLET = { background: '#F5F3FF', border: '#DDD6FE', color: '#6D28D9' };

export const Pills = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>;

const styles = StyleSheet.create({ row: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 } });
