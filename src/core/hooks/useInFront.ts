import { useIsFocused } from '@react-navigation/native';
import { useAppInForeground } from './useAppInForeground';

/** Whether the user can see this screen: what moves for show rests when not. */
export function useInFront(): boolean {
  const isFocused = useIsFocused();
  return useAppInForeground() && isFocused;
}
