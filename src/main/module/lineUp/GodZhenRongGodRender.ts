import { ResNameUtil } from '#core/items/ResNameUtil';
import { ColorUtil } from '#pub';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { goddessModel } from '#module/goddess/GoddessModel';

/** A place of a line-up with the goddess's head, grey if the player doesn't have her. The data is her id. */
export class GodZhenRongGodRender extends Row('GodZhenRongGodRenderSkin')<number> {
  protected override dataChanged(): void {
    const row = config.goddess.get(this.data);
    const isOpen = goddessModel.getGodFightPosIsOpen(this.itemIndex);
    this.img_godBg.source = ResNameUtil.getItemColorById(row?.quality ?? 0);
    this.img_god.source = row?.headPortraitRes ?? null;
    this.img_god.filters = goddessModel.getGoddessByID(this.data) ? null : ColorUtil.FILTER_GRAY;
    this.img_type.source = row ? `goddess_${row.godType}_png` : null;
    this.img_pos.source = `nscz_txt_${this.itemIndex + 1}_png`;
    this.img_add.visible = !row && isOpen;
    this.img_lock.visible = !row && !isOpen;
  }
}
