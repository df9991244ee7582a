/*
 * Keeps the player's clones by type, with their levels, skills and worn pieces, and handles the
 * essences that give experience for them. A clone is unlocked by the hero's growth, then raised
 * with its own currency. Its table row, skill and pieces all add to the hero's attributes.
 * Handlers that change a clone end in `sendClone`, which sends the clone and then the attributes.
 * Both ways of using an essence meet in `inject`, where the daily limit is kept.
 */
import type { CloneEssenceRow, CloneRow } from '#module/role/tables';
import type { CloneInfo } from '#protocol/role';
import type { PlayerEquipInfo } from '#protocol/equip';
import { EXP_PER_LEVEL, SKILL_ATTACK, tables } from '../content/role.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { sumProps } from '../world/props.ts';
import { rowsById } from '../world/tables.ts';
import { give, spend } from './bag.ts';
import { wearBest } from './equip/equip.ts';
import { growthOf } from './guide/growth.ts';
import { roleOf, totalLevelOf } from './login.ts';
import { attributeSources, sendAttributes, setLevel } from './player.ts';

const { bilocation, bilocationShop, passiveskill } = tables;
const BOUGHT = 1;
/** The currency with the experience of clone 1; those of the others follow. */
const FIRST_EXP = 66;

/**
 * The clone's type isn't stored here, as it is the key in the map of `clonesOf`. A `skillLv` of 0
 * means that the skill isn't learned yet.
 */
interface Clone {
  level: number;
  skillLv: number;
  worn: Map<number, PlayerEquipInfo>;
}
/**
 * Each call makes a new `worn` map, so that two clones never share their pieces.
 */
const cloneAt = (level: number, skillLv = 0): Clone => ({ level, skillLv, worn: new Map() });

export const clonesOf = (player: Player): Map<number, Clone> =>
  player.part(
    'clones',
    (isLateGame) => new Map(isLateGame ? [cloneAt(4, 1), cloneAt(2)].map((one, i) => [i + 1, one]) : []),
  );
/** How often each essence was used today. */
const usesOf = (player: Player) => player.daily('essences', () => new Map<number, number>());

/**
 * Gives undefined past the last level, which c_9358 takes as the end of raising.
 */
const rowOf = (type: number, level: number): CloneRow | undefined =>
  bilocation.find((row) => row.type === type && row.level === level);

/** The highest level of the pieces that a clone can wear. */
export const wearCapOf = (player: Player, type: number, { level }: Clone): number =>
  Math.min(totalLevelOf(player), rowOf(type, level)!.equip);

const record = (type: number, { level, skillLv, worn }: Clone): CloneInfo => ({
  type,
  level,
  skillLv,
  equipInfo: [...worn.values()],
});
/**
 * The clone must already be in the map, so callers check for it or add it first.
 */
export function sendClone(player: Player, type: number): void {
  player.send(9351, { clones: [record(type, clonesOf(player).get(type)!)] });
  sendAttributes(player);
}
function sendUses(player: Player): void {
  player.send(9352, { infos: [...usesOf(player)].map(([itemId, buyTimes]) => ({ itemId, buyTimes })) });
}

/** Uses an essence for a clone, if the daily limit allows it and `pays` succeeds. */
function inject(player: Player, row: CloneEssenceRow, pays: () => boolean): void {
  const uses = usesOf(player);
  const used = uses.get(row.item) ?? 0;
  const clone = clonesOf(player).get(row.type);
  // `pays` must stay the last test, because it takes the price. A missing clone or a used-up limit
  // then costs nothing.
  if (!clone || used >= row.limit || !pays()) return;
  const { free, trade } = EXP_PER_LEVEL;
  // This amount counts only if the row names no experience of its own. A bought essence for a
  // clone at level 3 then gives 3 times `free`. It is worked out after `pays`, so it reads the
  // hero's level as the payment left it.
  const byLevel = row.buyType === BOUGHT ? clone.level * free : roleOf(player).level * trade;
  uses.set(row.item, used + 1);
  give(player, row.exp.key, Number(row.exp.value) || byLevel);
  sendUses(player);
}

