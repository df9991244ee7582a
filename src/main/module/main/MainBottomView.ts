import { Currency } from '#core/items/currencies';
import { Module } from '#core/jumps/modules';
import { Tween } from '#engine';
import { observer } from '#pub';
import { config, configReady } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ItemFlyTo } from '#core/effect/ItemFlyTo';
import { UIEffectUtil } from '#core/effect/UIEffectUtil';
import type { Row } from '#core/tables/Table';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import {
  CONDITIONS_CHANGED,
  CURRENCY_CHANGED,
  EQUIP_CHANGED,
  LEVEL_CHANGED,
  PLAY_CHANGED,
} from '#core/events';
import { LAYER, ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { View } from '#core/views/View';
import { CITY_RED } from './CityModel.ts';
import { leavePlay } from './exits.ts';
import { lcenterBtnModel } from './LittleCenterBtnModel.ts';
import { littModel } from './LittModel.ts';
import { mainAsks } from '#core/mainScreen/asks';
import { Play } from '#core/play/playTypes';
import { TEAM_FIGHT } from '#module/team/events';
import { linkModel } from '#core/jumps/LinkModel';
import { openModule } from '#core/mainScreen/openModule';
import { ENTRANCES_CHANGED, WORN_ENTRANCE_CHANGED } from '#module/contract/events';

/** What a level needs until the next one; its id is the level. */
export interface RoleLevelRow extends Row {
  readonly exp: number;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    roleLevel: RoleLevelRow;
  }
}

/** The modules behind the tabs, and their red keys. */
const TABS = [
  { module: Module.role, red: 19 },
  { module: Module.bag, red: 79 },
  { module: Module.skill, red: 92 },
  { module: Module.forge, red: 51 },
  { module: Module.collection, red: 97 },
] as const;
const GODDESS_RED = 26;
const CITY_TAB = 6;
/** Plays without an exit: the player returns to them from all others. */
const HOME_PLAYS: readonly number[] = [Play.novice, Play.stage, Play.city, Play.stageBoss, Play.encounter];
const PULSE_MS = 350;
/** The visible height of the bar. Its parts are higher, but a touch above this height is meant for the open module. */
const BAR_HEIGHT = 74;
/** The goddess's round button without the corners, one of which lies on the last tab of a module. */
const GODDESS_AREA = { x: 0, y: 14, width: 92, height: 88 };
const NO_AREA = { x: 0, y: 0, width: 0, height: 0 };

/** The bar at the foot of the main screen. Modules have it, too: it then tells which one is open. */
export class MainBottomView extends View('MainBottomSkin') {
  override anima = 0;
  private isInMain = true;
  /** The module frame marks the tab of the open module. That must not open the module once more. */
  private isFrameSelecting = false;

  static get ins(): MainBottomView {
    return ui.getViewByName(MainBottomView) ?? ui.addTo(MainBottomView, null, LAYER.bottom);
  }

  /** Tells flying rewards and experience where to land. */
  override onCreate(): void {
    const { tabBtn, barExp, boxGod, imgGround } = this;
    // The stage can be wider than the column of the tabs.
    imgGround.hitArea = { x: 0, y: imgGround.height - BAR_HEIGHT, width: Infinity, height: BAR_HEIGHT };
    for (const tab of tabBtn.items)
      tab.hitArea = { x: 0, y: tab.height - BAR_HEIGHT, width: tab.width, height: BAR_HEIGHT };
    boxGod.hitArea = GODDESS_AREA;
    ItemFlyTo.setRoleDisplay(tabBtn.getTabBtn(0));
    ItemFlyTo.setBagDisplay(tabBtn.getTabBtn(1));
    ItemFlyTo.setSkillDisplay(tabBtn.getTabBtn(2));
    UIEffectUtil.expBarEnd = () =>
      barExp.stage && barExp.localToGlobal(barExp.getPrgValue(), barExp.height / 2);
  }

