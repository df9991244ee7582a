import { Module } from '#core/jumps/modules';
import { bountyFor, BountyItem, Revival } from '#module/bounty/ids';
import { Play } from '#core/play/playTypes';
import { damagesOf } from '../boss/fight.ts';
import { BOUNTY_GROUND } from '../../content/bounty.ts';
import type { Player } from '../../Player.ts';
import type { SceneDescription } from '../../scene/description.ts';
import { runningScene, sceneNamed } from '../../scene/livePlays.ts';
import { equalsOf, monsterOf } from '../../scene/opponents.ts';
import { sendResult } from '../../scene/reportPlays.ts';
import type { Fighter } from '../../scene/Fighter.ts';
import type { SharedScene } from '../../scene/SharedScene.ts';
import { roleOf, totalLevelOf } from '../login.ts';
import type { Person } from '../../world/Person.ts';
import { clock, MINUTE, SECOND } from '../../world/clock.ts';
import { playerOf } from '../../world/people.ts';
import { constant, constantNumber } from '../../world/tables.ts';
import { countTask } from '../../world/tasks.ts';
import type { World } from '../../world/World.ts';
import { endCall } from './calls.ts';
import {
  bossOf,
  difficultyFor,
  helpsOf,
  hunterOf,
  levelOf,
  mailHunter,
  payHunter,
  sendBoard,
  sendEarnings,
  todayOf,
} from './hunters.ts';

/** Life by the boss's quality. */
const HP = [8, 10, 12, 15, 18, 22];
const ATT = 1.2;
export const LASTS = 10 * MINUTE;
/** Damage per second is only measured after this time. */
const MEASURE = 3 * SECOND;
const HELPERS = { count: 2, every: 3 * SECOND };
const [ESCAPED, BEATEN] = [1, 2];

interface Hunt {
  readonly world: World;
  readonly ownerId: number;
  readonly bossId: number;
  readonly limitTime: number;
  /** The boss has this player's level. */
  readonly first: Player;
  /** The owner, if he is a robot. */
  readonly owner?: Person | undefined;
}
const nameOf = (ownerId: number): string => `bounty ${ownerId}`;
export const huntOf = (world: World, ownerId: number): SharedScene | undefined =>
  runningScene(world, nameOf(ownerId));

export const openHunt = (hunt: Hunt): SharedScene =>
  sceneNamed(hunt.world, nameOf(hunt.ownerId), () => describe(hunt));

function describe({ world, ownerId, bossId, limitTime, first, owner }: Hunt): SceneDescription {
  const row = bossOf(bossId)!;
  const strength = { hp: HP[row.quality - 1]!, att: ATT };
  /** By player id, his counts of the day on which he first came. Help that goes on past midnight belongs to that day. */
  const days = new Map<number, ReturnType<typeof todayOf>>();
  let begunAt = 0;
  let hasHit = false;

  function sendDamages({ monsters: [boss], players }: SharedScene): void {
    if (!boss) return;
    const ranks = damagesOf(boss);
    const seconds = Math.max(MEASURE, clock.now - begunAt) / SECOND;
    for (const { id, player } of players) {
      const hurt = boss.hurtBy(id);
      const dps = Math.round(hurt / seconds);
      const hunter = hunterOf(player);
      if (clock.now - begunAt >= MEASURE) hunter.highestDps = Math.max(hunter.highestDps, dps);
      player.send(7907, { ranks, hurt, dps });
    }
  }

  /** Pays the owner and the helpers who have left, or have lost their connection, before the others beat the boss. */
  function payAbsent(scene: SharedScene, taker: Player | undefined): void {
    if (taker && !scene.fighterOf(taker)) payOwner(taker, bossId, false);
    for (const { id } of scene.monsters[0]!.ranks) {
      const helper = id === ownerId ? undefined : playerOf(world, id);
      if (helper && !scene.fighterOf(helper)) payHelper(helper, bossId, days.get(id), false);
    }
  }

  return {
    playType: Play.bountyBoss,
    group: BOUNTY_GROUND,
    peaceful: true,
    monsters: [{ monster: monsterOf(row.monsterId, totalLevelOf(first), strength), remains: true }],
    robots: owner ? [{ person: owner }] : [],
    timeLimit: limitTime - clock.now,
    endsWhen: ['cleared'],
    revivalWait: constantNumber(Revival.wait) * SECOND,
    revivalCost: () => constant(Revival.cost),
    entered({ monsters: [boss] }, { id, player }) {
      if (!days.has(id)) days.set(id, todayOf(player!));
      player!.send(7905, { bossId: boss!.id, cardId: bossId, isHelper: Number(id !== ownerId), limitTime });
    },
    hit(_scene, _actor, target) {
      if (!target.entry) return;
      begunAt ||= clock.now;
      hasHit = true;
    },
    ticked(scene) {
      if (hasHit) sendDamages(scene);
      hasHit = false;
    },
    ended(scene, how) {
      const isBeaten = how === 'cleared';
      endCall(world, ownerId);
      sendDamages(scene);
      const taker = playerOf(world, ownerId);
      if (taker) endBounty(taker, isBeaten);
      if (isBeaten) payAbsent(scene, taker);
      for (const { id, player } of scene.players) {
        if (!isBeaten) sendResult(player, Play.bountyBoss, false);
        else
          sendResult(
            player,
            Play.bountyBoss,
            true,
            id === ownerId ? payOwner(player, bossId) : payHelper(player, bossId, days.get(id)),
          );
      }
    },
  };
}

