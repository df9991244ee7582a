import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { findExports, type Exported } from './exports.ts';
import { read, root, sources, writeChanged } from './files.ts';

interface Found extends Exported {
  file: string;
}

const header = '// Generated from the source tree by tools/gen; never edited.\n';
const from = (file: string): string => `'../${file}'`;
const place = ({ file, line }: Found): string => `${file}:${line}`;

const scan = (files: string[]): Found[] =>
  files.flatMap((file) => findExports(read(file)).map((found) => ({ ...found, file })));

/** The names that the sources declare, for checks. */
export interface Index {
  /** The place of each layout, as `file:line`. */
  skins: Map<string, string>;
  /** The place of each class of the login and the main package. */
  classes: Map<string, string>;
  /** The other names that layouts can use as the kind of a part. */
  kinds: string[];
}

/** Names that several files declare, each with its first two places. */
function doubles(found: Found[]): Map<string, [Found, Found]> {
  const first = new Map<string, Found>();
  const twice = new Map<string, [Found, Found]>();
  for (const entry of found) {
    const other = first.get(entry.name);
    if (!other) first.set(entry.name, entry);
    else if (!twice.has(entry.name)) twice.set(entry.name, [other, entry]);
  }
  return twice;
}

/**
 * The entry file of a package. It loads every module, even those that nothing imports, and adds their exports to the
 * namespace `zev`, except for the names for which `out` is true.
 */
function packageIndex(files: string[], found: Found[], out: (name: string) => boolean): string {
  const names = new Map<string, string[]>(files.map((file) => [file, []]));
  for (const { name, file } of found) if (!out(name)) names.get(file)!.push(name);
  const lines = [...names].map(([file, own]) =>
    own.length ? `export { ${own.join(', ')} } from ${from(file)};` : `import ${from(file)};`,
  );
  return `${header}${lines.join('\n')}\nexport {};\n`;
}

const SERVER_EXPORT = /^(?:answers|entered|hears|services)$/;

/** In a feature's folder of the server, some files only help the others and export nothing that the server calls. */
function isHelper(file: string): boolean {
  const names = /^host\/server\/.+\//.test(file) ? findExports(read(file)) : [];
  return names.length > 0 && !names.some(({ name }) => SERVER_EXPORT.test(name));
}

/**
 * An index of all modules in a folder by their file names. Each module has to match `type`, so that a misspelt export
 * is an error instead of being ignored.
 */
function moduleTable(name: string, type: string, typeFile: string): string {
  const folder = `host/${name}`;
  const files = sources(folder).filter((file) => !isHelper(file));
  const names = files.map((file) => file.slice(folder.length + 1, -3));
  const modules = names.map((key) => key.replace(/\W/g, '_'));
  const imports = files.map((file, i) => `import * as ${modules[i]} from ${from(file)};`);
  const entries = names.map((key, i) => `'${key}': ${modules[i]}`);
  const table = `{ ${entries.join(', ')} } satisfies Record<string, ${type}>`;
  return `${header}import type { ${type} } from '../host/${typeFile}.ts';\n${imports.join('\n')}\n\nexport const ${name} = ${table};\n`;
}

const typeTable = (found: Found[]): string =>
  found.map(({ name, file }) => `    ${name}: typeof import(${from(file)}).${name};\n`).join('');

/** Types for the names of classes and layouts, so that the compiler checks names in texts and knows their classes. */
const nameTypes = (classes: Found[], skins: Found[]): string => `${header}declare global {
  /** Every class of the login and the main package, by name. */
  interface ZevClasses {
${typeTable(classes)}  }
  /** Every screen layout, by name. */
  interface ZevSkins {
${typeTable(skins)}  }
}
export {};
`;

/** Types for the language tables: the code can only use texts that exist, and the editor shows them. */
function textTypes(): string {
  const found = scan(sources('host/content'));
  const table = (type: string, name: string): string => {
    const files = found.filter((entry) => entry.name === name).map(({ file }) => from(file));
    const types = files.map((file, i) => `type ${type}${i} = typeof import(${file}).${name};\n`).join('');
    // An intersection of types, because two files may define the same text.
    const all = `type All${type} = ${files.map((_, i) => `${type}${i}`).join(' & ') || 'object'};\n`;
    return `${types}${all}declare global {\n  interface ${type} extends All${type} {}\n}\n`;
  };
  return `${header}${table('LanTexts', 'texts')}${table('LoginTexts', 'loginTexts')}export {};\n`;
}

