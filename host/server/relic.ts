/*
 * Keeps each player's relics, their parts and the relic that is shown, and turns them into
 * attributes, power and skills. The requests find a table row for the next step, pay for it,
 * change the record in place and send it with fresh attributes. The functions pushed into the
 * shared lists read the same state whenever they are called, so nothing derived is stored. Normal
 * relics grow by level, star and parts, and rare ones, those with a `relicType`, take their skill
 * from the advance level and can hold the skills of other relics.
 */
import { Module } from '#core/jumps/modules';
import { WHOLE } from '#core/tables/rates';
import { costs, type CostSource, type KVData } from '#core/items/costs';
import type { RelicRow } from '#module/relic/tables';
import type { RelicInfo, RelicPartInfo } from '#protocol/relic';
import { Refusal } from '../content/relic.ts';
import { LEVEL_CAP, Material, tables } from '../content/relicTables.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { clock } from '../world/clock.ts';
import { attributesIn, pairsIn } from '../world/formulas.ts';
import { lookSources } from '../world/people.ts';
import { countTask } from '../world/tasks.ts';
import { countOf, spend, stock } from './bag.ts';
import { refuse } from './chat.ts';
import { roleOf, totalLevelOf } from './login.ts';
import { attributeSources, type Passive, passiveAt, powerParts, sendAttributes } from './player.ts';
import { uselessGoods } from './shop.ts';

const Change = { activated: 0, level: 1, other: 2 } as const;

const rowOf = (id: number) => tables.relic.find((row) => row.id === id);
const partIdsOf = (id: number): number[] => costs(rowOf(id)?.relicPartsId).map(({ key }) => key);
/**
 * Found by relic alone, as one row serves all levels: its cost and attributes are formulas over
 * RELIC_LEVEL.
 */
const levelRow = (id: number) => tables.relicLevel_new.find(({ relicId }) => relicId === id);
const starRow = (id: number, star: number) =>
  tables.relicStar_new.find((row) => row.relicId === id && row.star === star);
const partRow = (id: number, level: number) =>
  tables.relicParts.find((row) => row.relicPartsId === id && row.level === level);
const advanceRow = (id: number, advanced: number) =>
  tables.relicAdvanced.find((row) => row.relicId === id && row.advanced === advanced);

const record = (id: number, own: Partial<RelicInfo>): RelicInfo => ({
  id,
  level: 0,
  star: 0,
  advanceLevel: 0,
  advanceSkills: [],
  ...own,
});
/**
 * Levels belong to the relic's part ids by position, so the list must not be longer than that of
 * the ids.
 */
const partsAt = (relicId: number, levels: readonly number[]): RelicPartInfo[] =>
  levels.map((level, i) => ({ relicId, partId: partIdsOf(relicId)[i]!, level }));

interface State {
  relics: RelicInfo[];
  parts: RelicPartInfo[];
  fightId: number;
}
const stateOf = (player: Player): State =>
  player.part('relic', (isLateGame) => {
    if (!isLateGame) {
      // A new player owns no relic yet, only materials and the pieces of relic 1. A part's id is
      // also the id of its item.
      stock(player, `${Material.level}:30,${Material.star}:3,${Material.part}:10`);
      stock(player, partIdsOf(1).join());
      return { relics: [], parts: [], fightId: 0 };
    }
    return {
      relics: [
        record(1, { level: 46, star: 13 }),
        record(2, { level: 18, star: 2 }),
        record(3, { level: 5 }),
        record(7, { advanceLevel: 4, advanceSkills: [{ key: 1, value: 1 }] }),
      ],
      parts: [...partsAt(1, [13, 19, 10, 22]), ...partsAt(2, [3, 1, 2, 1]), ...partsAt(3, [2, 1])],
      fightId: 1,
    };
  });
const owned = (player: Player, id: number) => stateOf(player).relics.find((info) => info.id === id);

// An item that activates a relic has no other use.
uselessGoods.push((player, itemId) => {
  // One copy in the bag is enough to make further ones useless, even before the relic is
  // activated.
  const row = tables.relic.find((relic) => relic.itemId === itemId);
  return !!row && (!!owned(player, row.id) || countOf(player, itemId) > 0);
});
// Neither has a part at its highest level any use for more of its pieces.
uselessGoods.push((player, itemId) => {
  // A part that was never raised isn't in the list, so its pieces still count as useful.
  const part = stateOf(player).parts.find(({ partId }) => partId === itemId);
  return !!part && !partRow(itemId, part.level + 1);
});

