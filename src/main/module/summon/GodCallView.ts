import { observer } from '#pub';
import { MODULE_TITLE } from '#common/frame/BackplaneView';
import { TAB_CHANGED } from '#common/tab/TabBar';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { goddessCallModel, SUMMON_RED } from './GoddessCallModel.ts';
import { GodCommonCallView, GodHeightCallView } from './GodPoolView.ts';

/** Behind the high pool, and behind the common one. */
const GROUNDS = ['gjzh_bg03_jpg', 'ptzh_bg_1_jpg'];
const DOT = { right: 12, top: 6 };

/** The player chooses a pool and summons goddesses. A tab below 0 leaves the choice to what is free. */
export class GodCallView extends View('GodCallSkin') {
  override onOpen(): void {
    const { tab = 0 } = this.showOpt;
    const { tabBtn } = this;
    const first = tab < 0 ? Number(goddessCallModel.checkGodCommonCallRed()) : tab;
    observer.post(MODULE_TITLE, 'module_title_161_png');
    tabBtn.on(TAB_CHANGED, this.showGround, this);
    this.bindRedCtrl(SUMMON_RED.common, { ctrl: tabBtn.getTabBtn(1)!, pos: DOT });
    this.bindRedCtrl(SUMMON_RED.high, { ctrl: tabBtn.getTabBtn(0)!, pos: DOT });
    tabBtn.init([GodHeightCallView, GodCommonCallView], this.stackView, first);
    tabBtn.resetPositionByVisible();
    this.showGround();
  }
  private showGround(): void {
    this.img_bg.source = GROUNDS[this.tabBtn.selectIndex] ?? GROUNDS[0]!;
  }
}

linkModel.registerHub(GodCallView, 'GodCallSkin');
