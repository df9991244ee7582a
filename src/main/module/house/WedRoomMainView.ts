import { type Container, type DisplayObject, Ev, findClass, type Label, Shape, Tween } from '#engine';
import { app, fill, lanTxt, loopMgr, netSender, observer } from '#pub';
import { playRecords } from '#battle/play/playRecords';
import { Card, showCard } from '#common/badge/playerMarks';
import { ItemRoadTipsView } from '#common/getWay/ItemRoadTipsView';
import { ExplainPlayView } from '#common/msg/ExplainPlayView';
import { fitText } from '#common/text/fitText';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import {
  CURRENCY_CHANGED,
  FRIENDS_CHANGED,
  HOUSE_EXIT_WANTED,
  ITEMS_CHANGED,
  MAP_CHANGED,
} from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { Play } from '#core/play/playTypes';
import { serverIdOf } from '#core/player/serverNames';
import { userModel } from '#core/player/UserModel';
import { commonNum, config } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import type { ShowOpt } from '#core/views/ShowOpt';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { UNIT_TAPPED } from '#scene/events';
import { HERO_READY } from '#scene/roster/MapUnitsModel';
import { Head } from '#scene/head/RoleTitlePart';
import { map, myPlayer } from '#scene/world';
import { BANQUET_CHANGED, BANQUET_ENDED } from '#module/banquet/events';
import { wedDinnerModel } from '#module/banquet/WedDinnerModel';
import { gfKfModel } from '#module/friend/GoodFriendKfModel';
import { GARDEN_CHANGED } from '#module/garden/events';
import { wedFlowerModel } from '#module/garden/WedFlowerModel';
import { HOUSE_BOSS_CHANGED, HOUSE_BOSS_HURT } from '#module/houseBoss/events';
import { wedBossModel } from '#module/houseBoss/WedBossModel';
import { wedModel } from '#module/marriage/WedModel';
import { BanquetDecor } from './BanquetDecor.ts';
import { Ceremony } from './Ceremony.ts';
import {
  FURNITURE_PLACED,
  FURNITURE_PREVIEWED,
  HOUSE_FURNISHED,
  HOUSE_LEVEL_APPLIED,
  HOUSE_PANEL_CLOSED,
  HOUSE_PANEL_WANTED,
  HOUSE_SHOWN,
  OWN_HOUSE_ARRIVED,
  PLACEMENT_CLOSED,
  REQUESTS_CHANGED,
  SHOWN_FURNITURE_CHANGED,
  VISITORS_CHANGED,
} from './events.ts';
import { GardenGuide } from './GardenGuide.ts';
import { houseAsks } from './houseAsks.ts';
import { HouseBoss } from './HouseBoss.ts';
import { HouseEntry } from './HouseEntry.ts';
import { HouseGarden } from './HouseGarden.ts';
import { Housekeeper } from './Housekeeper.ts';
import { levelPicture } from './levelFacts.ts';
import { marriageTeQuanModel } from './MarriageTeQuanModel.ts';
import { standOnMap } from './standOnMap.ts';
import { HOUSE_MONEY, HouseConst, HouseModule, HouseRed } from './tables.ts';
import { Visitors } from './Visitors.ts';
import { WedLogIconView } from './WedLogIconView.ts';
import { REQUEST_NOTICE, wedRoom } from './WedRoomModel.ts';
import { WedRoomShapeView } from './WedRoomShapeView.ts';
import { WroomFriendView } from './WroomFriendView.ts';

const DIAMONDS = 1;
const WIDTH = 640;
const RIGHT_SIDE = 488;
const LOG_ICON = { x: 1790, y: 1520 } as const;
const BOSS_PANEL = { top: 103, below: 253 } as const;
const GREETS_AFTER = 1000;
const PULSE = { from: 0.1, ms: 500, every: 700 } as const;
const PALE = 0xfce09d;
const LIT = 0x53ff00;
/** The placement screen and the housekeepers lie over the lower part of the house. */
const anchored: ShowOpt = {
  layoutOffset: { horizontalCenter: 0, bottom: 0 },
  hideMask: true,
  hideCloseImg: true,
};

