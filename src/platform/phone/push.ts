import { isRunningInExpoGo } from 'expo';
import { defineTask } from 'expo-task-manager';
import type { Push, TappedData } from './push.types';
import { settings } from '../settings';

const MESSAGES_CHANNEL = 'messages';

type Service = typeof import('expo-notifications');

let service: Service | null | undefined;

/** Loaded at first use: the shared development client has no notifications. */
function notifications(): Service | null {
  if (service !== undefined) return service;
  service = null;
  if (isRunningInExpoGo()) return service;
  try {
    const loaded = require('expo-notifications') as Service;
    loaded.setNotificationHandler({
      handleNotification: async () => ({
        shouldShowBanner: true,
        shouldShowList: true,
        shouldPlaySound: false,
        shouldSetBadge: false,
      }),
    });
    service = loaded;
  } catch {
    // The app goes on without.
  }
  return service;
}

/** The app's own fields arrive as one text, beside what the push service adds. */
function readData({ data }: { data?: { dataString?: unknown } }): unknown {
  if (typeof data?.dataString !== 'string') return data;
  try {
    return JSON.parse(data.dataString);
  } catch {
    return null;
  }
}

export const push: Push = {
  isSupported: true,
  async requestToken(mayAsk) {
    const available = notifications();
    if (!available) return null;
    await available
      .setNotificationChannelAsync(MESSAGES_CHANNEL, {
        name: 'Messages',
        importance: available.AndroidImportance.HIGH,
        vibrationPattern: [0, 250, 250, 250],
        lightColor: '#2F80ED',
        sound: 'default',
        showBadge: true,
      })
      .catch(() => {});
    const isGranted =
      (await available.getPermissionsAsync()).granted || (mayAsk && (await available.requestPermissionsAsync()).granted);
    if (!isGranted) return null;
    const { pushProjectId } = settings;
    return (await available.getExpoPushTokenAsync(pushProjectId ? { projectId: pushProjectId } : {})).data;
  },
  onTap(handler) {
    const available = notifications();
    if (!available) return () => {};
    const read = (response: import('expo-notifications').NotificationResponse) =>
      handler(response.notification.request.content.data as TappedData);
    try {
      const subscription = available.addNotificationResponseReceivedListener((response) => {
        available.clearLastNotificationResponse();
        read(response);
      });
      try {
        const opening = available.getLastNotificationResponse();
        if (opening) {
          available.clearLastNotificationResponse();
          read(opening);
        }
      } catch {
        // The app opens where it was left.
      }
      return () => subscription.remove();
    } catch {
      return () => {};
    }
  },
  onBackgroundData(taskName, handler) {
    defineTask<import('expo-notifications').NotificationTaskPayload>(taskName, async ({ data, error }) => {
      if (!error && data && !('actionIdentifier' in data)) await handler(readData(data));
    });
    notifications()
      ?.registerTaskAsync(taskName)
      .catch(() => {});
  },
  setAppBadgeCount(count) {
    notifications()
      ?.setBadgeCountAsync(count)
      .catch(() => {});
  },
};
