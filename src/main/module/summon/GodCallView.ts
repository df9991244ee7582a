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

/** The backgrounds of the two tabs: the high pool, the common pool. */
const GROUNDS = [
  { top: 'gjzh_bg03_jpg', ground: 'gjzh_bg02_jpg', foot: 'gjzh_bg_01_png', bottom: 5 },
  { top: 'ptzh_bg_1_1_jpg', ground: 'ptzh_bg_1_jpg', foot: 'gjzh_bg_02_png', bottom: 5 },
];
const DOT = { right: 12, top: 6 };
/** Skeletons of the results, loaded ahead. */
const PRELOADS = ['godcj_choujiang', 'godcj_nvshen1'];
const PRELOAD_DELAY_MS = 3000;
/** The pictures of the opening show wait for a moment, so that this screen's own come first. */
const SHOW_DELAY_MS = 300;

/**
 * The screen where the player summons goddesses from two pools. A `tab` below 0 opens the common pool if it has a red
 * dot.
 */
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
    // The common pool's module has no title of its own: both tabs have the title of the high pool.
    observer.post(MODULE_TITLE, titleOf(Module.summon));
    tabBtn.on(TAB_CHANGED, this.showGround, this);
    this.bindRedCtrl(SUMMON_RED.common, { ctrl: tabBtn.getTabBtn(1)!, pos: DOT });
    this.bindRedCtrl(SUMMON_RED.high, { ctrl: tabBtn.getTabBtn(0)!, pos: DOT });
    tabBtn.init([GodHeightCallView, GodCommonCallView], this.stackView, first);
    tabBtn.resetPositionByVisible();
    // A red dot means that the player is likely to summon: load the show ahead.
    if (redMgr.getKeyState(SUMMON_RED.all)) loopMgr.once(this.loadShow, this, SHOW_DELAY_MS);
    loopMgr.once(() => redMgr.getKeyState(SUMMON_RED.all) && this.preload(), this, PRELOAD_DELAY_MS);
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

  /** Loads the skeletons one after the other. */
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
