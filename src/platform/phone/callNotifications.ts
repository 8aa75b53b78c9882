import { callWindowModule } from '../../../modules/call-window';
import type { CallNotice, CallNoticePress, CallNotifications } from './callNotifications.types';

type Library = typeof import('react-native-notify-kit');
type Notification = import('react-native-notify-kit').Notification;

const CHANNEL = 'calls';
const RUNNING_CHANNEL = 'running-call';
/** The app's own icon is no outline, and some systems can't draw it here at all. */
const ICON = { smallIcon: 'notification_icon', color: '#2F80ED' };
const OPENS_APP = { launchActivity: 'default' };

function createCallNotifications(library: Library): CallNotifications {
  const { default: notices, AndroidCategory, AndroidForegroundServiceType, AndroidImportance, EventType } = library;

  const pressOf = (notification: Notification | undefined, action: string | null): CallNoticePress => ({
    data: notification?.data,
    action,
    shownAt: notification?.android?.timestamp,
  });

  function readEvent({ type, detail }: import('react-native-notify-kit').Event): CallNoticePress | null {
    if (type === EventType.PRESS) return pressOf(detail.notification, null);
    return type === EventType.ACTION_PRESS ? pressOf(detail.notification, detail.pressAction?.id ?? '') : null;
  }

  const ensureChannel = async () => {
    await notices.createChannel({
      id: CHANNEL,
      name: 'Appels entrants',
      importance: AndroidImportance.HIGH,
      sound: 'default',
    });
  };

  return {
    ensureChannel,
    async show({ id, title, body, data, actions, lastsMs }: CallNotice) {
      await notices.displayNotification({
        id,
        title,
        body,
        data,
        android: {
          ...ICON,
          channelId: CHANNEL,
          category: AndroidCategory.CALL,
          importance: AndroidImportance.HIGH,
          fullScreenAction: { id: 'default', ...OPENS_APP },
          pressAction: { id: 'default', ...OPENS_APP },
          autoCancel: false,
          ongoing: true,
          timeoutAfter: lastsMs,
          timestamp: Date.now(),
          actions: actions.map((action) => ({
            title: action.title,
            pressAction: { id: action.id, ...(action.opensApp && OPENS_APP) },
          })),
        },
      });
    },
    cancel: (id) => notices.cancelNotification(id),
    onBackgroundPress(handler) {
      notices.onBackgroundEvent(async (event) => {
        const press = readEvent(event);
        if (press) await handler(press);
      });
    },
    onForegroundPress: (handler) =>
      notices.onForegroundEvent((event) => {
        const press = readEvent(event);
        if (press) void handler(press);
      }),
    shown: async () =>
      (await notices.getDisplayedNotifications()).map(({ notification }) => ({
        data: notification.data,
        shownAt: notification.android?.timestamp,
      })),
    showOverLockScreen(shown, lastsMs = 0) {
      try {
        callWindowModule?.showOverLockScreen(shown, lastsMs);
      } catch {
        // The call is then behind the lock.
      }
    },
    keepLineOpen(title) {
      // The library's task, and with it every timer of the app in the background, runs as long as this waits.
      let finish = () => {};
      const finished = new Promise<void>((resolve) => (finish = resolve));
      notices.registerForegroundService(() => finished);
      const started = notices
        .createChannel({ id: RUNNING_CHANNEL, name: 'Appel en cours', importance: AndroidImportance.LOW })
        .then((channelId) =>
          notices.displayNotification({
            id: RUNNING_CHANNEL,
            title,
            android: {
              ...ICON,
              channelId,
              category: AndroidCategory.CALL,
              asForegroundService: true,
              foregroundServiceTypes: [AndroidForegroundServiceType.FOREGROUND_SERVICE_TYPE_MICROPHONE],
              ongoing: true,
              pressAction: { id: 'default', ...OPENS_APP },
            },
          }),
        )
        .catch(() => {});
      return () =>
        void started
          .then(() => notices.stopForegroundService())
          .catch(() => {})
          .then(finish);
    },
    async takeOpeningPress() {
      const opening = await notices.getInitialNotification();
      if (!opening) return null;
      const { id } = opening.pressAction;
      return pressOf(opening.notification, id === 'default' ? null : id);
    },
  };
}

let loaded: CallNotifications | null | undefined;

/** Null in a build without the library. */
export function callNotifications(): CallNotifications | null {
  if (loaded === undefined) {
    loaded = null;
    try {
      loaded = createCallNotifications(require('react-native-notify-kit') as Library);
    } catch {
      // Calls still arrive while the app is open.
    }
  }
  return loaded;
}
