/*
 * Draws attires as cards and their tags as small rows, and lists the tags with their descriptions
 * in a popup. A card asks the attire model whether the goddess has it, while tag rows get just a
 * name and look up the rest in the tag table.
 */
import { Module } from '#core/jumps/modules';
import { callPlt, ColorUtil } from '#pub';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import type { GoddessAttireRow } from '#module/goddess/GoddessModel';
import { godDressModel } from './GodDressModel.ts';

const tagRow = (name: string) => config.goddessAttireTag?.getCfgByProp('name', name);
/**
 * A name without a row in the table gets picture 1, `nszb_tag1_png`.
 */
const tagPicture = (name: string): string => `nszb_tag${tagRow(name)?.id ?? 1}_png`;

/** The card of an attire, grey until the goddess has it. */
export class GodDressCardItemView extends Row('GodDressCardItemSkin')<GoddessAttireRow> {
  override onToStage(): void {
    // The handler reads no row data, so it is bound on reaching the stage and not at every change
    // of data.
    this.btn_share.clk(() => callPlt('toShare', { shareScene: Module.goddessAttire }), this);
  }

  protected override dataChanged(): void {
    const { id, icon, attire } = this.data;
    const isOwned = godDressModel.getDressIsActive(id);
    this.img_dress.source = icon ?? null;
    // The filter is also set back to null, or a card that gets new data could stay grey.
    this.img_dress.filters = isOwned ? null : ColorUtil.FILTER_GRAY;
    this.lbl_name.text = attire;
    this.btn_share.visible = isOwned && !!callPlt('getHasShare');
  }
}

export class GodDressTagRender extends Row('GodDressTagRenderSkin')<string> {
  protected override dataChanged(): void {
    this.img_tag.source = tagPicture(this.data);
    this.lbl_name.text = this.data;
  }
}

export class GodDressTagPreRender extends Row('GodDressTagPreRenderSkin')<string> {
  protected override dataChanged(): void {
    this.img_tag.source = tagPicture(this.data);
    this.lbl_name.text = this.data;
    this.lbl_des.text = tagRow(this.data)?.desc;
  }
}

/** Explains the tags of an attire. */
export class GodDressTagPreView extends View('GodDressTagPreSkin') {
  override onOpen(tags: readonly string[] = []): void {
    this.list_items.setDataArr(tags);
  }
}
