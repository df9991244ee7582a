/*
 * Decides which modules a player's level opens, hands out one gift per module, and runs a sprint
 * with a single reward for reaching a stage or a number of days in time. The sprint reward can be
 * taken by message or through the mail for leftovers; both go through takeSprintReward, whose mark
 * keeps it from being paid twice.
 */
import { Module } from '#core/jumps/modules';
import type { CostSource } from '#core/items/costs';
import type { SprintInfo } from '#protocol/guide';
import { GIFT_LOCKED, SPRINT } from '../../content/guide.ts';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { clock, SECOND } from '../../world/clock.ts';
import { rowsById } from '../../world/tables.ts';
import { award, grant } from '../bag.ts';
import { refuse } from '../chat.ts';
import { roleOf, totalLevelOf } from '../login.ts';
import { mailLeftovers } from '../mail.ts';
import { stageOf } from '../stage/stage.ts';

const SPRINT_DAYS = 8;
/** Gifts that still wait for the late-game player. */
const LATE_GIFTS = 3;
const gifts = rowsById('moduleGift');
const menu = rowsById('menu');

/** Whether the player's level opens a module. */
export const hasOpened = (player: Player, moduleId: number): boolean =>
  (menu.get(moduleId)?.openParam ?? []).every(
    ({ key, value }) => key !== 'LEVEL' || totalLevelOf(player) >= Number(value),
  );

/**
 * For the late-game player all but the last three gifts count as claimed: of 10, the first 7.
 */
const claimedOf = (player: Player): Set<number> =>
  player.part(
    'moduleGifts',
    (isLateGame) => new Set(isLateGame ? [...gifts.keys()].slice(0, -LATE_GIFTS) : []),
  );
const sendGifts = (player: Player): void =>
  player.send(4001, { infos: [...claimedOf(player)].map((id) => ({ id, isReward: 1, isExReward: 0 })) });

const sprintOf = (player: Player) =>
  player.part('sprint', () => {
    const endTime = clock.midnight(SPRINT_DAYS);
    const take = (): CostSource[] => takeSprintReward(player);
    // The mail's end lies a second before the sprint's, because takeSprintReward gives nothing
    // from endTime on.
    mailLeftovers(player, { title: '冲刺奖励', end: endTime - SECOND, take });
    return { endTime, takeState: 0 };
  });
function sprintRecord(player: Player): SprintInfo {
  const { createTime } = roleOf(player);
  // Without a creation time the player counts as being on his first day.
  const value = createTime ? clock.daySince(createTime) : 1;
  return { ...sprintOf(player), value, value2: stageOf(player) - 1, rewardType: SPRINT.rewardType };
}
const sendSprint = (player: Player): void => player.send(11621, { vo: sprintRecord(player) });
/** Claims the reward if one of the two goals is reached in time, and returns it. */
function takeSprintReward(player: Player): CostSource[] {
  const { endTime, takeState, value, value2 } = sprintRecord(player);
  // Either goal is enough, the stages finished or the days.
  const isMet = value2 >= SPRINT.stages || value >= SPRINT.days;
  if (takeState || clock.now >= endTime || !isMet || !hasOpened(player, Module.sprintGoals)) return [];
  // Marks the stored state, because the record read above is a copy made by spreading.
  sprintOf(player).takeState = 1;
  return [SPRINT.reward];
}

export const entered: ServerModule['entered'] = sendGifts;

export const hears: ServerModule['hears'] = {
  task(player, deed) {
    // Only stage deeds are passed on, and none once the reward is taken.
    if (deed === Module.stage && !sprintOf(player).takeState) sendSprint(player);
  },
};

export const answers: ServerModule['answers'] = {
  c_4003(player, id) {
    const gift = gifts.get(id);
    if (!gift || !hasOpened(player, gift.moduleId)) return refuse(player, GIFT_LOCKED);
    // A repeated claim gives nothing, but the client still gets the list.
    if (!claimedOf(player).has(id)) award(player, gift.reward);
    claimedOf(player).add(id);
    sendGifts(player);
  },

  c_11620: sendSprint,
  c_11622(player) {
    // The list is empty when nothing can be claimed, so the client then just gets the unchanged
    // record.
    for (const reward of takeSprintReward(player)) grant(player, reward);
    sendSprint(player);
  },
};
