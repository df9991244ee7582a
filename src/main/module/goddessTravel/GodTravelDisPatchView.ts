/*
 * Lets the player pick a goddess for a realm and send her there, or step through the other realms
 * that have no journey yet. Taps on rows and arrows and the choice from the full list change
 * `realm` or `goddessId` and then call draw, which renders from these two fields and the travel
 * model. Sending makes a request and nothing more; once TRAVELS_CHANGED arrives and a journey to
 * this realm exists, the view closes and opens GodTravelingView. onOpen has to set `realm` first,
 * because the other methods read it unchecked.
 */
import { ColorUtil, fill, lanTxt, markup, observer, purchase } from '#pub';
import { CURRENCY_CHANGED } from '#core/events';
import { firstCost } from '#core/items/costs';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config, type Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GODDESS_CHANGED } from '#module/goddess/events';
import { TRAVELS_CHANGED } from './events.ts';
import { GodTravelingView } from './GodTravelingView.ts';
import { GodTravelSelectView } from './GodTravelSelectView.ts';
import { levelText, showGoddessCell } from './goddessCells.ts';
import { goddessTravelModel } from './GoddessTravelModel.ts';
import { durationOf, usualRewards } from './journeys.ts';
import type { GoddessTravelRow, TravelBonus } from './tables.ts';
import { bonusKinds, bonusText, landPicture, needText, TIME_COLOUR, timeText } from './texts.ts';

/** The number of goddesses that are suggested, so that the player needn't open the list of all. */
const SUGGESTED = 5;

interface RealmReward {
  readonly item: Pair;
  readonly isRare: boolean;
}
/**
 * One row of listSelect. The selection mark is part of the data, so a changed selection needs a
 * new array, which draw builds.
 */
interface Suggestion {
  readonly goddessId: number;
  readonly isSelected: boolean;
}

/** Sends a goddess to a realm. The arrows lead to the other realms that wait for one. */
export class GodTravelDisPatchView extends View('GodTravelDisPatchSkin') {
  private realm!: GoddessTravelRow;
  /** The selected goddess's id; 0 for none. */
  private goddessId = 0;

  override onOpen(realmId = 1): void {
    const realm = config.goddessTravel.get(realmId);
    if (!realm) return this.close();
    this.realm = realm;
    this.goddessId = 0;
    this.btnLeft.clk(() => this.step(-1), this);
    this.btnRight.clk(() => this.step(1), this);
    this.btnGoto.clk(this.send, this);
    this.lblDisPatch.clk(() => void this.selectFromAll(), this);
    for (const event of [GODDESS_CHANGED, CURRENCY_CHANGED]) observer.on(event, this.draw, this);
    observer.on(TRAVELS_CHANGED, this.travelsChanged, this);
    this.draw();
  }

  private get waitingRealms(): GoddessTravelRow[] {
    return goddessTravelModel.realms.filter(({ id }) => !goddessTravelModel.journeyTo(id));
  }
  private step(by: 1 | -1): void {
    const realms = this.waitingRealms;
    // Adding the length keeps the index from going negative: with 4 realms, a step of -1 from
    // index 0 gives (0 - 1 + 4) % 4 = 3, and a step of 1 from index 3 gives 8 % 4 = 0. The list
    // isn't empty here, since draw hides the arrows unless at least two realms wait.
    this.realm = realms[(realms.indexOf(this.realm) + by + realms.length) % realms.length]!;
    // Candidates depend on the realm, so the selection doesn't carry over to the next one.
    this.goddessId = 0;
    this.draw();
  }
  /**
   * Runs for a change to any journey, so it first checks whether one leads to this realm. If not,
   * a redraw suffices, which drops a goddess who has become busy and updates the count and the
   * arrows.
   */
  private travelsChanged(): void {
    const { id } = this.realm;
    if (!goddessTravelModel.journeyTo(id)) return this.draw();
    this.close();
    ui.popup(GodTravelingView, { params: [id] });
  }

  /** Selects one of the suggested goddesses. A second tap on her cancels the selection. */
  select(goddessId: number): void {
    this.goddessId = goddessId === this.goddessId ? 0 : goddessId;
    this.draw();
  }
  private async selectFromAll(): Promise<void> {
    const { realm } = this;
    const { data } = await ui
      .popup(GodTravelSelectView, { params: [realm.id, this.goddessId] })
      .waitClose<number>();
    // Much can change while the list is open. There is no id if it was closed without a choice,
    // the realm may be another one by now, and this view may have left the stage; in each case the
    // answer is dropped.
    if (!data || realm !== this.realm || !this.stage) return;
    this.goddessId = data;
    this.draw();
  }

  /**
   * Checks in the order in which the player can act: the realm's requirements, then the choice of
   * a goddess, then the cost. A choice made from here only selects her, so the player has to press
   * the button again to send her.
   */
  private send(): void {
    const { realm, goddessId } = this;
    if (!goddessTravelModel.isOpen(realm)) ui.showMsg(needText(realm));
    else if (!goddessId) void this.selectFromAll();
    else if (ComUtil.checkItemIsEnough(realm.cost)) purchase(11_709).c_11708(realm.id, goddessId);
  }

