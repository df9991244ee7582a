import type { Fn } from '#engine';
import { asks, dayOf, given, kept, opens, post, serverTime, sheet, tell } from './page.ts';

type Members = Record<string, unknown>;

/** Events of the native app. */
const Host = {
  bound: 6,
  shownAgain: 8,
  moveSigned: 19,
  token: 25,
  membership: 26,
  consent: 28,
  videoSeen: 29,
} as const;

const yes = (...names: string[]): Members => Object.fromEntries(names.map((name) => [name, true]));
const open = (...names: string[]): Members => Object.fromEntries(names.map((name) => [name, opens(name)]));

const signsMoves: Members = {
  getHasUserMove: true,
  reqUserMoveSign: () =>
    sheet('reqUserMoveSign', () => post(Host.moveSigned, `${location.origin}/home/move`)),
};

// ---- mini games ----

/** Where the game was opened from: `&scene=1001&orgin=1&playerid=7`. */
function launchParams(): object | null {
  const { scene, ...query } = Object.fromEntries(given) as Record<string, string>;
  return scene || query['orgin'] ? { scene: Number(scene) || 0, query } : null;
}

/** The runtime's part that draws friends; only mini games have it. */
function openDataContext(): void {
  const canvas = document.createElement('canvas');
  [canvas.width, canvas.height] = [520, 640];
  const drawing = canvas.getContext('2d')!;
  drawing.fillStyle = '#fef3d3';
  drawing.font = '28px sans-serif';
  ['星河里的旅人', '月见草', '小鹿'].forEach((name, i) =>
    drawing.fillText(`${i + 1}  ${name}`, 40, 70 + i * 80),
  );
  const wx = { getOpenDataContext: () => ({ canvas, postMessage: () => {} }) };
  Object.assign(globalThis, { wx, sharedCanvas: canvas });
}

function miniGame(): Members {
  openDataContext();
  return {
    loadMain: (loaded: Fn, receiver: unknown) => void loaded.call(receiver),
    launchParams: launchParams(),
    setClipboardData: (text: string) => void navigator.clipboard?.writeText(text).catch(() => {}),
  };
}

/** When the player comes back to the game, he counts as having followed the channel's account. */
function watchAbsence(): void {
  document.addEventListener('visibilitychange', () => {
    if (document.hidden) return;
    kept.set('follows', 1);
    post(Host.shownAgain, launchParams());
  });
}

// ---- the cash packet ----

const DAYS = 7;
interface Packet {
  isOn: number;
  startTime: number;
  rewardDay: number;
  lastRewardTime: number;
  /** In cents. */
  leftRMB: number;
}
/** Each role has a packet of its own. */
const keyOf = (playerId: number): string => `packet ${playerId}`;
const present = (): number => serverTime() ?? Date.now();
const packetOf = (playerId: number): Packet =>
  kept.get(keyOf(playerId), { isOn: 1, startTime: present(), rewardDay: 0, lastRewardTime: 0, leftRMB: 0 });
/** The first day is that of the start. */
const isOver = ({ startTime }: Packet): boolean => dayOf(present()) >= dayOf(startTime) + DAYS;

/** Seven days bring a little money each; it can be taken out at any time. */
function getPacketInfo(
  operation: string,
  { playerId = 0, day = 0 }: { playerId?: number; day?: number } = {},
): Promise<object> {
  const now = packetOf(playerId);
  const refused = (errorCode: number, errorMsg: string) =>
    Promise.resolve({ errorCode, errorMsg, data: null });
  if (operation === 'rewardRedPacket') {
    const isDue = day === now.rewardDay + 1 && day <= DAYS && dayOf(now.lastRewardTime) !== dayOf(present());
    if (!isDue || isOver(now)) return refused(1001, '今日已领取');
    Object.assign(now, { rewardDay: day, lastRewardTime: present(), leftRMB: now.leftRMB + 10 * day });
  } else if (operation === 'getCash') {
    if (!now.leftRMB) return refused(1002, '余额不足');
    now.leftRMB = 0;
  }
  // Money that is left can be taken out later, too.
  now.isOn = now.leftRMB || !isOver(now) ? 1 : 0;
  kept.set(keyOf(playerId), now);
  return Promise.resolve({ errorCode: 0, errorMsg: '', data: now });
}

// ---- push messages and memberships ----

/** The login screen's consent text, for players who read English; its links open the agreements. */
const englishConsent: Members = {
  getUserPreTxt:
    "I have read and agree to the <font color='#6eb84a'><u><a href='event:UserService'>Terms of Service</a></u></font>" +
    " and the <font color='#6eb84a'><u><a href='event:Privacy'>Privacy Policy</a></u></font>.",
};

