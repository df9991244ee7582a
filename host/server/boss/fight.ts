import { Module } from '#core/jumps/modules';
import type { BossDamage, BossOwner } from '#protocol/boss';
import { BossCommon } from '#module/boss/ids';
import type { PortBossRewardRow } from '#module/boss/tables';
import type { Player } from '../../Player.ts';
import type { SceneDescription } from '../../scene/description.ts';
import type { Fighter } from '../../scene/Fighter.ts';
import { equalsOf, monsterOf } from '../../scene/opponents.ts';
import { sendResult } from '../../scene/reportPlays.ts';
import type { SharedScene } from '../../scene/SharedScene.ts';
import { Play } from '#core/play/playTypes';
import { grant } from '../bag.ts';
import { totalLevelOf } from '../login.ts';
import { rob } from '../pvp/revenge.ts';
import { clock, MINUTE, SECOND } from '../../world/clock.ts';
import { constant, constantNumber } from '../../world/tables.ts';
import { countTask } from '../../world/tasks.ts';
import { hunterOf, returnChallenges, sendBosses, storyOf } from './hunters.ts';
import { bossName, type Lair, lairsOf } from './lairs.ts';

const STRENGTH = { hp: 12, att: 1.5 };
const STORY_STRENGTH = { hp: 3, att: 0.5 };
const TIME_LIMIT = 10 * MINUTE;
/** A player who leaves a living boss can't challenge it again for this time. */
const COOLDOWN = 30 * SECOND;
/** The kind of revenge for a boss that was snatched away; its notice waits until the result has been read. */
const SNATCHED = { kind: 1, after: 15 * SECOND };
/** The boss raises its shield once, at this share of its life. The shield lets this share of a blow through. */
const SHIELD = { at: 0.5, lets: 0.2 };
/** Robots that join, one after the other. */
const COMERS = { count: 3, every: 4 * SECOND };
const LOOTS_KEPT = 20;

export const damagesOf = (boss: Fighter): BossDamage[] =>
  boss.ranks.map(({ id, name, hurt }) => ({ playerId: id, name, hurt }));

export function ownerOf({ owner }: Fighter): BossOwner | null {
  const person = owner?.combatant.person;
  return person
    ? { onlyId: person.id, name: person.name, head: person.head, headFrame: person.headFrame }
    : null;
}

export const rewardOf = (row: PortBossRewardRow, isOwner: boolean): string =>
  [isOwner && row.ownerReward, row.reward].filter(Boolean).join(',');

/**
 * The shield, owner and damage ranking that all fights against a world boss have. The boss is as strong as the first
 * player to come.
 */
function fightOf(row: PortBossRewardRow, first: Player, strength: typeof STRENGTH): SceneDescription {
  let defenceCd = 0;
  let hasHit = false;
  return {
    playType: row.type,
    group: row.id,
    monsters: [
      {
        monster: monsterOf(row.id, Math.max(row.limit, totalLevelOf(first)), strength),
        warns: true,
        remains: true,
      },
    ],
    endsWhen: ['cleared'],
    revivalWait: constantNumber(BossCommon.revivalWait) * SECOND,
    revivalCost: () => constant(BossCommon.revivalCost),
    entered({ monsters: [boss] }, { id, player }) {
      const [high = null] = damagesOf(boss!);
      player!.send(2406, {
        bossId: boss!.id,
        hurt: boss!.hurtBy(id),
        high,
        defenceCd,
        owner: boss!.owner?.id ?? 0,
      });
    },
    hurtOf: (_actor, target, hurt) => (target.entry && clock.now < defenceCd ? hurt * SHIELD.lets : hurt),
    hit(scene, _actor, target) {
      if (!target.entry) return;
      hasHit = true;
      if (defenceCd || target.isDead || target.hp > target.maxHp * SHIELD.at) return;
      defenceCd = clock.now + constantNumber(BossCommon.shield) * SECOND;
      scene.send(2413, { targetId: target.id, defenceCd });
    },
    ownerChanged: (scene, { id, owner }) => scene.send(2415, { targetId: id, owner: owner?.id ?? 0 }),
    ticked(scene) {
      if (hasHit) sendDamages(scene);
      hasHit = false;
    },
  };
}

function sendDamages({ monsters: [boss], players }: SharedScene): void {
  const ranks = damagesOf(boss!);
  for (const { id, player } of players) player.send(2416, { ranks, hurt: boss!.hurtBy(id) });
}

export function worldFight(lair: Lair, first: Player): SceneDescription {
  const { row } = lair;
  const fight = fightOf(row, first, STRENGTH);
  let owner: Fighter | undefined;
  const owners = new Set<Fighter | undefined>();
  return {
    ...fight,
    timeLimit: TIME_LIMIT,
    renewsTime: true,
    robots: lair.rivals.map((person) => ({ person })),
    ownerChanged(scene, boss) {
      const loots = owner?.player && boss.owner && hunterOf(owner.player).loots;
      loots?.unshift({ time: clock.now, name: boss.owner!.name, bossName: bossName(row.id) });
      loots?.splice(LOOTS_KEPT);
      owner = boss.owner;
      owners.add(owner);
      fight.ownerChanged?.(scene, boss);
    },
    left(scene, { player }) {
      if (!scene.isOver && player!.connection) hunterOf(player!).cooldowns.set(row.id, clock.now + COOLDOWN);
      else if (!scene.isOver) returnChallenges(player!, row.id);
      sendBosses(player!);
    },
    ended(scene, how) {
      const boss = scene.monsters[0]!;
      const isSlain = how === 'cleared';
      sendDamages(scene);
      if (isSlain) lairsOf(first.world).slay(lair, boss.owner?.combatant.person);
      for (const hero of scene.players) {
        const { player } = hero;
        const win = isSlain && boss.hurtBy(hero.id) > 0;
        const count = hunterOf(player).stakes.get(row.id) ?? 1;
        const rewards = win ? grant(player, rewardOf(row, boss.owner === hero), count) : null;
        if (win) countTask(player, Module.worldBoss, count);
        const thief = isSlain && owners.has(hero) && boss.owner !== hero && boss.owner?.combatant.person;
        if (thief) clock.after(SNATCHED.after, () => rob(player, SNATCHED.kind, thief));
        player.send(2422, { win: Number(win), ower: isSlain ? ownerOf(boss) : null, count, rewards });
      }
    },
  };
}

/** The boss of a new scene has the life that the list has shown. */
export function setListedLife({ monsters: [boss] }: SharedScene, { rate }: Lair): void {
  boss!.hp = Math.ceil((boss!.maxHp * (rate || 100)) / 100);
}

/** Prepares a new scene. If no robots are fighting the boss yet, some join soon. */
export function beginFight(scene: SharedScene, lair: Lair, first: Player): void {
  setListedLife(scene, lair);
  if (lair.rivals.length) return;
  for (const [i, person] of equalsOf(first, COMERS.count, lair.row.type === Play.crossWorldBoss).entries())
    scene.after((i + 1) * COMERS.every, () => scene.addRobot({ person }));
}

/** A newcomer's first world boss is his own: others help, and it gives its rewards once. */
export function storyFight(row: PortBossRewardRow, player: Player): SceneDescription {
  return {
    ...fightOf(row, player, STORY_STRENGTH),
    peaceful: true,
    robots: equalsOf(player, 2).map((person) => ({ person })),
    ended() {
      const story = storyOf(player);
      sendResult(player, row.type, true, story.isBeaten ? [] : grant(player, rewardOf(row, true)));
      story.isBeaten = true;
      countTask(player, Module.worldBoss);
    },
  };
}
