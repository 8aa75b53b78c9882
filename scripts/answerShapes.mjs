import { readFileSync, writeFileSync } from 'node:fs';
import ts from 'typescript';
import { fail } from './steps.mjs';

/**
 * Writes down what the app expects of each answer of the service, read from the types of its requests, so that an
 * answer can be held against it while the app runs. `--check` only tells whether that is still so.
 */

const FOLDER = 'src/core/api/answers';
/** Who asks from these folders brings the shapes along, so that home does without them. */
const AREAS = { '/core/api/business/': 'business', '/src/business/': 'business', '/core/api/nutrition/': 'nutrition', '': 'common' };
/** Where answers enter; a function that hands its own answer type on to it is followed to its callers. */
const ENTRANCE = 'request';
/** What a record is known by. Any other id names something else, and that may be gone. */
const OWN_ID = /^(id|key|slug)$/;
const ID = /(_id|[a-z]Id)$/;
const COUNT = /count$/i;
/** A name of something, or words about it, be it with digits or letters; any other value that comes as number or text is an amount. */
const NAMING = /(id|code|pk|version|dose)$/i;

const { options, fileNames } = ts.getParsedCommandLineOfConfigFile('tsconfig.json', {}, { ...ts.sys });
const program = ts.createProgram(fileNames.filter((name) => /\/src\//.test(name) && !/\.test\.|\/testing\//.test(name)), options);
const checker = program.getTypeChecker();
const sources = program.getSourceFiles().filter(({ fileName }) => /\/src\//.test(fileName) && !fileName.includes('/node_modules/'));

/** The fields of every record by its name; a record without one is called by the place where it stands. */
const records = {};
/** The other fields of each record, those that may hold anything: an answer that has one of them has been answered. */
const others = {};
const troubles = [];
const namesOfRecords = new Map();

function endOf(type) {
  const has = (flag) => (type.isUnion() ? type.types : [type]).some(({ flags }) => flags & flag);
  return (has(ts.TypeFlags.Undefined) ? '?' : '') + (has(ts.TypeFlags.Null) ? '~' : '');
}

/**
 * "text", "number", "count", "amount", "id" or the name of a record; "[]" before it for a list, "{}" for values by name; behind it
 * "?" where it may be missing, "~" where it may be null and "!" where the record is of no use without it, as its type says
 * with "@needed". Undefined when anything will do.
 */
function expectationOf(type, place, name = '') {
  const parts = type.isUnion() ? type.types : [type];
  const said = parts.filter(({ flags }) => !(flags & (ts.TypeFlags.Undefined | ts.TypeFlags.Null)));
  const end = endOf(type);
  const all = (flag) => said.length > 0 && said.every(({ flags }) => flags & flag);

  const isOwn = OWN_ID.test(name);
  if ((isOwn || ID.test(name)) && all(ts.TypeFlags.NumberLike | ts.TypeFlags.StringLike)) {
    return end === '?~' || (!end && !isOwn) ? undefined : `id${end}`;
  }
  if (all(ts.TypeFlags.NumberLike)) return (!end && COUNT.test(name) ? 'count' : 'number') + end;
  if (all(ts.TypeFlags.StringLike)) return `text${end}`;
  if (all(ts.TypeFlags.NumberLike | ts.TypeFlags.StringLike)) return NAMING.test(name) ? undefined : `amount${end}`;
  if (!all(ts.TypeFlags.Object | ts.TypeFlags.Intersection)) return undefined;

  const [only] = said.length === 1 ? said : [];
  if (only && checker.isTupleType(only)) {
    troubles.push(`${place} is a tuple, and nothing checks its places: declare a list or a record`);
    return undefined;
  }
  const entry = only && checker.isArrayType(only) ? checker.getTypeArguments(only)[0] : undefined;
  if (entry) return `[]${entryOf(entry, place)}${end}`;
  const byName = only && checker.getPropertiesOfType(only).length === 0 && checker.getIndexTypeOfType(only, ts.IndexKind.String);
  if (byName) return `{}${entryOf(byName, place)}${end}`;
  const record = recordOf(said, place);
  return record && record + end;
}

/** A list of anything is still a list. */
const entryOf = (type, place) => (expectationOf(type, place) ?? '').replace(/[?~]+$|^(\[\]|\{\}).*/, '');

function recordOf(types, place) {
  const [type] = types;
  const symbol = type.aliasSymbol ?? type.symbol;
  const isNamed = types.length === 1 && symbol && !symbol.name.startsWith('__') && !type.aliasTypeArguments;
  if (isNamed && symbol.declarations.some((one) => one.getSourceFile().fileName.includes('/node_modules/'))) return undefined;
  if (namesOfRecords.has(type) && types.length === 1) return namesOfRecords.get(type);
  const name = isNamed ? symbol.name : place;
  const known = records[name];
  namesOfRecords.set(type, name);
  records[name] = {};
  records[name] = fieldsOf(types, name);
  if (known && JSON.stringify(known) !== JSON.stringify(records[name])) troubles.push(`Two records are called ${name}`);
  return name;
}

/** Of several records any may come: nothing is certain then that not all of them have. */
function fieldsOf(types, record) {
  const names = new Set(types.flatMap((type) => checker.getPropertiesOfType(type).map(({ name }) => name)));
  const fields = {};
  others[record] = {};
  for (const name of [...names].sort((one, other) => (one < other ? -1 : 1))) {
    const properties = types.map((type) => checker.getPropertyOfType(type, name)).filter(Boolean);
    const isCertain = properties.length === types.length;
    const found = properties.map((property, index) => {
      const place = `${record}.${name}${index || ''}`;
      const expected = expectationOf(checker.getTypeOfSymbol(property), place, isCertain ? name : '');
      if (property.getJsDocTags().some((tag) => tag.name === 'needed')) return `${expected ?? 'id'}!`;
      return isCertain || !expected || /[?~]$/.test(expected) ? expected : `${expected}?`;
    });
    if (found[0] && found.every((one) => one === found[0])) fields[name] = found[0];
    else others[record][name] = isCertain ? endOf(checker.getTypeOfSymbol(properties[0])) : '?';
  }
  return fields;
}

// Which request asks for it

const declarationOf = (node) => {
  let symbol = checker.getSymbolAtLocation(node);
  if (symbol && symbol.flags & ts.SymbolFlags.Alias) symbol = checker.getAliasedSymbol(symbol);
  return symbol?.valueDeclaration;
};

/** The function that a name stands for. */
function functionOf(callee) {
  const declaration = declarationOf(ts.isPropertyAccessExpression(callee) ? callee.name : callee);
  return declaration && (ts.isFunctionLike(declaration) ? declaration : declaration.initializer);
}

const isEntrance = (made) => ts.isFunctionDeclaration(made) && made.name?.text === ENTRANCE && made.getSourceFile().fileName.endsWith('/core/api/request.ts');

/** What a parameter was called with, followed through as many functions as it takes. */
function valueOf(node, given) {
  if (!ts.isIdentifier(node)) return { node, given };
  const declaration = declarationOf(node);
  if (declaration && given.has(declaration)) {
    const value = given.get(declaration);
    return value.node ? valueOf(value.node, value.given) : {};
  }
  const written = declaration && ts.isVariableDeclaration(declaration) && declaration.initializer;
  return written ? valueOf(written, given) : {};
}

const isNumber = (node) => Boolean(checker.getTypeAtLocation(node).flags & ts.TypeFlags.NumberLike);

/** The path with "#" for a number and "~" for any other word that only the running app knows. */
function pathOf(start, outer) {
  const { node, given } = valueOf(start, outer);
  const unknown = isNumber(node ?? start) ? '#' : '~';
  if (!node) return unknown;
  if (ts.isStringLiteralLike(node)) return node.text;
  if (ts.isTemplateExpression(node)) {
    return node.head.text + node.templateSpans.map(({ expression, literal }) => pathOf(expression, given) + literal.text).join('');
  }
  const isWithQuery = ts.isCallExpression(node) && node.expression.getText() === 'withQuery';
  return isWithQuery ? `${pathOf(node.arguments[0], given)}?` : unknown;
}

const METHOD = /^(GET|POST|PUT|PATCH|DELETE)$/;

function methodOf(start, outer) {
  const { node, given } = start ? valueOf(start, outer) : {};
  if (!node) return undefined;
  if (ts.isStringLiteralLike(node)) return METHOD.test(node.text) ? node.text : undefined;
  if (ts.isCallExpression(node)) {
    const made = functionOf(node.expression);
    return methodOf(node.arguments[0], given) ?? (made && ts.isArrowFunction(made) ? methodOf(made.body, given) : undefined);
  }
  if (ts.isConditionalExpression(node)) {
    const { node: left, given: among } = valueOf(node.condition.left ?? node.condition, given);
    return left && ts.isStringLiteralLike(left) ? methodOf(left, among) : undefined;
  }
  if (!ts.isObjectLiteralExpression(node)) return undefined;
  for (const property of node.properties) {
    const value = ts.isSpreadAssignment(property) ? property.expression : property.name?.getText() === 'method' ? property.initializer : undefined;
    const method = value && methodOf(value, given);
    if (method) return method;
  }
  return undefined;
}

/** What each request is answered with; null where nothing is expected of it. */
const answers = {};
/** Who asks for it. */
const areas = {};

function note(call, given, answer) {
  const made = functionOf(call.expression);
  if (!isEntrance(made)) {
    const inner = handedOn.get(made);
    const parameters = made.parameters.map((parameter, index) => [
      parameter,
      { node: call.arguments[index] ?? parameter.initializer, given },
    ]);
    note(inner, new Map(parameters), answer);
    return;
  }
  // What doesn't begin a part of the path begins the query.
  const path = pathOf(call.arguments[0], given).replace(/\?.*|(?<!\/)[~#].*/, '');
  const key = `${methodOf(call.arguments[1], given) ?? 'GET'} ${path}`;
  const isAnything = answer.flags & ts.TypeFlags.Unknown;
  const found = isAnything ? null : expectationOf(checker.getNonNullableType(answer), key);
  const expected = found in records ? found : null;
  if (!expected && (key in answers || !path.startsWith('/') || path.startsWith('/~'))) return;
  if (!path.startsWith('/') || path.startsWith('/~')) troubles.push(`${call.getSourceFile().fileName}: can't tell the path of ${call.getText().slice(0, 80)}`);
  else if (expected && (answers[key] ?? expected) !== expected) troubles.push(`${key} is asked for with two types`);
  answers[key] = expected;
  const { fileName } = call.getSourceFile();
  const area = AREAS[Object.keys(AREAS).find((folder) => fileName.includes(folder))];
  if (areas[key] !== 'common') areas[key] = area;
}

function callsIn(node, calls = []) {
  if (ts.isCallExpression(node)) calls.push(node);
  ts.forEachChild(node, (child) => void callsIn(child, calls));
  return calls;
}

const named = (callee) => (ts.isPropertyAccessExpression(callee) ? callee.name : callee).text;
const calls = sources.flatMap((source) => callsIn(source));
/** Functions that hand their answer type on, with the call in which they do. */
const handedOn = new Map();
const names = new Set([ENTRANCE]);

/** Looks at the name first: to find out what each call in the app means takes long. */
function isAsking({ expression }) {
  if (!names.has(named(expression))) return false;
  const made = functionOf(expression);
  return made !== undefined && (isEntrance(made) || handedOn.has(made));
}

const answerOf = (call) => {
  const sent = checker.getReturnTypeOfSignature(checker.getResolvedSignature(call));
  return checker.getTypeArguments(sent)[0];
};

for (let before = -1; before !== handedOn.size; ) {
  before = handedOn.size;
  for (const call of calls.filter(isAsking)) {
    if (!(answerOf(call).flags & ts.TypeFlags.TypeParameter)) continue;
    const asking = ts.findAncestor(call, (node) => ts.isFunctionLike(node));
    handedOn.set(asking, call);
    names.add((asking.name ?? asking.parent.name).text);
  }
}
for (const call of calls.filter(isAsking)) {
  const answer = answerOf(call);
  if (!(answer.flags & ts.TypeFlags.TypeParameter)) note(call, new Map(), answer);
}

/** Whether the app, which looks for a request by its path, could take the shape of `key` for that of `other`. */
function covers(key, other) {
  const [parts, given] = [key.split('/'), other.split('/')];
  return key !== other && parts.length === given.length && parts.every((part, index) => part === '~' || part === given[index]);
}

for (const key of Object.keys(answers)) {
  if (!answers[key] && !Object.keys(answers).some((one) => answers[one] && covers(one, key))) delete answers[key];
}

if (troubles.length) fail(troubles.join('\n'));

/** What an area's answers are made of, and whatever is in that. */
function shapesOf(paths) {
  const used = {};
  function gather(fields) {
    for (const expected of Object.values(fields)) {
      const name = expected.replace(/^(\[\]|\{\})|[?~!]+$/g, '');
      if (name in used || !(name in records)) continue;
      used[name] = records[name];
      gather(records[name]);
    }
  }
  const own = Object.fromEntries(paths.map((path) => [path, { ...records[answers[path]], ...others[answers[path]] }]));
  Object.values(own).forEach(gather);
  return `{\n  "records": {\n${lines(used)}\n  },\n  "answers": {\n${lines(own)}\n  }\n}\n`;
}

const lines = (table) =>
  Object.keys(table)
    .sort()
    .map((name) => `    ${JSON.stringify(name)}: ${JSON.stringify(table[name])}`)
    .join(',\n');

for (const area of new Set(Object.values(AREAS))) {
  const file = `${FOLDER}/${area}.json`;
  const text = shapesOf(Object.keys(answers).filter((path) => areas[path] === area));
  // An unchanged file stays untouched: the bundler follows each write.
  if (readFileSync(file, 'utf8') === text) continue;
  if (!process.argv.includes('--check')) writeFileSync(file, text);
  else fail(`${file} is older than the requests: run node scripts/answerShapes.mjs`);
}
