/*
 * Pays the one-time rewards for passed stages and chapters and serves the stage ranking. Both
 * claims check the row, the player's progress and the shared record of earlier claims, and note
 * the new claim before granting. Progress itself is kept by stage.ts, which hears of claimed
 * chapters through closeChapter.
 */
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { rowsById } from '../../world/tables.ts';
import { grant } from '../bag.ts';
import { roleOf } from '../login.ts';
import { PLACES, rankingOf, rankValues } from '../rank/rank.ts';
import { closeChapter, stageOf } from './stage.ts';

/** The type of the ranking by stage on the rankings' screen. */
const STAGE_RANK = 5;
// stageOf gives the stage being played, so one less is the number passed.
rankValues[STAGE_RANK] = (player) => stageOf(player) - 1;

/** The stages and chapters whose rewards were claimed. */
const claimedBy = (player: Player): { stages: number[]; chapters: number[] } =>
  player.part('stageRewards', (isLateGame) => ({
    stages: isLateGame ? [2, 4, 6, 10, 15, 20, 25, 30, 35, 40] : [],
    chapters: isLateGame ? [1, 2, 3] : [],
  }));

export const entered: ServerModule['entered'] = (player) => player.send(1210, claimedBy(player));

export const answers: ServerModule['answers'] = {
  c_1218(player, end) {
    const row = rowsById('portPassReward').get(end);
    const { stages } = claimedBy(player);
    // A player in stage 10 has passed only 9, so a claim for 10 is refused.
    if (!row || stageOf(player) <= end || stages.includes(end)) return;
    stages.push(end);
    grant(player, row.rwds);
    player.send(1219, { end });
  },
  c_1213(player, chapterId) {
    const row = rowsById('chapter').get(chapterId);
    const { chapters } = claimedBy(player);
    if (!row || stageOf(player) <= row.chapter[1] || chapters.includes(chapterId)) return;
    chapters.push(chapterId);
    player.send(1214, { chapterId, rewards: grant(player, row.reward) });
    closeChapter(player, row.chapter[1]);
  },
  c_1215(player) {
    const ranks = rankingOf(player, STAGE_RANK)
      .slice(0, PLACES)
      .map(({ id, name, rankLv, rankValue }) => ({ playerId: id, name, rank: rankLv, wavePass: rankValue }));
    // A player outside the listed places gets -1 + 1 = 0.
    player.send(1216, {
      ranks,
      myRank: ranks.findIndex(({ playerId }) => playerId === roleOf(player).id) + 1,
    });
  },
};
