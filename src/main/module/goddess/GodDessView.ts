/*
 * Holds the panel around the tabs: it keeps the shown goddess in `curGodCfg` and draws her figure,
 * attack and red dots. Arrows and swipes just write `goddessModel.godSelectId`; the view follows
 * on `GODDESS_SELECTED`, where `handleGodRefush` draws what belongs to the goddess and calls
 * `updateInfo` for what hangs on her record. Changes of records, items or attributes run
 * `updateInfo` alone. `onOpen` has to settle `curGodCfg` before it opens the tabs, because their
 * checks read it.
 */
import { Module } from '#core/jumps/modules';
import { Ev, getTimer, type TouchEvent } from '#engine';
import { ColorUtil, fill, lanTxt, loopMgr, MovieClip, observer } from '#pub';
import { GodFigure } from '#common/goddess/GodFigure';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { config } from '#core/tables/config';
import { ITEMS_CHANGED, PROPS_CHANGED, TEAM_CHANGED } from '#core/events';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { redMgr } from '#core/red/RedMgr';
import { openNamed } from '#core/views/openNamed';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { REACH_RED } from '#module/reachGift/ReachModel';
import {
  GODDESS_ADDED,
  GODDESS_CHANGED,
  GODDESS_LEVEL,
  GODDESS_SELECTED,
  SHOW_GODDESS_TAB,
} from './events.ts';
import { goddessAsks } from './goddessAsks.ts';
import { goddessModel } from './GoddessModel.ts';
import { GodStrip } from './GodStrip.ts';
import type { GoddessRow } from './tables.ts';
import { drawTeamButton, joinTeam } from './teamButton.ts';

/** The tabs of the goddess panel: their views, red keys, and the modules that unlock them. */
const TABS = [
  { view: 'GodDessUpView', red: 35, module: 0 },
  { view: 'GodDessStarView', red: 30, module: 0 },
  { view: 'GodDessJewelryView', red: 32, module: Module.jewelry },
  { view: 'GodDessTarotView', red: 36, module: Module.tarot },
] as const;
const BONDS_RED = 189;
/** The kind of reach gifts that belongs to the goddesses. */
const REACH_GIFTS = 6;
/** The link in the text of a goddess's attack, which opens an explanation. */
const ATTACK_LINK = 'show_extfight_tips';
/** The effect of a new level, above the goddess's head. */
const LEVEL_EFFECT = { playTp: 'us_sj1', pos: { x: 320, y: 130 } };
/** A swipe is a move of at least this many pixels in at most this time. */
const SWIPE = { pixels: 60, ms: 600 };

/** The number of a place in the team where the goddess fights best. */
export class GodPlaceRender extends Row('GodPlaceRenderSkin')<string> {
  protected override dataChanged(): void {
    // A place of '1' shows the picture `nscz_txt_1_png`.
    this.img.source = `nscz_txt_${this.data}_png`;
  }
}

/**
 * The goddess panel: one goddess as large as the screen, with tabs to raise her. Arrows and swipes lead to the others.
 */
export class GodDessView extends View('GodDessSkin') {
  private _list: readonly GoddessRow[] = [];
  /**
   * Unset until `onOpen` finds a row, which the methods that read it rely on.
   */
  private curGodCfg!: GoddessRow;
  private readonly figure = new GodFigure(this.group_god);
  private readonly strip = new GodStrip(this);
  /**
   * An `at` of 0 means that no touch is under way.
   */
  private touched = { x: 0, at: 0 };
  /**
   * The level at the last `updateInfo`, against which `celebrate` measures a rise.
   */
  private shownLevel = 0;

  override onCreate(): void {
    this.top = this.bottom = 0;
    // Cuts the figure to the area of `group_mask`.
    this.group_god.mask = this.group_mask;
  }

  override onOpen(godId = 0): void {
    this._list = goddessModel.godList = goddessModel.getSortGodCfgs(1);
    const wanted = godId || goddessModel.godSelectId;
    // An id that isn't in the list falls back to the first goddess, and an empty list closes the
    // panel.
    const shown = this._list.find(({ id }) => id === wanted) ?? this._list[0];
    if (!shown) return this.close();
    this.curGodCfg = shown;
    goddessModel.godSelectId = this.curGodCfg.id;
    this.openTabs();
    // Comes after the id is set and the tabs are open, so that neither step sets off these
    // handlers.
    this.listen();
    this.group_extFight_tips.visible = false;
    this.strip.open();
    this.handleGodRefush();
  }
  override destroy(): void {
    // The stage outlives the view, so this listener is taken off by hand, with the same function
    // and `this` as in `listen`.
    this.stage?.off(Ev.TAP, this.hideTips, this);
    this.strip.close();
    this.figure.close();
  }

