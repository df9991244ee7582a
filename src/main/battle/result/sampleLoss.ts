/*
 * Builds the two inputs of a loss screen: lists of rewards by variant, and extra data whose shape
 * depends on the play. The lists are built once and share their reward objects, so nobody may
 * change one in place; the data is put together at each call.
 */
import { lanTxt } from '#pub';
import type { BonusData } from '#protocol/item';
import { Play } from '#core/play/playTypes';
import { commonNum } from '#core/tables/config';

// Made-up results, for testers who want to see a loss screen from the console.

const REVIVAL_WAIT = 1905;

const reward = (bType: number, id: number, count: number, times = 1): BonusData[] =>
  Array.from({ length: times }, () => ({ bType, id, count, extraParam: 0 }));
const diamonds = reward(0, 1, 25);
/**
 * Gives several cells of one piece each, not one cell with a higher count.
 */
const pieces = (times: number): BonusData[] => reward(2, 10091, 1, times);

/** The rewards that testers see on a loss screen, by its variant. */
export const sampleRewards: Readonly<Record<number, readonly BonusData[]>> = {
  1: diamonds,
  2: [...diamonds, ...pieces(1)],
  3: [...reward(0, 10, 200), ...reward(0, 3, 732), ...reward(1, 1007, 1)],
  4: [...diamonds, ...pieces(3)],
  5: [
    diamonds,
    pieces(3),
    reward(2, 10092, 1),
    pieces(1),
    reward(1, 10091, 2, 8),
    reward(1, 10091, 1, 4),
  ].flat(),
};

/**
 * Old and new values are equal, with one star, so the ladder has no change to show.
 */
const unchanged = (tier: number, stage: number) => ({
  changeStar: { oldD: tier, oldS: stage, oldX: 1, newD: tier, newS: stage, newX: 1 },
});

export function sampleData(play: number): unknown {
  switch (play) {
    case Play.treasureBay:
      return lanTxt.k_1195;
    case Play.arena:
      return { ...unchanged(2, 5), isDouble: 0 };
    case Play.crossLadder:
      return unchanged(1, 1);
    case Play.guildWar:
    case Play.crossGuildWar:
      return { duration: commonNum(REVIVAL_WAIT) + 1, name: lanTxt.k_1200 };
    case Play.godMaze:
      return { list: [1, 2, 3] };
    default:
      return {};
  }
}
