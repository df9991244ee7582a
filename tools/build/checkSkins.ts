import { read } from '../gen/files.ts';
import { isPicture } from './pictures.ts';
import type { Kid, Skin, Skins } from './skins.ts';

/** The names that exist, and the layouts to check. */
export interface Names {
  skins: Skins;
  classes: Set<string>;
  /** The place of a layout's declaration, as `file:line`. */
  placeOf(skin: string): string;
}

const pictureKeys = new Set(['src', 'icon']);
const isAddress = (text: string): boolean => text.includes('/');

/** The first line with the name after the layout's start, as `file:line`, because that is the line to correct. */
function lineOf(place: string, name: string, readFile: (file: string) => string): string {
  const [file = '', line = '1'] = place.split(':');
  if (!file) return place;
  const word = new RegExp(`(?<!\\w)${name.replace(/\W/g, '\\$&')}(?!\\w)`);
  const found = readFile(file)
    .split('\n')
    .findIndex((text, i) => i >= Number(line) - 1 && word.test(text));
  return `${file}:${found < 0 ? line : found + 1}`;
}

/** All parts by their ids. Calls `twice` with an id that several parts have. */
function partNames(
  kids: readonly Kid[],
  names = new Map<string, Kid>(),
  twice: (name: string) => void = () => {},
): Map<string, Kid> {
  for (const kid of kids) {
    const { id } = kid as { id?: unknown };
    if (typeof id === 'string') {
      if (names.has(id)) twice(id);
      names.set(id, kid);
    }
    if (Array.isArray(kid['kids'])) partNames(kid['kids'] as Kid[], names, twice);
  }
  return names;
}

/** Lists the names in layouts that don't exist: pictures, classes, layouts, states and parts. */
export function findSkinFaults({ skins, classes, placeOf }: Names, readFile = read): string[] {
  const faults: string[] = [];

  for (const [skinName, whole] of Object.entries(skins)) {
    const fault = (name: string, what: string): void => {
      faults.push(`${lineOf(placeOf(skinName), name, readFile)}: ${skinName}: ${what} "${name}"`);
    };

    /** When a state's values are checked, `worn` is the layout that the part has outside that state. */
    const checkValues = (values: Readonly<Record<string, unknown>>, worn?: unknown): void => {
      for (const key of pictureKeys) {
        const value = values[key];
        if (typeof value === 'string' && value && !isPicture(value) && !isAddress(value))
          fault(value, 'no picture');
      }
      for (const key of ['skin', 'row', 'horizontalBar', 'verticalBar']) {
        const value = values[key];
        if (typeof value === 'string' && !skins[value]) fault(value, 'there is no layout');
        if (value && typeof value === 'object') checkSkin(value as Skin);
      }
      const rowClass = values['rowClass'];
      if (typeof rowClass === 'string' && !classes.has(rowClass)) fault(rowClass, 'there is no class');
      const { skin = worn, state } = values;
      const layout = typeof skin === 'string' ? skins[skin] : (skin as Skin | undefined);
      if (typeof state === 'string' && state && layout && !Object.hasOwn(layout['states'] ?? {}, state))
        fault(state, `${typeof skin === 'string' ? skin : 'its layout'} has no state`);
    };

    const checkKids = (kids: readonly Kid[]): void => {
      for (const kid of kids) {
        if (kid.is && !classes.has(kid.is)) fault(kid.is, 'there is no class');
        checkValues(kid);
        if (Array.isArray(kid['kids'])) checkKids(kid['kids'] as Kid[]);
      }
    };

    const checkSkin = (skin: Skin): void => {
      const kids = skin.kids ?? [];
      const states = (skin['states'] ?? {}) as Record<string, Record<string, unknown>>;
      const parts = partNames(kids, new Map(), (name) => fault(name, 'two parts are called'));
      for (const { add } of Object.values(states)) if (Array.isArray(add)) partNames(add as Kid[], parts);
      checkKids(kids);
      for (const { add, root, ...changes } of Object.values(states)) {
        if (Array.isArray(add)) checkKids(add as Kid[]);
        if (root) checkValues(root as Record<string, unknown>);
        for (const [part, values] of Object.entries(changes)) {
          if (!parts.has(part)) fault(part, 'a state changes the missing part');
          checkValues(values as Record<string, unknown>, parts.get(part)?.['skin']);
        }
      }
    };

    checkSkin(whole);
  }
  return faults;
}
