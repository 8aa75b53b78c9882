import { execFileSync } from 'node:child_process';

interface Element {
  $: Record<string, string>;
}

test('the native project lets a call open the app on a locked phone and keep the microphone, and no other app answer it', () => {
  const output = execFileSync(
    process.execPath,
    ['node_modules/expo/bin/cli', 'config', '--type', 'introspect', '--json'],
    { env: { ...process.env, EXPO_OFFLINE: '1' }, maxBuffer: 1e8, encoding: 'utf8', stdio: ['ignore', 'pipe', 'ignore'] },
  );
  const { manifest } = JSON.parse(output)._internal.modResults.android.manifest;
  const permissions = manifest['uses-permission'].map(({ $ }: Element) => $['android:name']);
  for (const name of ['USE_FULL_SCREEN_INTENT', 'RECORD_AUDIO', 'FOREGROUND_SERVICE_MICROPHONE']) {
    expect(permissions).toContain(`android.permission.${name}`);
  }
  const [{ activity, service }] = manifest.application;
  expect(activity[0].$).toMatchObject({ 'android:showWhenLocked': 'true', 'android:turnScreenOn': 'true' });
  const receiver = activity.find(({ $ }: Element) => $['android:name'] === 'app.notifee.core.NotificationReceiverActivity');
  expect(receiver.$).toMatchObject({ 'android:exported': 'false', 'tools:replace': 'android:exported' });
  expect(service.map(({ $ }: Element) => $['android:foregroundServiceType'])).toContain('microphone');
});
