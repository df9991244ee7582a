/*
 * Lists the income of the peerages, starting with the player's own, and offers a link to the
 * nobility module. It redraws on MANOR_CHANGED, which is also posted when the peerage changes.
 */
import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { nobilityModel } from '#module/nobility/NobilityModel';
import { MANOR_CHANGED } from './events.ts';
import { manorModel, type ManorPeerageRow } from './ManorModel.ts';

const nameOf = (level: number): string => nobilityModel.rowOf(level)?.name ?? '';

/** The income that each peerage adds to the harvest. */
export class ManorRwdView extends View('ManorRwdSkin') {
  override onOpen(): void {
    this.lblLink.clk(() => {
      this.close();
      linkModel.doLinkTo(Module.nobility);
    }, this);
    observer.on(MANOR_CHANGED, this.draw, this);
    this.draw();
  }
  private draw(): void {
    // Must come before getShowRwds, which starts the list at the index stored here. With four rows
    // and the player at the third, the order is 3, 4, 1, 2.
    manorModel.refrushCurIdx();
    this.lblJW.text = `【${nameOf(nobilityModel.peerage)}】`;
    this.list.setDataArr(manorModel.getShowRwds());
  }
}

export class ManorRwdRender extends Row('ManorRwdRenderSkin')<ManorPeerageRow> {
  protected override dataChanged(): void {
    const { level, showreward } = this.data;
    this.lblTitle.text = nameOf(level);
    this.listItem.setDataArr(gridModel.getKnownGridVos(showreward));
    this.img_dq.visible = level === nobilityModel.peerage;
  }
}
