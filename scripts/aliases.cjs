// Lets a script run the app's own modules in plain Node, with the stand-ins that the tests use for the phone.
const { existsSync } = require('node:fs');
const Module = require('node:module');
const { join } = require('node:path');

const source = join(__dirname, '..', 'src');
const resolve = Module._resolveFilename;

Module._resolveFilename = function (request, ...rest) {
  if (!request.startsWith('@/')) return resolve.call(this, request, ...rest);
  const path = request.slice(2);
  const standIn = join(source, path.replace(/^platform\/(\w+\/)?/, 'platform/testing/'));
  const file = existsSync(`${standIn}.ts`) ? standIn : join(source, path);
  return resolve.call(this, file, ...rest);
};
