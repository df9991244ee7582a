/*
 * Runs the common effort of a world to call one boss, the fights against him and the reward for
 * his death. Players and robots bring items until the number in the table is reached; then players
 * may fight, and the first victory ends the work for all. The work belongs to the world, but
 * whether the reward is claimed is kept for each player and day. A reward that nobody has fetched
 * goes out by mail, and both ways share one mark so that it is paid once.
 */
import { PRE_BOSS } from '#module/crossBoss/ids';
import type { Player } from '../../Player.ts';
import { Refusal } from '../../content/crossBoss.ts';
import { startReport } from '../../scene/reportPlays.ts';
import { monsterOf } from '../../scene/opponents.ts';
import { countOf, grant, spend } from '../bag.ts';
import { refuse } from '../chat.ts';
import { totalLevelOf } from '../login.ts';
import { mailLeftovers } from '../mail.ts';
import { wearThunder } from '../thunder.ts';
import { clock, MINUTE } from '../../world/clock.ts';
import { rowsById } from '../../world/tables.ts';
import type { World } from '../../world/World.ts';
import { Play } from '#core/play/playTypes';
import { seasonRuns } from './season.ts';

/** Items that are still missing when the collection begins, and how often a robot brings another one. */
const MISSING = 20;
const BRINGS = 3 * MINUTE;
const STRENGTH = { hp: 2 };

/**
 * These three rows are read while the module loads, and it fails to load if one is missing.
 */
const row = rowsById('wholeTest').get(PRE_BOSS)!;
const group = rowsById('portGroup').get(row.portGroupId)!;
const bossId = rowsById('portMonster').get(group.portMonster![0]!)!.boss;

/** What the players of a server have done to call the pre-boss. */
interface Work {
  itemNum: number;
  isFinished: boolean;
  readonly helpers: Set<Player>;
}
/**
 * The collection starts 20 items short of its goal: with a goal of 100 it begins at 80.
 */
const newWork = (): Work => ({ itemNum: row.itemNum - MISSING, isFinished: false, helpers: new Set() });
/** The collection begins anew on the day after the boss's death. Until then it keeps what was handed in. */
const workOf = (world: World): Work => {
  // The part outlives the day, while the maker below runs once a day and is the only place where
  // finished work is replaced. On the day of the boss's death the finished work stays, so the
  // reward can still be claimed.
  const state = world.part('preBoss', () => ({ work: newWork() }));
  return world.daily('preBoss', () => {
    if (state.work.isFinished) state.work = newWork();
    return state.work;
  });
};

/** Once a player has handed something in, the robots go on bringing items, too, as long as a season runs. */
const letRobotsBring = (world: World): object =>
  world.part('preBossRobots', () => ({
    stop: clock.every(BRINGS, () => void (seasonRuns() && bring(world, 1))),
  }));

const claimsOf = (player: Player): { isClaimed: boolean } =>
  player.daily('preBoss', () => {
    const claims = { isClaimed: false };
    // The work is held from the day on which the claim was made, so the later mail asks about that
    // boss and not about a new collection.
    const work = workOf(player.world);
    mailLeftovers(player, {
      title: '远古魔神击杀奖励',
      take() {
        if (claims.isClaimed || !work.isFinished) return [];
        // The same mark that `claimPreBoss` sets, so mail and claim exclude each other.
        claims.isClaimed = true;
        return [row.npcReward];
      },
    });
    return claims;
  });
const rewardsOf = (player: Player): number[] => (claimsOf(player).isClaimed ? [PRE_BOSS] : []);

export function sendPreBoss(player: Player): void {
  const { itemNum, isFinished } = workOf(player.world);
  player.send(9902, { id: PRE_BOSS, itemNum, finished: Number(isFinished), npcRwds: rewardsOf(player) });
}

function bring(world: World, count: number): void {
  const work = workOf(world);
  // Nothing is added to a full collection, so the helpers are told just once that it is complete.
  if (work.itemNum >= row.itemNum) return;
  work.itemNum += count;
  world.send(9904, { id: PRE_BOSS, itemNum: work.itemNum });
  if (work.itemNum >= row.itemNum) tellHelpers(work);
}
/**
 * Helpers hear of the same work twice: with 0 when the last item is in, and with 1 when the boss
 * is dead.
 */
function tellHelpers({ helpers, isFinished }: Work): void {
  for (const player of helpers) player.send(9906, { id: PRE_BOSS, finished: Number(isFinished) });
}

export function handIn(player: Player, count: number): void {
  if (!seasonRuns()) return refuse(player, Refusal.noSeason);
  const work = workOf(player.world);
  // Takes no more than is missing and no more than the player has. If he offers 8, has 6 and 5 are
  // missing, 5 are taken.
  const taken = Math.min(count, row.itemNum - work.itemNum, countOf(player, row.itemId));
  if (!spend(player, [{ key: row.itemId, value: 1 }], taken)) return sendPreBoss(player);
  letRobotsBring(player.world);
  // He has to be among the helpers before `bring` runs, or the player who brings the last item
  // would not be told.
  work.helpers.add(player);
  bring(player.world, taken);
}

export function fightPreBoss(player: Player): void {
  const work = workOf(player.world);
  if (work.isFinished) return refuse(player, Refusal.fallen);
  if (work.itemNum < row.itemNum) return refuse(player, Refusal.notCalled);
  if (!seasonRuns()) return refuse(player, Refusal.noSeason);
  const hasBegun = startReport(player, {
    playType: Play.crossSingleBoss,
    group: row.portGroupId,
    settles: true,
    waves: [[monsterOf(bossId!, totalLevelOf(player), STRENGTH)]],
    rewards: row.showReward,
    ended(win) {
      // Several players can fight at the same time. Only the first victory changes the work; the
      // later ones find it finished.
      if (!win || work.isFinished) return;
      work.isFinished = true;
      for (const one of player.world.enteredPlayers) sendPreBoss(one);
      tellHelpers(work);
    },
  });
  if (hasBegun) wearThunder(player);
}

export function claimPreBoss(player: Player): void {
  const claims = claimsOf(player);
  if (!workOf(player.world).isFinished) return refuse(player, Refusal.alive);
  if (claims.isClaimed) return refuse(player, Refusal.claimed);
  // Set before the message is built, because `rewardsOf` reads it and lists the boss only once it
  // is claimed.
  claims.isClaimed = true;
  player.send(9905, { npcRwds: rewardsOf(player), rewards: grant(player, row.npcReward) });
}
