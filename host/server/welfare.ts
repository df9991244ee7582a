/*
 * Runs the welfare panels: rewards for online time, monthly sign-in, login gifts, weekly boxes,
 * feature previews and gift codes. Entering the game, or a new day while connected, goes through
 * `sendAll`, where `beginDay` first rolls the counters over and the senders then report them. Most
 * claims pass through `claim`, which records the row's id before it grants, so that a repeated
 * request gives nothing. Rewards that were earned but not fetched are mailed when their week,
 * cycle or preview ends. Long-lived progress is in `stateOf`, today's online time in `todayOf`.
 */
import type { CostSource } from '#core/items/costs';
import { MAKE_UP_COST, type WelfareRow, welfType } from '#module/welfare/tables';
import { CodeRefusal, GIFT_CODES } from '../content/welfare.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { clock, DAY, MINUTE } from '../world/clock.ts';
import { rowsById, rowsOf } from '../world/tables.ts';
import { award, grant, spend } from './bag.ts';
import { refuse } from './chat.ts';
import { hasOpened } from './guide/guide.ts';
import { roleOf } from './login.ts';
import { mailLeftovers, mailUnclaimed, postMail } from './mail.ts';

/** Days of a sign-in cycle, and of a round of login gifts. */
const CYCLE = 30;
const ROUND = 7;
/** The late-game player has missed some sign-ins, can claim some login gifts, and has been in the game today. */
const LATE_GAME = { missedDays: [4, 9], claimedGifts: 9, timeToday: 20 * MINUTE };
/** The weekly boxes open on this day of the server. */
const WEEKLY_FROM = 8;

const welfare = rowsById('welfare');
const previews = rowsById('welfarePreview');
const makeUpCost = rowsById('common').get(MAKE_UP_COST)?.value;
/**
 * The order of the table is kept, and `c_4304` relies on it: the first seven login gifts form the
 * first round, the others the second.
 */
const idsOf = (type: number): number[] =>
  rowsOf('welfare')
    .filter((row) => row.type === type)
    .map(({ id }) => id);

const roleDay = (player: Player): number => clock.daySince(roleOf(player).createTime || clock.now);

interface State {
  loginDays: number;
  /** The midnight before the last login day. */
  lastDay: number;
  /**
   * Counts from 0 by the role's age: days 1 to 30 are cycle 0, days 31 to 60 are cycle 1.
   */
  cycle: number;
  /**
   * Days of the current cycle, from 1 to 30, including those made up for.
   */
  signed: Set<number>;
  boxes: Set<number>;
  gifts: Set<number>;
  /** The login day on which the seventh gift was claimed. */
  seventh: number;
  /**
   * The Monday midnight of the week that `weekdays` and `weekGifts` belong to.
   */
  week: number;
  weekdays: Set<number>;
  weekGifts: Set<number>;
  /** The previews whose gifts the player has got. */
  previews: Set<number>;
  /** The previews of features that are still locked. */
  lockedPreviews: Set<number>;
  /**
   * Codes already used, trimmed and in upper case as `c_4501` compares them.
   */
  codes: Set<string>;
}
const stateOf = (player: Player): State =>
  player.part('welfare', (isLateGame) => {
    const day = roleDay(player);
    // The earlier days without the missed ones: on day 12 these are 1 to 11 without 4 and 9, so
    // nine sign-ins.
    const past = Array.from({ length: day - 1 }, (_, i) => i + 1).filter(
      (one) => !LATE_GAME.missedDays.includes(one),
    );
    // Today isn't counted yet: `lastDay` is 0, so the first `beginDay` adds it to `loginDays`.
    // Features that are open at this point stay out of `lockedPreviews`, so their previews are not
    // mailed later.
    return {
      loginDays: isLateGame ? day - 1 : 0,
      lastDay: 0,
      cycle: 0,
      signed: new Set(isLateGame ? past : []),
      boxes: new Set(),
      gifts: new Set(isLateGame ? idsOf(welfType.LoginDay).slice(0, LATE_GAME.claimedGifts) : []),
      seventh: isLateGame ? ROUND : 0,
      week: clock.monday(),
      weekdays: new Set(isLateGame ? Array.from({ length: clock.weekday }, (_, i) => i + 1) : []),
      weekGifts: new Set(isLateGame ? idsOf(welfType.WeekDay).slice(0, 1) : []),
      previews: new Set(),
      lockedPreviews: new Set(
        rowsOf('welfarePreview').flatMap(({ id, moduleId }) => (hasOpened(player, moduleId) ? [] : [id])),
      ),
      codes: new Set(),
    };
  });
const todayOf = (player: Player) =>
  player.daily('welfare', (isLateGame) => {
    // Registered together with the day's record, so that rewards reached but not claimed online
    // can still go out by mail.
    mailLeftovers(player, { title: '在线奖励', take: () => takeOnline(player) });
    return {
      before: isLateGame ? LATE_GAME.timeToday : 0,
      since: clock.now,
      claimed: new Set<number>(),
    };
  });
