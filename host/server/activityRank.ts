/*
 * Runs the world boss trial and passes the ranking and war messages on to the modules that handle
 * them. Boss deeds raise a count for each row, and a row can be claimed once its count reaches
 * number. Entering and a new day share one function, which sends the wars and pays both kinds of
 * ranks.
 */
import { Module } from '#core/jumps/modules';
import type { NodeCfg } from '#activity/records/rows';
import { RewardState } from '#core/items/rewardState';
import { countCrossSpending, payCrossRank, sendCrossRank } from './activity/crossRank.ts';
import { addPromotion, planner } from './activity/plans.ts';
import { payRanks, sendOpenRanks, sendRank } from './activity/ranks.ts';
import { claims } from './activity/rules.ts';
import { addRules } from './activity/Run.ts';
import { sendWars } from './activity/warPreview.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { answers as warAnswers } from './guildWar/guildWar.ts';

const plan = planner({ startDay: 10, duration: 6, rewardDuration: 1, sortId: 10 });

// The activity for world bosses.
addRules('openBoss', {
  ...claims((run, { id, number = 0 }) => (run.progress.counts[id] ?? 0) >= number),
  // Rows that reached their goal are ready by default. The stored states are spread last, so a
  // claimed row stays claimed.
  content({ progress, rows }) {
    const reached = rows.filter(({ id, number = 0 }) => (progress.counts[id] ?? 0) >= number);
    return {
      states: { ...Object.fromEntries(reached.map(({ id }) => [id, RewardState.ready])), ...progress.states },
    };
  },
  task({ progress, rows }, deed, times) {
    if (deed !== Module.worldBoss) return;
    for (const { id } of rows) progress.counts[id] = (progress.counts[id] ?? 0) + times;
  },
  // A count of 5 reaches the goals 1, 3 and 5. The first is claimed, which leaves two to claim.
  setLateGame({ progress, rows }) {
    for (const { id } of rows) progress.counts[id] = 5;
    progress.states[rows[0]!.id] = RewardState.claimed;
  },
});

// Rewards alternate and grow with the position: the first row gives "1003:20,2:50000", the second
// "1102:1,1:50".
addPromotion(
  plan(2527, 'openBoss', Module.activities, '首领试炼', 'sjsl', '击败世界首领，领取试炼奖励', { sortId: 15 }),
  {
    openBoss: [1, 3, 5, 10, 15, 20, 30, 50].map(
      (number, i) =>
        ({
          id: 252_701 + i,
          bossId: 701 + i,
          number,
          reward: i % 2 ? `1102:${i},1:${50 * i}` : `1003:${20 + 10 * i},2:50000`,
        }) as NodeCfg,
    ),
  },
);

const newDay = (player: Player): void => {
  sendWars(player);
  payRanks(player);
  payCrossRank(player);
};
export const entered: ServerModule['entered'] = newDay;
export const hears: ServerModule['hears'] = {
  newDay,
  levelChanged: sendOpenRanks,
  diamondsSpent: countCrossSpending,
};
export const answers: ServerModule['answers'] = {
  c_5860: sendRank,
  c_5866: sendCrossRank,
  // Answered by the guild war's own handler, which gets the player but no further arguments.
  c_7301: (player) => warAnswers!.c_4706!(player),
};
