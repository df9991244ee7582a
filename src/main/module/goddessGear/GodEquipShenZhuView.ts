/*
 * Lets the player choose a quality and a piece, see its base attributes and cost, and cast it.
 * Choosing a quality refills the list of pieces, and the selected row feeds both the display and
 * the request. The answer comes back as an event with the id of the cast piece.
 */
import { Ev } from '#engine';
import { fill, lanTxt, MovieClip, observer, purchase } from '#pub';
import { ItemFlyTo } from '#core/effect/ItemFlyTo';
import { ITEMS_CHANGED } from '#core/events';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { showMaterials } from './equipCells.ts';
import { EQUIP_CAST } from './events.ts';
import { godEquipModel } from './GodEquipModel.ts';
import { CASTING_RED } from './GodEquipShenZhuModel.ts';
import type { GodEquipRow } from './tables.ts';

/**
 * Blueprints and other materials are joined, so that the display, the button effect and the check
 * before casting use the same cost.
 */
const costOf = (row?: GodEquipRow) => (row ? [...row.zblueprint, ...row.zformula] : []);

/** A piece that the player can select for casting. */
export class GodEquipShenZhuGridRender extends Row('GodEquipShenZhuGridRenderSkin')<GodEquipRow> {
  protected override dataChanged(): void {
    this.gridItem.setData(this.data.id);
    // The row's id is passed as the parameter of the mark, so each cell shows the result for its
    // own piece.
    this.bindRedCtrl(CASTING_RED.piece, { ctrl: this, pos: { right: 8, top: 2 } }, this.data.id);
  }
}

/** Here the player casts equipment from blueprints and materials. */
export class GodEquipShenZhuView extends View('GodEquipShenZhuSkin') {
  override onOpen(): void {
    const qualities = godEquipModel.qualityColors.map((quality) => ({
      quality,
      redKey: CASTING_RED.quality,
    }));
    // The first quality must be selected before `showPieces` runs, which reads the selected item.
    this.list_quality.setDataArr(qualities, 0);
    this.showPieces();
    this.list_quality.on(Ev.ITEM_TAP, this.showPieces, this);
    this.list_items.on(Ev.ITEM_TAP, this.draw, this);
    this.btn_cast.clk(this.cast, this);
    observer.on(ITEMS_CHANGED, this.draw, this);
    observer.on(EQUIP_CAST, this.celebrate, this);
  }

  private showPieces(): void {
    const quality = this.list_quality.selectedItem?.quality ?? 0;
    this.list_items.setDataArr(config.goddessEquip.getCfgListByProp('quality', quality), 0);
    this.draw();
  }

  private draw(): void {
    const row = this.list_items.selectedItem;
    this.item_equip.setData(row?.id);
    this.list_prop.setDataArr(row && PropUtil.getPropVos(godEquipModel.baseProps(row)));
    showMaterials([this.item0, this.item1, this.item2, this.item3], costOf(row));
    // The test for a row comes first, since without one the cost is an empty list and says nothing
    // about casting.
    this.btn_cast.showEffect = !!row && ComUtil.checkItemIsEnough(costOf(row), false);
  }

  private cast(): void {
    const row = this.list_items.selectedItem;
    // The cost is checked again at the tap, because the button's effect is only a hint and does
    // not block it.
    if (row && ComUtil.checkItemIsEnough(costOf(row))) purchase(1532).c_1527(row.id);
  }

  private celebrate(id: number): void {
    MovieClip.playViewMc({ contianer: this.group_effect, playTp: 'us_shengji', pos: { x: 0, y: 0 } });
    ui.showMsg(fill(lanTxt.gearCast, config.goddessEquip.get(id)?.name ?? ''));
    // The player may have selected another piece before the answer came. The cell flies only if it
    // still shows the piece that was cast, while the message always names the right one by its id.
    if (this.item_equip.info?.id === id) void ItemFlyTo.play([this.item_equip]);
  }
}