  private draw(): void {
    const { realm } = this;
    const isOpen = goddessTravelModel.isOpen(realm);
    // Keeps the goddesses who could explore this realm and have no errand at the moment. The
    // suggestions are the first five of them, in the order that candidatesFor gives.
    const free = goddessTravelModel.candidatesFor(realm).filter(({ id }) => !goddessTravelModel.errandOf(id));
    // The selected goddess may have been sent elsewhere.
    if (!free.some(({ id }) => id === this.goddessId)) this.goddessId = 0;
    // Read only after the check above, which may have reset the field to 0.
    const { goddessId } = this;
    this.bgView.title = realm.name;
    this.imgRealm.source = landPicture(realm.id);
    this.btnLeft.visible = this.btnRight.visible = this.waitingRealms.length > 1;
    this.grpunLock.visible = !isOpen;
    this.grpSelect.visible = this.lblDisPatch.visible = isOpen;
    this.btnGoto.enabled = isOpen;
    this.listSelect.setDataArr(
      free.slice(0, SUGGESTED).map(({ id }): Suggestion => ({ goddessId: id, isSelected: id === goddessId })),
    );
    this.lblNone.visible = isOpen && !free.length;
    const { journeys, realms } = goddessTravelModel;
    this.lblCount.textFlow = fill(lanTxt.goddessTravelCount, journeys.length, realms.length);
    this.showCost();
    const bonus = goddessTravelModel.bonusOf(goddessId);
    this.showRewards(bonus);
    this.showGoddess(bonus);
  }

  private showCost(): void {
    const cost = firstCost(this.realm.cost);
    this.lblLimit.textFlow = needText(this.realm);
    this.lblCostIcon.source = cost ? ResNameUtil.getItemIconById(cost.key) : null;
    this.lblCost.text = cost?.value ?? '';
    // A realm without a cost compares 0 with the count for key 0, and its icon and text stay
    // blank.
    const held = itemModel.getCountById(cost?.key ?? 0);
    this.lblCost.textColor = ColorUtil.compareBackNumColor(held, cost?.value ?? 0);
  }

  /** Shows the rewards and the duration with this bonus: that of the selected goddess, or none without a selection. */
  private showRewards(bonus: TravelBonus): void {
    const { realm } = this;
    this.lblLimit0.textFlow = fill(lanTxt.k_501, timeText(durationOf(realm, bonus)), TIME_COLOUR);
    // The bonus changes only the usual rewards. The rare ones are listed after them, straight from
    // the realm's row, with a mark.
    this.listRwd.setDataArr([
      ...usualRewards(realm, bonus).map((item): RealmReward => ({ item, isRare: false })),
      ...realm.rare.map((item): RealmReward => ({ item, isRare: true })),
    ]);
  }

  private showGoddess(bonus: TravelBonus): void {
    const { goddessId, figure, imgNoGod, lblLvl, imgTitle, lblColorDes, lbl_prop } = this;
    figure.show(goddessId, false);
    imgNoGod.visible = !goddessId;
    lblLvl.visible = imgTitle.visible = lblColorDes.visible = !!goddessId;
    lblLvl.text = lanTxt.goddessTravelLevelOf + levelText(goddessTravelModel.explorerOf(goddessId).level);
    imgTitle.source = goddessTravelModel.levelOf(goddessId)?.titlePicture ?? null;
    // The bonus is added to a base of 100, so a `money` of 20 shows as 120%.
    lblColorDes.textFlow = fill(lanTxt.k_585, `${100 + bonus.money}%`, ColorUtil.GREEN_S);
    // Kinds with a bonus of 0 are left out. If none remains, the label shows a hint without a
    // goddess, or says that she has no bonus.
    const lines = bonusKinds.filter(([kind]) => bonus[kind]).map((kind) => bonusText(kind, bonus).markup);
    const none = goddessId ? lanTxt.goddessTravelNoBonus : lanTxt.goddessTravelHint;
    lbl_prop.textFlow = lines.length ? markup(lines.join('  ')) : none;
  }
}

export class GodTravelRwdRender extends Row('GodTravelRwdRenderSkin')<RealmReward> {
  protected override dataChanged(): void {
    this.itemView.setData(this.data.item);
    this.imgRare.visible = this.data.isRare;
  }
}

export class GodTravelDisPatchRender extends Row('GodTravelDisPatchRenderSkin')<Suggestion> {
  override onToStage(): void {
    // Reads `data` at the time of the tap, so a row that has been given other data still selects
    // the goddess it shows.
    this.clk(() => ui.getViewByName(GodTravelDisPatchView)?.select(this.data.goddessId), this);
  }
  protected override dataChanged(): void {
    const { goddessId, isSelected } = this.data;
    showGoddessCell(this.itemView, goddessId);
    this.img_select.visible = isSelected;
  }
}
