/*
 * Lets a player who has opened all books spend items on points of three types, a limited number of
 * times a day, and turns the points into attributes. An upgrade changes the points first and sends
 * the attributes afterwards, so that they include the new points.
 */
import { DAILY_UPGRADES, tables } from '../../content/godbook.ts';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { sumProps } from '../../world/props.ts';
import { spend, stock } from '../bag.ts';
import { attributeOf, hasAllBooks } from './godbook.ts';
import { powerParts, sendAttributes } from '../player.ts';

/** The points of each type of secret, from the first on. */
const pointsOf = (player: Player): number[] =>
  player.part('godBookSecret', (isLateGame) => {
    if (isLateGame) stock(player, '1641:4,1642:2,1644:2,1646:1');
    return isLateGame ? [18, 23, 6] : [0, 0, 0];
  });
const todayOf = (player: Player) => player.daily('godBookSecret', () => ({ left: DAILY_UPGRADES }));

const stateOf = (player: Player) => ({ dailyUpCount: todayOf(player).left, points: pointsOf(player) });
const send = (player: Player): void => player.send(6318, stateOf(player));

powerParts.skyBookPower.attributes.push((player) =>
  sumProps(
    tables.godBookUpType.flatMap(({ id, prop, skillId, need = 1 }) => {
      // Type ids count from 1, the array from 0. With 18 points and a need of 20, the prop counts
      // 18 times and the skill's attribute 0 times.
      const points = pointsOf(player)[id - 1]!;
      return [[prop, points] as const, [attributeOf(skillId, 1), Number(points >= need)] as const];
    }),
  ),
);

export const entered: ServerModule['entered'] = send;
export const hears: ServerModule['hears'] = { newDay: send };

export const answers: ServerModule['answers'] = {
  c_6317: send,
  c_6319(player, rowId) {
    const row = tables.godBookUp.find(({ id }) => id === rowId);
    const today = todayOf(player);
    // Spending is the last condition, so a refused request uses up no item.
    if (!row || !today.left || !hasAllBooks(player) || !spend(player, row.itemId)) return;
    today.left--;
    pointsOf(player)[row.type - 1]! += row.points;
    player.send(6320, { rowId, ...stateOf(player) });
    sendAttributes(player);
  },
};
