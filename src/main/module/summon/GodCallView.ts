import { Module } from '#core/jumps/modules';
import { DbCreateItem, loopMgr, observer, resMgr, SKELETON_STARTED } from '#pub';
import { MODULE_TITLE } from '#common/frame/BackplaneView';
import { titleOf } from '#common/frame/moduleDress';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { linkModel } from '#core/jumps/LinkModel';
import { redMgr } from '#core/red/RedMgr';
import { View } from '#core/views/View';
import { goddessCallModel, SUMMON_RED } from './GoddessCallModel.ts';
import { loadShow } from './GodHeightCallSuccessView.ts';
import { GodCommonCallView, GodHeightCallView } from './GodPoolView.ts';

/** Behind the high pool, and behind the common one. */
const GROUNDS = [
  { top: 'gjzh_bg03_jpg', ground: 'gjzh_bg02_jpg', foot: 'gjzh_bg_01_png', bottom: 5 },
  { top: 'ptzh_bg_1_1_jpg', ground: 'ptzh_bg_1_jpg', foot: 'gjzh_bg_02_png', bottom: 5 },
];
const DOT = { right: 12, top: 6 };
const PRELOADS = ['godcj_choujiang', 'godcj_nvshen1'];
const PRELOADS_AFTER = 3000;
/** This screen's own pictures come first. */
const SHOW_AFTER = 300;

/** The player chooses a pool and summons goddesses. A tab below 0 leaves the choice to the common pool's dot. */
export class GodCallView extends View('GodCallSkin') {
  private readonly loaded: DbCreateItem[] = [];
  private show = 0;

  override onCreate(): void {
    this.group_bg.mask = this.bgMask;
  }

  override onOpen(): void {
    const { tab = 0 } = this.showOpt;
    const { tabBtn } = this;
    const first = tab < 0 ? Number(goddessCallModel.checkGodCommonCallRed()) : tab;
    // The frame has no title for the common pool: both pools stand under that of the high one.
    observer.post(MODULE_TITLE, titleOf(Module.summon));
    tabBtn.on(TAB_CHANGED, this.showGround, this);
    this.bindRedCtrl(SUMMON_RED.common, { ctrl: tabBtn.getTabBtn(1)!, pos: DOT });
    this.bindRedCtrl(SUMMON_RED.high, { ctrl: tabBtn.getTabBtn(0)!, pos: DOT });
    tabBtn.init([GodHeightCallView, GodCommonCallView], this.stackView, first);
    tabBtn.resetPositionByVisible();
    // Who has something to do here is likely to summon.
    if (redMgr.getKeyState(SUMMON_RED.all)) loopMgr.once(this.loadShow, this, SHOW_AFTER);
    loopMgr.once(() => redMgr.getKeyState(SUMMON_RED.all) && this.preload(), this, PRELOADS_AFTER);
  }
  override destroy(): void {
    resMgr.destroyLoad(this.show);
    this.show = 0;
    this.tabBtn.selectIndex = -1;
    for (const item of this.loaded.splice(0)) item.dispose();
  }

  private showGround(): void {
    const look = GROUNDS[this.tabBtn.selectIndex];
    if (!look) return;
    this.img_bgTop.source = look.top;
    this.img_bg.source = look.ground;
    Object.assign(this.img_bottom, { source: look.foot, bottom: look.bottom });
  }

  private loadShow(): void {
    this.show = loadShow();
  }

  /** One after the other. */
  private preload(): void {
    const key = PRELOADS[this.loaded.length];
    if (!key) return;
    const item = DbCreateItem.get(key);
    this.loaded.push(item);
    item.once(SKELETON_STARTED, this.preload, this);
  }
}

linkModel.registerHub(GodCallView, 'GodCallSkin');
linkModel.register(Module.summonClip, { fun: () => linkModel.doLinkTo(Module.summon) });