function showState(label: Label, isOpen: boolean, isThere: boolean): void {
  label.text = isOpen ? (isThere ? lanTxt.k_1999 : lanTxt.k_2000) : lanTxt.k_288;
  label.textColor = isOpen && isThere ? LIT : PALE;
}

/** Over the map of a house: the player's own with all that he can do there, or another's with its owner. */
export class WedRoomMainView extends View('WedRoomMainSkin') {
  override anima = 0;
  override autoHideBackground = false;
  private readonly keeper = new Housekeeper();
  private readonly visitors = new Visitors();
  private readonly guide: GardenGuide = new GardenGuide((id) => this.dialogEnded(id));
  private readonly garden = new HouseGarden(this.guide);
  private readonly ceremony = new Ceremony(
    () => this.placeOfDress(),
    () => this.ceremonyEnded(),
  );
  private readonly sides = new Shape();
  private decor!: BanquetDecor;
  private entry!: HouseEntry;
  private boss!: HouseBoss;
  private logIcon: WedLogIconView | null = null;
  private pulses = false;

  override onCreate(): void {
    this.decor = new BanquetDecor(this.grpDinnerEff);
    this.entry = new HouseEntry(this.grp, () => this.entered());
    this.boss = new HouseBoss(this);
    this.sides.touchEnabled = false;
    const { grpAskFor, grpDress, grpHouseKeeper, grpDressShop, grpTask, grpAchive, grpFlowerInfo } = this;
    const panels: readonly (readonly [DisplayObject, string])[] = [
      [grpAskFor, 'WedRoomAskForView'],
      [grpDress, 'WedRoomDressView'],
      [grpHouseKeeper, 'WedRoomKeeperView'],
      [grpDressShop, 'WedRoomShopView'],
      [grpTask, 'WedTaskMainView'],
      [grpAchive, 'WedActiveView'],
      [grpFlowerInfo, 'WedFlowerInfoView'],
    ];
    // A button without its panel takes no room.
    for (const [button, panel] of panels) button.visible = button.inLayout = !!findClass(panel);
  }

  override onOpen(): void {
    this.top = this.bottom = 0;
    this.bindButtons();
    wedRoom.isDressClick = wedRoom.isOpenDressPal = false;
    netSender.c_8700();
    myPlayer?.setBornPoint(wedRoom.myRolePoint);
    this.hidePanels();
    this.showNameOnly();
    this.listen();
    this.entry.play();
    this.grpShape.visible = true;
    this.bindReds();
    if (wedModel.target) netSender.c_9124(wedModel.target.playerId);
    const button = houseAsks.banquetButton();
    if (button && !this.grpDinner.children.length) this.grpDinner.addChild(button);
    this.refresh();
    this.fit();
    this.showDecor();
    this.garden.lay(false);
    this.showBoss();
  }

  private showNameOnly(): void {
    // Behind the door he has his other badges again.
    if (userModel.playsType !== Play.house) return;
    myPlayer?.hideHeads();
    myPlayer?.showHead(Head.name);
  }

