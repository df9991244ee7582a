/*
 * Runs a player's fight against a stage boss and keeps his choice of which plays to skip. A
 * challenge opens a report with both sides and the chapter's reward; what the fight changes waits
 * in its ended callback, and a later message closes the report by its id. The skip choices live in
 * one set per player, sent in full on entry and singly after a change.
 */
import { Play } from '#core/play/playTypes';
import type { Player } from '../Player.ts';
import { combatantOf } from '../scene/combatants.ts';
import { monsterOf } from '../scene/opponents.ts';
import { endReport, skipsOf, startReport } from '../scene/reportPlays.ts';
import type { ServerModule } from '../Server.ts';
import { personOf } from '../world/people.ts';
import {
  canFightBoss,
  chapterOf,
  helperOf,
  openingOf,
  passStage,
  spendEnergy,
  stageOf,
} from './stage/stage.ts';

const SKIPPABLE = [
  Play.arena,
  Play.encounter,
  Play.revenge,
  Play.escortRobbery,
  Play.crossLadder,
  Play.godMaze,
  Play.tarot,
];
/** Also those that are off: the answer to the last change may have been lost with the connection. */
function sendSkips(player: Player): void {
  player.send(4025, { infos: SKIPPABLE.map((key) => ({ key, value: Number(skipsOf(player).has(key)) })) });
}

/** Bosses grow faster than levels do: later ones fall to whoever has raised and worn something. */
const strengthAt = (stage: number) => ({ att: 1 + stage / 60, hp: 1 + stage / 30 });

export const entered: ServerModule['entered'] = sendSkips;

export const answers: ServerModule['answers'] = {
  c_1205(player, monsterId) {
    if (!canFightBoss(player, monsterId)) return;
    const leader = combatantOf(personOf(player));
    const opening = openingOf(player);
    // The boss's strength is fixed from the stage as it stands now: at stage 60 the factors are
    // att 2 and hp 3.
    startReport(player, {
      playType: Play.stageBoss,
      attackers: [{ ...leader, opening, helper: helperOf(player, leader) }],
      waves: [[monsterOf(monsterId, stageOf(player), strengthAt(stageOf(player)))]],
      rewards: chapterOf(player).reward,
      ended(win) {
        // Win or lose, a fight with an opening costs energy.
        if (opening) spendEnergy(player);
        if (win) passStage(player);
      },
    });
  },
  c_1207: (player, reportId) => endReport(player, Play.stageBoss, reportId),
  c_4024(player, playType, on) {
    if (on) skipsOf(player).add(playType);
    else skipsOf(player).delete(playType);
    player.send(4025, { infos: [{ key: playType, value: on ? 1 : 0 }] });
  },
};
