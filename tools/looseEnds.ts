import '#test/setup';
import { registerSkins } from '#engine';
import type { MenuRow } from '#core/tables/rows';
import type { Content } from '#host/Content';
import { settings } from '#host/page/settings';
import { Registry } from '#host/Registry';
import { gather, tablesOf } from './build/content.ts';
import { readSkins } from './build/skins.ts';
import { read, sources } from './gen/files.ts';
import { findGoodsFaults } from './goods.ts';
import { generate, type Index } from './gen/index.ts';
import { findUnasked } from './unasked.ts';

/**
 * Finds the words that the pattern's first group matches in a folder and that `isThere` rejects. Each is returned with
 * the first file that has it.
 */
function missing(folder: string, pattern: RegExp, isThere: (word: string) => boolean): string[] {
  const places = new Map<string, string>();
  for (const file of sources(folder)) {
    const code = read(file).replace(/^\s*(?:\/\/|\/?\*).*/gm, '');
    for (const [, word = ''] of code.matchAll(pattern)) {
      if (!isThere(word) && !places.has(word)) places.set(word, file);
    }
  }
  return [...places].map(([word, file]) => `${word}  ${file}`);
}

/** Modules without a view, which only unlock something: a play of the field, a page or a row of another screen. */
const LOCKS: ReadonlySet<number> = new Set([
  46, 58, 187, 215, 303, 502, 600, 611, 612, 613, 614, 615, 655, 1019, 9995, 9997,
]);

/**
 * `openNamed` often gets its name from tables and functions. So every text that looks like a view's name is checked.
 */
const missingViews = ({ classes, kinds }: Index): string[] =>
  missing(
    'src/main',
    /(?<!closeByName\()'([A-Z]\w*View\d*)'/g,
    (name) => classes.has(name) || kinds.includes(name),
  );

function missingTexts(content: Record<string, Content>): string[] {
  const texts: Record<string, unknown> = gather(content, 'texts');
  const loginTexts: Record<string, unknown> = gather(content, 'loginTexts');
  return [
    ...missing('src', /\blanTxt\.(?!ts\b)(\w+)/g, (key) => !!texts[key]),
    ...missing('src', /\bqufuLanTxt\.(\w+)/g, (key) => !!loginTexts[key]),
    ...missing('src', /\btextOf\(lanTxt, (\d+)\)/g, (id) => !!texts[`k_${id}`]),
    ...missing('src', /'(k_\d+)'/g, (key) => !!(texts[key] || loginTexts[key])),
  ];
}

/** Checks that need the loaded client, because features answer questions and register when their files load. */
async function askClient(content: Record<string, Content>): Promise<Record<string, string[]>> {
  globalThis.js_gameVars = { ...settings };
  registerSkins(await readSkins('mainSkins'));
  const zev = await import('../.gen/main.ts');
  const keys = Object.values(zev.ConditionType);
  const menu = tablesOf(content)['menu'] as MenuRow[];
  return {
    'questions that nobody answers': zev.openQuestions(),
    'condition keys without a value': keys.filter(zev.lacksValue),
    'modules without an entry': menu
      .filter(({ id, sign }) => sign !== 1 && !LOCKS.has(id) && !zev.leadsSomewhere(id))
      .sort((one, two) => one.id - two.id)
      .map(({ id, name }) => `${id}  ${name}`),
  };
}

/**
 * Prints what one part of the game expects of another and doesn't get, and what nobody uses. With words, only the lines
 * that contain one of them.
 */
export async function listLooseEnds(words: string[]): Promise<number> {
  const index = generate();
  const { content } = (await import('../.gen/content.ts')) as { content: Record<string, Content> };
  const { answers } = await Registry.load();
  const ends = {
    'requests without an answer': missing('src/protocol', /\b(c_\d+)\(/g, (name) =>
      answers.has(name.slice(2)),
    ),
    'views that are opened by name and missing': missingViews(index),
    'text keys without a text': missingTexts(content),
    ...(await askClient(content)),
    'answers and registrations that nobody asks for': findUnasked(
      new Map(sources('src/main').map((file) => [file, read(file)])),
    ),
    ...findGoodsFaults(tablesOf(content)),
  };
  let count = 0;
  for (const [kind, all] of Object.entries(ends)) {
    const lines = all.filter(
      (line) => !words.length || words.some((word) => `${kind} ${line}`.includes(word)),
    );
    count += lines.length;
    console.log([`${lines.length} ${kind}`, ...lines].join('\n  '));
  }
  return count;
}