  private bindButtons(): void {
    this.grpShape.clk(() => ui.popup(WedRoomShapeView), this);
    this.grpAskFor.clk(() => openNamed('WedRoomAskForView'), this);
    this.grpFriend.clk(() => ui.popup(WroomFriendView), this);
    this.grpDress.clk(() => this.openAnchored('WedRoomDressView'), this);
    this.grpHouseKeeper.clk(() => this.openAnchored('WedRoomKeeperView'), this);
    this.grpDressShop.clk(() => openNamed('WedRoomShopView') && (this.grpBtoom.visible = false), this);
    this.btnGold.clk(() => linkModel.linkToRmbView(), this);
    this.btnMoney.clk(
      () => ui.popup(ItemRoadTipsView, { params: [gridModel.getGridVo(HOUSE_MONEY)!] }),
      this,
    );
    this.btnInfo.clk(() => ui.popup(ExplainPlayView, { params: [HouseModule.house] }), this);
    this.grpTask.clk(() => openNamed('WedTaskMainView'), this);
    this.grpAchive.clk(() => openNamed('WedActiveView'), this);
    this.grpWedBoss.clk(() => this.boss.strike(), this);
    this.imgFriend.clk(() => wedRoom.visitInfo && netSender.c_8707([wedRoom.visitInfo.playerId]), this);
    this.grpFlowerInfo.clk(
      () => ModuleOpenUtil.checkModuleOpenById(HouseModule.garden, true) && openNamed('WedFlowerInfoView'),
      this,
    );
  }

  private bindReds(): void {
    const besides = { top: 5, right: 1 };
    this.bindRedCtrl(HouseRed.newPieces, this.grpDress);
    this.bindRedCtrl(HouseRed.tasks, { ctrl: this.grpTask, pos: besides });
    this.bindRedCtrl(HouseRed.achievements, { ctrl: this.grpAchive, pos: besides });
    this.bindRedCtrl(HouseRed.shop, this.grpDressShop);
    this.bindRedCtrl(HouseRed.keepers, this.grpHouseKeeper);
    this.bindRedCtrl(HouseRed.garden, this.grpFlowerInfo);
    this.bindRedCtrl(HouseRed.level, { ctrl: this.grpShape, pos: { top: 12, right: 1 } });
    this.bindRedCtrl(HouseRed.boss, { ctrl: this.grpWedBoss, pos: besides });
  }

  private listen(): void {
    const on = (events: readonly number[], run: () => void): void => {
      for (const event of events) observer.on(event, run, this);
    };
    on([ITEMS_CHANGED, CURRENCY_CHANGED], this.showMoney);
    on([FRIENDS_CHANGED], this.friendsChanged);
    on([OWN_HOUSE_ARRIVED], this.ownHouseArrived);
    on([PLACEMENT_CLOSED], this.placementClosed);
    on([HOUSE_FURNISHED, HOUSE_LEVEL_APPLIED], this.showLevel);
    on([REQUESTS_CHANGED], this.showRequests);
    on([HOUSE_SHOWN], this.houseShown);
    on([HOUSE_PANEL_WANTED], this.panelWanted);
    on([BANQUET_CHANGED, BANQUET_ENDED], this.banquetChanged);
    on([VISITORS_CHANGED], this.showVisitors);
    on([SHOWN_FURNITURE_CHANGED], this.layFurniture);
    on([FURNITURE_PLACED], this.ownPlaced);
    on([FURNITURE_PREVIEWED], () => houseAsks.furniture()?.preview());
    on([GARDEN_CHANGED], this.gardenChanged);
    on([HOUSE_BOSS_CHANGED], this.showBoss);
    on([HOUSE_BOSS_HURT], () => this.boss.show());
    on([HOUSE_EXIT_WANTED], this.exit);
    on([HOUSE_PANEL_CLOSED], this.panelClosed);
    // The map has taken its units with it, before the play changes.
    on([MAP_CHANGED], () => this.visitors.forget());
    on([HERO_READY], this.showNameOnly);
    observer.on(UNIT_TAPPED, this.unitTapped, this);
    app.stage.on(Ev.RESIZE, this.fit, this);
  }

  // ---- panels ----

