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

/** A view that has something to do before the back key closes it, such as leaving a team's room. */
interface BackHandler {
  beforeBack?(): void;
}
/** The main screen's bottom bar shows a way out of some plays. */
interface BottomBar extends Component {
  boxExit?: { readonly isShown: boolean };
  onExit(): void;
}

const held = (view: Component): boolean =>
  view.backPlane instanceof PopupMaskContainer && !view.backPlane.getCanClose();

/** Closes the topmost view. If none is open, the player leaves the game. */
export function pressBack(ui: UIMgr): void {
  // The login package takes the key itself.
  if (isUnderLogin()) return;
  console.info('返回成功');
  // Tips are above all other popups, so only the tip closes.
  const tip = ui.tipPopups.find((view) => !held(view));
  if (tip) return tip.close();
  for (const name of FIRST) {
    const view = ui.getViewByName(name);
    if (!view?.stage || held(view)) continue;
    (view as BackHandler).beforeBack?.();
    if (name === 'MsgBoxView') view.close(null);
    else view.close();
    return;
  }
  const { popups } = ui;
  if (popups.length) {
    console.info('关闭tips层');
    // Popups whose delay hasn't passed stay open, and the key does nothing else.
    for (const view of popups) if (!held(view)) view.close();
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