function consent(name: string, key: string): Members {
  const save = (value: boolean): void => {
    kept.set(key, value);
    post(Host.consent, { key, value });
  };
  return { [`get${name}`]: () => kept.get<boolean | undefined>(key, undefined), [`toSave${name}`]: save };
}

/** `&blue=3&yearly=1&luxury=1` */
function showMembership(level: number, isYearly: boolean, isLuxury: boolean): void {
  js_gameVars.qqhallInfo = {
    is_blue_vip: level > 0,
    blue_vip_level: level,
    is_blue_year_vip: isYearly,
    is_super_blue_vip: isLuxury,
  };
  post(Host.membership);
}
const YEARLY = 2;
const LUXURY = 3;
/** Adds to the membership that the player has already. */
function buyMembership(kind: number): void {
  const { blue_vip_level, is_blue_year_vip, is_super_blue_vip } = js_gameVars.qqhallInfo ?? {};
  showMembership(
    Math.max(1, Number(blue_vip_level) || 0),
    !!is_blue_year_vip || kind === YEARLY,
    !!is_super_blue_vip || kind === LUXURY,
  );
}

/** Imitates a real-name script, which refuses payments until the player has given his name. */
function askName(): void {
  const page = globalThis as unknown as { VqtSmz: object; postMessage(message: object): void };
  js_gameVars.openFcmSys = 1;
  page.VqtSmz = {
    userInfo: { birthday: '20000101', completeTime: 1_700_000_000, pi: 'local' },
    init: (_account: string, callback: (answer: object) => void) =>
      void setTimeout(() => callback({ code: 0, completeAuth: kept.get('named', 0) ? 0 : 1, isAdult: 1 })),
    invalidUserPay: () =>
      sheet('realName', () => {
        kept.set('named', 1);
        page.postMessage({ cmd: 'vqtSmzUpdateState', args: { completeAuth: 0, isAdult: 1 } });
      }),
  };
}

/** The members that each channel's adapter has beside the common ones. */
export const channels: Readonly<Record<number, () => Members>> = {
  7: () => {
    watchAbsence();
    return {
      ...miniGame(),
      checkFocus: () => kept.get('follows', 0),
      bindPhone: () => sheet('bindPhone', () => post(Host.bound)),
      ...yes('getSuperVip', 'getWeixinjiaqun'),
      ...open('clearCache'),
    };
  },
  8: () => ({
    ...miniGame(),
    getPacketInfo,
    ...Object.fromEntries(
      ['addColorSign', 'saveDesktop', 'sendOnceSubscrite'].map((name) => [name, asks(name)]),
    ),
  }),
  9: () => {
    askName();
    // A player who gave his name with another role needn't do it again.
    const entered = (): void => void (kept.get('named', 0) && tell('realName'));
    return { ...open('force', 'downLoadWD'), entered };
  },
  11: () => ({
    ...englishConsent,
    gooleFcmToken: 'local-token',
    ...consent('IsCollectAd', 'isCollectAd'),
    ...consent('IsNightPush', 'isNightPush'),
    ...yes('getIsOpenKrRewardVideo', 'getShowPayPurchaseFix'),
    ...open('toPayPurchaseFix', 'toOpenOneStorePointzone'),
    toPreLoadAdVideo: () => {},
    toPlayAdVideo: () => sheet('toPlayAdVideo', () => post(Host.videoSeen)),
    // The device has got its token by now.
    entered: () => void setTimeout(post, 3000, Host.token),
  }),
  12: () => signsMoves,
  15: () => ({
    ...signsMoves,
    ...yes('getHasSVIP', 'getHasUserCenter', 'getHasCustomServer', 'getHasCustomServerWorkOrder'),
    ...yes('getHasForum', 'getHasContactGm', 'getHasRwdReport', 'getHasAccountManager', 'hasOpenSysSetting'),
    ...open('toOpenUserCente', 'toOpenCustomServer', 'toCustomServerWorkOrder', 'toOpenForum'),
    ...open('toOpenAccountManager', 'toOpenSysSetting', 'toGuanZhu', 'toOpenSVIP', 'toOpenCafe'),
    // The login names the player's state here, and wants nothing opened.
    toOpenFCM: (isAdult?: number) => void (isAdult === undefined && sheet('toOpenFCM')),
    setKefuInfo: (label: { text: string }) => void (label.text = '客服热线：400-000-0000'),
  }),
  17: () => ({
    getBlueUserInfo: () => {
      // A membership that was bought since the start counts.
      if (js_gameVars.qqhallInfo) post(Host.membership);
      else showMembership(Number(given.get('blue')) || 0, !!given.get('yearly'), !!given.get('luxury'));
    },
    openLanzhuan: (kind = 1) => sheet('openLanzhuan', () => buyMembership(kind)),
    ...open('openGuanwang'),
  }),
  20: () => ({ saveDesktop: asks('saveDesktop') }),
  23: () => englishConsent,
};
