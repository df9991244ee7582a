/*
 * Manages the wing: its level, the crystals it has devoured, its skins with their stars, its
 * skills and the look being worn. Requests check the limits, pay through `spend`, change the
 * shared state and send the new value. Whatever adds strength then calls `sendAttributes`, which
 * matters because the attribute sources registered here compute from that same state. Costs and
 * attributes come from the content tables, partly as formulas of a star or skill level.
 */
import { Module } from '#core/jumps/modules';
import { levelsOf } from '#module/wing/tables';
import { PER_DEVOURED, tables, WingItem, WingRefusal } from '../content/wing.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { clock, SECOND } from '../world/clock.ts';
import { attributesIn, pairsIn } from '../world/formulas.ts';
import { lookSources } from '../world/people.ts';
import { sumProps } from '../world/props.ts';
import { constantNumber } from '../world/tables.ts';
import { countTask, finishedDeeds } from '../world/tasks.ts';
import { countOf, spend, stock } from './bag.ts';
import { refuse } from './chat.ts';
import { roleOf } from './login.ts';
import { powerParts, sendAttributes } from './player.ts';
import { hasRecharged } from './recharge/recharge.ts';

/**
 * One skin is a gift: after a recharge at once, otherwise after `wait` seconds. These are the ids of the global
 * constants.
 */
const Gift = { wait: 2008, wingId: 2009 } as const;

const stars = new Map(tables.wingStar.map((row) => [row.wingId, row]));
const skillRows = new Map(tables.wingSkill.map((row) => [row.id, row]));
const firstStage = tables.wingUp[0]!;
/**
 * Each row covers a band of levels, from `first` to `last`.
 */
const levels = tables.wingLevel.map((row) => ({ ...row, ...levelsOf(row) }));

/**
 * Object keys are strings, so they are turned back into numbers: a Map wouldn't find 2 under '2'.
 */
const numbered = (record: Record<number, number>): Map<number, number> =>
  new Map(Object.entries(record).map(([id, value]) => [Number(id), value]));

const stateOf = (player: Player) =>
  player.part('wing', (isLateGame) => {
    const { feather, crystal, scroll } = WingItem;
    stock(player, `${feather}:40,${crystal}:8,${scroll}:12,${isLateGame ? '3103:3,3104:1' : '3102:3'}`);
    return {
      level: isLateGame ? 38 : 0,
      num: isLateGame ? 12 : 0,
      illusionId: isLateGame ? 102 : 0,
      offId: 0,
      /** The stars of the skins. */
      skins: numbered(isLateGame ? { 2: 5, 3: 1 } : {}),
      skills: numbered(isLateGame ? { 1: 4, 2: 2 } : {}),
    };
  });

/**
 * Undefined beyond the last band, which is how the callers recognise the top level.
 */
const costOfLevel = (level: number) =>
  levels.find(({ first, last }) => first <= level && level <= last)?.cost;
finishedDeeds.set(Module.wing, (player) => !costOfLevel(stateOf(player).level + 1));
/**
 * Each band that the wing has entered adds its allowance: if bands starting at 1, 11 and 21 added
 * 10 each, level 15 would give 20.
 */
const capAt = (level: number): number =>
  levels.reduce((cap, { first, addSwallowUp }) => cap + (first <= level ? addSwallowUp : 0), 0);

function mustWait(player: Player, wingId: number): boolean {
  // The wait concerns the gift skin alone, and a recharge lifts it.
  if (wingId !== constantNumber(Gift.wingId) || hasRecharged(player)) return false;
  return clock.now < (roleOf(player).createTime || clock.openTime) + constantNumber(Gift.wait) * SECOND;
}

function show(player: Player, illusionId: number): void {
  const state = stateOf(player);
  // Has to run before `illusionId` is overwritten: taking the wing off remembers what was worn.
  // Changing from one look to another leaves `offId` as it was.
  if (!illusionId) state.offId = state.illusionId;
  state.illusionId = illusionId;
  player.send(1806, { illusionId, offId: state.offId });
  player.tell('lookChanged');
}

/** Raises a skin by a star. Gives false at its top star, or if the player can't pay. */
function addStar(player: Player, wingId: number): boolean {
  const { skins } = stateOf(player);
  // A skin that isn't owned counts as 0 stars, so the same steps unlock it at star 1.
  const [row, star] = [stars.get(wingId), (skins.get(wingId) ?? 0) + 1];
  if (!row || star > row.maxStar) return false;
  // The formula is worked out for the star to be reached, and parts that come to zero are dropped
  // from the price.
  const cost = pairsIn(row.cost, { WING_STAR: star }).filter(({ value }) => value > 0);
  if (!spend(player, cost)) return false;
  skins.set(wingId, star);
  player.send(1802, { wingId, star });
  sendAttributes(player);
  return true;
}