  private get isOther(): boolean {
    return wedRoom.isVisitOther;
  }
  /** The player has come in just now, or sees the house for the first time. */
  private get isBusy(): boolean {
    return this.entry.isRunning || this.ceremony.isRunning || wedRoom.isFirstOpenRoom;
  }
  private get ownPanels(): readonly Container[] {
    return [this.grpBtoom, this.grpRight, this.grpTop, this.grprightBottom];
  }
  private hidePanels(): void {
    for (const panel of [...this.ownPanels, this.grpVisitInfo, this.grpDinner, this.grpWedBoss])
      Object.assign(panel, { visible: false, alpha: 1 });
    this.showLogIcon(false);
  }
  private showOwnPanels(shows: boolean): void {
    for (const panel of this.ownPanels) panel.visible = shows;
    this.grpVisitInfo.visible = !shows;
    this.grpDinner.visible = shows;
    this.grpWedBoss.visible = shows && wedBossModel.isBossOpen;
    this.grprightBottom.alpha = Number(shows);
    this.showLogIcon(shows);
  }
  private showLogIcon(shows: boolean): void {
    if (shows && !this.logIcon) standOnMap((this.logIcon = new WedLogIconView()), LOG_ICON);
    if (shows) return;
    this.logIcon?.removeSelf();
    this.logIcon = null;
  }

  private openAnchored(name: string): void {
    if (!openNamed(name, anchored)) return;
    const { grpBtoom, grprightBottom, grpRight, grpWedBoss, grpDinner } = this;
    for (const panel of [grpBtoom, grprightBottom, grpRight, grpWedBoss, grpDinner]) panel.visible = false;
  }
  private panelClosed(): void {
    if (this.isOther || this.isBusy) return;
    const { grpBtoom, grprightBottom, grpRight, grpDinner, grpWedBoss } = this;
    for (const panel of [grpBtoom, grprightBottom, grpRight, grpDinner]) panel.visible = true;
    grpWedBoss.visible = wedBossModel.isBossOpen;
  }
  private panelWanted(): void {
    wedRoom.mainClickGo = true;
    this.openWanted();
  }
  /** A notice has led here. */
  private openWanted(): void {
    if (!wedRoom.mainClickGo || this.isBusy) return;
    if (this.isOther) return this.goHome();
    const { mainType } = wedRoom;
    wedRoom.mainClickGo = false;
    wedRoom.mainType = -1;
    if (mainType === REQUEST_NOTICE) openNamed('WedRoomAskForView');
    else this.openAnchored('WedRoomDressView');
  }

  // ---- the own house ----

  private refresh(): void {
    this.layFurniture();
    this.showKeeper();
    this.showMoney();
    this.showRequests();
    this.showLevel();
    this.openWanted();
  }
  private ownHouseArrived(): void {
    if (!this.isOther) this.refresh();
  }
  private layFurniture(): void {
    houseAsks.furniture()?.lay(this.isOther);
  }
  private showKeeper(): void {
    this.keeper.show(wedRoom.getKeeperCfg(this.isOther), this.isOther);
  }
  /** A piece that has just come is placed at once, or somebody else goes to work. */
  private ownPlaced(): void {
    if (this.isOther) return;
    houseAsks.furniture()?.preview();
    if (this.keeper.rowId !== (wedRoom.getKeeperCfg()?.id ?? 0)) this.showKeeper();
  }
  private placementClosed(): void {
    this.showMoney();
    houseAsks.furniture()?.refresh();
    this.showLevel();
    if (wedRoom.isJustCloseDress) {
      wedRoom.isJustCloseDress = false;
      map.scene.lookat();
    }
    if (wedRoom.isOpenDressPal) wedRoom.isOpenDressPal = false;
    else this.showKeeper();
  }

  private showMoney(): void {
    this.lblMyGold.text = itemModel.getCountById(DIAMONDS);
    this.lblMyMoney.text = itemModel.getCountById(HOUSE_MONEY);
  }
  private showLevel(): void {
    const { wrapLevel } = marriageTeQuanModel;
    const { marriageHomeLevel: levels } = config;
    const row = levels.get(wrapLevel);
    const needed = (levels.get(wrapLevel + 1) ?? row)?.needDecoration ?? 0;
    this.lblRoomLvl.textFlow = fill(lanTxt.k_2081, wrapLevel);
    this.lblRoom.textFlow = fill(lanTxt.k_25, wedRoom.getDecorationNum(), needed);
    this.imgRoomType.source = wrapLevel > 0 ? levelPicture(row) : 'xwzsd_txt_00wdxw_png';
  }

