// Finds what features answer or register although the game never asks for it.

/** Questions are declared as `export const answerMain = questions('main', mainAsks)`, registries with `new Registry`. */
const QUESTIONS = /\bquestions\('(\w+)'/g;
const REGISTRY = /\b(\w+) = new Registry</g;
/** A question of an object or class: `shownPet: () => 0` or `shownPet = () => 0`. */
const QUESTION = /^ {2}(\w+)(?::| =) (?:async )?\(/gm;
/** Where a function or member begins, up to its name. */
const MEMBER =
  /^(?: {2}(?:(?:private|protected|public|static|override|readonly|async|get) )*(\w+)(?: = |[(<])|(?:export )?(?:async )?(?:function|const) (\w+))/gm;

/**
 * Names that count as called: constructors, message handlers, and some members with fixed names that nothing calls at
 * present.
 */
const COUNTS_AS_CALLED = /^(?:constructor|n_\d+|setStrengEquip|checkChaozhitouziOpen)$/;

const withoutComments = (code: string): string => code.replace(/^\s*(?:\/\/|\/?\*).*/gm, '');

/**
 * Lists questions and registries that nobody reads. A function that reads one but is itself never called doesn't count.
 */
export function findUnasked(sources: ReadonlyMap<string, string>): string[] {
  const files = [...sources].map(([file, code]) => [file, withoutComments(code)] as const);
  const whole = files.map(([, code]) => code).join('\n');
  const isCalled = (name: string): boolean =>
    COUNTS_AS_CALLED.test(name) || (whole.match(new RegExp(`\\b${name}\\b`, 'g')) ?? []).length > 1;
  const isRead = (pattern: RegExp): boolean =>
    files.some(([, code]) =>
      [...code.matchAll(pattern)].some(({ index }) => {
        const before = code.slice(0, index);
        // Code outside of functions always runs.
        if (/(?:^|\n)\S[^\n]*$/.test(before)) return true;
        const around = [...before.matchAll(MEMBER)].at(-1);
        const name = around?.[1] ?? around?.[2];
        return !name || isCalled(name);
      }),
    );
  return files.flatMap(([file, code]) => {
    const registries = [...code.matchAll(REGISTRY)]
      .map(([, name]) => name!)
      .filter((name) => !isRead(new RegExp(`\\b${name}\\??\\.(?:get|values)\\b`, 'g')));
    const questions = [...code.matchAll(QUESTIONS)].flatMap(([, asker]) =>
      [...code.matchAll(QUESTION)]
        .map(([, name]) => name!)
        .filter((name) => !isRead(new RegExp(`\\.${name}\\b`, 'g')))
        .map((name) => `${asker}.${name}`),
    );
    return [...registries, ...questions].map((name) => `${name}  ${file}`);
  });
}