/** Today's online time. */
function onlineTimeOf(player: Player): number {
  // `before` holds the finished sessions of the day, and the running one counts only while the
  // player is connected.
  const { before, since } = todayOf(player);
  return before + (player.connection ? clock.now - since : 0);
}
/** Claims the rewards for today's online time. */
function takeOnline(player: Player): CostSource[] {
  const { claimed } = todayOf(player);
  const time = onlineTimeOf(player);
  const left = rowsOf('welfare').filter(
    ({ id, type, condition }) => type === welfType.Online && !claimed.has(id) && time >= condition * MINUTE,
  );
  // Marked before the rewards are handed over, so that a later claim can't give them again.
  for (const { id } of left) claimed.add(id);
  return left.map(({ reward }) => reward);
}

/** The servers' day that began at this midnight. */
const serverDayOf = (midnight: number): number => (midnight - clock.openTime) / DAY + 1;

function mailLeft(
  player: Player,
  title: string,
  type: number,
  claimed: ReadonlySet<number>,
  isMet: (row: WelfareRow) => boolean,
): void {
  const rewards = rowsOf('welfare')
    .filter((row) => row.type === type && !claimed.has(row.id) && isMet(row))
    .map(({ reward }) => reward);
  mailUnclaimed(player, title, rewards, '新的一轮已开始，这是您尚未领取的奖励。');
}

/**
 * Counts today as a login day. Clears what ended with last week or the last sign-in cycle, and mails the boxes that the
 * player had earned and not claimed.
 */
function beginDay(player: Player): void {
  const state = stateOf(player);
  const today = clock.midnight();
  // `beginDay` can run many times a day, at each entry, but only the first run counts a login day.
  if (state.lastDay !== today) state.loginDays++;
  state.lastDay = today;
  // The old week decides about the mail, so this has to come before `week` is replaced and the
  // sets are cleared. If its Monday was server day 2, its Sunday was day 8 (2 + 6) and the boxes
  // are mailed; with Monday on day 1 the week ended on day 7, and they are dropped.
  if (state.week !== clock.monday()) {
    const { weekdays, weekGifts } = state;
    // The boxes of a week before they opened were never promised to the player.
    if (serverDayOf(state.week) + 6 >= WEEKLY_FROM)
      mailLeft(player, '每周登录', welfType.WeekDay, weekGifts, ({ condition }) => weekdays.has(condition));
    state.week = clock.monday();
    state.weekdays.clear();
    state.weekGifts.clear();
  }
  state.weekdays.add(clock.weekday);
  // Role day 30 gives 0 and day 31 gives 1. The early return leaves the sign-ins alone within a
  // cycle, so anything that must happen daily belongs above it.
  const cycle = Math.floor((roleDay(player) - 1) / CYCLE);
  if (state.cycle === cycle) return;
  state.cycle = cycle;
  const { boxes, signed } = state;
  mailLeft(player, '累计签到', welfType.WelfDailyBox, boxes, ({ condition }) => signed.size >= condition);
  state.signed.clear();
  state.boxes.clear();
}

function sendOnline(player: Player): void {
  player.send(4301, {
    onlineDay: stateOf(player).loginDays,
    surOnlineTime: onlineTimeOf(player),
    claimedIds: [...todayOf(player).claimed],
  });
}
function sendSignIn(player: Player): void {
  const { signed, boxes } = stateOf(player);
  const signInfo = Array.from({ length: CYCLE }, (_, i) => (signed.has(i + 1) ? 1 : 0));
  player.send(4303, { signInfo, rewardedIds: [...boxes] });
}
function sendLoginDays(player: Player, bonus: ReturnType<typeof grant> | null = null): void {
  const { gifts, seventh } = stateOf(player);
  player.send(4305, { rewardedIds: [...gifts], rewardDay7OnlineDay: seventh, bonus });
}
function sendWeek(player: Player): void {
  const { weekdays, weekGifts } = stateOf(player);
  const isOpen = clock.day >= WEEKLY_FROM ? 1 : 0;
  player.send(4308, { isOpen, loginDays: [...weekdays], claimedIds: [...weekGifts] });
}
const sendPreviews = (player: Player): void =>
  player.send(9402, { claimedIds: [...stateOf(player).previews] });

/** Mails the gifts of features that have opened: their previews, where the player could claim them, are gone. */
function mailPreviews(player: Player): void {
  const { previews: claimed, lockedPreviews } = stateOf(player);
  // Removing an entry from a Set while iterating over it is allowed in JavaScript. A preview
  // leaves the locked list as soon as its feature is open, claimed or not, so it is settled once.
  for (const id of lockedPreviews) {
    const { moduleId, reward } = previews.get(id)!;
    if (!hasOpened(player, moduleId)) continue;
    lockedPreviews.delete(id);
    if (claimed.has(id)) continue;
    claimed.add(id);
    mailUnclaimed(player, '功能预览', [reward]);
  }
}

function sendAll(player: Player): void {
  beginDay(player);
  sendOnline(player);
  sendSignIn(player);
  sendLoginDays(player);
  sendWeek(player);
  sendPreviews(player);
}

