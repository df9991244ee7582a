/*
 * Lists the ships open to plunder and lets the player refresh them or choose one. The list and the
 * refresh button are redrawn by separate events, one for the prey and one for the personal info.
 * Choosing another guild's ship closes the list and posts an event with the ship, so what follows
 * is up to the listeners.
 */
import { CDUtil, fill, lanTxt, observer } from '#pub';
import type { BayShip } from '#protocol/treasureBay';
import { fitText } from '#common/controls/texts/fitText';
import { loadServerName } from '#core/player/serverNames';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { BAY_PERSONAL_CHANGED, BAY_PREY_CHANGED, BAY_SHIP_AIMED } from './events.ts';
import { nextRefresh, refreshShips } from './refreshShips.ts';
import { attacksLeft, isOwnShip, ownerOf, shipColour } from './shipTexts.ts';
import { TreasureBayEndView } from './TreasureBayEndView.ts';
import { treasureBayModel } from './TreasureBayModel.ts';

const NAME = { room: 256, sizes: [20, 18, 16] };

/** The ships that can be plundered, as a list. */
export class TreasureShipListView extends View('TreasureShipListSkin') {
  override onOpen(): void {
    observer.on(BAY_PREY_CHANGED, this.draw, this);
    observer.on(BAY_PERSONAL_CHANGED, this.updateCost, this);
    this.btnRefresh.clk(() => refreshShips(), this);
    this.draw();
    this.updateCost();
  }
  override destroy(): void {
    // The countdown is registered with a shared CDUtil instance under this label, so it has to be
    // taken out when the view goes away.
    CDUtil.ins.remove(this.btnRefresh.labelDisplay!);
  }

  private draw(): void {
    const { preyShips } = treasureBayModel;
    this.lstShip.setDataArr(preyShips);
    this.lblEmpty.visible = !preyShips.length;
  }
  private updateCost(): void {
    // One call gives both values: left is the remaining wait in milliseconds, and shown is the
    // cost on the label, whose box is hidden at 0.
    const { left, shown } = nextRefresh();
    const label = this.btnRefresh.labelDisplay!;
    this.boxCost.visible = shown > 0;
    this.lblCost.text = shown;
    // The countdown doesn't change the button's own text.
    this.btnRefresh.aim = Number(left > 0);
    // Rounding up keeps a started second: 1500 ms counts down from 2. This method is also the
    // callback, so it reads the state afresh and can take the other branch.
    if (left > 0) CDUtil.ins.addTxt(label, Math.ceil(left / 1000), this.updateCost, this, lanTxt.bayCooling);
    else {
      // A refresh may become possible before the countdown ends, so it is removed before the
      // button gets its normal label.
      CDUtil.ins.remove(label);
      this.btnRefresh.label = lanTxt.bayRefresh;
    }
  }
}

const LOOK = { own: 'qrhd_bg_an02_new_png', other: 'qrhd_bg_an01_new_png' };

export class TreasureShipRender extends Row('TreasureShipRenderSkin')<BayShip> {
  override onToStage(): void {
    this.btnLink.clk(this.pick, this);
  }

  protected override dataChanged(): void {
    const { data } = this;
    const { carLevel, nowNum, familyId } = data;
    const isOwn = isOwnShip(data);
    this.btnLink.label = isOwn ? lanTxt.k_858 : lanTxt.k_1367;
    this.btnLink.bgIcon = isOwn ? LOOK.own : LOOK.other;
    this.lblfight.textFlow = fill(lanTxt.k_1354, attacksLeft(data));
    this.lblCount.textFlow = fill(lanTxt.k_1355, nowNum);
    this.lblLvl.textFlow = fill(lanTxt.k_1366, shipColour(carLevel), carLevel);
    // The old name is cleared at once, because the new one comes later and the row may have shown
    // another ship.
    this.lblName.text = '';
    void loadServerName(familyId).then((server) => {
      // The row may hold other data by the time the name is loaded; only the answer for the
      // current ship is written.
      if (this.data === data) fitText(this.lblName, ownerOf(data, server), NAME.room, NAME.sizes);
    });
  }

  private pick(): void {
    const { data } = this;
    // Own ships are sorted out first, so they open their popup even with no attacks left. For
    // other ships the count is checked before the list closes, so it stays open when only the
    // message is shown.
    if (isOwnShip(data)) ui.popup(TreasureBayEndView, { params: [true] });
    else if (attacksLeft(data) > 0) {
      ui.closeByName(TreasureShipListView);
      observer.post(BAY_SHIP_AIMED, data);
    } else ui.showMsg(lanTxt.k_1457);
  }
}
