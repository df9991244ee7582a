import { isTest, lineAt, type Tree } from './tree.ts';

const CONSTANT = /^(export )?const ([A-Z][A-Z\d_]*) = ([\d_]+);/gm;
const ON_THE_BUS = /\bobserver\.(?:on|once|off|post)\(\s*([A-Z][A-Z\d_]*)\b/g;

const onTheBus = (text: string): string[] => [...text.matchAll(ON_THE_BUS)].map(([, name]) => name!);

/**
 * Reports event numbers that have two constants in the main package, since they may mean different events. A constant
 * counts as an event if it is declared in an events file, or if `observer` is called with it.
 */
export function eventFaults(tree: Tree): string[] {
  const files = [...tree].filter(([file]) => file.startsWith('src/main/') && !isTest(file));
  const imported = new Set(
    files.flatMap(([, text]) => onTheBus(text).filter((name) => !text.includes(`const ${name} =`))),
  );
  const first = new Map<number, string>();
  const faults: string[] = [];
  for (const [file, text] of files) {
    const own = onTheBus(text);
    for (const { 1: exported, 2: name = '', 3: digits = '', index } of text.matchAll(CONSTANT)) {
      if (!own.includes(name) && !(exported && (imported.has(name) || /events\.ts$/i.test(file)))) continue;
      const event = Number(digits.replaceAll('_', ''));
      const place = `${file}:${lineAt(text, index)}`;
      const other = first.get(event);
      if (other)
        faults.push(`${place}: ${name}: event ${event} is ${other} already: keep one, and import it`);
      else first.set(event, `${name} in ${place}`);
    }
  }
  return faults;
}
