const { createHash } = require('node:crypto');

/**
 * Where everybody goes first. What such a screen shares with others comes in a file of its own, which doesn't grow with
 * the rest of the app; what only later screens share waits for them.
 */
const firstScreens = { home: 'src/rooms/RoomsScreen.tsx', room: 'src/chat/room/RoomScreen.tsx' };

/** Runs in the browser: the shared files are there before any screen that needs them. */
function loadSharedFirst(needs, soon) {
  const load = globalThis.__loadBundleAsync;
  const begun = new Map();
  const loadOnce = (path) => {
    const loading = begun.get(path) ?? load(path);
    begun.set(path, loading);
    loading.catch(() => begun.delete(path));
    return loading;
  };
  globalThis.__loadBundleAsync = (path) => Promise.all((needs[path] ?? []).map(loadOnce)).then(() => load(path));
  for (const path of soon) {
    const prefetch = document.createElement('link');
    prefetch.rel = 'prefetch';
    prefetch.href = path;
    document.head.append(prefetch);
  }
}

/** The file's modules by their path. */
function modulesOf({ source, metadata }, createModuleId) {
  const byId = new Map();
  for (const text of source.split(/^(?=__d\()/m)) {
    const id = /^__d\([\s\S]*\},(\d+),[[{]/.exec(text)?.[1];
    if (id) byId.set(Number(id), text.trimEnd());
  }
  const modules = new Map(metadata.modulePaths.map((path) => [path, byId.get(createModuleId(path))]));
  if (byId.size !== modules.size || [...modules.values()].includes(undefined)) {
    throw new Error('The shared code is written in another way than scripts/deferSharedCode.cjs can read.');
  }
  return modules;
}

/**
 * Expo gathers what several screens share in one file and lets the page wait for it. Here the page waits for none of
 * it, and each screen only for what it needs.
 */
module.exports = function deferSharedCode(serialize) {
  const serializer = async (entryPoint, preModules, graph, options) => {
    const bundle = await serialize(entryPoint, preModules, graph, options);
    const scripts = bundle.artifacts?.filter(({ type }) => type === 'js') ?? [];
    const shared = scripts.find(({ filename }) => filename.includes('/__common-'));
    const entry = scripts.find(({ metadata }) => !metadata.isAsync && metadata.requires.includes(shared?.filename));
    if (!entry) return bundle;

    const sharedModules = modulesOf(shared, options.createModuleId);
    /** The shared modules that these can't run without. */
    const neededBy = (paths) => {
      const found = new Set();
      const waiting = [...paths];
      for (let path = waiting.pop(); path; path = waiting.pop()) {
        for (const { absolutePath, data } of graph.dependencies.get(path).dependencies.values()) {
          // What is loaded on demand here and at once elsewhere is shared too, and can't be fetched by itself.
          if (data.data.asyncType === 'worker' || found.has(absolutePath) || !sharedModules.has(absolutePath)) continue;
          found.add(absolutePath);
          waiting.push(absolutePath);
        }
      }
      return found;
    };

    const fileOf = new Map();
    const files = [];
    const gather = (name, paths) => {
      const own = [...paths].filter((path) => !fileOf.has(path));
      if (own.length === 0) return;
      const source = own.map((path) => sharedModules.get(path)).join('\n');
      const version = createHash('md5').update(source).digest('hex');
      const filename = shared.filename.replace(/__common-\w+/, `__${name}-${version}`);
      for (const path of own) fileOf.set(path, `/${filename}`);
      files.push({ ...shared, filename, source, metadata: { ...shared.metadata, isAsync: true, modulePaths: own } });
    };
    const inEntry = neededBy(entry.metadata.modulePaths);
    for (const path of inEntry) fileOf.set(path, null);
    entry.source = [...[...inEntry].map((path) => sharedModules.get(path)), entry.source].join('\n');
    for (const [name, screen] of Object.entries(firstScreens)) {
      const own = scripts.find(({ metadata }) => metadata.isAsync && metadata.modulePaths.some((path) => path.endsWith(screen)));
      if (!own) throw new Error(`${screen}, named in scripts/deferSharedCode.cjs, has no file of its own.`);
      gather(name, neededBy(own.metadata.modulePaths));
    }
    // The room's file is fetched once home stands.
    const soon = files.filter(({ filename }) => filename.includes('/__home-')).map(({ filename }) => `/${filename}`);
    gather('common', sharedModules.keys());

    const needs = {};
    for (const { filename, metadata } of scripts) {
      if (!metadata.isAsync) continue;
      const needed = new Set([...neededBy(metadata.modulePaths)].map((path) => fileOf.get(path)).filter(Boolean));
      if (needed.size > 0) needs[`/${filename}`] = [...needed];
    }
    bundle.artifacts = [...bundle.artifacts.filter((artifact) => artifact !== shared), ...files];
    entry.metadata.requires = entry.metadata.requires.filter((filename) => filename !== shared.filename);
    const start = `(${loadSharedFirst.toString()})(${JSON.stringify(needs)}, ${JSON.stringify(soon)});`;
    entry.source += `\n${start}\n`;
    // Its name tells browsers when to fetch it anew, and it now also names the shared files.
    entry.filename = entry.filename.replace(/\.js$/, `-${createHash('md5').update(entry.source).digest('hex').slice(0, 8)}.js`);
    return bundle;
  };
  return Object.assign(serializer, serialize);
};
