import { hashText } from '../kit/random.ts';
import type { Action } from './figure/pose.ts';
import type { Direction } from './figure/space.ts';

export type FigureKind =
  | 'player'
  | 'goddess'
  | 'pet'
  | 'monster'
  | 'boss'
  | 'npc'
  | 'thing'
  | 'weapon'
  | 'wings'
  | 'child'
  | 'relic';

/**
 * The kind of a figure by its resource number, from which the sample tables choose. A goddess's number is 200 plus her
 * id. From 10000 on, the same figures repeat at a larger size, for screens that show one of them large.
 */
export const RESOURCE_RANGES: readonly (readonly [from: number, kind: FigureKind])[] = [
  [0, 'player'],
  [200, 'goddess'],
  [400, 'pet'],
  [500, 'monster'],
  [900, 'boss'],
  [1000, 'npc'],
  [1900, 'thing'],
  [2000, 'weapon'],
  [3000, 'wings'],
  [4000, 'child'],
];
export const LARGE_FROM = 10000;

/** Folders whose names tell the kind of figure. In all others, the number decides. */
const FOLDERS: readonly (readonly [RegExp, FigureKind])[] = [
  [/weapon|wuqi|arms/, 'weapon'],
  [/wing|chibang/, 'wings'],
  [/god/, 'goddess'],
  [/boss/, 'boss'],
  [/monster|guai|enemy/, 'monster'],
  [/pet|chong/, 'pet'],
  [/npc/, 'npc'],
  [/baby|child/, 'child'],
  [/fabao|relic|treasure/, 'relic'],
  [/collect|thing|flag/, 'thing'],
  [/player|hero|role|cloth|fashion/, 'player'],
];

export interface FigureName {
  is: 'figure';
  kind: FigureKind;
  /** The number of the resource, or one that is made from its name. */
  id: number;
  large: boolean;
  woman: boolean;
  action: Action;
  direction: Direction;
}
export interface EffectName {
  is: 'effect';
  key: string;
  /** Effects of skills have a number, and a sheet for each direction. */
  skill?: number;
  direction?: Direction;
}

const SHEET = /^(.+)_(stand|move|die|act)(\d*)_(\d)$/;
const asDirection = (text: string) => Math.min(4, Number(text)) as Direction;

function actionOf(name: string, variant: string): Action {
  if (name === 'act' && variant) return `act${Number(variant) % 3}` as Action;
  return name as Action;
}

/** Sheets of monsters, bosses and things share a folder, where the number decides. Only players have low numbers. */
function kindOf(folders: readonly string[], id: number, numbered: boolean): FigureKind {
  let kind: FigureKind = 'player';
  for (const [from, itsKind] of RESOURCE_RANGES) if (id >= from) kind = itsKind;
  if (numbered && kind !== 'player') return kind;
  const words = folders.join('/').toLowerCase();
  return FOLDERS.find(([word]) => word.test(words))?.[1] ?? kind;
}

/** Finds out what a path below the content root stands for, whatever its folders are called. */
export function readPath(path: string): FigureName | EffectName {
  const folders = path
    .replace(/\.\w+$/, '')
    .split('/')
    .filter(Boolean);
  const key = folders.pop() ?? '';
  const sheet = SHEET.exec(key);
  const skill = /^(\d+)_act_(\d)$/.exec(key);
  if (skill && folders.includes('skills'))
    return { is: 'effect', key, skill: Number(skill[1]), direction: asDirection(skill[2]!) };
  if (!sheet || folders.includes('effect') || folders.includes('skills')) {
    const direction = sheet ? asDirection(sheet[4]!) : undefined;
    // Figures that cross the harbour have one effect for each action.
    return { is: 'effect', key: sheet && !key.startsWith('szgd_') ? sheet[1]! : key, direction };
  }
  const [, name, action, variant, direction] = sheet as unknown as [string, string, string, string, string];
  const [, number, sex] = /^(\d+)(?:_(\d))?$/.exec(name) ?? [];
  const full = number === undefined ? hashText(name) % 1000 : Number(number);
  return {
    is: 'figure',
    kind: kindOf(folders, full % LARGE_FROM, number !== undefined),
    id: full % LARGE_FROM,
    large: full >= LARGE_FROM,
    woman: sex === '1' || /woman|girl|lady/.test(path),
    action: actionOf(action, variant),
    direction: asDirection(direction),
  };
}
