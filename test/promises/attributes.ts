import type { Content } from '#host/Content';
import type { Player } from '#host/Player';
import { powerOf, sendAttributes, strengthsOf } from '#host/server/player';
import { stateOf as abyssOf } from '#host/server/abyss/state';
import { goddessesOf, tellGoddesses } from '#host/server/goddess';
import { rowsOf } from '#host/world/tables';
import { content } from '../../.gen/content.ts';
import { prepare } from './requests.ts';
import { rowsIn, tables } from './tables.ts';

/**
 * Screens show the attributes that levels, stars and sets give, as they are in the tables. This test raises an
 * attribute in all rows of a column, and looks whether the player or one of his goddesses becomes stronger.
 */

const MORE = 1000;
const keys = new Set<string>(rowsOf('propertytype').map(({ key }) => key));

type Column = string | readonly { readonly key: string; readonly value: number | string }[];
const pairsOf = (column: Column): { key: string; value: number | string }[] =>
  typeof column === 'string'
    ? column.split(',').map((pair) => ({ key: pair.split(':')[0]!, value: pair.split(':')[1] ?? '' }))
    : column.map((pair) => ({ ...pair }));
const isAttributes = (value: unknown): value is Column =>
  (typeof value === 'string' || (Array.isArray(value) && value.every((pair) => pair?.key))) &&
  value.length > 0 &&
  pairsOf(value as Column).every(({ key }) => keys.has(key));

/** The column with a higher first attribute. If that is a formula, a further attribute is added. */
function raised(column: Column): Column {
  const [first, ...others] = pairsOf(column);
  const { key, value } = first!;
  const pairs = Number.isNaN(Number(value))
    ? [first!, ...others, { key, value: MORE }]
    : [{ key, value: Number(value) + MORE }, ...others];
  return typeof column === 'string' ? pairs.map((pair) => `${pair.key}:${pair.value}`).join() : pairs;
}

/** What decides the fights of a player and of his goddesses, as a text. */
function strengthIn(player: Player): string {
  tellGoddesses(player);
  sendAttributes(player);
  const goddesses = [...goddessesOf(player).values()].map(({ info }) => info);
  return JSON.stringify([strengthsOf(player), goddesses]);
}

/** The columns with attributes, such as "wingLevel.prop", that change nothing for a late-game player. */
export function attributesWithoutEffect(): string[] {
  const player = prepare();
  const before = strengthIn(player);
  const hasChanged = (): boolean => strengthIn(player) !== before;
  return [...tables].flatMap((table) => {
    const rows = rowsIn(table) as readonly Record<string, unknown>[];
    const columns = new Set(
      rows.flatMap((row) => Object.keys(row).filter((name) => isAttributes(row[name]))),
    );
    return [...columns].flatMap((name) => {
      const old = rows.map((row) => row[name]);
      for (const row of rows) if (isAttributes(row[name])) row[name] = raised(row[name]);
      const counts = hasChanged();
      for (const [i, row] of rows.entries()) if (old[i] !== undefined) row[name] = old[i];
      return counts ? [] : [`${table}.${name}`];
    });
  });
}

/** An entry of the best inscriptions, with its skill. */
const FURY = 614;

/** Those of these passive skills whose power doesn't count for a late-game player. */
export function skillsWithoutPower(skillIds: readonly number[]): number[] {
  const player = prepare();
  // Inscriptions begin with random entries.
  const { worn, boxes } = abyssOf(player);
  boxes.get(worn.get(1)!.pages[0]![0]!)!.enchants = [{ id: FURY, value: 1 }];
  const before = powerOf(player);
  const rows = rowsOf('passiveskill') as { skillId: number; power?: number }[];
  return skillIds.filter((skillId) => {
    const own = rows.filter((row) => row.skillId === skillId);
    for (const row of own) row.power = (row.power ?? 0) + MORE;
    const counts = powerOf(player) > before;
    for (const row of own) row.power! -= MORE;
    return !counts;
  });
}

/** The content files whose passive skills change nothing for a late-game player, however strong they are. */
export function passivesWithoutEffect(): string[] {
  const player = prepare();
  const before = strengthIn(player);
  return Object.entries(content as Readonly<Record<string, Content>>).flatMap(([file, { tables: own }]) => {
    const rows = (own?.passiveskill ?? []) as readonly { attribute?: string; param?: string }[];
    const old = rows.map(({ attribute, param }) => ({ attribute, param }));
    for (const row of rows) {
      // A skill that works by chance has the chance behind the number of its buff.
      if (row.param) row.param = row.param.replace(/,\d+/, ',9999');
      else row.attribute = `ATT:${MORE}`;
    }
    const counts = !rows.length || strengthIn(player) !== before;
    for (const [i, row] of rows.entries()) Object.assign(row, old[i]);
    return counts ? [] : [file];
  });
}
