import { Component } from './Component.ts';
import { isUnderLogin } from './isUnderLogin.ts';
import { PopupMaskContainer } from './PopupMaskContainer.ts';
import type { UIMgr } from './UIMgr.ts';

/** While one of these views is open, the back key closes one popup at a time. */
const SINGLY = [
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

function leave(ui: UIMgr, view: Component): void {
  if ((view as BackHandler).beforeBack?.() === false) return;
  // For a question, null means that the player hasn't answered.
  if (view === ui.getViewByName('MsgBoxView')) view.close(null);
  else view.close();
}

/** Closes the topmost view. If none is open, the player leaves the game. */
export function pressBack(ui: UIMgr): void {
  // The login package takes the key itself.
  if (isUnderLogin()) return;
  console.info('返回成功');
  // Tips are above all other popups, so only the tip closes.
  const tip = ui.tipPopups.find((view) => !held(view));
  if (tip) return leave(ui, tip);
  const { popups } = ui;
  const single = SINGLY.map((name) => ui.getViewByName(name)).find((view) => view?.stage && !held(view));
  if (single) return leave(ui, popups.find((view) => !held(view)) ?? single);
  if (popups.length) {
    console.info('关闭tips层');
    // Popups whose delay hasn't passed stay open, and the key does nothing else.
    for (const view of popups) if (!held(view)) leave(ui, view);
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
