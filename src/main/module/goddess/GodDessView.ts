import { Module } from '#core/jumps/modules';
import { type DisplayObject, Ev, findClass, getTimer, type TouchEvent } from '#engine';
import { ColorUtil, fill, lanTxt, loopMgr, MovieClip, observer } from '#pub';
import { GodFigure } from '#common/goddess/GodFigure';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { config } from '#core/tables/config';
import { ITEMS_CHANGED, PROPS_CHANGED, TEAM_CHANGED } from '#core/events';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { redMgr } from '#core/red/RedMgr';
import { openByName } from '#core/views/openNamed';
import { Row } from '#core/views/Row';
import type { ViewClass } from '#core/views/ShowOpt';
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

/** The ways to make a goddess stronger: their views, red keys, and the modules that unlock them. */
const TABS = [
  { view: 'GodDessUpView', red: 35, module: 0 },
  { view: 'GodDessStarView', red: 30, module: 0 },
  { view: 'GodDessJewelryView', red: 32, module: 15 },
  { view: 'GodDessTarotView', red: 36, module: 78 },
] as const;
const BONDS_RED = 189;
/** The kind of the gifts for goals that concern goddesses. */
const REACH_GIFTS = 6;
const EXPLAINS = 'show_extfight_tips';
/** Over her head: what the hero has gained is told below. */
const RAISED = { playTp: 'us_sj1', pos: { x: 320, y: 130 } };
/** A swipe: at least so many pixels in at most so many milliseconds. */
const SWIPE = { pixels: 60, ms: 600 };

/** A button that leads to the comments on a subject. */
type CommentButton = DisplayObject & { linkId?: { menuId: number; param: number } };

/** Number of a place where a goddess fights best. */
export class GodPlaceRender extends Row('GodPlaceRenderSkin')<string> {
  protected override dataChanged(): void {
    this.img.source = `nscz_txt_${this.data}_png`;
  }
}

/** One goddess as large as the screen; the others are an arrow or a swipe away. */
export class GodDessView extends View('GodDessSkin') {
  private _list: readonly GoddessRow[] = [];
  private curGodCfg!: GoddessRow;
  private readonly figure = new GodFigure(this.group_god);
  private readonly strip = new GodStrip(this);
  private comments: CommentButton | undefined;
  private touched = { x: 0, at: 0 };
  private shownLevel = 0;

  override onCreate(): void {
    this.top = this.bottom = 0;
    this.group_god.mask = this.group_mask;
    const Comments = findClass('CommentBtnView') as (new () => CommentButton) | undefined;
    this.comments = Comments && this.btnComment.addChild(new Comments());
  }

  override onOpen(godId = 0): void {
    this._list = goddessModel.godList = goddessModel.getSortGodCfgs(1);
    const wanted = godId || goddessModel.godSelectId;
    this.curGodCfg = this._list.find(({ id }) => id === wanted) ?? this._list[0]!;
    goddessModel.godSelectId = this.curGodCfg.id;
    this.openTabs();
    this.listen();
    this.group_extFight_tips.visible = false;
    this.strip.open();
    this.handleGodRefush();
  }
  override destroy(): void {
    this.stage?.off(Ev.TAP, this.hideTips, this);
    this.strip.close();
    this.figure.close();
  }

