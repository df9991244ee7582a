/*
 * Lets a married player raise his wedding ring, change it for a finer one, give one to the
 * partner, and raise vows. Rings are part of the marriage record, vows a map from id to level.
 * Both feed the attribute and passive sources, which give nothing without a wedding. After a ring
 * changes hands, the record of a partner who is a player is updated too, because each side stores
 * both rings.
 */
import { Module } from '#core/jumps/modules';
import { SPLASH_TEXT, vowSkillLevel } from '#module/coupleGrowth/tables';
import type { WedRing } from '#protocol/marriage';
import { PLEDGE_TOP } from '../content/coupleGrowth.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { attributesIn, pairsIn } from '../world/formulas.ts';
import { playerOf } from '../world/people.ts';
import { rowsById, rowsOf } from '../world/tables.ts';
import { countTask } from '../world/tasks.ts';
import { countOf, spend } from './bag.ts';
import { roleOf } from './login.ts';
import { marriageOf } from './marriage/marriage.ts';
import { attributeSources, type Passive, passiveAt, passiveSources, sendAttributes } from './player.ts';

const rings = rowsById('marriageRing');
const vows = rowsById('marriagePledge');
const ringLevels = rowsOf('marriageringLevel');
const pledgeLevels = rowsOf('marriagePledgeLevel');
const [LAST_BUT_ONE, HALF_WAY] = [PLEDGE_TOP - 1, 14];
/** The quality of the plain ring. */
const PLAIN_RING = 2;

/** The late-game player has a vow at its highest level, one just below, and one to activate. */
const pledgesOf = (player: Player): Map<number, number> =>
  player.part(
    'pledges',
    (isLateGame) =>
      new Map(
        isLateGame
          ? [
              [1, HALF_WAY],
              [2, PLEDGE_TOP],
              [3, 1],
              [4, LAST_BUT_ONE],
            ]
          : [],
      ),
  );
/**
 * A row covers a range of levels, both ends included. A level beyond the last range has no row,
 * which is what stops c_8571 at the top.
 */
const rowAt = (id: number, level: number) =>
  pledgeLevels.find(
    ({ pledgeId, levels: [first, last] }) => pledgeId === id && first <= level && level <= last,
  );

/**
 * Without a ring the quality is 0, so a first ring of any higher quality counts as finer.
 */
const qualityOf = (ring: WedRing | null): number => rings.get(ring?.ringId ?? 0)?.quality ?? 0;
/** A finer ring has another skill, at a higher level. The plain ring has none. */
const ringSkillOf = (ring: WedRing | null): Passive | undefined =>
  passiveAt(rings.get(ring?.ringId ?? 0)?.skillid ?? 0, qualityOf(ring) - PLAIN_RING);

attributeSources.push((player) => {
  if (!marriageOf(player).holdWedding) return {};
  // The name PLEDGE_LV is also the key under which pairsIn receives the level, so renaming the
  // variable changes what the formulas get.
  return attributesIn(
    [...pledgesOf(player)].flatMap(([id, PLEDGE_LV]) =>
      pairsIn(rowAt(id, PLEDGE_LV)?.addParam, { PLEDGE_LV }),
    ),
  );
});
passiveSources.push((player) => {
  const { ring, holdWedding } = marriageOf(player);
  if (!holdWedding) return [];
  const ofVows = [...pledgesOf(player)].flatMap(([id, level]) => {
    const vow = vows.get(id)!;
    // The place of a skill in the comma-separated list, counted from 1, helps to decide its level,
    // so the order matters.
    return vow.skill.split(',').map((skill, i) => passiveAt(Number(skill), vowSkillLevel(vow, level, i + 1)));
  });
  return [...ofVows, ringSkillOf(ring), rowsById('buff').get(SPLASH_TEXT.buff)];
});

function sendPledges(player: Player): void {
  player.send(8572, { pledges: [...pledgesOf(player)].map(([id, level]) => ({ id, level })) });
}
function sendRings(player: Player): void {
  const { ring, targetRing, sendRingIds } = marriageOf(player);
  player.send(8529, { ring, targetRing, sendRingIds });
  sendAttributes(player);
}
/** The partner, if he is a player and not a robot. */
function playedPartner(player: Player): Player | undefined {
  const { partner } = roleOf(player);
  return partner && playerOf(player.world, partner.id);
}
/**
 * The order of the spreads matters: an existing ring replaces the zeros, and the new id replaces
 * the old one. A ring at level 5 stays at level 5 when it is exchanged, and a first ring starts at
 * 0.
 */
