/*
 * Keeps the top bar in step with the player, the currencies and the present play. Events lead to
 * small methods that each redraw one part, while a change of play goes through `onPlaysChange`,
 * which sets the layout and then redraws most parts. `isWhole` decides between the full bar and
 * the low one, and many parts depend on it. Damage takes its own path: each hit goes into `meter`,
 * and a loop regularly turns it into the figure shown and refreshes the popup with the shares.
 */
import { Currency } from '#core/items/currencies';
import { Module } from '#core/jumps/modules';
import { app, AppConfig, lanTxt, loopMgr, MovieClip, observer, request, StringUtil } from '#pub';
import { fitText } from '#common/controls/texts/fitText';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import {
  BASE_INFO_CHANGED,
  COMBAT_CHANGED,
  CONDITIONS_CHANGED,
  CURRENCY_CHANGED,
  LEVEL_CHANGED,
  LIFE_STAGE_CHANGED,
  MAP_READY,
  PET_STAMINA_CHANGED,
  PROPS_CHANGED,
  STAGE_CHANGED,
  STAMINA_CHANGED,
  VIP_CHANGED,
} from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { powerText } from '#core/player/powerText';
import { openNamed } from '#core/views/openNamed';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { View } from '#core/views/View';
import type { Role } from '#scene/unit/Role';
import { map } from '#scene/world';
import { DpsMeter } from './DpsMeter.ts';
import { GoddessSlots } from './GoddessSlots.ts';
import { mainAsks } from '#core/mainScreen/asks';
import { topBarGrowth, topBarIsWhole } from '#core/mainScreen/topBar';
import { Play } from '#core/play/playTypes';
import { DRESS_UP_CHANGED } from '#module/dress/events';
import { HURT_DONE } from '#battle/events';
import { MEMBERSHIP } from '#module/channelHall/events';
import { WEDDING } from '#module/marriage/events';
import { STAGE_UPDATED } from '#module/stage/events';
import { MainDpsView } from './MainDpsView.ts';
import { openModule, openPopup, openStronger } from '#core/mainScreen/openModule';

/**
 * Handled just like `MAP_READY`: either event sets the bar up anew for the present play.
 */
const PLAYS_AGAIN = 940;
const BASE_INFO = [BASE_INFO_CHANGED, DRESS_UP_CHANGED];

const RED = { recharge: 112, settings: 183 } as const;

/** Plays that show the home button, which leads to the main city. */
const FIELD_PLAYS: readonly number[] = [Play.stage, Play.stageBoss, Play.encounter];
/** Plays whose team of goddesses has talents of its own. A button opens the popup `TEAM_TALENTS` there. */
const GODDESS_PLAYS: readonly number[] = [Play.tarot];
const TEAM_TALENTS = 'GodOutComposeView';
/** Plays in which the damage per second isn't shown: they have a display of their own for it, or no damage. */
const NO_DPS: readonly number[] = [Play.house, Play.godMaze, Play.garden, Play.tarot, Play.goddessMatch];
/** The `y` of the damage per second in plays where another display stands above it. */
const DPS_Y: Readonly<Record<number, number>> = {
  [Play.eternalBattle]: 92,
  17: 92,
  [Play.guildWar]: 92,
  [Play.goddessGuard]: 92,
  [Play.crossGuildWar]: 92,
  [Play.petIsland]: 99,
  [Play.crossBattlefield]: 99,
  [Play.guildTrial]: 104,
};
/**
 * Milliseconds between two readings of the meter.
 */
const DPS_WINDOW = 5000;
/** Over the middle of `imgMap`. */
const DPS_GLOW = { url: 'DPSeffect', scale: 0.6, pos: { x: 18, y: 14 } };

/** Plays that are paid with a stamina of their own: it stands in place of the gold. */
const STAMINA: Readonly<Record<number, { id: number; icon: string }>> = {
  [Play.crossBattlefield]: { id: Currency.stamina, icon: 'itemIcon_4_png' },
  [Play.petIsland]: { id: Currency.petStamina, icon: 'cwjhd_icn_tl_png' },
};
/**
 * The usual currency, for plays that have no entry in `STAMINA`.
 */
const PURSE = { id: Currency.gold, icon: 'itemIcon_2_png' };
/**
 * The width for the name in the whole bar, and the font sizes that `fitText` may choose from.
 */
const NAME = { room: 122, sizes: [20, 18, 16] } as const;

/** The bar at the top with the player's name, power and currencies. It is lower in plays whose fight needs the room. */
export class MainTopView extends View('MainTopSkin') {
  /**
   * Filled by hits, read by the loop and cleared when the play changes.
   */
  private readonly meter = new DpsMeter();
  private readonly slots = new GoddessSlots(this);

