import type { CoupleAchievementRow, CoupleGiftRow } from '#module/marriage/tables';
import type { WedRate } from '#protocol/marriage';
import { CoupleDeed } from '../../content/marriage.ts';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { clock } from '../../world/clock.ts';
import { playerOf } from '../../world/people.ts';
import { rowsById } from '../../world/tables.ts';
import { award } from '../bag.ts';
import { roleOf } from '../login.ts';
import { mailUnclaimed } from '../mail.ts';
import { marriageOf } from './marriage.ts';
import { ROSES } from './regard.ts';

// The achievements of couples, and the gifts for their recharges.

const achievements = rowsById('marriageActive');
const gifts = rowsById('marriageRechargeAcc');
const CENTS = 100;
/** The recharge that a robot brings into the marriage, in yuan. */
const ROBOT_RECHARGE = { usual: 12, late: 60 };

interface State {
  recharge: number;
  claimedGifts: number[];
  roses: number;
  claimed: number[];
}
const free = (): State => ({ recharge: 0, claimedGifts: [], roses: 0, claimed: [] });
const stateOf = (player: Player): State =>
  player.part('coupleGifts', (isLateGame) => ({
    ...free(),
    ...(isLateGame &&
      roleOf(player).partner && {
        recharge: ROBOT_RECHARGE.late,
        claimedGifts: [1],
        roses: 60,
        claimed: [101, 102, 201, 301],
      }),
  }));

function ratesOf(player: Player): WedRate[] {
  const { marryTime, holdWedding, blessings } = marriageOf(player);
  if (!roleOf(player).partner) return [];
  const values = {
    [CoupleDeed.days]: holdWedding ? clock.daySince(marryTime) : 0,
    [CoupleDeed.roses]: stateOf(player).roses,
    [CoupleDeed.blessings]: blessings.length,
  };
  return Object.entries(values).map(([key, value]) => ({ key: Number(key), value }));
}

const sendGifts = (player: Player): void => {
  const { recharge, claimedGifts: recList } = stateOf(player);
  player.send(8568, { recharge, recList });
};
/**
 * Mails the rewards of the achievements that the couple has reached. The married life has no button for their screen,
 * and a divorce would take them.
 */
function payAchievements(player: Player): void {
  const { claimed } = stateOf(player);
  const rates = ratesOf(player);
  const isReached = ({ type, need }: CoupleAchievementRow): boolean =>
    rates.some(({ key, value }) => key === type && value >= need);
  const reached = [...achievements.values()].filter((row) => !claimed.includes(row.id) && isReached(row));
  if (!reached.length) return;
  claimed.push(...reached.map(({ id }) => id));
  const names = reached.map(({ name }) => `“${name}”`).join('、');
  const rewards = reached.map(({ reward }) => reward);
  mailUnclaimed(player, '恋爱成就', rewards, `你和伴侣达成了${names}，这是你的奖励。`);
  player.send(8563, { recList: claimed });
}

function send(player: Player): void {
  payAchievements(player);
  player.send(8560, { rates: ratesOf(player), recList: stateOf(player).claimed });
  sendGifts(player);
}
function sendRate(player: Player, type: number): void {
  const rate = ratesOf(player).find(({ key }) => key === type);
  if (rate) player.send(8561, { rate });
  payAchievements(player);
}

const canClaim = ({ recharge, claimedGifts }: State, { id, needNumber }: CoupleGiftRow): boolean =>
  !claimedGifts.includes(id) && recharge >= needNumber;

/** Mails the gifts that the couple has reached and the player hasn't claimed: their recharge ends with the couple. */
function mailGifts(player: Player): void {
  const state = stateOf(player);
  const left = [...gifts.values()].filter((row) => canClaim(state, row));
  state.claimedGifts.push(...left.map(({ id }) => id));
  const rewards = left.map(({ reward }) => reward);
  mailUnclaimed(player, '恋爱礼盒', rewards, '你已恢复单身，这是你尚未领取的恋爱礼盒。');
}

export const entered: ServerModule['entered'] = send;
export const hears: ServerModule['hears'] = {
  newDay: send,
  partnerChanged(player) {
    const { partner } = roleOf(player);
    const { holdWedding } = marriageOf(player);
    const state = stateOf(player);
    if (!partner) mailGifts(player);
    // A new couple starts from zero. But what was claimed stays claimed: each new partner brings some recharge and the
    // first achievements with him, so their rewards could be had again and again.
    if (!holdWedding)
      Object.assign(state, free(), {
        recharge: partner && !playerOf(player.world, partner.id) ? ROBOT_RECHARGE.usual : 0,
        claimedGifts: state.claimedGifts,
        claimed: state.claimed,
      });
    send(player);
  },
  blessed: (player) => sendRate(player, CoupleDeed.blessings),
  task(player, deed, times) {
    if (deed !== ROSES) return;
    stateOf(player).roses += times;
    sendRate(player, CoupleDeed.roses);
  },
  paid(player, { price }) {
    const { partner } = roleOf(player);
    if (!partner) return;
    for (const one of [player, playerOf(player.world, partner.id)]) {
      if (!one) continue;
      stateOf(one).recharge += price / CENTS;
      sendGifts(one);
    }
  },
};

export const answers: ServerModule['answers'] = {
  c_8562: payAchievements,
  c_8567(player, id) {
    const row = gifts.get(id);
    const state = stateOf(player);
    if (!row || !roleOf(player).partner || !canClaim(state, row)) return;
    state.claimedGifts.push(id);
    award(player, row.reward);
    sendGifts(player);
  },
};