lookSources.push((player) => ({ relicId: stateOf(player).fightId }));

/** What the player's relics and their parts give, without the boosts of rare relics. */
function grownProps(player: Player) {
  const { relics, parts } = stateOf(player);
  return [
    ...relics.flatMap(({ id, level, star, advanceLevel }) => [
      ...pairsIn(levelRow(id)?.prop, { RELIC_LEVEL: level }),
      ...pairsIn(starRow(id, star)?.prop),
      ...pairsIn(advanceRow(id, advanceLevel)?.prop),
    ]),
    ...parts.flatMap(({ partId, level }) => pairsIn(partRow(partId, level)?.prop)),
  ];
}
// `prop1` is added here and not in grownProps, which keeps it out of the boosts below.
powerParts.relicPower.attributes.push((player) =>
  attributesIn([
    ...grownProps(player),
    ...stateOf(player).relics.flatMap(({ id }) => pairsIn(rowOf(id)?.prop1)),
  ]),
);
// The power of single relics, which the screens add up, doesn't contain the boosts.
attributeSources.push((player) => {
  const { relics } = stateOf(player);
  // Boosts of several relics don't add up: the last relic in the list that has an advance row
  // supplies them.
  const boosts = pairsIn(
    relics.flatMap(({ id, advanceLevel }) => advanceRow(id, advanceLevel) ?? []).at(-1)?.extraProp,
  );
  // Yields only the gain, not the boosted total. A boost of WHOLE / 10 on a value of 500 gives 50,
  // and an attribute without a boost gives 0.
  const boosted = grownProps(player).map(({ key, value }) => ({
    key,
    value: (value * (boosts.find((boost) => boost.key === key)?.value ?? 0)) / WHOLE,
  }));
  return attributesIn(boosted);
});

/** A relic's skill. It rises with the lowest of the relic's parts, that of a rare relic with its advance level. */
function skillOf(player: Player, id: number): Passive | undefined {
  if (rowOf(id)?.relicType) {
    const row = advanceRow(id, owned(player, id)?.advanceLevel ?? 0);
    return row && passiveAt(row.skillId, row.skillLevel);
  }
  const { parts } = stateOf(player);
  // A part that the player hasn't raised counts as level 0 and holds the skill back. Parts at 13,
  // 19, 10 and 22 give 10.
  const lowest = Math.min(
    ...partIdsOf(id).map((partId) => parts.find((part) => part.partId === partId)?.level ?? 0),
  );
  // Taking the last match relies on the table listing a relic's rows by rising `relicLevel`.
  const reached = tables.relicPartsSkill.findLast(
    ({ relicId, relicLevel }) => relicId === id && relicLevel <= lowest,
  );
  const [skill] = costs(reached?.relicPartsSkill);
  return skill && passiveAt(skill.key, skill.value);
}
// A rare relic has the skills in its holes besides its own one.
powerParts.relicPower.passives.push((player) =>
  stateOf(player)
    .relics.flatMap(({ id, advanceSkills }) => [id, ...(advanceSkills ?? []).map(({ value }) => value)])
    .map((id) => (id ? skillOf(player, id) : undefined)),
);

/** The conditions that the relics' rows use. */
const conditions: Record<string, (player: Player, need: number) => boolean> = {
  LEVEL: (player, need) => totalLevelOf(player) >= need,
  REIN: (player, need) => roleOf(player).reinStage >= need,
  VIP: (player, need) => roleOf(player).vipLv >= need,
  DAY: (_, need) => clock.day >= need,
  RELICID: (player, id) => !!owned(player, id),
};
/**
 * All conditions have to hold. A key that `conditions` lacks yields undefined and so counts as not
 * met.
 */
const meets = (player: Player, { condition }: RelicRow): boolean =>
  costs<KVData<string, number>>(condition).every(({ key, value }) => conditions[key]?.(player, value));

function sendRelic(player: Player, type: number, info: RelicInfo): void {
  player.send(2102, { type, info });
  sendAttributes(player);
}

/** Pays the next step of a relic that the player has; there is no cost beyond the last one. */
function payStep(player: Player, id: number, costOf: (info: RelicInfo) => CostSource): RelicInfo | undefined {
  const info = owned(player, id);
  const cost = info && costOf(info);
  // A missing cost has two causes, and `info` tells them apart. Returning undefined makes the
  // caller stop after the refusal.
  if (!cost) return void refuse(player, info ? Refusal.atTop : Refusal.notOwned);
  // Nothing of the relic has changed up to here, so a failed payment needs no undoing. The caller
  // raises the level or star itself once it gets the record back.
  if (!spend(player, cost)) return void refuse(player, Refusal.short);
  countTask(player, Module.relic);
  return info;
}

