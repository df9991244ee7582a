/*
 * Shows the map of realms and leads to the other travel views. GodTravelView creates one
 * GodTravelRealmView per realm and from then on leaves it alone: each realm listens for travel and
 * goddess events and draws its own state from the travel model. A tap on a realm opens the journey
 * under way, or the view for sending a goddess. Loading this module also registers the map as the
 * target of links to Module.goddessTravel.
 */
import type { ComponentProps, KindOf } from '#engine';
import { CDUtil, fill, lanTxt, observer } from '#pub';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { CURRENCY_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { Module } from '#core/jumps/modules';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GODDESS_CHANGED } from '#module/goddess/events';
import { TRAVEL_RED, TRAVELS_CHANGED } from './events.ts';
import { GodTravelDisPatchView } from './GodTravelDisPatchView.ts';
import { GodTravelExploreView } from './GodTravelExploreView.ts';
import { GodTravelInfoView } from './GodTravelInfoView.ts';
import { GodTravelingView } from './GodTravelingView.ts';
import { GodTravelLogView } from './GodTravelLogView.ts';
import { GodTravelShopView } from './GodTravelShopView.ts';
import { GodTravelShouYiView } from './GodTravelShouYiView.ts';
import { goddessTravelModel } from './GoddessTravelModel.ts';
import { durationOf, NO_BONUS } from './journeys.ts';
import { REALM_POINTS } from './tables.ts';
import { timeText } from './texts.ts';

/**
 * Merges the realm view into the engine's `Kinds` interface. This exists for the type checker only
 * and does nothing at run time.
 */
declare module '#engine' {
  interface Kinds {
    GodTravelRealmView: KindOf<GodTravelRealmView, ComponentProps>;
  }
}

/** The map of the secret realms. */
export class GodTravelView extends View('GodTravelSkin') {
  override moduleId = Module.goddessTravel;

  /**
   * Builds the realms here and not in onOpen, which would add another set to grpRealms whenever it
   * ran again.
   */
  override onCreate(): void {
    this.imgMap.visible = true;
    for (const { id, x, y } of goddessTravelModel.realms) {
      // `realmId` is assigned before the view is added, because its onOpen needs the id for the
      // red dot and the first draw.
      const realm = Object.assign(new GodTravelRealmView(), { x, y, realmId: id });
      this.grpRealms.addChild(realm);
    }
  }

  override onOpen(): void {
    this.btnExplin.clk(() => ui.popup(ExplainPlayView, { params: [Module.goddessTravel] }), this);
    this.btnInfo.clk(() => ui.popup(GodTravelInfoView), this);
    this.btnIncome.clk(() => ui.popup(GodTravelShouYiView), this);
    this.btnLevels.clk(() => ui.popup(GodTravelExploreView), this);
    this.btnShop.clk(() => ui.popup(GodTravelShopView), this);
    this.btnLog.clk(() => ui.popup(GodTravelLogView), this);
    this.bindRedCtrl(TRAVEL_RED.income, this.btnIncome);
    this.bindRedCtrl(TRAVEL_RED.level, this.btnLevels);
    observer.on(CURRENCY_CHANGED, this.showPoints, this);
    this.showPoints();
  }
  private showPoints(): void {
    this.lblCount.text = itemModel.getCountById(REALM_POINTS);
  }
}

/** A realm on the map: who is there, or what it takes to go there. */
export class GodTravelRealmView extends View('GodTravelRealmSkin') {
  realmId = 0;

  override onOpen(): void {
    this.clk(this.enter, this);
    for (const event of [TRAVELS_CHANGED, GODDESS_CHANGED]) observer.on(event, this.draw, this);
    // The realm's id is passed along, so that each realm has its own dot under the shared `send`
    // key.
    this.bindRedCtrl(TRAVEL_RED.send, { ctrl: this, pos: { right: 20, top: 104 } }, this.realmId);
    this.draw();
  }

  private draw(): void {
    const realm = config.goddessTravel.get(this.realmId);
    if (!realm) return;
    const journey = goddessTravelModel.journeyTo(realm.id);
    const isOpen = goddessTravelModel.isOpen(realm);
    this.imgRealm.source = `goddessTravel_realm_${realm.id}_png`;
    this.lblName.text = realm.name;
    // A journey under way hides the lock, even if the realm's requirements aren't met at the
    // moment.
    this.imgLock.visible = !isOpen && !journey;
    this.figure.show(journey?.goddessId ?? 0);
    // The wait may have been ended early, with the countdown still running.
    CDUtil.ins.remove(this.lblState);
    // The first case that applies wins: the countdown of a journey, then the full duration of an
    // open realm, then what is missing. Power is named only if the level suffices, so a player who
    // lacks both reads about the level first.
    if (journey) countDownTo(this.lblState, journey.endTime, '{0}', () => {});
    else if (isOpen) this.lblState.text = timeText(durationOf(realm, NO_BONUS));
    else if (goddessTravelModel.hasLevelFor(realm))
      this.lblState.textFlow = fill(lanTxt.goddessTravelNeedsPower, realm.power);
    else this.lblState.textFlow = fill(lanTxt.goddessTravelNeeds, realm.level);
  }

  private enter(): void {
    // Asks the model at the time of the tap, so the choice of view doesn't depend on what was last
    // drawn.
    if (goddessTravelModel.journeyTo(this.realmId)) ui.popup(GodTravelingView, { params: [this.realmId] });
    else ui.popup(GodTravelDisPatchView, { params: [this.realmId] });
  }
}

// Runs when the module is loaded. GodTravelHelpView relies on this link to lead to the realms when
// a goddess lacks hours.
linkModel.register(Module.goddessTravel, { openView: GodTravelView });
