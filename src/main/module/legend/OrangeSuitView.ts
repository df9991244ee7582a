/*
 * Shows the listed suits in a scrolling list and draws the pieces, attributes, figure and buttons
 * of the chosen one. Opening picks the first suit that is not complete; a tap on the list or a
 * change of the marks leads to suitChanged, which sets `_selectCfg` and draws from orangeSuit.
 * Activating just sends a request, and the page follows when the model posts the answer. The
 * list's scroll position decides the arrows and their dots.
 */
import { Module } from '#core/jumps/modules';
import { type DisplayObject, Ev, Tween } from '#engine';
import { fill, lanTxt, loopMgr, observer, request } from '#pub';
import type { RoleEquipItemView } from '#common/cells/RoleEquipItemView';
import { TweenUtil } from '#core/effect/TweenUtil';
import { LOOK_CHANGED } from '#core/events';
import { EquipPosList } from '#core/items/EquipModel';
import { linkModel } from '#core/jumps/LinkModel';
import { looks } from '#core/player/looks';
import { LookKind, LookPart, shownLookModel } from '#core/player/ShownLookModel';
import { userModel } from '#core/player/UserModel';
import { getLvstring } from '#core/player/levelText';
import { View } from '#core/views/View';
import { uiAvatarMgr } from '#scene/figure/UIAvatarMgr';
import { SUIT_MARKS_CHANGED, SUIT_PIECE_ACTIVATED } from './events.ts';
import { legendModel } from './LegendModel.ts';
import { standOfSuit, wearFace } from './looks.ts';
import { orangeSuit, SUIT_TIERS } from './OrangeSuitModel.ts';
import { Quality, type SuitRow } from './tables.ts';

const LIST = { pitch: 105, inSight: 5, leftArrowFrom: 50, scrollAfter: 200, scrollMs: 200 };
const [LEFT, RIGHT] = [1, 2];
const CELL_GAP = 20;
const FIGURE_SCALE = 1.2;
/**
 * The appearance buttons drop into place from `drop` pixels above; the weapon's one `later` milliseconds after the
 * other.
 */
const WEAR = { drop: 60, later: 400 };

/** The orange suits: their pieces, what these give, and their looks. */
export class OrangeSuitView extends View('OrangeSuitSkin') {
  private _cfgList: SuitRow[] = [];
  private _selectCfg: SuitRow | undefined;
  /** The player's level when the list was made. */
  private _oldLvl = 0;
  /**
   * Stored at construction, before a tween moves the buttons. Later their own `y` may be that of a
   * half-finished drop.
   */
  private readonly wearPlaces = new Map<DisplayObject, number>(
    [this.btnWear0, this.btnWear1].map((button) => [button, button.y]),
  );

  override onOpen(): void {
    const { scroller } = this;
    const cells = EquipPosList.map((pos) => this.cellOf(pos));
    this.btnUp.clk(this.activate, this);
    this.btnWear0.clk(() => this.toggleLook(LookPart.weapon), this);
    this.btnWear1.clk(() => this.toggleLook(LookPart.body), this);
    this.btnLeft.clk(() => this.scrollTo(this.firstInSight - LIST.inSight), this);
    this.btnRight.clk(() => this.scrollTo(this.firstInSight + LIST.inSight), this);
    this.lstSuit.on(Ev.ITEM_TAP, this.suitChanged, this);
    // Scrolling changes which suits are in sight, and with them the arrows and dots.
    for (const event of [Ev.CHANGE, Ev.CHANGE_END]) scroller.on(event, this.refushItemState, this);
    for (const cell of cells) cell.clk(() => linkModel.linkItemTips(cell.gridVo), this);
    observer.on(SUIT_PIECE_ACTIVATED, this.pieceActivated, this);
    observer.on(SUIT_MARKS_CHANGED, this.marksChanged, this);
    observer.on(LOOK_CHANGED, this.updateWearIconChange, this);
    TweenUtil.ins.playAct(cells.slice(0, 4), LEFT, CELL_GAP);
    TweenUtil.ins.playAct(cells.slice(4), RIGHT, CELL_GAP);
    this.initSuitView();
    // Has to follow initSuitView, which decides by way of updateWear whether boxWear is visible;
    // the tween depends on that.
    this.playOpenWearTween();
  }
  override destroy(): void {
    // Tweens that still run would go on changing parts of a closed page.
    for (const part of [this.btnWear0, this.btnWear1, this.lstSuit]) Tween.removeTweens(part);
    uiAvatarMgr.rmv(this.boxAvatar);
  }

