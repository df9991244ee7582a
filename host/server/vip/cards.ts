import type { CostSource } from '#core/items/costs';
import { Module } from '#core/jumps/modules';
import type { Privilege, PrivilegeRow } from '#module/vip/MonthCardModel';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { clock, DAY, SECOND } from '../../world/clock.ts';
import { lookSources } from '../../world/people.ts';
import { constant, rowsById, rowsOf } from '../../world/tables.ts';
import { bonusOf, type Goods, grant } from '../bag.ts';
import { roleOf } from '../login.ts';
import { mailLeftovers, postMail } from '../mail.ts';

declare module '../../Server.ts' {
  interface News {
    /** The privileges of a card have begun or ended. */
    cardsChanged(): void;
  }
}

const goods = rowsOf('recharge');
const privileges = rowsOf('privilege');
const monthGift = constant(6053).replace(',', ':');
const [MONTH, SUPREME] = [1, 2];
const nameOf = (card: number): string => (card === MONTH ? '月卡' : '至尊卡');

const stateOf = (player: Player) =>
  player.part('cards', (isLateGame) => ({
    monthTime: isLateGame ? clock.now + 18 * DAY : 0,
    supremeTime: isLateGame ? 1 : 0,
    missed: bonusOf(player.profile === 'stocked' ? '1003:120,1006:35,1007:18,2:45000' : ''),
    isRec: 0,
  }));

export const hasMonthCard = (player: Player): boolean => stateOf(player).monthTime > clock.now;
export const hasSupremeCard = (player: Player): boolean => stateOf(player).supremeTime === 1;
const owns = (player: Player, card: number): boolean =>
  (card === MONTH ? hasMonthCard : hasSupremeCard)(player);

/** How much the player's cards add in total. */
export const privilegeOf = (player: Player, key: Privilege): number =>
  privileges
    .filter(({ type }) => owns(player, type))
    .reduce((sum, { property }) => sum + Number(property.find((pair) => pair.key === key)?.value ?? 0), 0);

/** Keeps rewards that the player has missed without the supreme card: he gets them by mail once he buys it. */
export function missRewards(player: Player, rewards: Goods): void {
  const state = stateOf(player);
  state.missed = bonusOf([...state.missed, ...bonusOf(rewards)]);
  sendCards(player);
}

function sendCards(player: Player): void {
  const { monthTime, supremeTime, missed } = stateOf(player);
  player.send(3921, { monthTime, supremeTime, loseInfo: missed.map(({ id, count }) => ({ id, count })) });
}
const sendGift = (player: Player): void => player.send(3930, { isRec: stateOf(player).isRec });

function cardsChanged(player: Player): void {
  sendCards(player);
  player.tell('cardsChanged');
}
/** Ends the month card's privileges on time, unless the player prolongs it. */
function watchMonthEnd(player: Player): void {
  const state = stateOf(player);
  const { monthTime } = state;
  if (monthTime <= clock.now) return;
  clock.at(monthTime, () => {
    if (state.monthTime !== monthTime) return;
    // The client's clock may be late: by the former time, the card would still seem to run.
    state.monthTime = 0;
    cardsChanged(player);
  });
}

lookSources.push((player) => ({
  vipCard: (hasMonthCard(player) ? MONTH : 0) + (hasSupremeCard(player) ? SUPREME : 0),
}));

export const entered: ServerModule['entered'] = (player) => {
  sendCards(player);
  sendGift(player);
  watchMonthEnd(player);
};

function takeGift(player: Player): CostSource[] {
  const state = stateOf(player);
  if (state.isRec) return [];
  state.isRec = 1;
  return [monthGift];
}
/** New roles who have bought the month card get its gift by mail if they haven't claimed it when the offer ends. */
function mailGiftAtEnd(player: Player): void {
  const { name, openParam } = rowsById('menu').get(Module.monthCardGift)!;
  const lastDay = Number(openParam?.find(({ key }) => key === 'MAXROLEDAY')?.value ?? 0);
  const end = clock.midnight(lastDay + 1 - clock.daySince(roleOf(player).createTime || clock.now)) - SECOND;
  if (end < clock.now) return;
  mailLeftovers(player, {
    title: name,
    end,
    take() {
      const left = takeGift(player);
      sendGift(player);
      return left;
    },
  });
}

function giveCard(player: Player, { type, reward }: PrivilegeRow): void {
  const state = stateOf(player);
  const name = nameOf(type);
  postMail(player, {
    title: `${name}奖励`,
    message: `感谢您开通${name}，请查收奖励。`,
    rewards: reward,
  });
  if (type === MONTH) {
    state.monthTime = Math.max(clock.now, state.monthTime) + 30 * DAY;
    watchMonthEnd(player);
    mailGiftAtEnd(player);
  } else {
    state.supremeTime = 1;
    const rewards = state.missed.splice(0);
    if (rewards.length)
      postMail(player, { title: '尊卡收益', message: '这是您此前错过的副本奖励。', rewards });
  }
  cardsChanged(player);
}
/** The month card can be bought again to prolong it, the supreme card only once. */
export const offers: ServerModule['offers'] = (player) =>
  privileges.map((card) => ({
    type: 0,
    param: 1,
    order: goods.find(({ type }) => type === card.type)!.orderId!,
    title: nameOf(card.type),
    isOpen: () => card.type === MONTH || !hasSupremeCard(player),
    give: () => giveCard(player, card),
    ...(card.type === MONTH && { goods: card.reward }),
  }));

export const answers: ServerModule['answers'] = {
  c_3920: sendCards,
  c_3931(player) {
    if (hasMonthCard(player))
      player.send(1126, { rewards: takeGift(player).flatMap((gift) => grant(player, gift)) });
    sendGift(player);
  },
};