  override onOpen(): void {
    const recharge = (): void => void openModule(Module.recharge);
    for (const part of [this.btnGold, this.imgMoney0, this.imgMoneyBg0, this.lblRecharge])
      part.clk(recharge, this);
    for (const part of [this.btnMoney, this.imgMoneyBg1, this.imgGold]) part.clk(this.showMoneyView, this);
    // The buff is looked up at the tap, so a wedding buff that has ended since the icon was drawn
    // does nothing.
    this.imgWed.clk(() => mainAsks.wedBuff()?.(), this);
    this.imgVip0.clk(() => openModule(Module.vip), this);
    this.imgStreng.clk(openStronger, this);
    this.btnHome.clk(() => openModule(Module.city), this);
    this.btnBack.clk(() => request(1052).c_1051(Play.stage), this);
    // The play is read at the tap, as this view stays open while plays change.
    this.img_compose.clk(() => openPopup(TEAM_TALENTS, { params: [userModel.playsType] }), this);
    this.boxFace.clk(() => openPopup('SettingView'), this);
    this.boxChapter.clk(this.showDps, this);
    this.boxCombat.clk(() => openPopup('RoleAllFightView'), this);
    this.bindRedCtrl(RED.recharge, this.boxRechargeRed);
    this.bindRedCtrl(RED.settings, { ctrl: this.boxFace, pos: { right: 10, top: 8 } });
    this.slots.open();

    for (const event of [MAP_READY, PLAYS_AGAIN]) observer.on(event, this.onPlaysChange, this);
    for (const event of [...BASE_INFO, LEVEL_CHANGED, LIFE_STAGE_CHANGED, VIP_CHANGED, CONDITIONS_CHANGED])
      observer.on(event, this.showPlayer, this);
    observer.on(COMBAT_CHANGED, this.combatChange, this);
    for (const event of [CURRENCY_CHANGED, STAMINA_CHANGED, PET_STAMINA_CHANGED])
      observer.on(event, this.currencyChange, this);
    for (const event of [PROPS_CHANGED, STAGE_CHANGED, STAGE_UPDATED, CONDITIONS_CHANGED])
      observer.on(event, this.updatePortRwds, this);
    observer.on(WEDDING, this.updateWedStatus, this);
    observer.on(MEMBERSHIP, this.setBlueInfo, this);
    observer.on(HURT_DONE, this.onDpsHurtChange, this);
    observer.on(STAGE_CHANGED, this.onStageResize, this);
    loopMgr.loop(this.calculateDpsHurt, this, DPS_WINDOW);
    // `onPlaysChange` below returns early while the map is locked, so the parts that don't depend
    // on it are drawn here first.
    this.onStageResize();
    this.setBlueInfo();
    this.updateWedStatus();
    this.combatChange();
    this.onPlaysChange();
  }

  /** The bar's ends reach to the edges of a wide stage. */
  override onStageResize(): void {
    // On a stage 1000 wide, a bar of 720 leaves 140 on each side. Each end is then 141 wide and
    // overlaps the bar by one pixel, so no gap shows at the seam. A stage narrower than the bar
    // gives 0, and the ends are hidden.
    const beside = Math.max(0, Math.ceil((app.stageWidth - this.width) / 2));
    const { imgEnd0, imgEnd1 } = this;
    imgEnd0.width = imgEnd1.width = beside + 1;
    imgEnd0.x = -beside;
    imgEnd1.x = this.width - 1;
    imgEnd0.visible = imgEnd1.visible = beside > 0 && this.isWhole;
  }

  /** Whether the present play leaves room for the whole bar. */
  private get isWhole(): boolean {
    return topBarIsWhole();
  }

  private onPlaysChange(): void {
    // While the map is locked nothing changes; the next `MAP_READY` or `PLAYS_AGAIN` calls this
    // again.
    if (map?.scene.lockMapUpdate) return;
    const { isWhole } = this;
    const play = userModel.playsType;
    // The low bar takes precedence; `topBarGrowth()` only chooses between the two layouts of the
    // whole one.
    this.currentState = !isWhole ? 'low' : topBarGrowth() ? 'belowApp' : 'whole';
    this.img_bg.source = isWhole ? 'main_bg_png' : 'zd_bg_hbxx_png';
    for (const part of [this.boxFace, this.boxCombat, this.boxGod, this.imgStreng]) part.visible = isWhole;
    this.imgName.visible = isWhole;
    this.btnBack.visible = play === Play.city;
    this.img_compose.visible = GODDESS_PLAYS.includes(play);
    this.placeDps(play);
    // Whether the ends show depends on `isWhole`, so they are set again although the stage has
    // kept its size.
    this.onStageResize();
    this.showPlayer();
    this.currencyChange();
    this.updatePortRwds();
    // Cleared before the figure is drawn, so that damage from the previous play doesn't count in
    // the new one.
    this.meter.clear();
    this.calculateDpsHurt();
  }

