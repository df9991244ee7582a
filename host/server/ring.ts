/*
 * Keeps each player's two ring levels, the wraiths bound to the rings, and the eye with its reward
 * steps. Two sources registered here turn that state into attributes and passive skills. The
 * request handlers test everything else before they call `spend`, so a request refused by those
 * tests costs nothing. Once paid, they change the stored state in place and then send it. Gained
 * experience goes into a daily part, while its best day and the claimed steps stay in the lasting
 * part.
 */
import { Module } from '#core/jumps/modules';
import { WHOLE } from '#core/tables/rates';
import type { RingWraithInfo } from '#protocol/ring';
import { EYE_COST, tables } from '../content/ring.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { attributesIn, pairsIn } from '../world/formulas.ts';
import { constantNumber } from '../world/tables.ts';
import { countTask } from '../world/tasks.ts';
import { spend, stock } from './bag.ts';
import { attributeSources, passiveSources, sendAttributes } from './player.ts';

const { ring, ringWraith, jewelry, passiveskill } = tables;
const EYE = 1;
const LATE_GAME_EXP = 50_000;
/** The level from which a ring's skill works. */
const SKILL_LEVEL = constantNumber(1621);

interface State {
  levels: [number, number];
  wraiths: RingWraithInfo[];
  hasEye: boolean;
  claimed: number[];
  /** The most experience that the eye has gathered on one day. */
  mostExp: number;
}
const stateOf = (player: Player): State =>
  player.part('ring', (isLateGame) => {
    if (!isLateGame) {
      stock(player, `1011:20,1221:3,1222:1,${EYE_COST}`);
      return { levels: [0, 0], wraiths: [], hasEye: false, claimed: [], mostExp: 0 };
    }
    // The index gives the types, so ring 0 gets wraith 1 at level 3, wraith 2 at level 2 and
    // wraith 3 at level 1.
    const wraiths = [3, 2, 1].map((level, i) => ({ ringType: 0, type: i + 1, level }));
    return { levels: [12, 4], wraiths, hasEye: true, claimed: [1], mostExp: LATE_GAME_EXP };
  });
/** The experience that the player has gained today, since he has had the eye. */
const todayOf = (player: Player) =>
  player.daily('ring', (isLateGame) => ({ exp: isLateGame ? LATE_GAME_EXP : 0 }));

/**
 * Both names carry the same level, so a formula in the table may use either.
 */
const inputsAt = (level: number) => ({ BREAK_LV: level, GUARD_LV: level });
/**
 * Finds no row for a level past the last one, which is how c_4613 knows that a wraith can't be
 * raised further.
 */
const wraithRow = ({ ringType, type, level }: RingWraithInfo) =>
  ringWraith.find((row) => row.ring === ringType && row.type === type && row.level === level);

attributeSources.push((player) => {
  const { levels, wraiths, claimed } = stateOf(player);
  const ofRings = ring.flatMap(({ type, prop }) => {
    const rows = wraiths.flatMap((wraith) => (wraith.ringType === type && wraithRow(wraith)) || []);
    // Only the first pair of each `exProp` counts. If these add up to a tenth of WHOLE, the bonus
    // is 0.1, and an own attribute of 200 becomes 220.
    const bonus = rows.reduce((sum, { exProp }) => sum + (pairsIn(exProp)[0]?.value ?? 0), 0) / WHOLE;
    const own = pairsIn(prop, inputsAt(levels[type]!)).map(({ key, value }) => ({
      key,
      value: value * (1 + bonus),
    }));
    // The wraiths' own attributes are added as they are, because the bonus strengthens only those
    // of the ring.
    return [...own, ...rows.flatMap((row) => pairsIn(row.prop))];
  });
  const ofEye = jewelry.flatMap(({ id, prop }) => (claimed.includes(id) ? pairsIn(prop) : []));
  return attributesIn([...ofRings, ...ofEye]);
});

// Each ring has one skill.
passiveSources.push((player) =>
  passiveskill.filter((_, type) => stateOf(player).levels[type]! >= SKILL_LEVEL),
);

