import { isTest, lineAt, type Tree } from './tree.ts';

const MODULES = 'src/main/core/jumps/modules.ts';
const PLAYS = 'src/main/core/play/playTypes.ts';

/**
 * Places in the code where a number always has the same meaning, with the file that has the names for these numbers.
 */
const PLACES: readonly (readonly [place: RegExp, named: string])[] = [
  [
    /(?:\b(?:doLinkTo|linkModuleByRed|checkModuleOpenById|linkActivity|registerHall|linkModel\.register|countTask\(player,)\(? ?|\b(?:\w*[mM]oduleI[dD]|pageModule|useMenu|menuId)(?:: number)?(?: =|:) |\bhalls: \[|\bconst \w*MODULE = )([1-9][\d_]*)\b/g,
    `Module, in ${MODULES}`,
  ],
  [/^(?:export )?const (\w+) = Module\.\w+;/gm, `Module, in ${MODULES}`],
  [/\b(?:playType|[pP]laysType)(?:: | [!=]== )([1-9][\d_]*)\b/g, `Play, in ${PLAYS}`],
  [/\bconst DIAMONDS? = (1);/g, 'Currency.diamond, in src/main/core/items/currencies.ts'],
  [/\/ (10_?000)\b/g, 'WHOLE, in src/main/core/tables/rates.ts'],
];
const NAMED = /^ {2}(\w+): ([\d_]+),/gm;

/** Reports numbers that are written out although they have a name, and numbers with two names. */
export function numberFaults(tree: Tree): string[] {
  const faults: string[] = [];
  for (const file of [MODULES, PLAYS]) {
    const names = new Map<number, string>();
    for (const { 1: name = '', 2: digits = '' } of (tree.get(file) ?? '').matchAll(NAMED)) {
      const number = Number(digits.replaceAll('_', ''));
      const other = names.get(number);
      if (other) faults.push(`${file}: ${name}: ${number} is ${other} already: keep one`);
      names.set(number, name);
    }
  }
  for (const [file, text] of tree) {
    if (!/^(src\/(main|resource)|host)\//.test(file) || isTest(file)) continue;
    for (const [place, named] of PLACES)
      for (const match of text.matchAll(place))
        faults.push(`${file}:${lineAt(text, match.index)}: ${match[0]}: ${match[1]} has a name: ${named}`);
  }
  return faults;
}
