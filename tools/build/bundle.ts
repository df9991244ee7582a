import { rolldown, type OutputChunk, type Plugin } from 'rolldown';
import { addHashed, type Files } from './files.ts';

// For the oldest browser views that the client runs on; src/gameapi/builtIns.ts brings the functions that they lack.
const target = 'es2017';
const define = { globalThis: 'window' };
const output = { esModule: false, generatedCode: { symbols: false }, sourcemap: true, minify: true } as const;

/**
 * What `{ ...a, b }` becomes for these browser views. Every new display object takes some, and the bundler's own function
 * describes each property anew, which takes ten times as long.
 */
const spread = `export default function spread(target) {
  for (let i = 1; i < arguments.length; i++) {
    const part = arguments[i];
    // What is spread comes first, then the literal's own properties, whose accessors stay accessors.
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
    // Paths of sources as seen from the project, whatever folder the build ran in.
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
  /** The file without its hash. */
  path: string;
  /** The global object that takes the exports. */
  name: string;
}

const library = '(window.zev=window.zev||{})';
const librariesOfPackages = ['#engine', '#pub'];

/**
 * One package as one classic script that adds its exports to a global object. The shared library's part comes
 * from the global `zev`, looked up when it is used: a channel adapter is loaded before the library.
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

/** Characters of code, counted before it is minified, that run at one go: a slow phone takes some 50 ms for them. */
const STEP = 600_000;
const PAUSE = 'zev$pause()';
/** The bundler writes each source file's path above its code. */
const fileMark = /^\/\/ \S+\.ts$/gm;

/** Marks the places between two source files where the script may pause. */
const pauses: Plugin = {
  name: 'pauses',
  renderChunk(code) {
    let last = 0;
    return code.replace(fileMark, (mark, at: number) => {
      if (at - last < STEP) return mark;
      last = at;
      return `${PAUSE};`;
    });
  },
};

/**
 * A large package as one script that runs in steps, each in a task of its own, so that the screen keeps moving. All files
 * still share one scope and run in their order. `zev.packageRun` is the promise of its end; the exports are there then.
 */
export async function bundleInSteps(files: Files, { input, path }: Omit<Package, 'name'>): Promise<string> {
  const build = await rolldown({
    input,
    external: librariesOfPackages,
    platform: 'browser',
    plugins: [quickSpread, pauses],
    transform: { target, define },
    logLevel: 'warn',
    // A pause takes the place of a comment: no other line moves.
    checks: { sourcemapBroken: false },
  });
  const {
    output: [chunk],
  } = await build.generate({ ...output, format: 'cjs', codeSplitting: false });
  await build.close();
  // The same length as before keeps the source map true.
  const code = withoutMapComment(chunk.code).replaceAll(PAUSE, 'yield'.padEnd(PAUSE.length));
  return addScript(files, path, `${runInSteps}(function*(exports,require){\n${code}\n}));\n`, chunk.map, 1);
}

/** The promise is kept after an error, too: whoever waits finds no class `Main` then. */
const runInSteps =
  `(function(run){var zev=${library},steps=run(zev,function(){return zev}),end;` +
  'zev.packageRun=new Promise(function(done){end=done});' +
  '(function next(){var done=true;try{done=steps.next().done}finally{if(done)end();else setTimeout(next)}})()})(';

const nothing = 'nothing';

/** What pixi.js would load for a start-up of its own. */
const withoutEnvironment: Plugin = {
  name: 'without-environment',
  resolveId: (id) => (/(browser|webworker)All\.mjs$/.test(id) ? `\0${nothing}` : null),
  load: (id) => (id === `\0${nothing}` ? 'export {}' : null),
};

/** How the bundler writes `import('./canvas.ts')`; here it becomes a script that the page loads. */
const laterImport = /Promise\.resolve\(\)\.then\(\(\)=>require\((["'`][^"'`]+["'`])\)\)/g;

/** In parentheses the function is compiled while the script arrives; otherwise the page would wait for it later. */
const part = (chunk: OutputChunk): string => {
  // The same length as before keeps the source map true.
  const code = withoutMapComment(chunk.code).replace(laterImport, (all, file: string) =>
    (file.includes(nothing) ? 'Promise.resolve()' : `$load(${file})`).padEnd(all.length),
  );
  return `zev.$part("./${chunk.fileName}",(function(exports,require,$load){\n${code}\n}));\n`;
};

/**
 * The shared library: a script with the packages that it uses, one with its own code, and one for each part that
 * the code imports dynamically, loaded when it is asked for. Classic scripts can't ask for each other, so the
 * first one brings the few lines that join them. Returns the scripts to load at the start, in order.
 */
export async function bundleLibrary(files: Files, input: string, folder: string): Promise<string[]> {
  const build = await rolldown({
    input: { zev: input },
    platform: 'browser',
    plugins: [withoutEnvironment, quickSpread],
    // Chunks may take from each other what the library itself doesn't export.
    preserveEntrySignatures: 'allow-extension',
    transform: { target, define },
    logLevel: 'warn',
  });
  const packages = {
    name: 'base',
    tags: ['$initial' as const],
    // The bundler's own helpers have names with a NUL.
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
    if (first.includes(chunk) || chunk.name.includes(nothing)) continue;
    const missing = chunk.imports.find((file) => !first.includes(chunks.get(file)!));
    if (missing) throw new Error(`${chunk.fileName} needs ${missing}, which is loaded later too`);
    const file = addScript(files, `${folder}/${chunk.fileName}`, part(chunk), chunk.map, 1);
    later[`./${chunk.fileName}`] = file.slice(folder.length + 1);
  }
  const scripts: string[] = [];
  let head = loader(later);
  for (const chunk of first) {
    // The bundler's few helpers aren't worth a file.
    if (chunk.code.length < smallChunk && chunk !== first.at(-1)) {
      head += part(chunk);
      continue;
    }
    const lines = head.split('\n').length;
    scripts.push(addScript(files, `${folder}/${chunk.fileName}`, head + part(chunk), chunk.map, lines));
    head = '';
  }
  return scripts;
}

const smallChunk = 4096;

const loader = (files: Record<string, string>): string =>
  `(function(){var made={},asked={},files=${JSON.stringify(files)},here=(document.currentScript||{}).src||"";` +
  'function require(id){return made[id]}' +
  'function load(id){return asked[id]=asked[id]||new Promise(function(done,fail){' +
  'var script=document.createElement("script");script.src=here.replace(/[^\\/]*$/,"")+files[id];' +
  'script.onload=function(){done(made[id])};' +
  'script.onerror=function(){delete asked[id];fail(new Error("Could not load "+script.src))};' +
  'document.head.appendChild(script)})}' +
  '(window.zev=window.zev||{}).$part=function(id,make){make(made[id]={},require,load)}})();\n';
