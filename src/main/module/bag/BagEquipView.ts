import { Module } from '#core/jumps/modules';
import { Ev, type ItemTap } from '#engine';
import { observer } from '#pub';
import type { GridVo } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { View } from '#core/views/View';
import { OPTION_PICKED } from './BagBtnView.ts';
import { BagOption } from './bagAsks.ts';
import { bagModel } from './BagModel.ts';
import { BagUtils } from './BagUtils.ts';
import { withFreeCells } from './freeCells.ts';

/** Equipment of all kinds; a strip chooses the kind. */
export class BagEquipView extends View('BagEquipSkin') {
  override moduleId: number = Module.bag;

  /** `asked` has an entry for each `BagType`: a list whose first number is the option to show. */
  override onOpen(...asked: (readonly number[] | null | undefined)[]): void {
    const { btnView } = this;
    const type = BagUtils.getBagTypeByModule(this.moduleId);
    btnView.bagType = type;
    btnView.bagOption = asked[type]?.[0] ?? -1;
    btnView.on(OPTION_PICKED, () => this.drawContent(), this);
    this.lstItem.on(Ev.ITEM_TAP, this.showTips, this);
    // Two options may share an event.
    const options = BagUtils.getBagOptionByType(type);
    for (const event of new Set(options.map(BagUtils.eventOf))) {
      observer.on(event, () => this.changed(event), this);
    }
    this.drawContent();
  }

  private changed(event: number): void {
    const option = this.btnView.currentOption;
    if (BagUtils.eventOf(option) === event) this.drawContent(option, false);
  }

  drawContent(option: number = this.btnView.currentOption, fromTop = true): void {
    if (!BagUtils.checkBagOptionOpen(option)) return;
    const cells = bagModel.cellsOf(option);
    const { lstItem, optionView } = this;
    optionView.showOption(option, cells.length);
    this.currentState = optionView.visible ? 'panel' : 'wide';
    if (fromTop) lstItem.scrollV = 0;
    lstItem.setDataArr(withFreeCells(cells, this.scroller.height));
    this.lblNone.visible = !cells.length;
  }

  private showTips({ data: { item } }: { data: ItemTap<GridVo | null> }): void {
    // The card of a goddess whom the player has is only good for shards.
    if (item && config.goddessMaterial.get(item.id) && itemModel.checkGodItemIsRed(item.id))
      openNamed('GodItemResolveView', { params: [item.id, item.count] });
    else linkModel.linkItemTips(item, true);
  }
}

/** The bag's page of everything that is collected. */
export class BagTreasureView extends BagEquipView {
  override moduleId = Module.treasures;
}

linkModel.register(Module.bag, { openView: BagEquipView });
linkModel.register(Module.treasures, { openView: BagTreasureView });
linkModel.jumps.add('bagMingwen', () =>
  linkModel.doLinkTo(Module.treasures, false, [null, [BagOption.Treasure_MingWen]]),
);
