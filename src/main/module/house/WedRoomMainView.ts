/*
 * Runs the screen over the house map, both at home and on visits, and hands the work to helper
 * objects for furniture, keeper, visitors, garden, boss and panels. Opening it hides the panels,
 * subscribes to events and starts the entry animation, whose end calls back into the view to show
 * the buttons or begin the first visit's ceremony. Later changes arrive as observer events; the
 * handlers read the shared state in wedRoom, above all isVisitOther, to choose between the two
 * modes. The same view stays open from house to house, so a change of house must switch panels,
 * figures and decor by hand.
 */
import { Ev, Shape } from '#engine';
import { app, netSender, observer } from '#pub';
import { playRecords } from '#battle/play/playRecords';
import {
  CURRENCY_CHANGED,
  FRIENDS_CHANGED,
  HOUSE_EXIT_WANTED,
  ITEMS_CHANGED,
  MAP_CHANGED,
} from '#core/events';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { commonNum } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { View } from '#core/views/View';
import { HERO_READY, UNIT_TAPPED } from '#scene/events';
import { Head } from '#scene/head/RoleTitlePart';
import { map, myPlayer } from '#scene/world';
import { BANQUET_CHANGED, BANQUET_ENDED } from '#module/banquet/events';
import { wedDinnerModel } from '#module/banquet/WedDinnerModel';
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
import { bindButtons, bindDots } from './houseButtons.ts';
import { HouseEntry } from './HouseEntry.ts';
import { HouseGarden } from './HouseGarden.ts';
import { Housekeeper } from './Housekeeper.ts';
import { HousePanels } from './HousePanels.ts';
import { OwnerCard } from './OwnerCard.ts';
import { OwnHouseFacts } from './OwnHouseFacts.ts';
import { HouseConst } from './tables.ts';
import { Visitors } from './Visitors.ts';
import { REQUEST_NOTICE, wedRoom } from './WedRoomModel.ts';

const COLUMN_WIDTH = 640;
/** From the bottom of the stage to the top of the buttons at the right. */
const RIGHT_BUTTONS_BOTTOM = 488;
/** The banquet's button moves down if the boss has a panel. */
const SIDE_PANEL_Y = { first: 103, second: 253 } as const;
const GREETING_DELAY_MS = 1000;

/** The screen over the map of a house. At home it has the buttons for everything there; elsewhere, the owner's card. */
export class WedRoomMainView extends View('WedRoomMainSkin') {
  override anima = 0;
  override autoHideBackground = false;
  private readonly keeper = new Housekeeper();
  private readonly visitors = new Visitors();
  /**
   * Must stay declared above the garden, whose initializer reads this field. The arrow function
   * defers the call to dialogEnded until a dialog really ends.
   */
  private readonly guide: GardenGuide = new GardenGuide((id) => this.dialogEnded(id));
  private readonly garden = new HouseGarden(this.guide);
  private readonly ceremony = new Ceremony(
    () => this.placeOfDress(),
    () => this.ceremonyEnded(),
  );
  private readonly sides = new Shape();
  /**
   * This field and the five below are assigned in onCreate, since they need parts of the skin or
   * the view itself. Nothing may use them earlier.
   */
  private decor!: BanquetDecor;
  private entry!: HouseEntry;
  private boss!: HouseBoss;
  private panels!: HousePanels;
  private facts!: OwnHouseFacts;
  private owner!: OwnerCard;

  override onCreate(): void {
    this.decor = new BanquetDecor(this.grpDinnerEff);
    this.entry = new HouseEntry(this.grp, () => this.entered());
    this.boss = new HouseBoss(this);
    this.panels = new HousePanels(this);
    this.facts = new OwnHouseFacts(this);
    this.owner = new OwnerCard(this);
    // The strips lie outside the column, over the map, and must not take the taps meant for it.
    this.sides.touchEnabled = false;
  }