function payOwner(player: Player, bossId: number, isThere = true) {
  const row = bossOf(bossId)!;
  const bounty = bountyFor(row.bounty, difficultyFor(player)?.rate, levelOf(player)?.rewardUp);
  const rewards = `${row.reward},${BountyItem.bounty}:${bounty}`;
  const given = isThere
    ? payHunter(player, rewards)
    : mailHunter(player, `您不在场时，协助您的勇者击败了${row.name}，这是您的赏金。`, rewards);
  hunterOf(player).bboss++;
  countTask(player, Module.bounty);
  sendEarnings(player);
  return given;
}
function payHelper(player: Player, bossId: number, today = todayOf(player), isThere = true) {
  // A boss that others have beaten after the player had left may have taken his last help of the day.
  if (!helpsOf(player, today)) return [];
  const { name, helpReward } = bossOf(bossId)!;
  const given = isThere
    ? payHunter(player, helpReward)
    : mailHunter(player, `您协助讨伐的${name}已被击败，这是您的协助奖励。`, helpReward);
  hunterOf(player).help++;
  today.helps++;
  sendEarnings(player);
  sendBoard(player);
  return given;
}

/** Notes on the card how the bounty ended, and lets the player take another one. */
export function endBounty(player: Player, isBeaten: boolean): void {
  const hunter = hunterOf(player);
  const card = hunter.board.find(({ bossId }) => bossId === hunter.bossId);
  if (card) card.state = isBeaten ? BEATEN : ESCAPED;
  hunter.bossId = hunter.limitTime = 0;
  sendBoard(player);
  sendEarnings(player);
}

const helpersIn = (scene: SharedScene, ownerId: number): Fighter[] =>
  scene.all.filter(({ id, entry }) => !entry && id !== ownerId);

/** Lets robots join the fight, as long as it has room for helpers. */
export function callRobots(player: Player, scene: SharedScene): void {
  const { id: ownerId } = roleOf(player);
  const comers = equalsOf(player, HELPERS.count + scene.all.length).filter(({ id }) => !scene.get(id));
  for (const [i, person] of comers.slice(0, HELPERS.count).entries())
    scene.after((i + 1) * HELPERS.every, () => {
      if (helpersIn(scene, ownerId).length < HELPERS.count && !scene.get(person.id))
        scene.addRobot({ person });
    });
}
/** Makes room for a player who comes to help: a robot leaves. Returns false if enough players are there. */
export function makeRoom(world: World, ownerId: number): boolean {
  const scene = huntOf(world, ownerId);
  const helpers = scene ? helpersIn(scene, ownerId) : [];
  if (helpers.length < HELPERS.count) return true;
  const robot = helpers.find(({ player }) => !player);
  if (robot) scene!.remove(robot);
  return !!robot;
}