/**
 * Finds text tables with a type annotation. It would hide their keys, and every use of `lanTxt` would be reported
 * instead of this one place.
 */
const typedTexts = (): string[] =>
  sources('host/content').flatMap((file) => {
    const name = /^export const (texts|loginTexts)\s*:/m.exec(read(file))?.[1];
    return name
      ? [`${file}: write "export const ${name} = {" without a type: its keys are those of the table`]
      : [];
  });

const OWN_TEXTS = '.gen/ownTexts.ts';

/** The texts that come with the main package's code, whatever its language file holds. */
export const writeOwnTexts = (texts: Readonly<Record<string, string>>): boolean =>
  writeChanged(
    OWN_TEXTS,
    `${header}export const ownTexts: Readonly<Record<string, string>> = ${JSON.stringify(texts, null, 2)};\n`,
  );

const isLogin = ({ file }: Found): boolean => file.startsWith('src/resource/skin/qufu/');

/**
 * Writes all indexes to .gen/; this is fast enough to run before every type check, test and build. Two classes or two
 * layouts with the same name are an error, because they are found by their names. Other exports with the same name are
 * only left out of the namespace.
 */
export function generate(): Index {
  const shared = scan([...sources('src/engine'), ...sources('src/pub')]);
  const files = { qufu: sources('src/qufu'), main: sources('src/main') };
  const found = { qufu: scan(files.qufu), main: scan(files.main) };
  const skins = scan(sources('src/resource/skin')).filter(({ name }) => name.endsWith('Skin'));
  const sharedNames = new Set(shared.map(({ name }) => name));

  const problems: string[] = [];
  const report = ([one, two]: [Found, Found]): number =>
    problems.push(`${place(two)}: ${one.name} stands in ${place(one)} too, but is found by its name`);
  for (const pair of doubles([...shared, ...found.qufu, ...found.main]).values()) {
    const ours = !sharedNames.has(pair[0].name) || !/^src\/(engine|pub)\//.test(pair[1].file);
    if (ours && pair.some(({ kind }) => kind === 'class')) report(pair);
  }
  for (const pair of doubles(skins).values()) report(pair);

  for (const name of ['qufu', 'main'] as const) {
    const twice = doubles(found[name]);
    const out = (key: string): boolean => twice.has(key) || sharedNames.has(key);
    writeChanged(`.gen/${name}.ts`, packageIndex(files[name], found[name], out));
  }
  const classes = [...found.qufu, ...found.main].filter(({ kind }) => kind === 'class');
  writeChanged('.gen/names.ts', nameTypes(classes, skins));
  for (const [name, own] of [
    ['qufuSkins', skins.filter(isLogin)],
    ['mainSkins', skins.filter((skin) => !isLogin(skin))],
  ] as const) {
    writeChanged(
      `.gen/${name}.ts`,
      packageIndex([...new Set(own.map(({ file }) => file))], own, () => false),
    );
  }
  writeChanged('.gen/shared.ts', `${header}export * from '#engine';\nexport * from '#pub';\n`);
  // An empty file for the imports. The build writes the texts, because it has to run the content to get them
  // (tools/build/index.ts).
  if (!existsSync(join(root, OWN_TEXTS))) writeOwnTexts({});
  problems.push(...typedTexts());
  writeChanged('.gen/texts.ts', textTypes());
  writeChanged('.gen/content.ts', moduleTable('content', 'Content', 'Content'));
  writeChanged('.gen/server.ts', moduleTable('server', 'ServerModule', 'Server'));
  if (problems.length) throw new Error(problems.join('\n'));

  const kinds = [...read('src/engine/ui/index.ts').matchAll(/defineKind\('(\w+)'/g)].map(([, name]) => name!);
  return {
    skins: new Map(skins.map((skin) => [skin.name, place(skin)])),
    classes: new Map(classes.map((found) => [found.name, place(found)])),
    // The shared library's classes are in the namespace, too.
    kinds: [...kinds, ...shared.filter(({ kind }) => kind === 'class').map(({ name }) => name)],
  };
}
