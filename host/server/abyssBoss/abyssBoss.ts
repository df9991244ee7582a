/*
 * Answers the requests of players who visit the abyss: entering a layer, joining or leaving a boss
 * fight, calling for help and claiming goals. What a player has done is kept with `visitorOf`,
 * while the boss he fights is read from his current scene. The `layer` there decides where he goes
 * after a fight: back to that map, or home if it is 0. Joining passes all checks before a
 * challenge is spent, and `fightIn` then supplies the shared scene.
 */
import { Play } from '#core/play/playTypes';
import { callHelp, fightIn, noteHelper } from './fight.ts';
import { claimGoal, sendTask, submit } from './task.ts';
import { denOf, infoOf, sendAbyss, sendReminders, useChallenge, visitorOf } from './visitors.ts';
import { enterMap, mapOf } from './worldMap.ts';
import { AbyssCommon, BossStatus } from '#module/abyssBoss/ids';
import { AbyssNotice } from '../../content/abyssBoss.ts';
import { BossRefusal } from '../../content/boss.ts';
import { bossName, type Lair } from '../boss/lairs.ts';
import type { Player } from '../../Player.ts';
import { enterScene, sceneOf, scenesOfPlays } from '../../scene/livePlays.ts';
import type { SharedScene } from '../../scene/SharedScene.ts';
import type { ServerModule } from '../../Server.ts';
import { clock } from '../../world/clock.ts';
import { personOf } from '../../world/people.ts';
import { constant, rowsOf } from '../../world/tables.ts';
import { grant } from '../bag.ts';
import { postChat, refuse } from '../chat.ts';
import { roleOf, totalLevelOf } from '../login.ts';
import { enterPlay, home } from '../player.ts';

const CROSS_LAYER = 2;
scenesOfPlays[Play.abyss] = (player) => mapOf(player, 1)!;
scenesOfPlays[Play.crossAbyss] = (player) => mapOf(player, CROSS_LAYER)!;

/**
 * Layers count from 1, so layer n is at n - 1 both here and in `levels`.
 */
const layers = rowsOf('darkboss');
const levels = constant(AbyssCommon.levels).split(',').map(Number);

const mapIn = (player: Player): SharedScene | undefined => mapOf(player, visitorOf(player).layer);

/** Why the player can't fight a boss now, although his screen may still have offered it. */
function refusalOf(player: Player, { row, rate }: Lair): number | undefined {
  // A player may come from a city or from his own abyss map; any other scene, including another
  // boss fight, counts as busy.
  const scene = sceneOf(player);
  if (scene && scene !== mapIn(player) && scene.description.playType !== Play.city) return BossRefusal.busy;
  if (!rate) return BossRefusal.dead;
  // The cooldown is stored as the time it ends. Someone who leaves a fight at second 100 is
  // refused until second 130.
  return (visitorOf(player).cooldowns.get(row.id) ?? 0) > clock.now ? BossRefusal.resting : undefined;
}
function reaches(player: Player, { row }: Lair): boolean {
  // Some bosses open only after the player has beaten the one named in `before`; `pay` in the
  // fight records that.
  const isFree = !row.before || visitorOf(player).beaten.has(row.before);
  return isFree && totalLevelOf(player) >= row.limit;
}

/** The id of the boss that the player fights; 0 for none. */
function denIn(player: Player): number {
  // The first monster is enough, since an abyss fight has just one. The lookup keeps monsters of
  // other plays from counting.
  const id = sceneOf(player)?.monsters[0]?.combatant.rowId ?? 0;
  return denOf(player.world, id) ? id : 0;
}

export const entered: ServerModule['entered'] = (player) => {
  sendReminders(player);
  sendAbyss(player);
  sendTask(player);
};

export const hears: ServerModule['hears'] = {
  newDay(player) {
    sendAbyss(player);
    sendTask(player);
  },
  guildChanged: sendTask,
  siegeChanged: sendTask,
  bossesChanged: sendTask,
};

export const answers: ServerModule['answers'] = {
  c_8003(player) {
    // `c_8009` lets nobody into a layer until this is set.
    visitorOf(player).isOpen = true;
    sendAbyss(player);
  },
  c_8004(player, ids) {
    for (const id of ids) {
      const den = denOf(player.world, id);
      if (den) player.send(8006, { infos: infoOf(player, den) });
    }
  },
  c_8007(player, id, _kind, value) {
    // Switching a reminder off stores 0 instead of deleting the entry. The list is sent back even
    // for an unknown id.
    if (denOf(player.world, id)) visitorOf(player).reminders.set(id, value ? 1 : 0);
    sendReminders(player);
  },
  c_8009(player, layer) {
    const row = layers[layer - 1];
    // For a layer that doesn't exist the level is undefined and the comparison false, so the
    // request is dropped.
    const isAllowed = visitorOf(player).isOpen && totalLevelOf(player) >= levels[layer - 1]!;
    if (row && isAllowed && clock.day >= row.day) enterMap(player, layer);
  },
  c_8011(player, id, helps) {
    const den = denOf(player.world, id);
    if (!den || !reaches(player, den)) return sendAbyss(player);
    // The player has tapped twice.
    if (denIn(player) === id) return;
    // Below, `??=` keeps a reason already found. `useChallenge` runs only if there is none and the
    // player isn't helping, because it uses up a challenge.
    let refusal = refusalOf(player, den);
    // Help is free, and only for a fight that is under way.
    if (helps && infoOf(player, den).status !== BossStatus.fought) refusal ??= BossRefusal.dead;
    else if (!refusal && !helps && !useChallenge(player)) refusal = BossRefusal.noChallenge;
    if (refusal) {
      refuse(player, refusal);
      return sendAbyss(player);
    }
    // A player who comes from outside the abyss goes home after the fight.
    if (sceneOf(player) !== mapIn(player)) visitorOf(player).layer = 0;
    // This has to come before entering: the fight looks up the mark when it greets the player.
    // Coming as an ordinary fighter clears a mark left from earlier help.
    noteHelper(player, roleOf(player).id, !!helps);
    enterScene(player, fightIn(den, player));
  },
  c_8020(player) {
    const { layer } = visitorOf(player);
    // Outside a boss fight the request does nothing, so it can't be used to jump between scenes.
    if (!denIn(player)) return;
    if (layer) enterMap(player, layer);
    else enterPlay(player, home.playOf(player));
  },
  c_8021(player) {
    const scene = sceneOf(player);
    const id = denIn(player);
    if (!scene || !id) return;
    // The values for the notice, in order: the caller's name, the boss's name and the boss's id as
    // text.
    const replaces = [personOf(player).name, bossName(id), String(id)];
    postChat(player.world, { from: personOf(player), noticeId: AbyssNotice.help, replaces });
    callHelp(player, scene);
  },

  c_4350: sendTask,
  c_4352: submit,
  c_4356(player, id) {
    // Without a reward to claim there is no answer.
    const reward = claimGoal(player, id);
    if (reward) player.send(4357, { id, rewards: grant(player, reward) });
  },
};
