import { read, sources } from './gen/files.ts';
import { importedFile } from './imports.ts';

// The layers from the lowest to the highest. A file imports code only from its own layer and lower ones.
const order = [
  'engine',
  'pub',
  'protocol',
  'main/core',
  'main/common',
  'main/scene',
  'main/battle',
  'main/activity',
  'main/module',
  // Files directly in src/main start the main package and may import everything.
  'main',
];
const statement = /^(?:import|export)\s+(type\s)?(?:[^'"]*?\sfrom\s+)?'([^']+)'|\bimport\('([^']+)'\)/gm;

const layerOf = (file: string): string => /^src\/(main\/\w+(?=\/)|\w+)/.exec(file)?.[1] ?? '';
const feature = (file: string): string => /^src\/main\/module\/([^/]+)\//.exec(file)?.[1] ?? '';

/** The only code that layouts may import: it gives the modules' names for their tabs. */
const MODULE_NAMES = 'src/main/core/jumps/modules.ts';

/** The build writes it for the start of the main package. */
const OWN_TEXTS = '.gen/ownTexts.ts';

/** The rule that an import of code breaks, or undefined. Types may come from anywhere in src. */
export function brokenRule(file: string, target: string): string | undefined {
  const [own, other] = [layerOf(file), layerOf(target)];
  if (own === other) {
    // A feature's model, its events and its questions to others are open to all features.
    if (feature(file) === feature(target) || /(Model|Asks|\/events)\.ts$/.test(target)) return undefined;
    return "a feature takes another one's model and events, never its insides";
  }
  if (own === 'gameapi') return 'the start-up loader stands alone';
  if (other === 'resource') return 'layouts are a package of their own: take their types only';
  if (own === 'resource') return target === MODULE_NAMES ? undefined : 'layouts are pure data';
  // The login package and the channel adapters may import the same layers as the core.
  const height = order.includes(own) ? order.indexOf(own) : order.indexOf('main/core');
  const below = order.includes(other) && order.indexOf(other) < height;
  return below ? undefined : `${own} stands below ${other}: take the type only, or find the class by name`;
}

/** Every import in src that points the wrong way, as file, line and rule. */
export function layerFaults(): string[] {
  const faults: string[] = [];
  for (const file of sources('src')) {
    const text = read(file);
    for (const match of text.matchAll(statement)) {
      const from = match[2] ?? match[3]!;
      const target = importedFile(file, from);
      if (!target || (target === OWN_TEXTS && layerOf(file) === 'main')) continue;
      const rule = target.startsWith('src/')
        ? !match[1] && brokenRule(file, target)
        : 'src imports nothing outside';
      if (rule) faults.push(`${file}:${text.slice(0, match.index).split('\n').length}: ${from}: ${rule}`);
    }
  }
  return faults;
}
