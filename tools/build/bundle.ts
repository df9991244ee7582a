import { rolldown, type OutputChunk, type Plugin } from 'rolldown';
import { addHashed, type Files } from './files.ts';

// The oldest browser views that the client supports run ES2017; src/gameapi/builtIns.ts adds the functions that they
// lack.
const target = 'es2017';
const define = { globalThis: 'window' };
const output = { esModule: false, generatedCode: { symbols: false }, sourcemap: true, minify: true } as const;

/**
 * Replaces the bundler's helper for `{ ...a, b }`, which old browser views don't know. That helper defines each
 * property on its own and takes ten times as long; every new display object spreads some options.
 */
const spread = `export default function spread(target) {
  for (let i = 1; i < arguments.length; i++) {
    const part = arguments[i];
    // Odd arguments are objects to spread. Even ones are literals, whose getters and setters have to stay.
    if (i % 2) Object.assign(target, part);
    else {
      for (const key of Reflect.ownKeys(part)) {
        const own = Object.getOwnPropertyDescriptor(part, key);
        if (own.get || own.set) Object.defineProperty(target, key, own);
        else target[key] = own.value;
      }
    }
  }
  return target;
}`;

const quickSpread: Plugin = {
  name: 'quick-spread',
  transform: { filter: { id: /objectSpread2\.js$/ }, handler: () => spread },
};

function addScript(
  files: Files,
  path: string,
  code: string,
  map: OutputChunk['map'],
  linesBefore = 0,
): string {
  const name = addHashed(files, path, code);
  if (map) {
    // Source paths relative to the project, whatever folder the build ran in.
    const sources = map.sources.map((source) => source?.replace(/^(\.\.\/)+/, ''));
    files.set(
      `${name}.map`,
      JSON.stringify({ ...map, sources, mappings: ';'.repeat(linesBefore) + map.mappings }),
    );
    files.set(name, `${code}\n//# sourceMappingURL=${name.slice(name.lastIndexOf('/') + 1)}.map\n`);
  }
  return name;
}

