/*
 * Offers every goddess who can explore the given realm, busy ones included, and hands the chosen
 * id back to the view that opened it. A tap changes only `goddessId` and redraws; confirm then
 * closes with that id, which GodTravelDisPatchView receives from waitClose. Closing in another way
 * passes on no choice from here.
 */
import { Ev } from '#engine';
import { fill, lanTxt, observer } from '#pub';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import type { GoddessRow } from '#module/goddess/GoddessModel';
import { TRAVELS_CHANGED } from './events.ts';
import type { GoddessChoice } from './goddessCells.ts';
import { goddessTravelModel } from './GoddessTravelModel.ts';
import { durationOf } from './journeys.ts';
import type { GoddessTravelRow } from './tables.ts';
import { needText, TIME_COLOUR, timeText } from './texts.ts';

/** All goddesses who are able to explore a realm. Closes with the id of the one who is to go. */
export class GodTravelSelectView extends View('GodTravelSelectSkin') {
  private realm!: GoddessTravelRow;
  /** The selected goddess's id; 0 for none. */
  private goddessId = 0;

  override onOpen(realmId = 1, goddessId = 0): void {
    const realm = config.goddessTravel.get(realmId);
    if (!realm) return this.close();
    this.realm = realm;
    this.goddessId = goddessId;
    this.list.scrollV = 0;
    this.list.on(Ev.ITEM_TAP, ({ data }) => this.select(data.item), this);
    this.btnOk.clk(this.confirm, this);
    // Errands are part of the row data, so the rows have to be rebuilt when a journey starts or
    // ends.
    observer.on(TRAVELS_CHANGED, this.draw, this);
    this.draw();
  }

  private draw(): void {
    const { realm, goddessId } = this;
    const candidates = goddessTravelModel.candidatesFor(realm);
    this.list.setDataArr(
      candidates.map((goddess): GoddessChoice => ({
        goddess,
        isSelected: goddess.id === goddessId,
        errand: goddessTravelModel.errandOf(goddess.id),
      })),
    );
    this.grpNo.visible = !candidates.length;
    // The duration follows the selection, since the goddess's bonus can change it.
    const duration = durationOf(realm, goddessTravelModel.bonusOf(goddessId));
    this.lblDes1.textFlow = fill(lanTxt.k_501, timeText(duration), TIME_COLOUR);
    this.lblDes2.visible = true;
    this.lblDes2.textFlow = needText(realm);
  }

  /**
   * A goddess with an errand is refused with a message and the earlier selection stays. Unlike in
   * GodTravelDisPatchView, a second tap on the selected goddess doesn't cancel the selection.
   */
  private select({ goddess, errand }: GoddessChoice): void {
    if (errand) return this.refuse(goddess, errand);
    this.goddessId = goddess.id;
    this.draw();
  }
  private refuse({ name }: GoddessRow, errand: string): void {
    ui.showMsg(fill(lanTxt.goddessTravelBusy, name, errand));
  }
  private confirm(): void {
    if (this.goddessId) this.close(1, this.goddessId);
    else ui.showMsg(lanTxt.goddessTravelChoose);
  }
}