  private cellOf(pos: number): RoleEquipItemView {
    // The cast is for the type checker alone; at run time the part's number completes the name, as
    // in `equip8`.
    return this[`equip${pos as 1}`];
  }

  // ---- the list ----

  private initSuitView(): void {
    const { lstSuit } = this;
    const list = (this._cfgList = orangeSuit.listed);
    const open = list.findIndex(({ id }) => !orangeSuit.getOrangeSuitActById(id));
    // With every suit complete the last one is chosen. An empty list gives -1, and suitChanged
    // then returns early.
    const index = open < 0 ? list.length - 1 : open;
    this._oldLvl = userModel.totalLvl;
    lstSuit.setDataArr(list);
    lstSuit.selectedIndex = index;
    lstSuit.scrollH = 0;
    this.suitChanged();
    this.refushItemState();
    // The first five suits need no scrolling. Index 7 of 10 suits asks for 735 and is held at the
    // last position, 525.
    if (index >= LIST.inSight) loopMgr.once(this.scrollTo, this, LIST.scrollAfter, true, index);
  }
  private marksChanged(): void {
    const { lstSuit } = this;
    // Read before the new data is set and restored after it, so that a redraw keeps the player's
    // choice.
    const { selectedIndex } = lstSuit;
    // A new level adds suits at the end.
    if (userModel.totalLvl !== this._oldLvl) this._cfgList = orangeSuit.listed;
    this._oldLvl = userModel.totalLvl;
    lstSuit.setDataArr(this._cfgList);
    lstSuit.selectedIndex = selectedIndex;
    this.suitChanged();
    this.refushItemState();
  }

  private get firstInSight(): number {
    // Rounds to the nearest suit: a scroll of 50 gives 0, while 60 gives 1, as more than half of
    // the first suit is then out of sight.
    return Math.round(this.lstSuit.scrollH / LIST.pitch);
  }
  private get lastScroll(): number {
    // With 8 suits this is 105 * 3 = 315; with five or fewer it is 0.
    return LIST.pitch * Math.max(0, this._cfgList.length - LIST.inSight);
  }
  private scrollTo(index: number): void {
    // The arrows may ask for a place beyond either end: from index 3 the left one asks for -2 and
    // gets 0.
    const scrollH = Math.max(0, Math.min(LIST.pitch * index, this.lastScroll));
    // The scroller's own motion and an earlier tween are ended first, or they would compete with
    // the new one for the position.
    this.scroller.stop();
    Tween.removeTweens(this.lstSuit);
    Tween.get(this.lstSuit).to({ scrollH }, LIST.scrollMs).call(this.refushItemState, this);
  }

  /** An arrow has a dot while a suit out of sight on its side has one. */
  private refushItemState(): void {
    const { firstInSight, _cfgList } = this;
    const { scrollH } = this.lstSuit;
    const isRed = ({ id }: SuitRow) => orangeSuit.getOrangeSuitRedById(id);
    this.grpLeft.visible = scrollH >= LIST.leftArrowFrom;
    this.grpRight.visible = this.lastScroll > 0 && scrollH < this.lastScroll;
    this.imgLeftRed.visible = _cfgList.slice(0, Math.max(0, firstInSight)).some(isRed);
    // With index 2 first in sight, the left dot looks at the suits 0 and 1, the right one at those
    // from 7 on.
    this.imgRightRed.visible = _cfgList.slice(firstInSight + LIST.inSight).some(isRed);
  }

  // ---- the chosen suit ----

  private suitChanged(): void {
    const suit = (this._selectCfg = this._cfgList[this.lstSuit.selectedIndex]);
    if (!suit) return;
    // The pieces are looked up by the suit's level and then by part; a part without one gets 0.
    const pieces = legendModel.getLegendIdsByQuality(Quality.orange)[suit.lv];
    for (const pos of EquipPosList) this.cellOf(pos).setOrangeSuitInfo(pieces?.[pos] ?? 0, suit.id, pos);
    this.updateWear(suit);
  }