powerParts.wingPower.attributes.push(
  (player) => {
    const { level, num, skins } = stateOf(player);
    const reached = levels.filter(({ first }) => first <= level);
    // A band's attributes count once per level gained within it: for a band from 11 to 20, level
    // 14 gives 4 times and level 25 gives 10. Skins count once per star, and devoured crystals
    // once each.
    return sumProps([
      ...reached.map(({ prop, first, last }) => [prop, Math.min(level, last) - first + 1] as const),
      ...[...skins].map(([id, star]) => [stars.get(id)?.prop, star] as const),
      [PER_DEVOURED, num],
    ]);
  },
  (player) =>
    attributesIn(
      [...stateOf(player).skills].flatMap(([id, level]) =>
        pairsIn(skillRows.get(id)?.prop, { WING_SKILL: level }),
      ),
    ),
);
lookSources.push((player) => ({ wingId: stateOf(player).illusionId }));

export const entered: ServerModule['entered'] = (player) => {
  const { skins, skills, ...state } = stateOf(player);
  player.send(1801, {
    ...state,
    skins: [...skins].map(([wingId, star]) => ({ wingId, star })),
    skills: [...skills].map(([skillId, level]) => ({ skillId, level })),
  });
};

export const answers: ServerModule['answers'] = {
  c_1803(player, wingId) {
    // `illusionId` is read before the unlocking: only a player who wears nothing is dressed in the
    // new skin.
    const { skins, illusionId } = stateOf(player);
    if (skins.has(wingId)) return;
    if (mustWait(player, wingId)) refuse(player, WingRefusal.notYet);
    else if (addStar(player, wingId) && !illusionId) show(player, wingId);
  },
  c_1804(player, wingId) {
    if (stateOf(player).skins.has(wingId)) addStar(player, wingId);
  },

  // The ids of skins and of stages share this request. The first stage can be worn at any level,
  // the others from their `wingLv` on.
  c_1805(player, wingId) {
    const { level, skins } = stateOf(player);
    const stage = tables.wingUp.find(({ id }) => id === wingId);
    if (skins.has(wingId) || stage === firstStage || (stage && stage.wingLv <= level)) show(player, wingId);
  },
  c_1811(player, wingId) {
    if (stateOf(player).illusionId === wingId) show(player, 0);
  },

  c_1807(player, oneKey) {
    const state = stateOf(player);
    const before = state.level;
    // With `oneKey`, levels are bought until the money or the table runs out; otherwise just one.
    // The cost is looked up for each level, as it can change at the next band.
    const goal = oneKey ? Infinity : before + 1;
    while (state.level < goal) {
      const cost = costOfLevel(state.level + 1);
      if (!cost || !spend(player, cost)) break;
      state.level++;
    }
    player.send(1808, { level: state.level });
    if (state.level === before) return;
    // The first level ever gained puts on the first stage, unless something is worn already.
    if (!before && !state.illusionId) show(player, firstStage.id);
    sendAttributes(player);
    countTask(player, Module.wing, state.level - before);
  },

  c_1809(player) {
    const state = stateOf(player);
    const room = capAt(state.level) - state.num;
    if (room <= 0) return refuse(player, WingRefusal.atCap);
    // Takes no more than fits: with a cap of 20 and 12 devoured, 30 crystals in the bag lead to 8
    // being used, and 5 to all 5.
    const count = Math.min(room, countOf(player, WingItem.crystal));
    if (!count || !spend(player, WingItem.crystal, count)) return;
    state.num += count;
    player.send(1810, { num: state.num });
    sendAttributes(player);
  },

  c_1814(player, skillId) {
    const { level: wingLevel, skills } = stateOf(player);
    const [row, level] = [skillRows.get(skillId), skills.get(skillId) ?? 0];
    if (!row || wingLevel < row.openLv || level >= row.maxLv) return;
    // Requirements are listed by the present level of the skill, and a skill not yet learned
    // counts as 0. Without a matching row there are none.
    const needs = tables.wingSkillLimit.find((limit) => limit.skillId === skillId && limit.level === level);
    if (needs?.limit.some(({ key, value }) => (skills.get(key) ?? 0) < value))
      return refuse(player, WingRefusal.skillsFirst);
    // Unlike a skin's star, the price is worked out from the present level, not from the next one.
    if (!spend(player, pairsIn(row.cost, { WING_SKILL: level }))) return;
    skills.set(skillId, level + 1);
    player.send(1817, { skillId, level: level + 1 });
    sendAttributes(player);
  },
};