const withoutMapComment = (code: string): string => code.replace(/\n\/\/# sourceMappingURL=.*\s*$/, '');

interface Package {
  input: string;
  /** Where the file goes; its name gets a hash. */
  path: string;
  /** The global object to which the exports are added. */
  name: string;
}

const library = '(window.zev=window.zev||{})';
const librariesOfPackages = ['#engine', '#pub'];

/**
 * Bundles a package as a classic script that adds its exports to a global object. It reads the shared library from the
 * global `zev` only when it uses it, because a channel adapter is loaded before the library.
 */
export async function bundlePackage(files: Files, { input, path, name }: Package): Promise<string> {
  const build = await rolldown({
    input,
    external: librariesOfPackages,
    platform: 'browser',
    plugins: [quickSpread],
    transform: { target, define },
    logLevel: 'warn',
  });
  const {
    output: [chunk],
  } = await build.generate({
    ...output,
    format: 'iife',
    name,
    extend: true,
    globals: Object.fromEntries(librariesOfPackages.map((id) => [id, library])),
    codeSplitting: false,
  });
  await build.close();
  return addScript(files, path, withoutMapComment(chunk.code), chunk.map);
}

/** Characters of code, before minifying, that run in one step. A slow phone takes some 50 ms for them. */
const STEP_LENGTH = 600_000;
const PAUSE = 'zev$pause()';
/** The bundler writes the path of each source file above its code. */
const fileMark = /^\/\/ \S+\.ts$/gm;

/** Marks the places between source files where the script may pause. */
const pauses: Plugin = {
  name: 'pauses',
  renderChunk(code) {
    let last = 0;
    return code.replace(fileMark, (mark, at: number) => {
      if (at - last < STEP_LENGTH) return mark;
      last = at;
      return `${PAUSE};`;
    });
  },
};

/**
 * Bundles a large package as one script that runs in steps, each in a task of its own, so that the screen keeps moving.
 * All source files still share one scope and run in their order. The promise `zev.packageRun` resolves at the end, when
 * the exports are there.
 */
export async function bundleInSteps(files: Files, { input, path }: Omit<Package, 'name'>): Promise<string> {
  const build = await rolldown({
    input,
    external: librariesOfPackages,
    platform: 'browser',
    plugins: [quickSpread, pauses],
    transform: { target, define },
    logLevel: 'warn',
    // A pause replaces a comment of the same length in lines, so the source map stays right.
    checks: { sourcemapBroken: false },
  });
  const {
    output: [chunk],
  } = await build.generate({ ...output, format: 'cjs', codeSplitting: false });
  await build.close();
  // Padded to the same length, so that the source map stays right.
  const code = withoutMapComment(chunk.code).replaceAll(PAUSE, 'yield'.padEnd(PAUSE.length));
  return addScript(files, path, `${runInSteps}(function*(exports,require){\n${code}\n}));\n`, chunk.map, 1);
}

/**
 * The promise also resolves after an error; the caller then finds no class `Main`. Each step is started by a message,
 * because browsers delay timers that start each other by 4 ms each.
 */
const runInSteps =
  `(function(run){var zev=${library},steps=run(zev,function(){return zev}),tasks=new MessageChannel(),end;` +
  'zev.packageRun=new Promise(function(done){end=done});' +
  'function next(){var done=true;try{done=steps.next().done}' +
  'finally{if(done){tasks.port1.close();end()}else tasks.port2.postMessage(0)}}' +
  'tasks.port1.onmessage=next;next()})(';

const EMPTY_MODULE = 'nothing';

/** Leaves out what pixi.js would load to start itself in a browser. */
const withoutEnvironment: Plugin = {
  name: 'without-environment',
  resolveId: (id) => (/(browser|webworker)All\.mjs$/.test(id) ? `\0${EMPTY_MODULE}` : null),
  load: (id) => (id === `\0${EMPTY_MODULE}` ? 'export {}' : null),
};

/** The bundler's form of `import('./canvas.ts')`, which is replaced by a call that loads a script. */
const laterImport = /Promise\.resolve\(\)\.then\(\(\)=>require\((["'`][^"'`]+["'`])\)\)/g;

/**
 * The parentheses make the browser compile the function while the script arrives. Otherwise the page would wait for
 * that later.
 */
const chunkScript = (chunk: OutputChunk): string => {
  // Padded to the same length, so that the source map stays right.
  const code = withoutMapComment(chunk.code).replace(laterImport, (all, file: string) =>
    (file.includes(EMPTY_MODULE) ? 'Promise.resolve()' : `$load(${file})`).padEnd(all.length),
  );
  return `zev.$part("./${chunk.fileName}",(function(exports,require,$load){\n${code}\n}));\n`;
};

/**
 * Bundles the shared library as several scripts: one with the npm packages, one with the library's own code, and one
 * for each dynamic import, which is loaded when it is needed. Classic scripts can't import each other, so the first one
 * contains a small loader. Returns the scripts to load at the start, in order.
 */
export async function bundleLibrary(files: Files, input: string, folder: string): Promise<string[]> {
  const build = await rolldown({
    input: { zev: input },
    platform: 'browser',
    plugins: [withoutEnvironment, quickSpread],
    // Lets chunks export to each other what the library itself doesn't export.
    preserveEntrySignatures: 'allow-extension',
    transform: { target, define },
    logLevel: 'warn',
  });
  const packages = {
    name: 'base',
    tags: ['$initial' as const],
    // The names of the bundler's own helpers contain a NUL character.
    test: /node_modules|\0/,
    includeDependenciesRecursively: false,
  };
  const result = await build.generate({
    ...output,
    format: 'cjs',
    entryFileNames: '[name].js',
    chunkFileNames: '[name].js',
    codeSplitting: { groups: [packages] },
  });
  await build.close();

  const chunks = new Map(
    result.output.filter((file) => file.type === 'chunk').map((file) => [file.fileName, file]),
  );
  const first: OutputChunk[] = [];
  const order = (chunk: OutputChunk): void => {
    for (const file of chunk.imports) order(chunks.get(file)!);
    if (!first.includes(chunk)) first.push(chunk);
  };
  order(chunks.get('zev.js')!);

  const later: Record<string, string> = {};
  for (const chunk of chunks.values()) {
    if (first.includes(chunk) || chunk.name.includes(EMPTY_MODULE)) continue;
    const missing = chunk.imports.find((file) => !first.includes(chunks.get(file)!));
    if (missing) throw new Error(`${chunk.fileName} needs ${missing}, which is loaded later too`);
    const file = addScript(files, `${folder}/${chunk.fileName}`, chunkScript(chunk), chunk.map, 1);
    later[`./${chunk.fileName}`] = file.slice(folder.length + 1);
  }
  const scripts: string[] = [];
  let head = loader(later);
  for (const chunk of first) {
    // A chunk with only the bundler's few helpers isn't worth a file.
    if (chunk.code.length < smallChunk && chunk !== first.at(-1)) {
      head += chunkScript(chunk);
      continue;
    }
    const lines = head.split('\n').length;
    scripts.push(
      addScript(files, `${folder}/${chunk.fileName}`, head + chunkScript(chunk), chunk.map, lines),
    );
    head = '';
  }
  return scripts;
}

const smallChunk = 4096;

const loader = (files: Record<string, string>): string =>
  `(function(){var made={},asked={},files=${JSON.stringify(files)},here=(document.currentScript||{}).src||"";` +
  'function require(id){return made[id]}' +
  'function load(id){return asked[id]=asked[id]||new Promise(function(done){' +
  'ud_sdk.loadSingleScript(here.replace(/[^\\/]*$/,"")+files[id],function(){done(made[id])})})}' +
  '(window.zev=window.zev||{}).$part=function(id,make){make(made[id]={},require,load)}})();\n';
