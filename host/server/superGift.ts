import { Module } from '#core/jumps/modules';
import { PaySource } from '#activity/ActivityType';
import { type RequiteGiftRow, RequiteGiftType, type SpecialGiftBagRow } from '#module/superGift/tables';
import type { SuperGiftInfo } from '#protocol/superGift';
import { addPromotion } from './activity/plans.ts';
import { sells } from './activity/rules.ts';
import { addRules, type Run } from './activity/Run.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { clock, MINUTE } from '../world/clock.ts';
import { rowsById } from '../world/tables.ts';
import { worthOf } from '../world/worth.ts';
import { award } from './bag.ts';
import { goddessesOf } from './goddess.ts';
import { roleOf } from './login.ts';
import { mailLeftovers } from './mail.ts';
import { powerOf, Reason } from './player.ts';

// ---- gift bags ----

const rows = rowsById('specialGiftBag');
const ENDLESS = -1;
const ON_SALE = 0;
const BOUGHT = 1;
const CLAIMED = 2;

/**
 * At which level each bag comes, and for how many minutes it stays; 0 for good. The feature that needs its goods is
 * open then.
 */
const arrivals = [
  { id: 301, level: 27, minutes: 0 },
  { id: 302, level: 70, minutes: 120 },
  { id: 303, level: 30, minutes: 15 },
  { id: 304, level: 57, minutes: 30 },
  { id: 305, level: 36, minutes: 60 },
  { id: 306, level: 41, minutes: 90 },
];
const BOUGHT_IN_LATE_GAME = 304;

const bagsOf = (player: Player): Map<number, SuperGiftInfo> => player.part('superGift', () => new Map());

/** Gives the player the new bags for his level. */
function offerNew(player: Player): SuperGiftInfo[] {
  const bags = bagsOf(player);
  const due = arrivals.filter(({ id, level }) => !bags.has(id) && roleOf(player).level >= level);
  return due.map(({ id, minutes }) => {
    const state = id === BOUGHT_IN_LATE_GAME && player.profile === 'late' ? BOUGHT : ON_SALE;
    const info = { id, time: minutes ? clock.now + minutes * MINUTE : ENDLESS, state };
    bags.set(id, info);
    return info;
  });
}
const sendBag = (player: Player, info: SuperGiftInfo): void =>
  player.send(6901, { gifts: [info], announce: 0 });

/** Also sends claimed bags: the client may still show them after a lost connection. */
export const entered: ServerModule['entered'] = (player) => {
  offerNew(player);
  player.send(6901, { gifts: [...bagsOf(player).values()], announce: 0 });
};
export const hears: ServerModule['hears'] = {
  levelChanged(player) {
    const gifts = offerNew(player);
    if (gifts.length) player.send(6901, { gifts, announce: 1 });
  },
};

/** The client claims a bag when its time ends. If the player is offline, a mail brings the bag a little later. */
const GRACE = MINUTE;
function buy(player: Player, info: SuperGiftInfo, { name, reward }: SpecialGiftBagRow): void {
  info.state = BOUGHT;
  sendBag(player, info);
  if (info.time === ENDLESS) return;
  mailLeftovers(player, {
    title: name,
    end: info.time + GRACE,
    take() {
      if (info.state !== BOUGHT) return [];
      info.state = CLAIMED;
      sendBag(player, info);
      return [reward];
    },
  });
}
export const offers: ServerModule['offers'] = (player) =>
  [...bagsOf(player).values()].map((info) => {
    const row = rows.get(info.id)!;
    return {
      type: PaySource.superGift,
      param: info.id,
      order: row.rechargeId ?? 0,
      title: row.name,
      isOpen: () => info.state === ON_SALE && (info.time === ENDLESS || clock.now < info.time),
      give: () => buy(player, info, row),
      goods: row.reward,
    };
  });

export const answers: ServerModule['answers'] = {
  c_6902(player, id) {
    const info = bagsOf(player).get(id);
    if (!info) return;
    if (info.state === BOUGHT) {
      award(player, rows.get(id)!.reward);
      info.state = CLAIMED;
    }
    sendBag(player, info);
  },
  /** Drops an expired bag, but keeps its record, so that the bag doesn't come again. */
  c_6904(player, id) {
    const info = bagsOf(player).get(id);
    if (info?.state === ON_SALE && info.time !== ENDLESS) info.state = CLAIMED;
  },
};

// ---- gifts for growing stronger ----

const { Power, GoddessNum } = RequiteGiftType;
const gift = (
  id: number,
  param: number,
  price: number,
  reward: string,
  type: RequiteGiftRow['type'] = Power,
): RequiteGiftRow => ({
  id,
  type,
  param,
  desc: type === Power ? '战力回馈礼包' : '女神回馈礼包',
  cost: price ? `1:${price}` : '',
  originalCost: `1:${worthOf(reward)}`,
  limit: 1,
  reward,
  // Offers open only by their button, not automatically.
  tips: 0,
});

addPromotion(
  {
    id: 2106,
    activityType: 'requiteGift',
    moduleId: Module.requiteGift,
    activityName: '回馈礼包',
    desc: '战力提升，超值礼包随之开启',
    icon: 'activity_btn_hklb',
    sortId: 10,
    startDay: 8,
    duration: 14,
  },
  {
    requiteGift: [
      gift(210_601, 1000, 98, '1110:5,1003:50,1006:10,1007:10'),
      gift(210_602, 200_000, 198, '1110:10,1003:100,1006:20,1009:10'),
      gift(210_603, 1_000_000, 328, '1110:20,1006:50,1009:20,1005:2'),
      gift(210_604, 5_000_000, 648, '1110:50,1006:100,1009:50,1005:5'),
      gift(210_611, 2, 0, '1004:5,1008:10', GoddessNum),
      gift(210_612, 4, 128, '1004:10,1008:30,1102:2', GoddessNum),
      gift(210_613, 8, 298, '1004:20,1008:60,1102:5', GoddessNum),
    ],
  },
);

const isReached = ({ player }: Run, { type, param }: RequiteGiftRow): boolean =>
  (type === Power ? powerOf(player) : goddessesOf(player).size) >= param;
addRules<RequiteGiftRow>('requiteGift', {
  ...sells(isReached, undefined, Reason.gift),
  /** The free gifts that the player has earned. */
  takeLeft(run) {
    const { counts } = run.progress;
    const left = run.rows.filter((row) => !row.cost && !counts[row.id] && isReached(run, row));
    for (const { id } of left) counts[id] = 1;
    return left.map(({ reward }) => reward);
  },
});
