import { propEntries, type PropSource } from '#core/player/props';
import { config, tableOf } from '#core/tables/config';
import type { FormulaInputs } from '#core/tables/Formula';
import { goddessAsks, type PropPair } from './goddessAsks.ts';
import type {
  GoddessAttireRow,
  GoddessLevelRow,
  GoddessRecord,
  GoddessRow,
  GoddessStarRow,
} from './tables.ts';

// The attributes that a goddess gives the hero and that she has herself. An attribute may stand in a list several
// times.

export const pairsOf = (source: PropSource, inputs?: FormulaInputs): PropPair[] =>
  propEntries(source, inputs).map(([{ key }, value]) => ({ key, value }));

const attiresOf = (record: GoddessRecord | undefined): GoddessAttireRow[] =>
  (record?.skins ?? []).flatMap((id) => config.goddessAttire?.get(id) ?? []);

export const ownAttack = (
  { attackRate = 100 }: GoddessRow,
  level: GoddessLevelRow | undefined,
): PropPair[] => [{ key: 'ATT', value: Math.floor(((level?.attack ?? 0) * attackRate) / 100) }];

/** The row of a goddess's star; there is none for 0 stars. */
export const starRow = (goddessId: number, star: number): GoddessStarRow | undefined =>
  config.goddessStar?.getCfgByProp(['goddessId', 'star'], [goddessId, star]);

export function heroSideProps(row: GoddessRow, record: GoddessRecord | undefined): PropPair[] {
  return [
    ...pairsOf(row.prop),
    ...pairsOf(config.goddessLevel.get(record?.level)?.prop),
    ...pairsOf(starRow(row.id, record?.star ?? 0)?.prop),
    ...pairsOf(goddessAsks.jewelryHeroProps(row.id)),
    ...(record?.wearTarots ?? []).flatMap((card) => pairsOf(card?.tarotCfg?.prop, { TAROT_LV: card?.level })),
    ...attiresOf(record).flatMap(({ prop }) => pairsOf(prop)),
  ];
}

export function goddessSideProps(row: GoddessRow, record: GoddessRecord | undefined): PropPair[] {
  const setSkill = goddessAsks.activeTarotSet(row.id)?.setSkill;
  const set = setSkill ? tableOf('passiveskill')?.getCfgByProp('skillId', setSkill) : undefined;
  return [
    ...ownAttack(row, config.goddessLevel.get(record?.level || 1)),
    ...pairsOf(goddessAsks.jewelryGodProps(row.id)),
    ...pairsOf(goddessAsks.bondProps(row.id)),
    ...pairsOf(set?.['attribute'] as PropSource),
    ...pairsOf(goddessAsks.contractProps(row.id)),
    ...attiresOf(record).flatMap(({ goddessProp }) => pairsOf(goddessProp)),
  ];
}

/** The goddess's attributes in a fight: a share of her player's attack, her own attack, and her jewelry. */
export function fightProps(row: GoddessRow, record: GoddessRecord, masterAttack: number): PropPair[] {
  const level = config.goddessLevel.get(record.level);
  return [
    { key: 'ATT', value: Math.round((masterAttack * row.getCharaterProp) / 100) },
    ...(level ? ownAttack(row, level) : []),
    ...pairsOf(goddessAsks.jewelryGodProps(row.id)),
  ];
}