/**
 * Replaces what the hole held, so each hole has one entry at most, and keeps the entries in order
 * of their holes. A value of 0 empties the hole: the entry stays, but the passives above skip it.
 */
function setHole(player: Player, info: RelicInfo, key: number, value: number): void {
  info.advanceSkills = [...(info.advanceSkills ?? []).filter((hole) => hole.key !== key), { key, value }];
  info.advanceSkills.sort((a, b) => a.key - b.key);
  sendRelic(player, Change.other, info);
}

export const entered: ServerModule['entered'] = (player) => player.send(2111, stateOf(player));

export const answers: ServerModule['answers'] = {
  c_2103(player, id) {
    const row = rowOf(id);
    // A repeated request ends here, before it could pay again or add a second record.
    if (!row || owned(player, id)) return;
    // A cost alone activates a normal relic.
    if ((row.relicType || !row.cost) && !meets(player, row)) return refuse(player, Refusal.notMet);
    if (!spend(player, row.cost)) return;
    // A rare relic starts at level 0 with advance level 1. As c_2121 wants a source whose level is
    // above 0, it can't be put into a hole in that state.
    const info = record(id, row.relicType ? { advanceLevel: 1 } : { level: 1 });
    stateOf(player).relics.push(info);
    sendRelic(player, Change.activated, info);
    countTask(player, Module.relic);
  },
  c_2104(player, id) {
    const row = levelRow(id);
    // Each star raises the highest level by `aStar`. The cost is that of the level to be reached,
    // so a relic at level 46 pays for 47. At the cap the null makes payStep refuse.
    const info = payStep(player, id, ({ level, star }) =>
      row && level < LEVEL_CAP.base + LEVEL_CAP.aStar * star
        ? pairsIn(row.cost, { RELIC_LEVEL: level + 1 })
        : null,
    );
    if (!info) return;
    info.level++;
    sendRelic(player, Change.level, info);
  },
  c_2105(player, id) {
    const info = payStep(player, id, ({ star }) => starRow(id, star + 1)?.cost);
    if (!info) return;
    info.star++;
    sendRelic(player, Change.other, info);
  },
  c_2106(player, relicId, partId) {
    const { parts } = stateOf(player);
    // The record for a new part is only a draft until the payment succeeds, and joins the list
    // after that.
    const part = parts.find((one) => one.partId === partId) ?? { relicId, partId, level: 0 };
    const next = partRow(partId, part.level + 1);
    // The part is checked against the relic first, because payStep already spends the material.
    if (!partIdsOf(relicId).includes(partId) || !payStep(player, relicId, () => next?.cost)) return;
    // Read before the level rises: 0 stands for a part's first level, and later steps send 1 plus
    // the row's `break`, so a `break` of 1 sends 2.
    const type = part.level ? 1 + (next?.break ?? 0) : 0;
    if (!part.level) parts.push(part);
    part.level++;
    player.send(2107, { type, part });
    sendAttributes(player);
  },
  c_2108(player, fightId) {
    if (!owned(player, fightId)) return refuse(player, Refusal.notOwned);
    // Stored before the others are told, since the look is read from this field.
    stateOf(player).fightId = fightId;
    player.send(2116, { fightId });
    player.tell('lookChanged');
  },
  c_2120(player, id) {
    const info = payStep(player, id, ({ advanceLevel }) => advanceRow(id, advanceLevel + 1)?.cost);
    if (!info) return;
    info.advanceLevel++;
    sendRelic(player, Change.other, info);
  },
  c_2121(player, id, hole, sourceId) {
    const info = owned(player, id);
    // The advance level decides how many holes are open, and without a matching row there are
    // none.
    if (!info || hole < 1 || hole > (advanceRow(id, info.advanceLevel)?.hole ?? 0)) return;
    // A relic can fill only one hole at a time, so moving it means clearing its old hole first.
    if (!owned(player, sourceId)?.level || info.advanceSkills?.some(({ value }) => value === sourceId))
      return;
    setHole(player, info, hole, sourceId);
  },
  c_2122(player, id, hole) {
    const info = owned(player, id);
    // A hole that was never filled has no entry, and the request is then ignored without an
    // answer.
    if (info?.advanceSkills?.some(({ key }) => key === hole)) setHole(player, info, hole, 0);
  },
};