  /** The partner's requests beat until all are answered. */
  private showRequests(): void {
    const { grpAskFor } = this;
    const waits = wedRoom.giftAskRequest.length > 0;
    this.btnAskFor.source = waits ? 'syxw_btn_sy_png' : null;
    this.lblSuYao.text = waits ? lanTxt.k_2672 : '';
    grpAskFor.height = waits ? 65 : 0;
    grpAskFor.touchEnabled = waits;
    if (waits === this.pulses) return;
    this.pulses = waits;
    grpAskFor.alpha = 0;
    if (waits) loopMgr.loop(this.pulse, this, PULSE.every, true);
    else this.stopPulse();
  }
  private pulse(): void {
    const { grpAskFor } = this;
    Tween.removeTweens(grpAskFor);
    grpAskFor.alpha = PULSE.from;
    Tween.get(grpAskFor).to({ alpha: 1 }, PULSE.ms);
  }
  private stopPulse(): void {
    this.pulses = false;
    loopMgr.clear(this.pulse, this);
    Tween.removeTweens(this.grpAskFor);
    this.grpAskFor.alpha = 0;
  }

  // ---- another's house ----

  private houseShown(): void {
    this.showVisitors();
    this.grpBoxHead.setBoxFaceInfo();
    if (!this.isOther) {
      // Who has come home by another way than the exit still has the visitor's panels.
      if (this.grpVisitInfo.visible) this.comeHome();
      return;
    }
    this.ceremony.stop();
    this.showOwnPanels(false);
    this.grpShape.visible = false;
    this.layFurniture();
    this.showKeeper();
    this.showOwner();
    this.banquetChanged();
    this.showBoss();
  }
  private showOwner(): void {
    const { visitInfo: house } = wedRoom;
    if (!house) return;
    const { playerId, name, head, headFrame, vipCard, houseLevel } = house;
    fitText(this.lblName, name, 150, [22, 20, 18]);
    this.lblKf.textFlow = gfKfModel.checkIsKfFriend(playerId)
      ? fill(lanTxt.k_1347, serverIdOf(playerId))
      : '';
    this.boxFace.setHeadInfo(head, headFrame);
    showCard(this.imgCard, vipCard === Card.supreme ? vipCard : 0);
    this.lblStyle.text = config.marriageHomeLevel.get(houseLevel || 1)?.decoration;
    this.showStates();
  }
  private showStates(): void {
    const { isFlowerOpen, state } = wedFlowerModel;
    showState(this.lblFlowerStats, isFlowerOpen, !!state);
    showState(this.lblBossStats, wedBossModel.isBossOpen, wedBossModel.bossHp > 0);
    this.imgFriend.visible = wedRoom.checkVisityMyFriend() < 0;
  }
  private friendsChanged(): void {
    this.showStates();
    this.grpBoxHead.setBoxFaceInfo();
  }
  private showVisitors(): void {
    this.visitors.show(wedRoom.visitInfo?.housePlayers ?? []);
  }

  private goHome(): void {
    this.visitors.clear();
    wedFlowerModel.setFlowerInfo();
    wedRoom.goHome();
  }
  /** The own house is shown again. */
  private comeHome(): void {
    this.showOwnPanels(true);
    this.grpShape.visible = true;
    this.showDecor();
    this.refresh();
    this.showBoss();
    this.gardenChanged();
  }
  private exit(): void {
    if (!wedRoom.visitInfo) return;
    if (this.isOther) return this.goHome();
    this.visitors.clear();
    wedRoom.leave();
  }

  // ---- banquet ----

  private get hasBanquet(): boolean {
    const { isInBanquet, dinnerPlayerId } = wedDinnerModel;
    return !!isInBanquet && dinnerPlayerId === wedRoom.visitInfo?.playerId;
  }
  private banquetChanged(): void {
    if (this.isOther) {
      this.grpDinner.visible = this.hasBanquet;
      this.layFurniture();
    }
    this.showDecor();
  }
  private showDecor(): void {
    this.decor.show(this.hasBanquet);
  }