  private openTabs(): void {
    const { tabBtn } = this;
    TABS.forEach(({ view, module }, i) => {
      tabBtn.getTabBtn(i)!.visible = !!findClass(view);
      tabBtn.setCheckFun(i, () => this.canShow(i, module));
    });
    tabBtn.resetPositionByVisible();
    const classes = TABS.map(({ view }) => findClass(view) as ViewClass | undefined);
    tabBtn.init(classes, this.grpContent, this.showOpt.tab || this.defaultTab());
  }
  /** The first one on which there is something to do. */
  private defaultTab(): number {
    const { id } = this.curGodCfg;
    if (!goddessModel.getGoddessByID(id)) return 0;
    const first = TABS.findIndex(
      ({ view, red, module }) =>
        findClass(view) && ModuleOpenUtil.checkModuleOpenById(module) && redMgr.getKeyState(red, id),
    );
    return Math.max(first, 0);
  }
  /** Only a goddess who is there can be made stronger. */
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
    observer.on(TEAM_CHANGED, this.updateFight, this);
    observer.on(GODDESS_LEVEL, this.celebrate, this);
    observer.on(GODDESS_SELECTED, this.selectionChanged, this);
    observer.on(SHOW_GODDESS_TAB, (tab: number) => (this.tabBtn.selectIndex = tab), this);
    this.tabBtn.on(
      TAB_CHANGED,
      ({ target }: { target: unknown }) => target === this.tabBtn && this.strip.turn(),
      this,
    );
    this.btnLeft.clk(() => this.step(-1), this);
    this.btnRight.clk(() => this.step(1), this);
    this.img_fight.clk(this.fight, this);
    this.lbl_jiDes.on(Ev.LINK, this.explain, this);
    this.stage?.on(Ev.TAP, this.hideTips, this);
    this.group_top.on(
      Ev.BEGIN,
      ({ stageX }: TouchEvent) => (this.touched = { x: stageX, at: getTimer() }),
      this,
    );
    for (const event of [Ev.END, Ev.END_OUTSIDE]) this.group_top.on(event, this.swiped, this);
    this.leadTo(this.btnDetail, 'GodInfoView', () => this.curGodCfg);
    this.leadTo(this.img_jiBan, 'GodDessJiBanView', () => this.curGodCfg.id);
    this.leadTo(this.img_lookGod, 'GodDessGetTipsView', () => this.curGodCfg.id);
    this.leadTo(this.btnReach, 'ReachGiftView', () => REACH_GIFTS);
    this.bindRedCtrl(REACH_RED, this.btnReach, REACH_GIFTS);
    this.leadTo(
      this.btnTarotSuit,
      'GodDessTarotSuitView',
      () => goddessAsks.leadingTarotSet(this.curGodCfg.id)?.type ?? 1,
    );
  }
  /** The button of a screen that this build may not have. */
  private leadTo(button: DisplayObject, view: string, param: () => unknown): void {
    button.visible = !!findClass(view);
    button.clk(() => openByName(view, { params: [param()] }), this);
  }

  // ---- which goddess ----

  private step(by: 1 | -1): void {
    const { _list: rows } = this;
    const at = rows.indexOf(this.curGodCfg) + by;
    goddessModel.godSelectId = rows[(at + rows.length) % rows.length]!.id;
  }
  private swiped({ stageX }: TouchEvent): void {
    const { x, at } = this.touched;
    const way = stageX - x;
    if (at && Math.abs(way) >= SWIPE.pixels && getTimer() - at <= SWIPE.ms) this.step(way > 0 ? -1 : 1);
    this.touched = { x: 0, at: 0 };
  }
  private selectionChanged(): void {
    const row = config.goddess.get(goddessModel.godSelectId);
    if (!row || row === this.curGodCfg) return;
    this.curGodCfg = row;
    this.handleGodRefush();
  }

  private handleGodRefush(): void {
    const { id } = this.curGodCfg;
    this.figure.speak(this.curGodCfg);
    if (this.comments) this.comments.linkId = { menuId: Module.goddesses, param: id };
    TABS.forEach(({ red }, i) => this.bindRedCtrl(red, this.tabBtn.getTabBtn(i)!, id));
    this.bindRedCtrl(BONDS_RED, this.group_jiBan, id);
    this.list_recomendFightPos.setDataArr((this.curGodCfg.lineup ?? '').split(',').filter(Boolean));
    this.group_recommend.visible = !!this.curGodCfg.lineup;
    this.updateInfo();
    this.strip.upSkillList();
  }

  private updateInfo(): void {
    const row = this.curGodCfg;
    const record = goddessModel.getGoddessByID(row.id);
    const inherited = goddessModel.getInheritedAttack(row);
    if (!record) this.tabBtn.selectIndex = 0;
    this.shownLevel = record?.level ?? 0;
    this.img_back.source = `zhhd_bg_${row.quality}_png`;
    this.lbl_jiDes.textFlow = fill(lanTxt.k_192, record?.info?.godAtt ?? 0, inherited);
    this.godInfoComp.setData(row);
    loopMgr.doNextFrame(this.showFigure, this);
    this.updateFight();
  }
  private showFigure(): void {
    if (this.stage) this.figure.show(this.curGodCfg);
  }
  /** The level on show is still the one before. */
  private celebrate(): void {
    const level = goddessModel.getGoddessByID(this.curGodCfg.id)?.level ?? 0;
    if (level > this.shownLevel) MovieClip.playViewMc({ contianer: this.group_top, ...RAISED });
  }

  // ---- the team ----

  private updateFight(): void {
    const record = goddessModel.getGoddessByID(this.curGodCfg.id);
    this.img_fight.visible = !!record;
    this.img_fight.label = record?.isPlayer ? lanTxt.k_107 : lanTxt.k_93;
    this.img_fight.bgIcon = record?.isPlayer ? 'ns_btn_xz_png' : 'ns_btn_cz_png';
  }
  /** She takes the first free place. Where there is none, or she has one, the player chooses. */
  private fight(): void {
    const { id } = this.curGodCfg;
    const { team } = goddessModel;
    if (team.placeOf(id)) return void linkModel.doLinkTo(Module.lineUp);
    // A second tap, while the first one waits for its answer.
    if (team.wanted.includes(id) || !goddessAsks.checkCanFight(id)) return;
    const free = team.wanted.findIndex((godId, place) => !godId && team.isOpen(place));
    if (free >= 0) goddessModel.changeGodFightState(id, free, 1);
    else linkModel.doLinkTo(Module.lineUp);
  }

  // ---- explanations ----

  private explained = 0;
  private explain({ data }: { data?: unknown }): void {
    if (data !== EXPLAINS) return;
    this.explained = getTimer();
    this.group_extFight_tips.visible = true;
  }
  /** Any other tap hides them; the one that opens them reaches the stage, too. */
  private hideTips(): void {
    if (getTimer() !== this.explained) this.group_extFight_tips.visible = false;
  }
}
