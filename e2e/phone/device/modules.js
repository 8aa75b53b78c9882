// What Android and the libraries' native halves give the app. Whatever isn't named here exists and does nothing.
{
  const nothing = () => {};
  /** A name that React Native or a library asks for is there, as a function that answers nothing. */
  const obliging = (known, answer = nothing) =>
    new Proxy(known, {
      get: (target, name) => {
        if (name in target || typeof name === 'symbol' || name === 'then') return target[name];
        return (target[name] = answer);
      },
    });

  // React Native's callable modules, through which the phone speaks to the app.
  const callable = new Map();
  globalThis.RN$Bridgeless = true;
  globalThis.RN$registerCallableModule = (name, get) => callable.set(name, get);
  const announce = (event, value) => callable.get('RCTDeviceEventEmitter')().emit(event, value);

  globalThis.nativeLoggingHook = (text, level) => level >= 2 && device.tell('log', text);

  const screen = { width: 1080, height: 2220, scale: 2.75, fontScale: 1, densityDpi: 440 };
  const constants = {
    PlatformConstants: {
      reactNativeVersion: { major: 0, minor: 86, patch: 3 },
      Version: 34,
      Release: '14',
      Brand: 'Orvane',
      Manufacturer: 'Orvane',
      Model: 'Test',
      Serial: '',
      Fingerprint: '',
      uiMode: 'normal',
      isTesting: false,
    },
    DeviceInfo: { Dimensions: { windowPhysicalPixels: screen, screenPhysicalPixels: screen }, isEdgeToEdge: true },
    I18nManager: { isRTL: false, doLeftAndRightSwapInRTL: true, localeIdentifier: 'fr_FR' },
    SourceCode: { scriptURL: 'file:///app/index.android.bundle' },
    StatusBarManager: { HEIGHT: 24, DEFAULT_BACKGROUND_COLOR: 0 },
    AppState: { initialAppState: 'active' },
    BlobModule: { BLOB_URI_SCHEME: 'content', BLOB_URI_HOST: null },
  };

  const blobs = new Map();
  const socketEvents = { open: 'websocketOpen', message: 'websocketMessage', close: 'websocketClosed', fail: 'websocketFailed' };

  const native = {
    AppState: { getCurrentAppState: (tell) => tell({ app_state: 'active' }) },
    Appearance: { getColorScheme: () => 'light' },
    ExceptionsManager: { reportException: ({ message, stack }) => device.tell('fault', [message, ...stack.map((at) => `  ${at.methodName}`)].join('\n')) },
    NativeMicrotasksCxx: { queueMicrotask },
    NativeDOMCxx: { compareDocumentPosition: device.compareNodes },
    Networking: {
      sendRequest: (method, url, id, headers, body, responseType) =>
        device.tell('request', { id, method, url, headers, text: body?.string, form: body?.formData, wantsBlob: responseType === 'blob' }),
      abortRequest: (id) => device.tell('abort', id),
    },
    // This engine forgets the parameters of an async arrow function that takes them apart; the app's build avoids that.
    FileReaderModule: {
      readAsText: async (blob) => blobs.get(blob.blobId),
      readAsDataURL: async (blob) => `data:text/plain;base64,${btoa(unescape(encodeURIComponent(blobs.get(blob.blobId))))}`,
    },
    BlobModule: { release: (id) => blobs.delete(id) },
    WebSocketModule: {
      connect: (url, protocols, { headers }, id) => device.tell('socket', { id, url, headers }),
      send: (text, id) => device.tell('socket-text', { id, text }),
      close: (code, reason, id) => device.tell('socket-close', { id }),
    },
    KeyboardController: { viewPositionInWindow: async () => ({ x: 0, y: 80 }) },
    ShareModule: { share: async () => ({ action: 'sharedAction' }) },
  };

  /** The service's answer to a request, and what comes over a socket. */
  device.answer = ({ id, status, headers, text, wantsBlob }) => {
    if (status === 0) {
      announce('didCompleteNetworkResponse', [id, text, false]);
      return;
    }
    announce('didReceiveNetworkResponse', [id, status, headers, '']);
    if (wantsBlob) {
      const blobId = `blob-${id}`;
      blobs.set(blobId, text);
      announce('didReceiveNetworkData', [id, { blobId, offset: 0, size: text.length }]);
    } else {
      announce('didReceiveNetworkData', [id, text]);
    }
    announce('didCompleteNetworkResponse', [id, null, false]);
  };
  device.hearSocket = (event, value) => announce(socketEvents[event], value);

  /** These the app has to do without on an Android of this kind. */
  const absent = new Set(['RNEdgeToEdge', 'EXDevLauncher', 'ExpoUpdates']);
  const turboModules = new Map();
  globalThis.__turboModuleProxy = (name) => {
    if (absent.has(name)) return null;
    if (!turboModules.has(name)) {
      turboModules.set(name, obliging({ getConstants: () => constants[name] ?? {}, ...native[name] }));
    }
    return turboModules.get(name);
  };
  globalThis.nativeModuleProxy = new Proxy({}, { get: (_, name) => (typeof name === 'string' ? __turboModuleProxy(name) : undefined) });

  // Expo's modules.
  class EventEmitter {
    listeners = new Map();
    addListener(name, listener) {
      const heard = this.listeners.get(name) ?? new Set();
      this.listeners.set(name, heard.add(listener));
      return { remove: () => heard.delete(listener) };
    }
    removeListener(name, listener) {
      this.listeners.get(name)?.delete(listener);
    }
    removeAllListeners(name) {
      this.listeners.delete(name);
    }
    emit(name, ...values) {
      this.listeners.get(name)?.forEach((listener) => listener(...values));
    }
    listenerCount(name) {
      return this.listeners.get(name)?.size ?? 0;
    }
  }
  class SharedObject extends EventEmitter {
    release() {}
  }
  class SharedRef extends SharedObject {}
  class NativeModule extends EventEmitter {}

  /** A native object of a library, like a player: its methods answer nothing. */
  const nativeClass = (facts = {}) =>
    class extends SharedRef {
      constructor() {
        super();
        Object.assign(this, facts);
        return obliging(this, async () => {});
      }
    };
  const isClass = (name) => /^[A-Z]/.test(name);
  const expoModule = (known) =>
    new Proxy(Object.assign(new NativeModule(), known), {
      get: (target, name) => {
        if (name in target || typeof name === 'symbol' || name === 'then') return target[name];
        return (target[name] = isClass(name) ? nativeClass() : async () => null);
      },
    });

  const stored = {};
  const files = {};
  /** Documents begin with "document:"; everything else lies in the secure storage. */
  device.remember = (memory) => {
    for (const [name, text] of Object.entries(memory)) {
      if (name.startsWith('document:')) files[`file:///documents/${name.slice('document:'.length)}`] = text;
      else stored[name] = text;
    }
  };

  class FileSystemFile extends SharedObject {
    constructor(uri) {
      super();
      this.uri = String(uri);
    }
    get exists() {
      return this.uri in files;
    }
    get size() {
      return files[this.uri]?.length ?? 0;
    }
    validatePath() {}
    create() {
      files[this.uri] = '';
    }
    async text() {
      return files[this.uri];
    }
    textSync() {
      return files[this.uri];
    }
    rename(name) {
      const { uri } = this;
      this.uri = uri.replace(/[^/]+$/, name);
      files[this.uri] = files[uri];
      delete files[uri];
    }
    write(text) {
      files[this.uri] = text;
    }
    delete() {
      delete files[this.uri];
    }
  }
  class FileSystemDirectory extends FileSystemFile {
    get exists() {
      return true;
    }
    create() {}
    listAsRecords() {
      return [];
    }
  }

  const allowed = { granted: true, canAskAgain: true, status: 'granted', expires: 'never' };
  const asksPermission = obliging({}, async () => allowed);
  const expoModules = {
    ExpoSecureStore: {
      getValueWithKeyAsync: async (name) => stored[name] ?? null,
      setValueWithKeyAsync: async (value, name) => void (stored[name] = value),
      deleteValueWithKeyAsync: async (name) => {
        delete stored[name];
      },
    },
    ExpoLocalization: {
      getLocales: () => [{ languageCode: 'fr', languageTag: 'fr-FR', regionCode: 'FR', textDirection: 'ltr' }],
      getCalendars: () => [{ timeZone: 'Europe/Paris' }],
    },
    ExpoLocalAuthentication: {
      hasHardwareAsync: async () => true,
      isEnrolledAsync: async () => true,
      getEnrolledLevelAsync: async () => 3,
      authenticateAsync: async () => ({ success: true }),
    },
    FileSystem: {
      FileSystemFile,
      FileSystemDirectory,
      documentDirectory: 'file:///documents/',
      cacheDirectory: 'file:///cache/',
      bundleDirectory: 'asset:///',
    },
    ExpoCamera: asksPermission,
    ExpoSpeech: { maxSpeechInputLength: 4000 },
    ExpoAudio: {
      AudioPlayer: nativeClass({ id: 1, playing: false, currentTime: 0, duration: 3, isLoaded: true, currentStatus: {} }),
      AudioRecorder: nativeClass({ id: 2 }),
    },
    // No newer code waits for an app that came with its own.
    ExpoUpdates: { isEnabled: false, isEmergencyLaunch: false, manifest: undefined, manifestString: undefined, commitTime: undefined },
  };
  const madeModules = new Map();
  globalThis.expo = {
    EventEmitter,
    NativeModule,
    SharedObject,
    SharedRef,
    uuidv4: () => `${Math.random()}`,
    uuidv5: () => `${Math.random()}`,
    getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }),
    reloadAppAsync: nothing,
    modules: new Proxy(
      {},
      {
        get: (_, name) => {
          if (typeof name !== 'string') return undefined;
          if (!madeModules.has(name)) madeModules.set(name, expoModule(expoModules[name]));
          return madeModules.get(name);
        },
        has: () => true,
      },
    ),
  };

  // Animations and gestures live outside the app's own thread, so nothing comes back from them.
  const otherThread = () => new Proxy({}, { get: (_, name) => (typeof name === 'symbol' ? undefined : () => (/Sync($|[FW])/.test(name) ? 0 : /Updates|Settled/i.test(name) ? [] : { __serializableRef: true })) });
  globalThis.__workletsModuleProxy = otherThread();
  globalThis.__reanimatedModuleProxy = otherThread();
  globalThis.__RUNTIME_KIND = 1;
  globalThis._REANIMATED_VERSION_CPP = device.versions.reanimated;
  globalThis._WORKLETS_VERSION_CPP = device.versions.worklets;

  // Android brings the languages' forms; here a date is a date and a number a number.
  class Format {
    format(value) {
      return value instanceof Date ? value.toISOString() : String(value);
    }
    formatToParts(value) {
      return [{ type: 'literal', value: this.format(value) }];
    }
    resolvedOptions() {
      return { locale: 'fr', timeZone: 'Europe/Paris' };
    }
  }
  globalThis.Intl = { DateTimeFormat: Format, NumberFormat: Format, Collator: Format, getCanonicalLocales: (name) => [name] };

  globalThis.window = globalThis.global = globalThis;
}
