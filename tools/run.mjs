// The one way into every task of the project: node tools/run.mjs start|test|unit|check|loose|gallery|walk|bench.
// Plain JavaScript without imports from packages, because it runs before any package is installed.
import { spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, openSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';

const root = dirname(dirname(fileURLToPath(import.meta.url)));
const say = (text) => process.stderr.write(`${text}\n`);
const stop = (text) => {
  say(text);
  process.exit(1);
};

/** Installs the packages of the lock file unless node_modules already holds exactly those. */
function installPackages() {
  const lock = join(root, 'package-lock.json');
  const stamp = join(root, 'node_modules/.installed');
  const hidden = join(root, 'node_modules/.package-lock.json');
  const hash = createHash('sha256').update(readFileSync(lock)).digest('hex');
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === hash) return;
  // After an install by hand there is no stamp. It counts if it isn't older than the lock file.
  const fresh = existsSync(hidden) && statSync(hidden).mtimeMs >= statSync(lock).mtimeMs;
  if (!fresh) {
    say('Fetching the packages of package-lock.json (npm ci) ...');
    // npm prints to the error output, because callers read the page's address from the standard output.
    const npm = spawnSync('npm', ['ci', '--no-audit', '--no-fund'], { cwd: root, stdio: ['ignore', 2, 2] });
    if (npm.status !== 0) stop('npm ci failed: the packages could not be installed.');
  }
  writeFileSync(stamp, hash);
}

const found = (program) => spawnSync('sh', ['-c', `command -v ${program}`]).status === 0;

/** Installs Chromium and fonts for the browser tests, which works without asking on Debian as root. */
function installChromium() {
  if (['chromium', 'chromium-browser', 'google-chrome'].some(found)) return;
  const packages = 'chromium fonts-dejavu-core fonts-noto-cjk';
  if (process.getuid?.() !== 0 || !found('apt-get')) {
    stop(`The browser tests need Chromium on the PATH. On Debian: sudo apt-get install ${packages}`);
  }
  say(`Installing ${packages} ...`);
  const options = { stdio: ['ignore', 2, 2], env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } };
  spawnSync('apt-get', ['update', '-q'], options);
  const apt = spawnSync(
    'apt-get',
    ['install', '-qy', '--no-install-recommends', ...packages.split(' ')],
    options,
  );
  if (apt.status !== 0) stop(`apt-get could not install ${packages}.`);
}

/** Runs a TypeScript file in this process, so that it gets signals directly. */
async function typescript(file) {
  const { register } = await import(
    pathToFileURL(join(root, 'node_modules/tsx/dist/esm/api/index.mjs')).href
  );
  register();
  return import(pathToFileURL(join(root, file)).href);
}

/** Runs vitest and returns its real totals: a file that can't even be loaded counts as one failure. */
function vitest(args) {
  const report = join(root, 'dist/test-report.json');
  mkdirSync(dirname(report), { recursive: true });
  rmSync(report, { force: true });
  const reporters = ['--reporter=default', '--reporter=json', `--outputFile.json=${report}`];
  const run = spawnSync(
    process.execPath,
    [join(root, 'node_modules/vitest/vitest.mjs'), 'run', ...reporters, ...args],
    { cwd: root, stdio: ['ignore', 'inherit', 'inherit'] },
  );
  if (!existsSync(report)) return { passed: 0, failed: 1 };
  const totals = JSON.parse(readFileSync(report, 'utf8'));
  const broken = totals.testResults.filter(
    (file) => file.status === 'failed' && !file.assertionResults.length,
  );
  const failed = totals.numFailedTests + broken.length;
  return { passed: totals.numPassedTests, failed: failed || (run.status === 0 ? 0 : 1) };
}

/**
 * Starts a walk in a process of its own, because a walk replaces the clock and the network. It runs beside the other
 * tests and counts as one. The returned function waits for its end and prints its output.
 */
function startWalk(...options) {
  const log = join(root, `dist/walk${options.join('')}.log`);
  mkdirSync(dirname(log), { recursive: true });
  const out = openSync(log, 'w');
  const run = spawn(process.execPath, [fileURLToPath(import.meta.url), 'walk', ...options], {
    stdio: ['ignore', out, out],
  });
  const status = new Promise((done) => run.on('close', done));
  return async () => {
    const failed = (await status) === 0 ? 0 : 1;
    process.stdout.write(readFileSync(log));
    return { passed: 1 - failed, failed };
  };
}

const [task = 'start', ...args] = process.argv.slice(2);
const tasks = {
  start: () => typescript('tools/start.ts'),
  async gallery() {
    const { makeGallery } = await typescript('tools/gallery/index.ts');
    const isDone = await makeGallery(args);
    // Exits at once, because a fight that a scene has begun would continue on the host.
    process.exit(isDone ? 0 : 1);
  },
  async walk() {
    const { runWalk } = await typescript('tools/walk/index.ts');
    process.exitCode = (await runWalk(args)) ? 0 : 1;
  },
  async bench() {
    installChromium();
    // The measurements import generated types and tables.
    await typescript('tools/gen.ts');
    const { runBench } = await typescript('tools/bench.ts');
    await runBench(args);
  },
  async check() {
    const { runChecks } = await typescript('tools/check.ts');
    const { failed } = await runChecks(args.includes('--all'));
    process.exitCode = failed ? 1 : 0;
  },
  async loose() {
    const { listLooseEnds } = await typescript('tools/looseEnds.ts');
    process.exitCode = (await listLooseEnds(args)) ? 1 : 0;
  },
  unit() {
    const { failed } = vitest(['--project', '!browser', ...args]);
    process.exitCode = failed ? 1 : 0;
  },
  async test() {
    installChromium();
    const { runChecks } = await typescript('tools/check.ts');
    // The checks write the generated files before their first `await`, so the tests can start now.
    const checks = runChecks(true);
    const walks = [startWalk(), startWalk('--bad', '--brief')];
    const parts = [await checks, vitest(args)];
    for (const ended of walks) parts.push(await ended());
    const passed = parts.reduce((sum, part) => sum + part.passed, 0);
    const failed = parts.reduce((sum, part) => sum + part.failed, 0);
    process.exitCode = failed ? 1 : 0;
    console.log(`${passed} passed, ${failed} failed`);
  },
};

/** The options of the tasks. `unit` and `test` pass theirs on to vitest. */
const options = {
  start: [],
  gallery: ['--short', '--tall', '--scenes', '--pid', '--readme'],
  walk: '--short --tall --state --part --missing --bad --brief --trace --every --anew --at-once'.split(' '),
  bench: [],
  check: ['--all'],
  loose: [],
};

if (!Object.hasOwn(tasks, task)) stop(`Unknown task "${task}". There are: ${Object.keys(tasks).join(', ')}.`);
const known = options[task];
const unknown = known && args.find((arg) => arg.startsWith('-') && !known.includes(arg.split('=')[0]));
if (unknown) stop(`Unknown option "${unknown}". The options of ${task} are: ${known.join(', ') || 'none'}.`);
process.chdir(root);
installPackages();
// Some sample players have markup in their names, to test that it shows as typed. For `npm start` they have plain
// names.
if (task !== 'start') process.env.SAMPLE_MARKUP = '1';
await tasks[task]();