function giveUpLevel(player: Player): boolean {
  const { level } = roleOf(player);
  // The hero needs at least level 2 even if the table sets no bound, so he can't fall below level
  // 1.
  if (level < Math.max(2, rowsById('advanced').get(1)?.lowLevel ?? 0)) return false;
  setLevel(player, level - 1);
  return true;
}

/** The pieces that the clones wear. Their attributes strengthen the hero, as those of his own pieces do. */
export const wornByClones = (player: Player): PlayerEquipInfo[] =>
  [...clonesOf(player).values()].flatMap(({ worn }) => [...worn.values()]);

attributeSources.push((player) =>
  sumProps([
    ...[...clonesOf(player)].flatMap(([type, { level, skillLv }]) => [
      [rowOf(type, level)?.prop, 1] as const,
      [`ATT:${SKILL_ATTACK}`, skillLv] as const,
    ]),
    ...wornByClones(player).map(({ equipId }) => [rowsById('equip').get(equipId)?.prop, 1] as const),
  ]),
);

export const entered: ServerModule['entered'] = (player) => {
  player.send(9351, { clones: [...clonesOf(player)].map(([type, clone]) => record(type, clone)) });
  sendUses(player);
};
export const hears: ServerModule['hears'] = { newDay: sendUses };

export const answers: ServerModule['answers'] = {
  c_9353(player, type) {
    const clone = clonesOf(player).get(type);
    if (!clone) return;
    // The cap is worked out at the time of the request. Raising a clone doesn't dress it again, so
    // better pieces wait for the next request.
    wearBest(player, clone.worn, wearCapOf(player, type, clone));
    sendClone(player, type);
  },
  c_9357(player, type) {
    const clones = clonesOf(player);
    // The condition stands in the row of level 1. A type without that row or without a condition
    // can't be unlocked.
    const [condition] = rowOf(type, 1)?.condition ?? [];
    if (!condition || clones.has(type) || growthOf(player) < Number(condition.value)) return;
    clones.set(type, cloneAt(1));
    sendClone(player, type);
  },
  c_9358(player, type) {
    const clone = clonesOf(player).get(type);
    if (!clone || !rowOf(type, clone.level + 1)) return;
    // The price stands in the row of the present level, so going from 2 to 3 costs the `exp` of
    // row 2. Clone 3 pays with currency 66 + 3 - 1 = 68.
    if (!spend(player, FIRST_EXP + type - 1, rowOf(type, clone.level)!.exp)) return;
    clone.level++;
    sendClone(player, type);
  },
  c_9359(player, type) {
    const clone = clonesOf(player).get(type);
    const skill = clone && rowOf(type, clone.level)?.skillId;
    // The clone's level decides how far its skill can go: `skill.key` names the skill and
    // `skill.value` its highest level for now.
    if (!skill || clone.skillLv >= skill.value) return;
    const next = passiveskill.find(
      (row) => row.skillId === skill.key && row.skillLevel === clone.skillLv + 1,
    );
    if (!next || !spend(player, next.cost)) return;
    clone.skillLv++;
    sendClone(player, type);
  },
  c_9355(player, id, count) {
    const row = bilocationShop.find((one) => one.id === id);
    if (!row || count !== 1) return;
    // The essence goes straight to the clone without passing through the bag. Its price is either
    // the row's or one level of the hero.
    inject(player, row, () => (row.buyType === BOUGHT ? spend(player, row.price) : giveUpLevel(player)));
  },
  c_9360(player, itemId, count) {
    const row = bilocationShop.find(({ item }) => item === itemId);
    // Here the essence itself is the price. Uses are counted by item, so this way and c_9355 share
    // one daily limit.
    if (row && count === 1) inject(player, row, () => spend(player, itemId));
  },
};