  override onOpen(): void {
    this.top = this.bottom = 0;
    bindButtons(this, this.panels, this.boss);
    // These flags live in the model, which outlasts this screen, so values from an earlier stay
    // have to be dropped.
    wedRoom.isDressClick = wedRoom.isOpenDressPal = false;
    netSender.c_8700();
    myPlayer?.setBornPoint(wedRoom.myRolePoint);
    // The panels stay hidden during the entry; entered() or ceremonyEnded() brings them back.
    this.panels.hideAll();
    this.showNameOnly();
    this.listen();
    this.entry.play();
    bindDots(this);
    if (wedModel.target) netSender.c_9124(wedModel.target.playerId);
    const button = houseAsks.banquetButton();
    // The button is added only to an empty group, so opening the screen again doesn't add a second
    // one.
    if (button && !this.grpDinner.children.length) this.grpDinner.addChild(button);
    // While the entry still runs, this can't open a wanted panel: openWanted() leaves mainClickGo
    // set, and checkOpenOtherPanel() asks again after the entry or the ceremony.
    this.refresh();
    this.fit();
    this.showDecor();
    this.garden.lay(false);
    this.showBoss();
  }

  private showNameOnly(): void {
    // After leaving the house, the hero has his other badges again.
    if (userModel.playsType !== Play.house) return;
    // Hiding comes first, as the reverse order would take away the name too. There may be no hero
    // yet on opening, which is why HERO_READY runs this method again.
    myPlayer?.hideHeads();
    myPlayer?.showHead(Head.name);
  }

  private listen(): void {
    const on = (events: readonly number[], run: () => void): void => {
      for (const event of events) observer.on(event, run, this);
    };
    on([ITEMS_CHANGED, CURRENCY_CHANGED], () => this.facts.showMoney());
    on([FRIENDS_CHANGED], this.friendsChanged);
    on([OWN_HOUSE_ARRIVED], this.ownHouseArrived);
    on([PLACEMENT_CLOSED], this.placementClosed);
    on([HOUSE_FURNISHED, HOUSE_LEVEL_APPLIED], () => this.facts.showLevel());
    on([REQUESTS_CHANGED], () => this.facts.showRequests());
    on([HOUSE_SHOWN], this.houseShown);
    on([HOUSE_PANEL_WANTED], this.panelWanted);
    on([BANQUET_CHANGED, BANQUET_ENDED], this.banquetChanged);
    on([VISITORS_CHANGED], this.showVisitors);
    // The model posts this event for the house on the map, and FURNITURE_PLACED for the player's
    // own pieces. The opposite conditions keep a change of the own pieces from touching another
    // owner's rooms.
    on([SHOWN_FURNITURE_CHANGED], () => this.isOther && this.ownerPlaced());
    on([FURNITURE_PLACED], () => !this.isOther && this.ownerPlaced());
    on([FURNITURE_PREVIEWED], () => houseAsks.furniture()?.preview());
    on([GARDEN_CHANGED], this.gardenChanged);
    on([HOUSE_BOSS_CHANGED], this.showBoss);
    on([HOUSE_BOSS_HURT], () => this.boss.show());
    on([HOUSE_EXIT_WANTED], this.exit);
    on([HOUSE_PANEL_CLOSED], this.panelClosed);
    // A change of the map has already removed all units.
    on([MAP_CHANGED], () => this.visitors.forget());
    on([HERO_READY], this.showNameOnly);
    observer.on(UNIT_TAPPED, this.unitTapped, this);
    app.stage.on(Ev.RESIZE, this.fit, this);
  }

  // ---- panels ----

  private get isOther(): boolean {
    // Read from the model on each use, because a visit can begin or end while this view stays
    // open.
    return wedRoom.isVisitOther;
  }
  /** Whether the entry animation or the ceremony of the first visit runs: no panel may open then. */
  private get isBusy(): boolean {
    // The last flag also covers the time between the entry and the ceremony, while the greeting
    // dialog is shown.
    return this.entry.isRunning || this.ceremony.isRunning || wedRoom.isFirstOpenRoom;
  }
  private panelClosed(): void {
    if (!this.isOther && !this.isBusy) this.panels.showAgain();
  }
  private panelWanted(): void {
    // The wish is stored before the attempt, so that it survives if the view is busy or the player
    // is on a visit.
    wedRoom.mainClickGo = true;
    this.openWanted();
  }
  /** Opens the panel that a notice has asked for. */
  private openWanted(): void {
    if (!wedRoom.mainClickGo || this.isBusy) return;
    // The wish stays set during the way home. When the own house is shown, comeHome() calls
    // refresh(), which gets here again and opens the panel.
    if (this.isOther) return this.goHome();
    // Taken before the reset below. A type equal to REQUEST_NOTICE opens the requests; others,
    // such as 12 for a gift or the default -1, open the placement screen.
    const { mainType } = wedRoom;
    wedRoom.mainClickGo = false;
    wedRoom.mainType = -1;
    if (mainType === REQUEST_NOTICE) openNamed('WedRoomAskForView');
    else this.panels.openInstead('WedRoomDressView');
  }

