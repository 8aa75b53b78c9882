/** Runs in the browser: the shared file is there before any screen that needs it. */
function loadSharedFirst(shared, users) {
  const load = globalThis.__loadBundleAsync;
  globalThis.__loadBundleAsync = (path) =>
    users.includes(path) ? load(shared).then(() => load(path)) : load(path);
  const prefetch = document.createElement('link');
  prefetch.rel = 'prefetch';
  prefetch.href = shared;
  document.head.append(prefetch);
}

/**
 * Expo gathers what several screens share in one file and lets the page wait for it. The first screens need none of
 * it, so they are shown before it arrives.
 */
module.exports = function deferSharedCode(serialize) {
  const serializer = async (entryPoint, preModules, graph, options) => {
    const bundle = await serialize(entryPoint, preModules, graph, options);
    const scripts = bundle.artifacts?.filter(({ type }) => type === 'js') ?? [];
    const shared = scripts.find(({ filename }) => filename.includes('/__common-'));
    const entry = scripts.find(({ metadata }) => !metadata.isAsync && metadata.requires.includes(shared?.filename));
    if (!entry) return bundle;

    const sharedModules = new Set(shared.metadata.modulePaths);
    const needsShared = (path) =>
      [...graph.dependencies.get(path).dependencies.values()].some((needed) => sharedModules.has(needed.absolutePath));
    const users = scripts.filter(({ metadata }) => metadata.isAsync && metadata.modulePaths.some(needsShared));
    const addresses = [shared, ...users].map(({ filename }) => `/${filename}`);

    shared.metadata.isAsync = true;
    entry.metadata.requires = entry.metadata.requires.filter((filename) => filename !== shared.filename);
    entry.source += `\n(${loadSharedFirst.toString()})(${JSON.stringify(addresses[0])}, ${JSON.stringify(addresses.slice(1))});\n`;
    // Its name tells browsers when to fetch it anew, and it now also names the shared file.
    const [, version] = /-(\w+)\.js$/.exec(shared.filename);
    entry.filename = entry.filename.replace(/\.js$/, `-${version.slice(0, 8)}.js`);
    return bundle;
  };
  return Object.assign(serializer, serialize);
};