/** Grants a row's reward once, if the row has this type and its condition is met. */
function claim(
  player: Player,
  [id, type]: readonly [id: number, type: number],
  claimed: Set<number>,
  isMet: (row: WelfareRow) => boolean,
) {
  const row = welfare.get(id);
  // The type must match too: otherwise an id from another panel could be claimed under the wrong
  // condition. Null means refused.
  if (row?.type !== type || claimed.has(id) || !isMet(row)) return null;
  claimed.add(id);
  return grant(player, row.reward);
}

function signDay(player: Player, { condition, reward, vipLv = 0 }: WelfareRow): void {
  const { signed } = stateOf(player);
  // The remainder would be 0 on the last day of a cycle, hence the fallback: day 30 gives 30, day
  // 31 gives 1, day 45 gives 15.
  const today = roleDay(player) % CYCLE || CYCLE;
  if (signed.has(condition) || condition > today) return;
  // Today's sign-in is free and an earlier day of the cycle costs the make-up price. Later days
  // were turned away above, before anything is spent.
  if (condition < today && !spend(player, makeUpCost)) return;
  signed.add(condition);
  // A row without a VIP level gives its reward once; otherwise players at that level or higher get
  // it twice.
  const times = vipLv > 0 && roleOf(player).vipLv >= vipLv ? 2 : 1;
  award(player, reward, times);
}

export const entered: ServerModule['entered'] = (player) => {
  // Must come before `sendAll`: with the old start, the time since the player left would count as
  // online time.
  todayOf(player).since = clock.now;
  sendAll(player);
};

export const hears: ServerModule['hears'] = {
  newDay: (player) => {
    if (player.connection) sendAll(player);
  },
  levelChanged: mailPreviews,
  timeSet: sendOnline,
  timeAsked: sendOnline,
  left(player) {
    const today = todayOf(player);
    // Moves the session into `before` and restarts `since`, so that no stretch is counted twice.
    today.before += clock.now - today.since;
    today.since = clock.now;
  },
};

export const answers: ServerModule['answers'] = {
  c_4302(player, id) {
    const time = onlineTimeOf(player);
    const isMet = ({ condition }: WelfareRow): boolean => time >= condition * MINUTE;
    player.send(1126, { rewards: claim(player, [id, welfType.Online], todayOf(player).claimed, isMet) });
    sendOnline(player);
  },
  c_4304(player, id) {
    const state = stateOf(player);
    const place = idsOf(welfType.LoginDay).indexOf(id);
    // An unknown id has place -1 and counts as first round, but `claim` then refuses it.
    const isSecond = place >= ROUND;
    // The second round counts from the login day on which the first was completed: with `seventh`
    // at 9, login day 10 is its day 1.
    const day = isSecond ? state.loginDays - state.seventh : state.loginDays;
    // `>` binds tighter than `===`: first-round gifts are open while `seventh` is 0, second-round
    // gifts once it is set.
    const isOn = isSecond === state.seventh > 0;
    const bonus = claim(
      player,
      [id, welfType.LoginDay],
      state.gifts,
      ({ condition }) => isOn && day >= condition,
    );
    // `claim` has already added this id, so the check sees the complete round. Afterwards
    // first-round claims give null, and the mark stays where it is.
    if (
      bonus &&
      !isSecond &&
      idsOf(welfType.LoginDay)
        .slice(0, ROUND)
        .every((one) => state.gifts.has(one))
    )
      state.seventh = state.loginDays;
    sendLoginDays(player, bonus);
  },
  c_4306(player, id) {
    const row = welfare.get(id);
    if (row?.type === welfType.WelfDaily) signDay(player, row);
    sendSignIn(player);
  },
  c_4307(player, id) {
    const { boxes, signed } = stateOf(player);
    // The number of signed days counts, not whether they are consecutive.
    const isMet = ({ condition }: WelfareRow): boolean => signed.size >= condition;
    player.send(1126, { rewards: claim(player, [id, welfType.WelfDailyBox], boxes, isMet) });
    sendSignIn(player);
  },
  c_4309(player, id) {
    const { weekdays, weekGifts } = stateOf(player);
    claim(player, [id, welfType.WeekDay], weekGifts, ({ condition }) => weekdays.has(condition));
    sendWeek(player);
  },
  c_4501(player, text) {
    const code = text.trim().toUpperCase();
    const { codes } = stateOf(player);
    // Only the table's own keys are codes, not names inherited from Object.
    if (!Object.hasOwn(GIFT_CODES, code)) return refuse(player, CodeRefusal.unknown);
    if (codes.has(code)) return refuse(player, CodeRefusal.used);
    codes.add(code);
    const message = '感谢您使用激活码，奖励请在附件中领取。';
    postMail(player, { title: '激活码奖励', message, rewards: GIFT_CODES[code]! });
  },
  c_9401(player, id) {
    const claimed = stateOf(player).previews;
    const row = previews.get(id);
    if (row && !claimed.has(id)) {
      // This mark also keeps `mailPreviews` from sending the same gift when the feature opens.
      claimed.add(id);
      award(player, row.reward);
    }
    sendPreviews(player);
  },
};

export const services: ServerModule['services'] = {
  /** The picture with the code that leads to the customer service. */
  'wxgame/wxgame_qr.php': () => 'kf_ewm_01',
};
