import { execFileSync } from 'node:child_process';
import { readFileSync } from 'node:fs';

interface Element {
  $: Record<string, string>;
}

/** Of the native project as it is generated, without what the libraries add to it. */
function readManifest(environment = {}) {
  const output = execFileSync(
    process.execPath,
    ['node_modules/expo/bin/cli', 'config', '--type', 'introspect', '--json'],
    {
      env: { ...process.env, EXPO_OFFLINE: '1', ...environment },
      maxBuffer: 1e8,
      encoding: 'utf8',
      stdio: ['ignore', 'pipe', 'ignore'],
    },
  );
  return JSON.parse(output)._internal.modResults.android.manifest.manifest;
}

test('the native project lets a call open the app on a locked phone and keep the microphone, and no other app answer it', () => {
  const manifest = readManifest();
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

test('Health Connect may be read in the background, and its question leads to the privacy policy', () => {
  const manifest = readManifest({ EXPO_PUBLIC_API_ORIGIN: 'https://api.orvane.example/' });
  const names = (elements: Element[]) => elements.map(({ $ }) => $['android:name']);
  const permissions = names(manifest['uses-permission']);
  for (const name of ['READ_STEPS', 'READ_HEALTH_DATA_IN_BACKGROUND']) expect(permissions).toContain(`android.permission.health.${name}`);
  expect(permissions).not.toContain('android.permission.READ_CONTACTS');
  const [application] = manifest.application;
  expect(application['meta-data']).toContainEqual({
    $: { 'android:name': 'orvane.privacyPolicy', 'android:value': 'https://api.orvane.example/confidentialite-app' },
  });
  // The app's own window would open whatever it showed last.
  const question = 'androidx.health.ACTION_SHOW_PERMISSIONS_RATIONALE';
  expect(JSON.stringify(manifest)).not.toContain(question);
  expect(readFileSync('modules/step-counter/android/src/main/AndroidManifest.xml', 'utf8')).toContain(question);
});