  // ---- the own house ----

  private refresh(): void {
    this.layFurniture();
    this.showKeeper();
    this.facts.show();
    this.openWanted();
  }
  private ownHouseArrived(): void {
    // On a visit the new data only waits in the model; comeHome() draws it later.
    if (!this.isOther) this.refresh();
  }
  private layFurniture(): void {
    houseAsks.furniture()?.lay(this.isOther);
  }
  private showKeeper(): void {
    this.keeper.show(wedRoom.getKeeperCfg(this.isOther), this.isOther);
  }
  /** The owner has placed a piece or changed the housekeeper. */
  private ownerPlaced(): void {
    houseAsks.furniture()?.preview();
    // No housekeeper counts as 0. The figure is redrawn only if the id differs: a new sofa leaves
    // it alone, while a change from housekeeper 5 to 6 replaces it.
    if (this.keeper.rowId !== (wedRoom.getKeeperCfg(this.isOther)?.id ?? 0)) this.showKeeper();
  }
  private placementClosed(): void {
    houseAsks.furniture()?.refresh();
    this.facts.show();
    if (wedRoom.isJustCloseDress) {
      wedRoom.isJustCloseDress = false;
      map.scene.lookat();
    }
    // The flag is used up here, and in that case the housekeeper isn't drawn again.
    if (wedRoom.isOpenDressPal) wedRoom.isOpenDressPal = false;
    else this.showKeeper();
  }

  // ---- another house ----

  private houseShown(): void {
    this.showVisitors();
    this.grpBoxHead.setBoxFaceInfo();
    if (!this.isOther) {
      // If the player didn't return by the exit, the visitor's panels are still shown.
      if (this.grpVisitInfo.visible) return this.comeHome();
      // The message about a banquet may have come before the house.
      this.layFurniture();
      return this.showDecor();
    }
    this.ceremony.stop();
    // The guide works only in the player's own house.
    this.guide.remove();
    this.panels.showOwn(false);
    this.showKeeper();
    this.owner.show();
    // Also lays the furniture of the visited house, so there is no separate call for it here.
    this.banquetChanged();
    this.showBoss();
  }
  private friendsChanged(): void {
    this.owner.showStates();
    this.grpBoxHead.setBoxFaceInfo();
  }
  private showVisitors(): void {
    this.visitors.show(wedRoom.visitInfo?.housePlayers ?? []);
  }

  private goHome(): void {
    this.visitors.clear();
    wedFlowerModel.setFlowerInfo();
    wedRoom.travel.goHome();
  }
  /** Shows the own house again after a visit. */
  private comeHome(): void {
    this.panels.showOwn(true);
    this.showDecor();
    this.refresh();
    this.showBoss();
    this.gardenChanged();
  }
  private exit(): void {
    // Until a house has arrived there is nothing to leave, and the wish to exit is ignored.
    if (!wedRoom.visitInfo) return;
    // A guest at a banquet may have no house to return to.
    if (this.isOther && wedRoom.hasHouse) return this.goHome();
    this.visitors.clear();
    wedRoom.travel.leave();
  }

  // ---- banquet ----

  private banquetChanged(): void {
    if (this.isOther) {
      // Only visits set this here: the button is shown in another house just while its banquet is
      // on.
      this.grpDinner.visible = wedDinnerModel.isHere;
      this.layFurniture();
    }
    this.showDecor();
  }
  private showDecor(): void {
    this.decor.show(wedDinnerModel.isHere);
  }

  // ---- boss ----

  private showBoss(): void {
    const { isBossOpen } = wedBossModel;
    this.grpWedBoss.y = SIDE_PANEL_Y.first;
    this.grpDinner.y = isBossOpen ? SIDE_PANEL_Y.second : SIDE_PANEL_Y.first;
    // At home, an open panel may have hidden the buttons.
    const hasRoom = this.isOther || this.grpRight.visible;
    this.grpWedBoss.visible = isBossOpen && !this.isBusy && hasRoom;
    this.boss.show();
    this.owner.showStates();
    // A link is held back while the view is busy; entered() and ceremonyEnded() call this method
    // again.
    if (!this.isBusy) wedBossModel.followLink();
  }

