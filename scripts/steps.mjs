import { spawn } from 'node:child_process';

export function fail(message) {
  console.error(message);
  process.exit(1);
}

function portFrom(setting, usual) {
  const port = Number(process.env[setting] || usual);
  if (!Number.isInteger(port) || port < 1 || port > 65535) fail(`${setting} is no port: ${process.env[setting]}`);
  return port;
}

/** Where the development server and the bundler can be reached. */
export const ports = () => ({ service: portFrom('ORVANE_PORT', 4000), app: portFrom('ORVANE_APP_PORT', 8081) });

/** Expo neither asks questions, nor opens a browser, nor calls home. */
export const quietExpo = {
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  EXPO_NO_DEPENDENCY_VALIDATION: '1',
  BROWSER: 'none',
};

/** Runs a program to its end and keeps what it says. */
export function run(command, args, environment = {}) {
  return new Promise((resolve) => {
    let output = '';
    const child = spawn(command, args, {
      env: { ...process.env, NO_COLOR: '1', ...environment },
      stdio: ['ignore', 'pipe', 'pipe'],
      // Only npm is a script there; a shell would take a path with blanks apart.
      shell: process.platform === 'win32' && command === 'npm',
    });
    child.stdout.on('data', (part) => (output += part));
    child.stderr.on('data', (part) => (output += part));
    child.on('error', (error) => resolve({ ok: false, output: error.message }));
    child.on('close', (code) => resolve({ ok: code === 0, output }));
  });
}
