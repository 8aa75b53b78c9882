// The screen: it keeps the tree that React Native would have drawn, gives its boxes a size and takes touches.
{
  const WINDOW = { width: 393, height: 807 };
  const ROW_HEIGHT = 60;
  let drawn = [];
  let sendEvent = () => {};
  let measured = new Map();
  let measuredIn = drawn;

  const copy = (node, changed, children = node.children) => {
    const props = { ...node.props, ...changed };
    for (const name of Object.keys(props)) if (props[name] === null) delete props[name];
    return { ...node, props, children: [...children] };
  };

  const walk = (nodes, visit) => {
    for (const node of nodes) {
      visit(node);
      walk(node.children, visit);
    }
  };
  const find = (isWanted) => {
    const found = [];
    walk(drawn, (node) => isWanted(node) && found.push(node));
    return found;
  };

  const isPage = ({ view }) => /ScrollView|Screen|Provider|Root/.test(view);
  const sizeOf = (node) => ({ x: 0, y: 0, width: WINDOW.width, height: isPage(node) ? WINDOW.height : ROW_HEIGHT });
  const measure = (node, tell) => {
    const { width, height } = sizeOf(node);
    tell(0, 0, width, height, 0, 0);
  };

  const surface = {
    createNode: (tag, view, root, props, handle) => ({ tag, view, props: props ?? {}, handle, children: [] }),
    cloneNode: (node) => copy(node),
    cloneNodeWithNewChildren: (node, children = []) => copy(node, {}, children),
    cloneNodeWithNewProps: (node, props) => copy(node, props),
    cloneNodeWithNewChildrenAndProps: (node, first, second) =>
      Array.isArray(first) ? copy(node, second, first) : copy(node, first, second ?? []),
    createChildSet: () => [],
    appendChild: (parent, child) => {
      parent.children.push(child);
      return parent;
    },
    appendChildToSet: (children, child) => void children.push(child),
    completeRoot: (root, children) => {
      drawn = children;
    },
    registerEventHandler: (handler) => {
      sendEvent = handler;
    },
    unstable_DefaultEventPriority: 32,
    unstable_DiscreteEventPriority: 2,
    unstable_ContinuousEventPriority: 8,
    unstable_IdleEventPriority: 268435456,
    unstable_getCurrentEventPriority: () => 32,
    measure,
    measureInWindow: measure,
    measureLayout: (node, relative, fail, tell) => measure(node, tell),
    getBoundingClientRect: (node) => Object.values(sizeOf(node)),
  };
  globalThis.nativeFabricUIManager = new Proxy(surface, { get: (known, name) => known[name] ?? (() => {}) });
  globalThis.__nativeComponentRegistry__hasComponent = () => true;
  globalThis.RN$LegacyInterop_UIManager_getConstants = () => ({});
  globalThis.RN$LegacyInterop_UIManager_getConstantsForViewManager = () => ({});

  const fire = (node, name, event = {}) => sendEvent(node.handle, name, { target: node.tag, ...event });

  /** What the phone tells a box once it has its place. */
  device.afterDrawing = () => {
    if (measuredIn === drawn) return;
    measuredIn = drawn;
    const seen = new Map();
    walk(drawn, (node) => {
      seen.set(node.tag, true);
      if (measured.has(node.tag)) return;
      if (node.view === 'RNCSafeAreaProvider') {
        fire(node, 'topInsetsChange', { insets: { top: 24, bottom: 16, left: 0, right: 0 }, frame: { x: 0, y: 0, ...WINDOW } });
      }
      if (node.props.onLayout) fire(node, 'topLayout', { layout: sizeOf(node) });
    });
    measured = seen;
  };

  const textOf = (node) => (node.view === 'RCTRawText' ? node.props.text : node.children.map(textOf).join(''));
  const labelOf = ({ props }) => props.accessibilityLabel ?? props.placeholder;
  const last = (nodes, words) => {
    if (nodes.length > 0) return nodes[nodes.length - 1];
    throw new Error(`Nothing on the screen is called ${words}`);
  };

  /** Every text in its order, and what waits for an answer. */
  device.read = () => {
    const texts = [];
    walk(drawn, (node) => {
      if (node.view === 'RCTText' || node.view === 'RCTParagraph') texts.push(textOf(node));
    });
    device.tell('screen', { texts, isLoading: find(({ view }) => view === 'AndroidProgressBar').length > 0 });
  };

  /** What the app's own screens steer by; each of them holds it. */
  const navigation = () => {
    for (const { handle } of find(({ handle }) => handle)) {
      for (let part = handle; part; part = part.return) if (part.memoizedProps?.navigation?.getState) return part.memoizedProps.navigation;
    }
    throw new Error('No screen is open');
  };

  device.readPlace = () => {
    const { routes, index } = navigation().getState();
    device.tell('place', routes[index].name);
  };

  /** Opens a screen above the first one, as a button or a notification does. */
  device.open = (name, params) => {
    const app = navigation();
    app.popTo(app.getState().routes[0].name);
    app.navigate(name, params);
  };

  device.press = (words) => {
    const isCalled = (node) => labelOf(node) === words || textOf(node).includes(words);
    fire(last(find((node) => node.props.onClick && isCalled(node)), words), 'topClick');
  };

  /** As a browser counts it: 16 for what lies in the box. */
  device.compareNodes = (box, other) => {
    let position = 1;
    walk(box.children, ({ tag }) => {
      if (tag === other.tag) position = 16;
    });
    return position;
  };

  /** A finger, always in the same place: what it has pressed is for the app to decide. */
  device.touch = (words, isBeside) => {
    const isHit = (one) => one.view === 'RCTText' && textOf(one) === words;
    const node = last(find(isBeside ? (one) => one.children.some(isHit) : isHit), words);
    const touch = () => ({ identifier: 0, target: node.tag, timestamp: Date.now(), pageX: 100, pageY: 400 });
    const down = touch();
    fire(node, 'topTouchStart', { ...down, touches: [down], changedTouches: [down] });
    device.pass(80);
    const up = touch();
    fire(node, 'topTouchEnd', { ...up, touches: [], changedTouches: [up] });
  };

  device.type = (words, text) => {
    const field = last(find((node) => node.view === 'AndroidTextInput' && labelOf(node) === words), words);
    const eventCount = (field.props.mostRecentEventCount ?? 0) + 1;
    fire(field, 'topFocus');
    fire(field, 'topChange', { text, eventCount });
  };
}