  // ---- the entry ----

  private entered(): void {
    if (wedRoom.isFirstOpenRoom) {
      this.guide.dialogId = commonNum(HouseConst.greeting);
      // Without a guide no dialog would end and start the ceremony, so it has to start at once.
      // Either way the steps below are skipped, because ceremonyEnded() does their work.
      if (this.guide.show()) this.guide.talkAfter(GREETING_DELAY_MS);
      else this.ceremony.play();
      return;
    }
    if (!this.isOther) this.panels.showOwn(true);
    this.garden.update();
    this.showBoss();
    wedRoom.checkOpenOtherPanel();
  }

  private dialogEnded(dialogId: number): void {
    // The player may have left the house during the dialog.
    if (!this.stage || this.isOther) return;
    // Only the garden's dialog leads to the garden; any other id, such as the greeting's, starts
    // the ceremony.
    if (dialogId === commonNum(HouseConst.gardenDialog)) this.garden.showAround();
    else this.ceremony.play();
  }
  /** The point on the map below the placement button. */
  private placeOfDress() {
    const { grpDress } = this;
    // The centre of the button goes from its own coordinates to the stage and then to the map. For
    // a button of 200 by 100 the start is (100, 50); if that lands on map point (300, 500), the
    // result is (300, 410).
    const at = grpDress.localToGlobal(grpDress.width / 2, grpDress.height / 2);
    const { x, y } = map.scene.toMap(at.x, at.y);
    return { x, y: y - 90 };
  }
  private ceremonyEnded(): void {
    // The own buttons must not fade in over another house.
    if (this.isOther) return;
    this.panels.fadeIn();
    this.guide.remove();
    this.garden.update();
    this.showBoss();
    wedRoom.checkOpenOtherPanel();
  }

  // ---- garden, and taps on figures ----

  private gardenChanged(): void {
    this.owner.showStates();
    // On the first visit, the ceremony comes before the garden.
    if (!this.isBusy) this.garden.update();
  }
  private unitTapped(unit: unknown): void {
    // The housekeeper is asked first; the guide gets all other units and has to cope with those it
    // doesn't know.
    if (this.keeper.isUnit(unit)) this.keeper.tap();
    else this.guide.tap(unit);
  }

  // ---- layout ----

  private fit(): void {
    const { stageWidth, stageHeight } = app;
    // On a stage 1000 wide, margin and x are both 180. On one 600 wide, the margin is held at 0
    // while x becomes -20, so the column stays centred and is cut at both sides.
    const margin = Math.max(0, Math.floor(stageWidth / 2) - COLUMN_WIDTH / 2);
    this.x = (stageWidth - COLUMN_WIDTH) / 2;
    this.grpRight.y = stageHeight - RIGHT_BUTTONS_BOTTOM;
    this.entry.fit();
    const alpha = this.showOpt.bgAlpha ?? 0;
    // Cleared before the early return, or strips from a wider stage would remain after a resize.
    this.sides.clear();
    if (!margin || !alpha) return;
    this.sides.fillRect(0, 0, margin, stageHeight, 0, alpha);
    this.sides.fillRect(margin + COLUMN_WIDTH, 0, stageWidth - margin - COLUMN_WIDTH, stageHeight, 0, alpha);
    // The strips use the parent's coordinates, as this view is itself shifted by x. They are
    // therefore not removed along with it, and destroy() has to do that.
    this.parent?.addChild(this.sides);
  }

  override destroy(): void {
    // The model outlasts the view, so the next entry must not begin as a visit.
    wedRoom.isVisitOther = false;
    this.ceremony.stop();
    // If a lost connection ends the visit, screens of the house may still be open.
    wedRoom.travel.closeScreens();
    this.guide.remove();
    this.garden.clear();
    this.keeper.remove();
    this.visitors.clear();
    this.decor.clear();
    this.panels.clear();
    this.boss.clear();
    this.facts.clear();
    this.entry.clear();
    this.sides.removeSelf();
    houseAsks.furniture()?.clear();
    // The map outlasts this screen too, so it gets back its touch input and its view of the hero.
    map.scene.touchEnabled = true;
    map.scene.lookat();
  }
}

// Runs when the module is loaded: without this import, the house play has no display registered
// here.
playRecords.add(Play.house, { display: WedRoomMainView });