  /**
   * A complete suit shows its name and the appearance buttons, an incomplete one the tips and the
   * main button. With 4 active pieces the current tier reads 3 and the next one 5.
   */
  private updateWear(suit: SuitRow): void {
    const { btnUp } = this;
    const active = orangeSuit.getOrangeSuitActCountById(suit.id);
    const isActive = orangeSuit.getOrangeSuitActById(suit.id);
    uiAvatarMgr.show(
      looks.bodyAndWeapon(standOfSuit(suit.id), true),
      this.boxAvatar,
      false,
      userModel.sex,
      FIGURE_SCALE,
    );
    this.lblName.visible = this.boxWear.visible = this.imgDone.visible = isActive;
    this.boxTips.visible = btnUp.visible = !isActive;
    this.combatView.setCombat(orangeSuit.getAllCombat());
    this.lblLvlTips.text = this.lblName.text = suit.name;
    this.lblCWear.text = orangeSuit.getTierCount(active) + lanTxt.k_2506;
    this.lblNWear.text = orangeSuit.getNextCount(active) + lanTxt.k_2506;
    this.lblTips.textFlow = fill(lanTxt.k_2507, getLvstring(suit.lv, 1));
    // The label on the next line is chosen by this effect, so the two have to be set in this
    // order.
    btnUp.showEffect = orangeSuit.getOrangeSuitRedById(suit.id);
    btnUp.label = btnUp.showEffect ? lanTxt.legendActivate : lanTxt.legendGoForge;
    this.updateWearIconChange();
    this.lstProps.setDataArr(
      SUIT_TIERS.map(({ count, column }) => ({ count, prop: suit[column], isReached: active >= count })),
    );
  }

  /**
   * Also runs alone when the look changes. Weapon and body are compared separately, as the player
   * can wear the look of one without the other.
   */
  private updateWearIconChange(): void {
    const { weaponId, bodyId } = orangeSuit.getWearShowInfoByType(LookKind.suit);
    this.btnWear0.data = wearFace(LookPart.weapon, weaponId === this._selectCfg?.id);
    this.btnWear1.data = wearFace(LookPart.body, bodyId === this._selectCfg?.id);
  }

  // ---- what the player does ----

  private activate(): void {
    const suit = this._selectCfg;
    const pos = suit && orangeSuit.getReadyPart(suit.id);
    // One tap activates one piece, the first that is ready; with none ready the button leads to
    // the forge.
    if (pos) request(9526).c_9524(suit.id, pos);
    else linkModel.doLinkTo(Module.forge, true);
  }
  private toggleLook(part: number): void {
    if (this._selectCfg) shownLookModel.toggle(part, LookKind.suit, this._selectCfg.id);
  }

  // ---- animations ----

  private pieceActivated(suitId: number, pos: number): void {
    // The player may have chosen another suit before the answer came, and its cells must not play
    // the effect.
    if (suitId !== this._selectCfg?.id) return;
    this.cellOf(pos).playOrangeSuitMc();
    if (orangeSuit.getOrangeSuitActById(suitId)) this.playWearActTween();
  }

  private playOpenWearTween(): void {
    for (const [button, y] of this.wearPlaces) {
      // Restores the resting state first, so that the buttons are in place even if no drop
      // follows.
      Object.assign(button, { y, alpha: 1, scale: 1 });
      if (this.boxWear.visible) this.fromAbove(button, 1).to({ y, alpha: 1 }, 500);
    }
  }
  private playWearActTween(): void {
    // The body's button needs 300 + 100 = 400 ms, which is when the weapon's one starts and the
    // icons are drawn again.
    for (const [button, y] of this.wearPlaces)
      this.fromAbove(button, 3.5).to({ y, alpha: 1, scale: 0.9 }, 300).to({ scale: 1 }, 100);
    loopMgr.once(this.updateWearIconChange, this, WEAR.later);
  }
  private fromAbove(button: DisplayObject, scale: number): Tween<DisplayObject> {
    Tween.removeTweens(button);
    // A button that rests at y 200 starts at 140. It is made transparent before the wait, so the
    // weapon's button stays unseen until its turn.
    Object.assign(button, { y: this.wearPlaces.get(button)! - WEAR.drop, alpha: 0, scale });
    return Tween.get(button).wait(button === this.btnWear0 ? WEAR.later : 0);
  }
}

linkModel.register(Module.orangeSuits, { openView: OrangeSuitView });
