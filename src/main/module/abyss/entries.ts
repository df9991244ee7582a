/*
 * Turns the enchants that the server sends into entries, and answers what screens and the model
 * ask about them: value, limit, attributes, combat power and comparison. An entry holds either an
 * attribute or a skill, and its table row decides which. Empty slots stay in the lists as `{}` so
 * that positions are kept, and `filled` drops them where they would disturb.
 */
import type { AbyssEnchantInfo, AbyssInscription } from '#protocol/abyss';
import type { KVData } from '#core/items/costs';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { passiveRow } from '#battle/skill/rows';
import type { AbyssEntry, MingWenDetail, Socketed } from './records.ts';
import type { EquipHuntingEntryRow } from './tables.ts';

export type Props = KVData<string, number>[];

export const entryRow = ({ enchantId }: AbyssEntry): EquipHuntingEntryRow | undefined =>
  enchantId ? config.equipHuntingEntry.get(enchantId) : undefined;

/**
 * For a skill the one number from the server is its level, and it is stored as `propValue` as
 * well.
 */
export function entryOf({ id, value }: AbyssEnchantInfo): AbyssEntry {
  if (!id) return {};
  const skillId = config.equipHuntingEntry.get(id)?.skill;
  return { enchantId: id, propValue: value, ...(skillId ? { skillId, skillLv: value } : {}) };
}

/** An inscription with its place in the bag, as screens read it. */
export const detailOf = (
  { id, costNum, enchants, backEnchants }: AbyssInscription,
  index: number,
): MingWenDetail => ({
  command: 'AbyssMingWen',
  id,
  index,
  costNum,
  enchants: (enchants ?? []).map(entryOf),
  refreshEnchants: (backEnchants ?? []).map(entryOf),
});

/** The entries without the empty slots. */
export const filled = (entries: readonly AbyssEntry[] = []): AbyssEntry[] => entries.filter(entryRow);

export const entriesIn = (holes: Socketed): AbyssEntry[] => holes.flatMap((info) => info?.enchants ?? []);

export const valueOf = ({ skillId, skillLv, propValue }: AbyssEntry): number =>
  (skillId ? skillLv : propValue) ?? 0;

/**
 * Without a row or a limit the comparison is with Infinity, so an empty slot does not count as
 * full.
 */
export const isAtMax = (entry: AbyssEntry): boolean =>
  valueOf(entry) >= (entryRow(entry)?.toplimit ?? Infinity);

/** The attributes among the entries. */
export const propsOf = (entries: readonly AbyssEntry[]): Props =>
  entries.flatMap((entry) => {
    // Skills are left out here, as `combatOf` values them one by one.
    const key = entry.skillId ? undefined : entryRow(entry)?.prop;
    return key ? [{ key, value: valueOf(entry) }] : [];
  });

/** All attributes are valued together, each skill by itself. */
export function combatOf(entries: readonly AbyssEntry[], more: Props = []): number {
  const skills = entries.map(({ skillId, skillLv }) => (skillId ? passiveRow(skillId, skillLv) : undefined));
  const ofProps = PropUtil.getCombat([...more, ...propsOf(entries)]);
  return skills.reduce((sum, row) => sum + (row ? PropUtil.getSkillCombat(row) : 0), ofProps);
}

/**
 * `isHigher` matches entries by this key. It goes through the filled current entries, so a
 * candidate's attribute that the current ones lack does not count as higher.
 */
const keyOf = (entry: AbyssEntry): string | number | undefined =>
  entryRow(entry)?.prop || entryRow(entry)?.skill;

/** Whether a candidate has more of anything that the current entries give. */
export const isHigher = (candidate: readonly AbyssEntry[], current: readonly AbyssEntry[]): boolean =>
  filled(current).some((own) =>
    candidate.some((other) => keyOf(other) === keyOf(own) && valueOf(other) > valueOf(own)),
  );