  /** The way home and what the field yields show once the main city is unlocked. */
  private updatePortRwds(): void {
    // Items, stage progress and conditions can call this directly, so it needs the same guard as
    // `onPlaysChange`.
    if (map?.scene.lockMapUpdate) return;
    const shown = this.isWhole && ModuleOpenUtil.checkModuleOpenById(Module.city);
    // Needs all three: a whole bar, an unlocked city and a play in the field. The yield of
    // experience needs just the first two.
    this.btnHome.visible = shown && FIELD_PLAYS.includes(userModel.playsType);
    this.boxExp.visible = shown;
    if (shown)
      this.lblExp.text = StringUtil.substitute(
        lanTxt.k_185,
        StringUtil.getDigitString(Math.floor(mainAsks.hourlyExp())),
      );
  }

  // ---- the player ----

  private showPlayer(): void {
    const { isWhole } = this;
    const { name, level, vipLv, playsType } = userModel;
    const levelText = StringUtil.substitute(lanTxt.k_81, level);
    // The low bar has no separate place for the level in use, so the name and level share one text
    // with more room: 256 instead of 122.
    fitText(this.lblName, isWhole ? name : `${name} ${levelText}`, isWhole ? NAME.room : 256, NAME.sizes);
    this.lblLevel.text = level;
    this.fntVip.text = vipLv;
    // Taking the icon out of the layout as well lets its neighbours close the gap.
    this.imgVip0.visible = this.imgVip0.inLayout =
      isWhole && playsType !== Play.novice && !AppConfig.hideWxIosRmb;
    this.img_role.source = ResNameUtil.getHeadByHead(mainAsks.head());
    const { reinStage } = userModel;
    // Stage 0 means there is nothing to show yet, so the box stays hidden.
    this.boxStage.visible = isWhole && reinStage > 0;
    this.fntStage.text = StringUtil.substitute(lanTxt.k_82, reinStage);
    this.slots.update();
  }
  private combatChange(): void {
    this.fntCombat.text = powerText(userModel.combat);
  }
  private setBlueInfo(): void {
    const { level } = userModel.blueInfo;
    this.blueitem.visible = this.blueitem.inLayout = level > 0;
  }
  private updateWedStatus(): void {
    this.imgWed.visible = !!mainAsks.wedBuff();
  }

  // ---- currencies ----

  private get purse(): { id: number; icon: string } {
    // Both the amount shown and the popup with its details ask here, so a tap explains the
    // currency that is on display. In `petIsland` that is the pet stamina, in a play without an
    // entry the gold.
    return STAMINA[userModel.playsType] ?? PURSE;
  }
  private currencyChange(): void {
    const { id, icon } = this.purse;
    this.imgGold.source = icon;
    this.lblMyMoney.text = StringUtil.getDigitString(itemModel.getCountById(id));
    this.lblMyGold.text = StringUtil.getDigitString(itemModel.getCountById(Currency.diamond));
    // The same setting hides the VIP icon in `showPlayer`.
    for (const part of [this.btnGold, this.imgRecharge, this.lblRecharge])
      part.visible = !AppConfig.hideWxIosRmb;
  }
  private showMoneyView(): void {
    openNamed('ItemRoadTipsView', { params: [gridModel.getGridVo(this.purse.id)] });
  }

  // ---- damage ----

  private onDpsHurtChange(unit: Role, damage: number): void {
    // `isMain` goes along so that the hero's damage can be told apart from that of others.
    this.meter.add(damage, unit.isMain);
  }
  private calculateDpsHurt(): void {
    // The meter moves on before `last` is read below, so the popup gets its shares after this
    // step.
    this.showDamage(this.meter.next());
    const view = ui.getViewByName(MainDpsView);
    // The popup is updated only while it is on the stage; when it opens, `showDps` hands it the
    // last values.
    if (view?.stage) view.updateHurtView(this.meter.last);
  }
  private showDamage(dps: number): void {
    this.lblMap.textFlow = StringUtil.substitute(lanTxt.k_2690, StringUtil.getDigitString(dps));
  }
  private placeDps(play: number): void {
    const { boxChapter, isWhole } = this;
    // `NO_DPS` matters for the low bar only; the whole bar shows the figure in every play.
    boxChapter.visible = isWhole || !NO_DPS.includes(play);
    MovieClip.addDisplayMc(boxChapter, DPS_GLOW, boxChapter.visible);
    boxChapter.x = isWhole ? 116 : 16;
    // The whole bar uses 82 or 90. The low bar looks the play up: `petIsland` gives 99, and a play
    // missing from `DPS_Y` gives 67.
    if (isWhole) boxChapter.y = topBarGrowth() ? 82 : 90;
    else boxChapter.y = DPS_Y[play] ?? 67;
  }
  private showDps(): void {
    // The lower left corner of the box in stage coordinates; the popup opens 4 below it, wherever
    // `placeDps` has put the box.
    const { x, y } = this.boxChapter.localToGlobal(0, this.boxChapter.height);
    const showOpt = { hideCloseImg: true, bgAlpha: 0, layoutOffset: { x, y: y + 4 } };
    ui.popup(MainDpsView, { params: [this.meter.last], ...showOpt });
  }
}
