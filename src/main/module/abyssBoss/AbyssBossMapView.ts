/*
 * Shows the map of the chosen layer with its bosses, and a gate in its place of entry while the
 * abyss is shut. The selected tab gives the layer, which onTab passes to the ground and the boss
 * group; both lie in the scrolled mapGrp. Scrolling only decides which markers are visible, while
 * a timer asks the server about the living ones in sight, and news returns through the model's
 * events. When the gate opens, playOpenEffect runs the animation, and clearOpenEffect ends it,
 * whether it has finished or the page closes first.
 */
import { Module } from '#core/jumps/modules';
import { Ev, type Rect, Tween } from '#engine';
import { CDUtil, fill, lanTxt, loopMgr, netSender, observer, request } from '#pub';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { CURRENCY_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { AbyssBossGroup } from './AbyssBossGroup.ts';
import { abyssModel } from './AbyssBossModel.ts';
import { openChallengeShop } from './challengeShop.ts';
import { AbyssBossRemindView } from './AbyssBossRemindView.ts';
import { AbyssMapGround } from './AbyssMapGround.ts';
import { AbyssPreStoryView } from './AbyssPreStoryView.ts';
import { AbyssRed } from './AbyssTaskModel.ts';
import { POLL } from './AbyssWorldMapView.ts';
import {
  ABYSS_BOSS_BEATEN,
  ABYSS_BOSS_CHANGED,
  ABYSS_BOSSES_CHANGED,
  ABYSS_GATE_CHANGED,
  ABYSS_TASK_CHANGED,
} from './events.ts';
import { ABYSS_CHALLENGES } from './ids.ts';
import { isCrossLayer } from './layers.ts';

const FIRST_LOOK = { x: 274, y: 220 };
/** Scroll positions between which the map moves while the gate opens. */
const JOURNEY = { from: { x: 1373, y: 0 }, to: { scrollH: 274, scrollV: 268 }, after: 1200, ms: 500 };
/** The ornate words across the gate. */
const GATE_TITLE_X = -79;

/** The page of the abyss: a map of each layer with its bosses, and the door that leads there. */
export class AbyssBossMapView extends View('AbyssBossMapSkin') {
  private readonly ground = new AbyssMapGround();
  private readonly bosses = new AbyssBossGroup();
  /**
   * True from the start of the opening animation until clearOpenEffect; it prevents a second start
   * and a needless cleanup.
   */
  private _isPlaying = false;

  override onCreate(): void {
    this.mapScroll.bounce = false;
    this.btnWarn.textFlow = lanTxt.k_831;
    this.mapGrp.addChild(this.ground);
    // Added after the ground, so that the bosses are drawn over it.
    this.mapGrp.addChild(this.bosses);
  }

  override onOpen(): void {
    const { tabBtn, mapScroll } = this;
    for (const [i, { imgkf }] of tabBtn.items.entries())
      if (imgkf) imgkf.visible = i > 0 && isCrossLayer(abyssModel.getLayerInfo(i + 1));
    this.btnWarn.clk(() => ui.popup(AbyssBossRemindView), this);
    this.btnJia.clk(() => openChallengeShop(), this);
    this.btnOpen.clk(() => request(8002).c_8003(), this);
    this.btnStory.clk(() => ui.popup(AbyssPreStoryView), this);
    this.btnTask.clk(() => linkModel.doLinkTo(Module.abyssTask), this);
    this.bindRedCtrl(AbyssRed.task, this.btnTask);
    observer.on(ABYSS_BOSSES_CHANGED, this.updateAll, this);
    observer.on(ABYSS_BOSS_CHANGED, this.updateSingle, this);
    observer.on(ABYSS_BOSS_BEATEN, this.onGsKill, this);
    observer.on(ABYSS_GATE_CHANGED, this.openClkChange, this);
    observer.on(CURRENCY_CHANGED, this.updatePkCount, this);
    observer.on(ABYSS_TASK_CHANGED, this.showTask, this);
    tabBtn.on(TAB_CHANGED, this.onTab, this);
    mapScroll.on(Ev.CHANGE, this.checkScreenShow, this);
    loopMgr.loop(this.askForSeen, this, POLL);
    // Layers count from 1 and tabs from 0, so layer 3 selects tab 2. With no layer open, the first
    // tab is chosen.
    tabBtn.init([], null, Math.max(0, (abyssModel.getMaxLayerInfo()?.index ?? 1) - 1));
    this.scrollTo(FIRST_LOOK);
    this.checkViewStatus();
    this.showTask();
    this.updatePkCount();
    this.updateRecoverTime();
    abyssModel.reminders.prompt(0);
  }
  override destroy(): void {
    // An animation cut short would otherwise leave its flag set, and the gate's opening could not
    // be played again.
    this.clearOpenEffect();
    CDUtil.ins.remove(this.txtTime);
  }

  private get layer(): number {
    return this.tabBtn.selectIndex + 1;
  }
  private onTab(): void {
    // A selected index of -1 means no tab, which gives layer 0.
    if (this.layer < 1) return;
    this.ground.setCurMap(this.layer);
    this.bosses.setBossInfo(this.layer);
    // The markers have new places now, so their visibility must be worked out again even though
    // the scroll position is the same.
    this.checkScreenShow();
  }

  // ---- the map ----

  private scrollTo({ x, y }: { readonly x: number; readonly y: number }): void {
    this.mapGrp.scrollH = x;
    this.mapGrp.scrollV = y;
    this.checkScreenShow();
  }
  private get screen(): Rect {
    const { mapGrp, mapScroll } = this;
    // Scroll offsets serve as the corner, which puts the rectangle in the same coordinates as the
    // markers' x and y.
    return { x: mapGrp.scrollH, y: mapGrp.scrollV, width: mapScroll.width, height: mapScroll.height };
  }
  private checkScreenShow(): void {
    this.bosses.updateScreenItems(this.screen);
  }
  private askForSeen(): void {
    const ids = this.bosses.getScreenGrpIds(this.screen);
    if (ids.length) netSender.c_8004(ids);
  }
  private updateAll(): void {
    this.bosses.refreshData();
    this.updatePkCount();
    this.updateRecoverTime();
  }
  private updateSingle(groupIds: readonly number[]): void {
    // Bosses that aren't on the shown layer are passed over by refreshSingle.
    for (const id of groupIds) this.bosses.refreshSingle(id);
  }
  /** A boss was beaten for the first time: others may be open to the player now. */
  private onGsKill(): void {
    this.bosses.refreshData();
  }

  // ---- the player ----

  private showTask(): void {
    this.btnTask.visible = abyssModel.checkAbyssTaskOpen();
  }
  private updatePkCount(): void {
    this.txtCount.textFlow = fill(lanTxt.abyssCount, itemModel.getCountById(ABYSS_CHALLENGES));
  }
  private updateRecoverTime(): void {
    const { txtTime } = this;
    const { recoverTime } = abyssModel;
    // The old countdown goes first, and the text is emptied, so nothing stays on the label when no
    // challenge is due. The model's 0 for "none missing" fails the test below.
    CDUtil.ins.remove(txtTime);
    txtTime.text = '';
    if (recoverTime > svrTmModel.serverTime)
      countDownTo(txtTime, recoverTime, lanTxt.abyssRestores, () => {});
  }

  // ---- the gate ----

  private checkViewStatus(): void {
    this.preTaskView.visible = !abyssModel.isClkOpen;
    // An earlier opening leaves the wings apart and the ring transparent, so the parts are put
    // back before the gate is seen.
    if (!abyssModel.isClkOpen) this.shutGate();
  }
  /**
   * The gate's wings and the monsters before them: the side that each one is tied to, and its place when shut and
   * open.
   */
  private get wings() {
    return [
      [this.imgDoorLeft, 'left', 0, -313],
      [this.imgDoorRight, 'right', 0, -313],
      [this.imgMonsLeft, 'left', 13, -150],
      [this.imgMonsRight, 'right', 13, -150],
    ] as const;
  }
  private shutGate(): void {
    // The side's name is the property that is set: the left door gets left = 0 here, and slides to
    // left = -313 on opening.
    for (const [wing, side, shut] of this.wings) wing[side] = shut;
    Object.assign(this.grpYuan, { rotation: 0, scale: 1, alpha: 1 });
    Object.assign(this.imgFont1, { x: GATE_TITLE_X, alpha: 1 });
    Object.assign(this.imgTou, { alpha: 1, scale: 1 });
    this.imgTous.alpha = 0;
  }
  private openClkChange(): void {
    if (abyssModel.isClkOpen) return this.playOpenEffect();
    // The order matters: stopping a running animation hides the gate, and checkViewStatus then
    // shows it again.
    this.clearOpenEffect();
    this.checkViewStatus();
  }

  /** The ring turns and bursts, the gate slides open, and the map scrolls to the bosses. */
  private playOpenEffect(): void {
    if (this._isPlaying) return;
    const { preTaskView, grpYuan, imgFont1, imgTou, imgTous } = this;
    this._isPlaying = true;
    // The wings slide beyond the sides, so the mask cuts off what leaves the gate's area.
    preTaskView.mask = { x: 0, y: 0, width: 640, height: preTaskView.height };
    preTaskView.visible = true;
    this.btnOpen.visible = false;
    this.shutGate();
    // Must follow shutGate, which sets the rotation to 0; the ring then turns back from 180.
    grpYuan.rotation = 180;
    this.scrollTo(JOURNEY.from);
    // The ring turns for 300 ms and waits 370, so it bursts at 670 ms, together with the head and
    // the wings. The flash of imgTous ends at that moment too: 450 + 180 + 40.
    Tween.get(grpYuan).to({ rotation: 0 }, 300).wait(370).to({ scale: 1.6, alpha: 0 }, 400);
    Tween.get(imgTous).wait(450).to({ alpha: 1 }, 180).to({ alpha: 0 }, 40);
    Tween.get(imgTou).wait(670).to({ scale: 0, alpha: 0 }, 400);
    for (const [wing, side, , open] of this.wings)
      Tween.get(wing)
        .wait(670)
        .to({ [side]: open }, 400);
    Tween.get(imgFont1).to({ x: 600, alpha: 0 }, 500);
    // The gate's last movements end at 1070 ms, so the scroll at 1200 starts with the gate already
    // open.
    loopMgr.once(this.scrollToBosses, this, JOURNEY.after);
  }
  private scrollToBosses(): void {
    Tween.get(this.mapGrp)
      .to(JOURNEY.to, JOURNEY.ms, 'quadOut')
      .call(() => {
        // The gate is hidden only after the scroll; the markers are then checked against the final
        // position.
        this.clearOpenEffect();
        this.checkScreenShow();
      });
  }
  private clearOpenEffect(): void {
    if (!this._isPlaying) return;
    const { preTaskView, grpYuan, imgTou, imgTous, imgFont1, mapGrp } = this;
    const wings = this.wings.map(([wing]) => wing);
    this._isPlaying = false;
    this.btnOpen.visible = true;
    preTaskView.visible = false;
    preTaskView.mask = null;
    // When the page closes within the first 1200 ms, the scroll is still pending and must not
    // start later.
    loopMgr.clear(this.scrollToBosses, this);
    // mapGrp is among them because the closing scroll is a tween on it.
    for (const part of [grpYuan, imgTou, imgTous, imgFont1, mapGrp, ...wings]) Tween.removeTweens(part);
  }
}

// Runs when the module is loaded, and from then on links to this module can open the page.
linkModel.register(Module.abyssBoss, { openView: AbyssBossMapView });