  private openTabs(): void {
    const { tabBtn } = this;
    // A view's place in `TABS` is its tab index here, in `canShow`, for the red dots and for
    // `SHOW_GODDESS_TAB`, so a new order affects them all.
    TABS.forEach(({ module }, i) => tabBtn.setCheckFun(i, () => this.canShow(i, module)));
    const pages = TABS.map(({ view }) => view);
    // A tab of 0 counts as not given and leaves the choice to `defaultTab`.
    tabBtn.init(pages, this.grpContent, this.showOpt.tab || this.defaultTab());
  }
  /** The first tab with a red dot. */
  private defaultTab(): number {
    const { id } = this.curGodCfg;
    if (!goddessModel.getGoddessByID(id)) return 0;
    // With dots on the open tabs 1 and 3 the result is 1. Without a match `findIndex` gives -1,
    // which becomes 0 below.
    const first = TABS.findIndex(
      ({ red, module }) => ModuleOpenUtil.checkModuleOpenById(module) && redMgr.getKeyState(red, id),
    );
    return Math.max(first, 0);
  }
  /** Only the first tab opens for a goddess whom the player doesn't have: there he wins her. */
  private canShow(tab: number, module: number): boolean {
    const { id, quality, name } = this.curGodCfg;
    if (tab === 0) return true;
    if (!goddessModel.getGoddessByID(id)) {
      ui.showMsg(fill(lanTxt.k_1898, ColorUtil.COLOR_STR[quality], name));
      return false;
    }
    return ModuleOpenUtil.checkModuleOpenById(module, true);
  }

  private listen(): void {
    for (const event of [GODDESS_CHANGED, GODDESS_ADDED, ITEMS_CHANGED, PROPS_CHANGED]) {
      observer.on(event, this.updateInfo, this);
    }
    observer.on(TEAM_CHANGED, this.showTeamButton, this);
    observer.on(GODDESS_LEVEL, this.celebrate, this);
    observer.on(GODDESS_SELECTED, this.selectionChanged, this);
    observer.on(SHOW_GODDESS_TAB, (tab: number) => (this.tabBtn.selectIndex = tab), this);
    // The strip turns only for the panel's own tab bar; an event with another target is passed
    // over.
    this.tabBtn.on(
      TAB_CHANGED,
      ({ target }: { target: unknown }) => target === this.tabBtn && this.strip.turn(),
      this,
    );
    this.btnLeft.clk(() => this.step(-1), this);
    this.btnRight.clk(() => this.step(1), this);
    // This and the arrows below read `curGodCfg` at the moment of the tap, so they needn't be
    // bound again for another goddess.
    this.img_fight.clk(() => joinTeam(this.curGodCfg.id), this);
    this.lbl_jiDes.on(Ev.LINK, this.explain, this);
    this.stage?.on(Ev.TAP, this.hideTips, this);
    this.group_top.on(
      Ev.BEGIN,
      ({ stageX }: TouchEvent) => (this.touched = { x: stageX, at: getTimer() }),
      this,
    );
    // A finger may leave the group before it lifts, so both kinds of ending are needed.
    for (const event of [Ev.END, Ev.END_OUTSIDE]) this.group_top.on(event, this.swiped, this);
    this.btnDetail.clk(() => openNamed('GodInfoView', { params: [this.curGodCfg] }), this);
    this.img_jiBan.clk(() => openNamed('GodDessJiBanView', { params: [this.curGodCfg.id] }), this);
    this.img_lookGod.clk(() => openNamed('GodDessGetTipsView', { params: [this.curGodCfg.id] }), this);
    this.btnReach.clk(() => openNamed('ReachGiftView', { params: [REACH_GIFTS] }), this);
    this.bindRedCtrl(REACH_RED, this.btnReach, REACH_GIFTS);
    this.btnTarotSuit.clk(this.showTarotSet, this);
  }
  private showTarotSet(): void {
    // Without a leading set the view opens with type 1.
    const type = goddessAsks.leadingTarotSet(this.curGodCfg.id)?.type ?? 1;
    openNamed('GodDessTarotSuitView', { params: [type] });
  }