const wearing = (ring: WedRing | null, ringId: number): WedRing => ({
  ringLevel: 0,
  ringStage: 0,
  ...ring,
  ringId,
});

/** Adds up to `most` points to a ring, and returns how many were used. The highest level takes none. */
function feed(ring: WedRing, most: number): number {
  const rowOf = (level: number) => ringLevels.find((row) => row.level === level);
  let used = 0;
  // The cost of a row is what leads out of its level, and the loop needs a following level. With
  // costs of 10 and 20 for levels 0 and 1, 25 points fill level 0 with 10 and leave 15 at level 1.
  // If there were no level 2, only 10 would be used.
  for (let row = rowOf(ring.ringLevel); used < most && row && rowOf(row.level + 1);) {
    const taken = Math.min(most - used, row.cost - ring.ringStage);
    used += taken;
    ring.ringStage += taken;
    if (ring.ringStage < row.cost) break;
    ring.ringLevel++;
    ring.ringStage = 0;
    row = rowOf(ring.ringLevel);
  }
  return used;
}

export const entered: ServerModule['entered'] = sendPledges;

export const answers: ServerModule['answers'] = {
  c_8521(player, count) {
    const { ring, holdWedding } = marriageOf(player);
    const item = ringLevels.find(({ level }) => level === ring?.ringLevel)?.item;
    if (!ring || !holdWedding || !item) return;
    // `feed` changes the ring it gets, so it works on a copy; if the payment fails, the player's
    // ring is as before.
    const raised = { ...ring };
    // A count of zero or less uses no points and ends at the next check.
    const used = feed(raised, Math.min(count, countOf(player, item)));
    if (!used || !spend(player, [{ key: item, value: used }])) return;
    marriageOf(player).ring = raised;
    player.send(8524, { ring: raised });
    sendAttributes(player);
    countTask(player, Module.weddingRing);
  },
  c_8522(player, ringId) {
    const marriage = marriageOf(player);
    const row = rings.get(ringId);
    if (!row || !marriage.holdWedding || row.quality <= qualityOf(marriage.ring) || !spend(player, row.cost))
      return;
    marriage.ring = wearing(marriage.ring, ringId);
    sendRings(player);
    const played = playedPartner(player);
    if (!played) return;
    // Both records now hold the same object. c_8521 puts a raised copy in its place and doesn't
    // change it.
    marriageOf(played).targetRing = marriage.ring;
    sendRings(played);
  },
  c_8523(player, ringId) {
    const marriage = marriageOf(player);
    const row = rings.get(ringId);
    const isOwn = !!row && row.quality <= qualityOf(marriage.ring);
    // A gift must be no finer than the giver's own ring, finer than the one the partner has, and
    // not sent before.
    const isGift =
      isOwn && row.quality > qualityOf(marriage.targetRing) && !marriage.sendRingIds.includes(ringId);
    if (!isGift || !marriage.holdWedding || !spend(player, row.cost)) return;
    marriage.targetRing = wearing(marriage.targetRing, ringId);
    marriage.sendRingIds = [...marriage.sendRingIds, ringId];
    sendRings(player);
    const played = playedPartner(player);
    if (!played) return;
    // Built from the partner's own record, so his ring keeps the level and stage stored there.
    marriageOf(played).ring = wearing(marriageOf(played).ring, ringId);
    sendRings(played);
  },
  c_8571(player, id) {
    const pledges = pledgesOf(player);
    // A vow that isn't active yet counts as level 0, so activating it is the step to level 1. Row
    // and cost are those of the new level.
    const PLEDGE_LV = (pledges.get(id) ?? 0) + 1;
    const row = rowAt(id, PLEDGE_LV);
    if (!row || !marriageOf(player).holdWedding || !spend(player, pairsIn(row.cost, { PLEDGE_LV }))) return;
    pledges.set(id, PLEDGE_LV);
    sendPledges(player);
    sendAttributes(player);
    countTask(player, Module.vows);
  },
};
