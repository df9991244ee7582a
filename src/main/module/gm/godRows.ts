/*
 * Builds the rows in which a goddess is edited, from her present values and the tables of
 * configuration. `godRows` collects the choices for stars, skills, tarot and jewelry, marks the
 * present one, and ties each editable row to a number of `GodRow`. Edits aren't stored here: they
 * go to the `change` callback with that number. The jewelry table may hold several rows for one
 * set, so `suitChoices` first merges them by name.
 */
import type { GmGoddess } from '#protocol/gm';
import { ColorUtil } from '#pub';
import { skillFacts } from '#common/tips/skill/skillFacts';
import { config, tableOf } from '#core/tables/config';
import type { KVRow } from './rows.ts';

interface Named {
  readonly name: string;
}
export interface Level extends Named {
  readonly level: number;
}
export interface TarotChoice extends Named {
  readonly type: number;
  readonly quality: number;
}
export interface SuitChoice extends Named {
  readonly id: number;
  readonly levels: number;
}

/**
 * The numbers 2 to 5 belong to the skills, one each, so `tarot` can't start before 6.
 */
export const GodRow = {
  level: 0,
  star: 1,
  skill: 2,
  tarot: 6,
  tarotLevel: 7,
  suit: 8,
  suitLevel: 9,
} as const;
/**
 * Must fit the gap between `skill` and `tarot` in `GodRow`; a fifth skill would report its changes
 * as tarot.
 */
const SKILLS = 4;
/**
 * These rows have an empty list of choices and no `changeFun`, so they show a choice box that
 * changes nothing.
 */
const EQUIPS = 8;
const range = (count: number): number[] => Array.from({ length: count }, (_, i) => i);

function skillChoices(god: number): readonly { name: string; levels: Level[] }[] {
  const rows = (config.goddessSkill.getCfgListByProp('goddessId', god) ?? []).slice(0, SKILLS);
  return rows.map(({ skillID, skillLevel }) => {
    const name = skillFacts.row(skillID)?.name ?? String(skillID);
    // Level 0 comes first and shows the bare name, so a level is also its index. A `skillLevel`
    // with three parts gives levels 0 to 3.
    const levels = range(String(skillLevel).split(',').length + 1).map((level) => ({
      level,
      name: level ? `${name} ${level}级` : name,
    }));
    return { name, levels };
  });
}
/** A set may have a row for each place. Only the first place's row counts, or a row without a place. */
const isFirst = (row: Record<string, unknown>): boolean => row['pos'] === undefined || row['pos'] === 1;
const tarotChoices = (): TarotChoice[] =>
  (config.goddessTarot?.list ?? [])
    .filter(({ pos }) => pos === 1)
    .map(({ name, type, quality }) => ({
      name: `${name}-${ColorUtil.COLOR_NAME[quality]}`,
      type,
      quality,
    }));
/** The sets of jewelry: one choice for each name, with as many levels as the name has rows. */
export function suitChoices(): SuitChoice[] {
  const byName = new Map<string, SuitChoice>();
  for (const row of (tableOf('goddessJewelrySet')?.list ?? []).filter(isFirst)) {
    const name = String(row['name'] ?? row.id);
    const known = byName.get(name);
    // The first row of a name gives the id, and each further row adds a level: three rows make
    // levels 1 to 3.
    byName.set(name, { name, id: known?.id ?? row.id, levels: (known?.levels ?? 0) + 1 });
  }
  return [...byName.values()];
}
function suitOf(id: number): SuitChoice | undefined {
  // The id may belong to any row of a set, so the set is found by its name. An unknown id gives
  // the first set, and an empty table gives undefined.
  const name = tableOf('goddessJewelrySet')?.get(id)?.['name'];
  const suits = suitChoices();
  return suits.find((suit) => suit.name === name) ?? suits[0];
}

/** `field` is the number of the changed row, one of `GodRow`. From `skill` on, each of her skills has a number. */
type Change = (field: number, choice: number, chosen: unknown) => void;

/** The rows in which testers change a goddess. */
export function godRows(god: GmGoddess, change: Change): KVRow[] {
  const stars = config.goddessStar.getCfgListByProp('goddessId', god.config) ?? [];
  const tarots = tarotChoices();
  const suit = suitOf(god.ssSuit);
  // These are new objects, different from `suit`, so the present choice is looked up by id below
  // to be a member of this list.
  const suits = suitChoices();
  const row = (field: number, shown: KVRow): KVRow => ({
    ...shown,
    // The row's index is replaced by its field number, so a goddess with fewer skills doesn't
    // shift the fields after them.
    changeFun: (_row, choice, chosen) => change(field, choice, chosen),
  });
  return [
    row(GodRow.level, { name: '等级', val: god.level }),
    row(GodRow.star, {
      name: '星级',
      vals: range(Math.max(0, ...stars.map(({ star }) => star)) + 1),
      val: god.star,
    }),
    ...skillChoices(god.config).map(({ name, levels }, i) =>
      row(GodRow.skill + i, { name, vals: levels, valKey: 'name', val: levels[god.skillLevel[i] ?? 0] }),
    ),
    row(GodRow.tarot, {
      name: '塔罗',
      vals: tarots,
      valKey: 'name',
      val: tarots.find(({ type, quality }) => type === god.tlType && quality === god.tlQuality) ?? tarots[0],
    }),
    row(GodRow.tarotLevel, { name: '塔罗等级', val: god.tlLevel }),
    row(GodRow.suit, {
      name: '首饰',
      vals: suits,
      valKey: 'name',
      val: suits.find(({ id }) => id === suit?.id),
    }),
    row(GodRow.suitLevel, {
      name: '首饰等级',
      vals: range(suit?.levels ?? 0).map((i) => i + 1),
      val: god.ssLevel,
    }),
    ...range(EQUIPS).map((i): KVRow => ({ name: `装备${i + 1}`, vals: [] })),
  ];
}
