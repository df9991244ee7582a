import type { BossLoot, BossSetting, WorldBossInfo } from '#protocol/boss';
import { BossCommon } from '#module/boss/ids';
import type { Player } from '../../Player.ts';
import { privilegeOf } from '../vip/cards.ts';
import { clock, HOUR, MINUTE } from '../../world/clock.ts';
import { constantNumber } from '../../world/tables.ts';
import { bossName, fightAt, type Lair, lairsOf } from './lairs.ts';

const RESTORE = 10 * MINUTE;

/** What a player has done at the world bosses. */
interface Hunter {
  /** The number of used challenges. */
  used: number;
  /** When the next challenge comes back. */
  restoreTime: number;
  isDouble: boolean;
  /** The end of the player's cooldown, by boss. */
  readonly cooldowns: Map<number, number>;
  /** The challenges that the player has used for the current fight, by boss. */
  readonly stakes: Map<number, number>;
  readonly settings: Map<number, BossSetting>;
  readonly loots: BossLoot[];
}

export const hunterOf = (player: Player): Hunter =>
  player.part('worldBoss', (isLateGame) => ({
    used: isLateGame ? 1 : 0,
    restoreTime: isLateGame ? clock.now + RESTORE : 0,
    isDouble: false,
    cooldowns: new Map(),
    stakes: new Map(),
    settings: new Map(isLateGame ? [[703, { id: 703, remind: 1, autoFight: 0 }]] : []),
    loots: (isLateGame ? player.world.locals.slice(2, 5) : []).map(({ name }, i) => ({
      time: clock.now - (i + 1) * HOUR,
      name,
      bossName: bossName(704 + i),
    })),
  }));

const mostOf = (player: Player): number =>
  constantNumber(BossCommon.challenges) + privilegeOf(player, 'WorldMax');

export function challengesOf(player: Player): number {
  const hunter = hunterOf(player);
  for (; hunter.used && hunter.restoreTime <= clock.now; hunter.used--) hunter.restoreTime += RESTORE;
  if (!hunter.used) hunter.restoreTime = 0;
  return mostOf(player) - hunter.used;
}

export function useChallenges(player: Player, count: number): void {
  const hunter = hunterOf(player);
  hunter.restoreTime ||= clock.now + RESTORE;
  hunter.used += count;
  // Without any challenge left, only this brings the red dot back.
  clock.at(hunter.restoreTime, () => sendBosses(player));
}

/** Gives a player who has lost his connection the challenges of the fight back. */
export function returnChallenges(player: Player, bossId: number): void {
  const hunter = hunterOf(player);
  hunter.used = Math.max(0, hunter.used - (hunter.stakes.get(bossId) ?? 0));
}

export const storyOf = (player: Player) =>
  player.part('storyBoss', () => ({ isBeaten: player.profile !== 'new' }));
/** Whether a newcomer meets the boss of the story in this lair: it waits for him alone, whatever others do there. */
export const waitsForHim = (player: Player, lair: Lair): boolean =>
  !storyOf(player).isBeaten && lair === lairsOf(player.world).all[0];

function infoOf(player: Player, lair: Lair): WorldBossInfo {
  const { row, rebirthTime, rivals } = lair;
  if (waitsForHim(player, lair)) return { id: row.id, rate: 100, count: 0, cd: 0, rebirthTime: 0 };
  const scene = fightAt(player.world, lair);
  const boss = scene?.monsters[0];
  const cd = hunterOf(player).cooldowns.get(row.id) ?? 0;
  return {
    id: row.id,
    rate: boss ? Math.ceil((100 * boss.hp) / boss.maxHp) : lair.rate,
    count: scene ? scene.all.length - 1 : rivals.length,
    cd: cd > clock.now ? cd : 0,
    rebirthTime,
  };
}

export function sendBosses(player: Player): void {
  const worldCount = challengesOf(player);
  const infos = lairsOf(player.world).all.map((lair) => infoOf(player, lair));
  player.send(2402, {
    worldCount,
    worldMaxCount: mostOf(player),
    restoreTime: hunterOf(player).restoreTime,
    infos,
  });
}
