import { Module } from '#core/jumps/modules';
import { callPlt, hasPlt, lanTxt } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { openPopup } from '#core/mainScreen/openModule';

/** The push settings and permissions of these channels. */
const PUSH_PID = 11;
/** Shows its privacy policy as a web page. */
const PAGE_PID = 5;

/** What a tap does: opens a popup or a module, lets the channel do something, or anything else. */
type Action = { view: string } | { module: number } | { call: string } | (() => void);

export interface SettingButton {
  /** By this the host page shows or hides it; two buttons may share one. */
  readonly id: number;
  readonly icon: string;
  readonly name: string;
  /** The channel's switch that decides whether it shows, or a rule. */
  readonly shows: string | (() => boolean);
  readonly onClick: Action;
}

const pid = (): number => Number(callPlt('pid'));
const always = (): boolean => true;

function openPrivacy(): void {
  if (pid() === PAGE_PID) openPopup('PrivacyView', { params: ['', lanTxt.k_1859, false] });
  else if (hasPlt('toOpenPrivacy')) callPlt('toOpenPrivacy');
  else openPopup('GamePrivacyView');
}

const buttons: readonly SettingButton[] = (
  [
    [0, 'yxgg', '游戏公告', always, { view: 'GameNoticeView' }],
    [1, 'ys', '隐私条款', () => pid() !== PUSH_PID, openPrivacy],
    [2, 'yhzx', '用户中心', 'getHasUserCenter', { call: 'toOpenUserCente' }],
    [3, 'kefu', '联系客服', 'getHasCustomServer', { call: 'toOpenCustomServer' }],
    [12, 'kefuorder', '客服工单', 'getHasCustomServerWorkOrder', { call: 'toCustomServerWorkOrder' }],
    [4, 'luntan', '玩家论坛', 'getHasForum', { call: 'toOpenForum' }],
    [5, 'zhuxiao', '切换账号', 'getHasLoginOut', { call: 'toLoginOut' }],
    [6, 'lxgm', '联系GM', 'getHasContactGm', { view: 'ContactGmView' }],
    [7, 'jbyj', '举报有奖', 'getHasRwdReport', { view: 'RewardReportView' }],
    [8, 'gjzs', '挂机助手', always, { module: 95 }],
    [9, 'bq', '我要变强', () => false, () => void linkModel.doLinkTo(Module.stronger, false, [0])],
    [10, 'wxjq', '加入群聊', 'getWeixinjiaqun', { view: 'WxJiaQunView' }],
    [11, 'zhgl', '账号管理', 'getHasAccountManager', { call: 'toOpenAccountManager' }],
    [11, 'fcm', '推送设置', () => pid() === PUSH_PID, { view: 'FCMPushView' }],
    [13, 'fcm', '权限设置', 'hasOpenSysSetting', { view: 'MobileSettingView' }],
  ] as const
).map(([id, icon, name, shows, onClick]) => ({ id, icon: `sz_btn_${icon}_png`, name, shows, onClick }));

/** What this channel has, in order. */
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
