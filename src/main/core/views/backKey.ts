import { Component } from './Component.ts';
import { isUnderLogin } from './isUnderLogin.ts';
import { PopupMaskContainer } from './PopupMaskContainer.ts';
import type { UIMgr } from './UIMgr.ts';

/** The views that the back key closes before anything else, in this order. */
const FIRST = [
  'ItemTipsView',
  'OfflineView',
  'NewSkilleView',
  'ActivitySuperRechargeGiftView',
  'ActivityRequiteGiftHintView',
  'CrossBossKillFailView',
  'RevengeTipsView',
  'ReviseNameView',
  'MsgBoxView',
  'FCMPushView',
  'GameNoticeView',
  'AssistantMainView',
  'WillStrengView',
  'MailContainView',
  'ModuleGiftBoxTipsView',
  'ManorRwdView',
  'SettingView',
  'VeryDayShowRwdView',
  'TeamPlayersView',
];

interface BackHandler {
  /** What a view does before the back key closes it, such as leaving a team's room. False keeps it open. */
  beforeBack?(): boolean | void;
}
/** The main screen's bottom bar shows a way out of some plays. */
interface BottomBar extends Component {
  boxExit?: { readonly isShown: boolean };
  onExit(): void;
}

const held = (view: Component): boolean =>
  view.backPlane instanceof PopupMaskContainer && !view.backPlane.getCanClose();

function leave(view: Component, result?: null): void {
  if ((view as BackHandler).beforeBack?.() !== false) view.close(result);
}

/** Closes the topmost view. If none is open, the player leaves the game. */
export function pressBack(ui: UIMgr): void {
  // The login package takes the key itself.
  if (isUnderLogin()) return;
  console.info('返回成功');
  // Tips are above all other popups, so only the tip closes.
  const tip = ui.tipPopups.find((view) => !held(view));
  if (tip) return leave(tip);
  for (const name of FIRST) {
    const view = ui.getViewByName(name);
    if (!view?.stage || held(view)) continue;
    return leave(view, name === 'MsgBoxView' ? null : undefined);
  }
  const { popups } = ui;
  if (popups.length) {
    console.info('关闭tips层');
    // Popups whose delay hasn't passed stay open, and the key does nothing else.
    for (const view of popups) if (!held(view)) leave(view);
    return;
  }
  const frame = ui.getViewByName('BackplaneView');
  if (frame?.stage) {
    ui.frame().checkClose();
    console.info('关闭界面层');
    return;
  }
  const bar = ui.getViewByName('MainBottomView') as BottomBar | undefined;
  if (bar?.stage && bar.boxExit?.isShown) return bar.onExit();
  console.info('退出');
  ui.exit();
}
