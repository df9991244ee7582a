import { Module } from '#core/jumps/modules';
import { callPlt, hasPlt, lanTxt } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { openPopup } from '#core/mainScreen/openModule';

/** The channel with push notifications. Their settings take the place of the privacy texts. */
const PUSH_CHANNEL = 11;
/** The channel that shows the privacy policy as a web page. */
const PRIVACY_PAGE_CHANNEL = 5;

/** The action of a button: open a popup or a module, call a function of the channel, or run own code. */
type Action = { view: string } | { module: number } | { call: string } | (() => void);

export interface SettingButton {
  /** The page around the game can show or hide buttons by this id. Two buttons share an id. */
  readonly id: number;
  readonly icon: string;
  /** The key of the button's name in the language table. */
  readonly name: keyof typeof lanTxt;
  /** Decides whether the button is shown: the name of a property of the channel, or a function. */
  readonly shows: string | (() => boolean);
  readonly onClick: Action;
}

const pid = (): number => Number(callPlt('pid'));
const always = (): boolean => true;

const hasPrivacy = (): boolean =>
  pid() === PRIVACY_PAGE_CHANNEL ? !!js_gameVars.privacyHost : pid() !== PUSH_CHANNEL;

function openPrivacy(): void {
  if (pid() === PRIVACY_PAGE_CHANNEL) openPopup('PrivacyView', { params: ['', lanTxt.k_1859, false] });
  else if (hasPlt('toOpenPrivacy')) callPlt('toOpenPrivacy');
  else openPopup('GamePrivacyView');
}

const buttons: readonly SettingButton[] = (
  [
    [0, 'yxgg', 'settingNotices', always, { view: 'GameNoticeView' }],
    [1, 'ys', 'settingPrivacy', hasPrivacy, openPrivacy],
    [2, 'yhzx', 'settingUserCentre', 'getHasUserCenter', { call: 'toOpenUserCente' }],
    [3, 'kefu', 'settingService', 'getHasCustomServer', { call: 'toOpenCustomServer' }],
    [12, 'kefuorder', 'settingOrders', 'getHasCustomServerWorkOrder', { call: 'toCustomServerWorkOrder' }],
    [4, 'luntan', 'settingForum', 'getHasForum', { call: 'toOpenForum' }],
    [5, 'zhuxiao', 'settingLogout', 'getHasLoginOut', { call: 'toLoginOut' }],
    [6, 'lxgm', 'settingContact', 'getHasContactGm', { view: 'ContactGmView' }],
    [7, 'jbyj', 'settingReport', 'getHasRwdReport', { view: 'RewardReportView' }],
    [8, 'gjzs', 'settingAssistant', always, { module: Module.assistant }],
    [9, 'bq', 'settingStronger', () => false, () => void linkModel.doLinkTo(Module.stronger, false, [0])],
    [10, 'wxjq', 'settingGroup', 'getWeixinjiaqun', { view: 'WxJiaQunView' }],
    [11, 'zhgl', 'settingAccount', 'getHasAccountManager', { call: 'toOpenAccountManager' }],
    [11, 'fcm', 'settingPush', () => pid() === PUSH_CHANNEL, { view: 'FCMPushView' }],
    [13, 'fcm', 'settingPermission', 'hasOpenSysSetting', { view: 'MobileSettingView' }],
  ] as const
).map(([id, icon, name, shows, onClick]) => ({ id, icon: `sz_btn_${icon}_png`, name, shows, onClick }));

/** The buttons of this channel, in their order. */
export const shownButtons = (): SettingButton[] =>
  buttons.filter(({ id, shows }) => {
    const wanted = js_gameVars.hasOpenFunBtn?.[id];
    return wanted ?? (typeof shows === 'string' ? !!callPlt(shows) : shows());
  });

export function runAction(action: Action): void {
  if (typeof action === 'function') action();
  else if ('view' in action) openPopup(action.view);
  else if ('module' in action) linkModel.doLinkTo(action.module);
  else callPlt(action.call);
}