function sendRings(player: Player): void {
  const { levels, hasEye, claimed } = stateOf(player);
  player.send(4601, {
    runeLv: levels[0],
    guardLv: levels[1],
    isActivePendant: Number(hasEye),
    pendantRewardList: claimed,
    todayAddExp: todayOf(player).exp,
    isActiveBook: 0,
    bookRewardList: [],
  });
}

const sendEyeExp = (player: Player): void => player.send(4606, { todayAddExp: todayOf(player).exp });

export const entered: ServerModule['entered'] = (player) => {
  sendRings(player);
  player.send(4612, { infos: stateOf(player).wraiths });
};
export const hears: ServerModule['hears'] = {
  /** The player gets the steps that he has reached but not claimed, as the new day begins without experience. */
  newDay(player) {
    const { claimed, mostExp } = stateOf(player);
    // The best day's experience is compared here, since today's count starts again with the day.
    const left = jewelry.filter(({ id, param }) => param <= mostExp && !claimed.includes(id));
    claimed.push(...left.map(({ id }) => id));
    sendRings(player);
    if (left.length) sendAttributes(player);
  },
  experienceGained(player, count) {
    const state = stateOf(player);
    // Without the eye nothing is counted, so experience gained earlier doesn't help with the
    // steps.
    if (!state.hasEye) return;
    const today = todayOf(player);
    // The count before the gain shows which steps were crossed just now. With a step at 1000, a
    // gain of 150 at 900 sends a message, but the next gain doesn't, as it starts from 1050.
    const before = today.exp;
    today.exp += count;
    state.mostExp = Math.max(state.mostExp, today.exp);
    // The client only asks while the eye's page is open, and a step that can be claimed has a red dot outside, too.
    if (jewelry.some(({ param }) => before < param && param <= today.exp)) sendEyeExp(player);
  },
};

export const answers: ServerModule['answers'] = {
  // A zero `action` activates a ring at level 0, and any other raises one that is already active.
  // A request that doesn't fit the level is ignored.
  c_4602(player, ringType, action) {
    const { levels } = stateOf(player);
    const row = ring.find(({ type }) => type === ringType);
    // A second request to activate it doesn't raise it.
    if (!row || !!action !== levels[ringType]! > 0) return;
    // The price is that of the level to be reached: going from 4 to 5 puts 5 into the formula.
    const level = levels[ringType]! + 1;
    if (!spend(player, pairsIn(row.cost, inputsAt(level)))) return;
    levels[ringType] = level;
    player.send(4603, { ringType, level });
    sendAttributes(player);
    countTask(player, Module.ring);
  },
  c_4613(player, ringType, type) {
    const { levels, wraiths } = stateOf(player);
    const known = wraiths.find((wraith) => wraith.ringType === ringType && wraith.type === type);
    // A wraith that the player doesn't have yet counts as level 0, so the same request wins it and
    // raises it.
    const raised = { ringType, type, level: (known?.level ?? 0) + 1 };
    const row = wraithRow(raised);
    if (!row || levels[ringType]! < row.limit || !spend(player, row.cost)) return;
    // `known` is the object in the stored list, so changing its level is enough.
    if (known) known.level = raised.level;
    else wraiths.push(raised);
    player.send(4612, { infos: wraiths });
    sendAttributes(player);
  },
  c_4605: sendEyeExp,
  c_4607(player, jewel) {
    const state = stateOf(player);
    if (jewel !== EYE || state.hasEye || !spend(player, EYE_COST)) return;
    state.hasEye = true;
    player.send(4609, { jewel });
  },
  c_4608(player, stepId) {
    const { hasEye, claimed } = stateOf(player);
    const step = jewelry.find(({ id }) => id === stepId);
    // A claim needs today's experience, not that of the best day, and each step can be claimed
    // once.
    if (!hasEye || !step || claimed.includes(stepId) || todayOf(player).exp < step.param) return;
    claimed.push(stepId);
    player.send(4610, { stepId });
    sendAttributes(player);
  },
};