  override onOpen(): void {
    const { tabBtn, boxExit, boxFull, btnCity, boxGod, backView } = this;
    this.left = this.right = this.bottom = 0;
    tabBtn.init(null, null, -1);
    TABS.forEach(({ module, red }, i) => {
      tabBtn.setCheckFun(i, () => this.isFrameSelecting || this.openTab(module));
      this.bindRedCtrl(red, { ctrl: tabBtn.getTabBtn(i)!, pos: { right: 8, top: 18 } });
    });
    this.bindRedCtrl(GODDESS_RED, { ctrl: this.boxGodCon, pos: { right: 4, top: 4 } });
    boxExit.clk(this.onExit, this);
    btnCity.clk(() => openModule(Module.city), this);
    boxFull.clk(() => this.openTab(Module.bag), this);
    boxGod.clk(() => openModule(Module.goddesses), this);
    backView.clk(() => ui.frame().checkClose(), this);
    observer.on(CURRENCY_CHANGED, this.updateView, this);
    observer.on(LEVEL_CHANGED, this.updateView, this);
    observer.on(PLAY_CHANGED, this.updateBackBtnState, this);
    observer.on(TEAM_FIGHT, this.updateBackBtnState, this);
    observer.on(EQUIP_CHANGED, this.updateBagFull, this);
    for (const event of [ENTRANCES_CHANGED, WORN_ENTRANCE_CHANGED])
      observer.on(event, this.handleGodKanBanChange, this);
    for (const event of [LEVEL_CHANGED, CONDITIONS_CHANGED]) observer.on(event, this.checkCityRedBylvl, this);
    this.checkCityRedBylvl();
    this.showExp(false);
    this.updateBagFull();
    this.handleGodKanBanChange();
    this.updateState(true);
  }
  override destroy(): void {
    Tween.removeTweens(this.imgFull);
  }

  // ---- what is open ----

  /**
   * The module frame calls this. `isMain` says whether the main screen is in front; if not, `tab` is the tab of the
   * open module, from 1 on.
   */
  updateState(isMain = false, tab = -1): void {
    this.isInMain = isMain;
    const { boxFull, btnCity, backView, chatView, tabBtn } = this;
    const frame = ui.getViewByName('BackplaneView') as { hasShowChat?(): boolean } | undefined;
    chatView.visible = (isMain || tab === CITY_TAB) && !frame?.hasShowChat?.();
    btnCity.visible = isMain;
    backView.visible = !isMain;
    // The sign reaches over the bar's edge, where modules can have tabs. The city has none.
    boxFull.hitArea = isMain || tab === CITY_TAB ? null : NO_AREA;
    this.isFrameSelecting = true;
    tabBtn.selectIndex = tab > 0 && tab <= TABS.length ? tab - 1 : -1;
    this.isFrameSelecting = false;
    if (isMain) this.visible = true;
    lcenterBtnModel.isShow = littModel.isShow = isMain;
    this.updateBackBtnState();
  }
  /** Hides the bar behind full screens. Only the chat needs it, because it stands on the bar. */
  setBackState(fullScreen: boolean, moduleId: number): void {
    this.visible = this.isInMain || !fullScreen || moduleId === Module.chat;
  }

  // ---- the play ----

  private updateBackBtnState(): void {
    this.boxExit.visible = this.isInMain && !HOME_PLAYS.includes(userModel.playsType);
  }
  /** Also what the device's back key does when nothing else is open. */
  onExit(): void {
    if (configReady() && !ui.getViewByName('BackplaneView')?.stage) void leavePlay();
  }

  // ---- what the player has ----

  private updateView(currency?: number): void {
    if (currency === undefined || currency === Currency.exp) this.showExp(true);
  }
  private level = 0;
  private showExp(animate: boolean): void {
    const { level } = userModel;
    const rose = level > this.level;
    this.level = level;
    const needed = config.roleLevel?.get(level)?.exp ?? 0;
    this.barExp.setExp(userModel.getCurrencyCountId(Currency.exp), needed, animate, animate && rose);
  }

  /** No dot calls the player to a city that is still locked. */
  private checkCityRedBylvl(): void {
    if (ModuleOpenUtil.checkModuleOpenById(Module.city))
      this.bindRedCtrl(CITY_RED, { ctrl: this.btnCity, pos: { right: 4, top: 4 } });
  }

  private handleGodKanBanChange(): void {
    this.imgGod.source = mainAsks.shownGoddess() || 'main_tx_1_png';
  }

  /** A full bag opens with its equipment, which the player has to smelt. */
  private openTab(module: number): boolean {
    const isFullBag = module === Module.bag && this.boxFull.visible;
    return isFullBag ? linkModel.doLinkTo(module) : openModule(module);
  }
  private updateBagFull(): void {
    const { boxFull, imgFull } = this;
    const full = ComUtil.checkBagFull(false);
    if (full === boxFull.visible) return;
    boxFull.visible = full;
    Tween.removeTweens(imgFull);
    imgFull.scale = 1;
    if (full) Tween.get(imgFull, { loop: true }).to({ scale: 0.8 }, PULSE_MS).to({ scale: 1 }, PULSE_MS);
  }
}