  // ---- which goddess ----

  private step(by: 1 | -1): void {
    const { _list: rows } = this;
    // `indexOf` compares objects, so `_list` has to hold the same row objects as `config.goddess`,
    // from which `selectionChanged` takes the row.
    const at = rows.indexOf(this.curGodCfg) + by;
    // Adding the length keeps the index from going negative. In a list of 12, a step back from
    // place 0 gives (-1 + 12) % 12 = 11, and a step on from place 11 gives 24 % 12 = 0.
    goddessModel.godSelectId = rows[(at + rows.length) % rows.length]!.id;
  }
  private swiped({ stageX }: TouchEvent): void {
    const { x, at } = this.touched;
    const way = stageX - x;
    // A finger that goes from 400 to 330 in 200 ms moves by -70 and leads to the next goddess; a
    // move to the right leads to the one before. A move of 59 pixels, or one that takes 601 ms,
    // does nothing.
    if (at && Math.abs(way) >= SWIPE.pixels && getTimer() - at <= SWIPE.ms) this.step(way > 0 ? -1 : 1);
    this.touched = { x: 0, at: 0 };
  }
  private selectionChanged(): void {
    const row = config.goddess.get(goddessModel.godSelectId);
    // An unknown id, or the goddess already on show, changes nothing.
    if (!row || row === this.curGodCfg) return;
    this.curGodCfg = row;
    this.handleGodRefush();
  }

  private handleGodRefush(): void {
    const { id } = this.curGodCfg;
    this.figure.speak(this.curGodCfg);
    this.btnComment.linkId = { menuId: Module.goddesses, param: id };
    // The red dots are looked up by goddess, so the tabs are bound again with the new id.
    TABS.forEach(({ red }, i) => this.bindRedCtrl(red, this.tabBtn.getTabBtn(i)!, id));
    this.bindRedCtrl(BONDS_RED, this.group_jiBan, id);
    // Splitting an empty text gives one empty entry, which `filter(Boolean)` drops. A lineup of
    // '1,3' gives two rows.
    this.list_recomendFightPos.setDataArr((this.curGodCfg.lineup ?? '').split(',').filter(Boolean));
    this.group_recommend.visible = !!this.curGodCfg.lineup;
    this.updateInfo();
    this.strip.upSkillList();
  }

  private updateInfo(): void {
    const row = this.curGodCfg;
    const record = goddessModel.getGoddessByID(row.id);
    const inherited = goddessModel.getInheritedAttack(row);
    // Sends the panel back to the first tab if a later one was open when the player moved to a
    // goddess he doesn't have.
    if (!record) this.tabBtn.selectIndex = 0;
    this.shownLevel = record?.level ?? 0;
    this.img_back.source = `zhhd_bg_${row.quality}_png`;
    this.lbl_jiDes.textFlow = fill(lanTxt.k_192, record?.info?.godAtt ?? 0, inherited);
    this.godInfoComp.setData(row);
    // By the next frame the player may have moved on or closed the panel, so `showFigure` checks
    // the stage and reads `curGodCfg` anew.
    loopMgr.doNextFrame(this.showFigure, this);
    this.showTeamButton();
  }
  private showFigure(): void {
    if (this.stage) this.figure.show(this.curGodCfg);
  }
  private showTeamButton(): void {
    drawTeamButton(this.img_fight, this.curGodCfg.id);
  }
  private celebrate(): void {
    // The level is drawn again after this event: `shownLevel` is still the old one.
    const level = goddessModel.getGoddessByID(this.curGodCfg.id)?.level ?? 0;
    // The effect plays if 12 is shown and the model holds 13. Equal levels play nothing, as when
    // the event concerns another goddess.
    if (level > this.shownLevel) MovieClip.playViewMc({ contianer: this.group_top, ...LEVEL_EFFECT });
  }

  // ---- the explanation of a goddess's attack ----

  private tipOpenedAt = 0;
  private explain({ data }: { data?: unknown }): void {
    // Any other link in the text leaves the tip as it is.
    if (data !== ATTACK_LINK) return;
    this.tipOpenedAt = getTimer();
    this.group_extFight_tips.visible = true;
  }
  private hideTips(): void {
    // The tap that opens the tip also reaches the stage, in the same frame.
    if (getTimer() !== this.tipOpenedAt) this.group_extFight_tips.visible = false;
  }
}
