import { MovieClip } from '#pub';
import type { PlayerEquipInfo } from '#protocol/equip';
import { gridModel } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { View } from '#core/views/View';

const MIDDLE = { x: 45, y: 45 };

/** A part of the equipment with what it wears, or with the part's sign. */
export class RoleEquipItemView extends View('RoleEquipItemSkin') {
  /** The part, 1 to 8. */
  pos = 0;

  setRoleEquip(worn: PlayerEquipInfo | undefined, pos: number): void {
    const { itemBase } = this;
    this.pos = pos;
    itemBase.setData(worn?.equipId ? gridModel.getGridVo(worn, true, true, false) : null);
    if (!worn?.equipId) itemBase.imgIcon.source = ResNameUtil.getEquipTypeIconByPos(pos);
  }

  /** Something else has been put on. */
  playChange(): void {
    MovieClip.playViewMc({ contianer: this, playTp: 'role_zb1', pos: MIDDLE });
  }
}
