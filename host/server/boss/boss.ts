/*
 * Answers the messages about world bosses and decides in which scene a player fights. A challenge
 * must pass refusalOf, then spends its stake and enters the scene that all fighters of a lair
 * share; a newcomer's story boss gets a scene of his own and costs no challenge. What belongs to
 * one player is kept in hunterOf, while the lair holds what everyone sees of the boss.
 */
import { Play } from '#core/play/playTypes';
import { AUTO_FIGHT_VIP, Setting } from '#module/boss/ids';
import { beginFight, damagesOf, storyFight, worldFight } from './fight.ts';
import { challengesOf, hunterOf, sendBosses, useChallenges, waitsForHim } from './hunters.ts';
import { dropsOf, fightAt, type Lair, lairOf, lairsOf, sceneName } from './lairs.ts';
import { BossRefusal } from '../../content/boss.ts';
import type { Player } from '../../Player.ts';
import { enterScene, sceneNamed, sceneOf, scenesOfPlays } from '../../scene/livePlays.ts';
import { SharedScene } from '../../scene/SharedScene.ts';
import type { ServerModule } from '../../Server.ts';
import { clock, SECOND } from '../../world/clock.ts';
import { rowsOf } from '../../world/tables.ts';
import { refuse } from '../chat.ts';
import { roleOf, totalLevelOf } from '../login.ts';

/** When a robot answers an emoji, and when it takes its own away. */
const ECHO = { after: 1.5 * SECOND, until: 6 * SECOND };

/**
 * Joins a running fight as it is. Only a new scene goes through beginFight, which sets the boss's
 * life and lets robots come; repeating that would undo the damage already dealt.
 */
function sceneAt(lair: Lair, player: Player): SharedScene {
  const running = fightAt(player.world, lair);
  if (running) return running;
  const scene = sceneNamed(player.world, sceneName(lair), () => worldFight(lair, player));
  beginFight(scene, lair, player);
  return scene;
}

for (const play of [Play.worldBoss, Play.crossWorldBoss]) {
  scenesOfPlays[play] = (player) => {
    const lairs = lairsOf(player.world).all.filter(({ row }) => row.type === play);
    // If no boss has life left, the first lair still serves: setListedLife takes a rate of 0 as
    // 100, so a new scene starts with a full boss.
    return sceneAt(lairs.find(({ rate }) => rate) ?? lairs[0]!, player);
  };
}
const story = rowsOf('portBossReward').find(({ type }) => type === Play.storyBoss)!;
scenesOfPlays[Play.storyBoss] = (player) => new SharedScene(storyFight(story, player));

function sendDouble(player: Player): void {
  player.send(2443, { world: Number(hunterOf(player).isDouble) });
}

/** Why the player can't challenge a boss now, although his list may still have offered it. */
function refusalOf(player: Player, lair: Lair): number | undefined {
  const scene = sceneOf(player);
  if (scene && scene.description.playType !== Play.city) return BossRefusal.busy;
  // Stands before the checks of life, challenges and cooldown, because the story boss depends on
  // none of them.
  if (waitsForHim(player, lair)) return undefined;
  if (!lair.rate) return BossRefusal.dead;
  if (challengesOf(player) < 1) return BossRefusal.noChallenge;
  return (hunterOf(player).cooldowns.get(lair.row.id) ?? 0) > clock.now ? BossRefusal.resting : undefined;
}

export const entered: ServerModule['entered'] = (player) => {
  player.send(2405, { settings: [...hunterOf(player).settings.values()] });
  sendDouble(player);
  sendBosses(player);
};

export const hears: ServerModule['hears'] = { bossesChanged: sendBosses, cardsChanged: sendBosses };

export const answers: ServerModule['answers'] = {
  c_2401: sendBosses,
  c_2404(player, id, kind, value) {
    const isAuto = kind === Setting.autoFight;
    if (!lairOf(player.world, id) || (isAuto && roleOf(player).vipLv < AUTO_FIGHT_VIP)) return;
    const { settings } = hunterOf(player);
    // The order counts: defaults, then what was saved, then the change. With remind 1 saved,
    // switching autoFight on gives 1 for both.
    const setting = {
      id,
      remind: 0,
      autoFight: 0,
      ...settings.get(id),
      [isAuto ? 'autoFight' : 'remind']: value ? 1 : 0,
    };
    settings.set(id, setting);
    player.send(2405, { settings: [setting] });
  },
  c_2411(player, id) {
    const lair = lairOf(player.world, id);
    if (!lair || totalLevelOf(player) < lair.row.limit || fightAt(player.world, lair)?.fighterOf(player))
      return;
    const { stakes, isDouble } = hunterOf(player);
    const refusal = refusalOf(player, lair);
    if (refusal) {
      refuse(player, refusal);
      return sendBosses(player);
    }
    // A double challenge falls back to a single one when only one is left: min(1, 2) is 1.
    const stake = Math.min(challengesOf(player), isDouble ? 2 : 1);
    if (waitsForHim(player, lair)) return enterScene(player, new SharedScene(storyFight(story, player)));
    useChallenges(player, stake);
    // The fight's end multiplies rewards by this stake, and returnChallenges gives back as many
    // after a lost connection.
    stakes.set(id, stake);
    enterScene(player, sceneAt(lair, player));
    sendBosses(player);
  },
  c_2417(player, id) {
    const scene = sceneOf(player);
    scene?.send(2418, { playerId: roleOf(player).id, id });
    // A robot answers.
    const robot = id && scene?.all.find((one) => !one.player && !one.entry);
    // An id of 0 takes an emoji away, so no robot answers it.
    if (!scene || !robot) return;
    scene.after(ECHO.after, () => scene.send(2418, { playerId: robot.id, id }));
    scene.after(ECHO.until, () => scene.send(2418, { playerId: robot.id, id: 0 }));
  },
  c_2426: (player, id) => player.send(2427, { kills: lairOf(player.world, id)?.kills ?? null }),
  c_2430: (player) => player.send(2431, { drops: dropsOf(player.world) }),
  c_2435: (player) => player.send(2436, { loots: hunterOf(player).loots }),
  c_2440(player, id) {
    const lair = lairOf(player.world, id);
    const scene = lair && fightAt(player.world, lair);
    // During a fight, the ranking lists the damage of those still in the scene. Otherwise the
    // lair's rivals appear with their power as damage, and an unknown lair gives null.
    const ranks = scene
      ? damagesOf(scene.monsters[0]!).filter(({ playerId }) => scene.get(playerId))
      : lair?.rivals.map(({ id: playerId, name, power }) => ({ playerId, name, hurt: power }));
    player.send(2441, { ranks: ranks ?? null });
  },
  c_2442(player, on) {
    // Counts from the next challenge on; a running fight keeps its stake.
    hunterOf(player).isDouble = !!on;
    sendDouble(player);
  },
};
