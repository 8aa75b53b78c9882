import { BackHandler } from 'react-native';

/** Takes the phone's back button for itself until the returned function is called. */
export function onBackPress(action: () => void): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
    action();
    return true;
  });
  return () => subscription.remove();
}