  // ---- boss ----

  private showBoss(): void {
    const { isBossOpen } = wedBossModel;
    this.grpWedBoss.y = BOSS_PANEL.top;
    this.grpDinner.y = isBossOpen ? BOSS_PANEL.below : BOSS_PANEL.top;
    this.grpWedBoss.visible = isBossOpen && !this.isBusy;
    this.boss.show();
    this.showStates();
    if (!this.isBusy) wedBossModel.followLink();
  }

  // ---- the entry ----

  private entered(): void {
    if (wedRoom.isFirstOpenRoom) {
      this.guide.dialogId = commonNum(HouseConst.greeting);
      if (this.guide.show()) this.guide.talkAfter(GREETS_AFTER);
      else this.ceremony.play();
      return;
    }
    if (!this.isOther) this.showOwnPanels(true);
    this.garden.update();
    this.showBoss();
    wedRoom.checkOpenOtherPanel();
  }

  private dialogEnded(dialogId: number): void {
    // He may have left while he was listening.
    if (!this.stage) return;
    if (dialogId === commonNum(HouseConst.gardenDialog)) this.garden.showAround();
    else this.ceremony.play();
  }
  /** Where the placement button is on the map. */
  private placeOfDress() {
    const { grpDress } = this;
    const at = grpDress.localToGlobal(grpDress.width / 2, grpDress.height / 2);
    const { x, y } = map.scene.toMap(at.x, at.y);
    return { x, y: y - 90 };
  }
  private ceremonyEnded(): void {
    if (this.isOther) return;
    this.showOwnPanels(true);
    const { grpRight, grpBtoom, grprightBottom, grpWedBoss } = this;
    for (const panel of [grpRight, grpBtoom, grprightBottom, grpWedBoss]) {
      panel.alpha = 0;
      Tween.get(panel).to({ alpha: 0.5 }, 300).to({ alpha: 1 }, 300);
    }
    this.guide.remove();
    this.garden.update();
    this.showBoss();
    wedRoom.checkOpenOtherPanel();
  }

  // ---- garden, and who is tapped ----

  private gardenChanged(): void {
    this.showStates();
    // The first visit has a ceremony before it comes to the garden.
    if (!this.isBusy) this.garden.update();
  }
  private unitTapped(unit: unknown): void {
    if (this.keeper.isUnit(unit)) this.keeper.tap();
    else this.guide.tap(unit);
  }

  // ---- the place of the screen ----

  private fit(): void {
    const { stageWidth, stageHeight } = app;
    const margin = Math.max(0, Math.floor(stageWidth / 2) - WIDTH / 2);
    this.x = (stageWidth - WIDTH) / 2;
    this.grpRight.y = stageHeight - RIGHT_SIDE;
    this.entry.fit();
    const alpha = this.showOpt.bgAlpha ?? 0;
    this.sides.clear();
    if (!margin || !alpha) return;
    this.sides.fillRect(0, 0, margin, stageHeight, 0, alpha);
    this.sides.fillRect(margin + WIDTH, 0, stageWidth - margin - WIDTH, stageHeight, 0, alpha);
    this.parent?.addChild(this.sides);
  }

  override destroy(): void {
    wedRoom.isVisitOther = false;
    this.ceremony.stop();
    this.guide.remove();
    this.garden.clear();
    this.keeper.remove();
    this.visitors.clear();
    this.decor.clear();
    this.showLogIcon(false);
    this.boss.clear();
    this.stopPulse();
    this.entry.clear();
    this.sides.removeSelf();
    houseAsks.furniture()?.clear();
    map.scene.touchEnabled = true;
    map.scene.lookat();
  }
}

playRecords.add(Play.house, { display: WedRoomMainView });
