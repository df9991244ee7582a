/*
 * Lists the attributes that a goddess's equipment gives in up to three sections, and fits the
 * popup to those that remain. The model works out the rows from the goddess's record; the view
 * fills the lists, attaches the groups that have rows and then measures them.
 */
import { lanTxt } from '#pub';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { goddessModel } from '#module/goddess/GoddessModel';
import { godEquipModel } from './GodEquipModel.ts';

const MIN_HEIGHT = 250;
/** By how much the background and the popup are higher than their content. */
const AROUND = { back: 40, frame: 120 };

/** All attributes of a goddess's equipment. */
export class GodEquipTotalPropView extends View('GodEquipTotalPropSkin') {
  override onOpen(godId?: number): void {
    // A missing id or 0 falls back to the goddess who is selected at the moment.
    const record = goddessModel.getGoddessByID(godId || goddessModel.godSelectId);
    if (!record) {
      this.close();
      return ui.showMsg(lanTxt.k_1779);
    }
    const sections = [
      [this.group_base, this.list_baseProp, godEquipModel.getGodDressEquipBaseProp(record)],
      [this.group_suit, this.list_suitProp, godEquipModel.getGodDressEquipSetProp(record)],
      [this.group_shenLian, this.list_shenLianProp, godEquipModel.getGodDressEquipShenLianProp(record)],
    ] as const;
    this.group_content.removeChildren();
    for (const [group, list, rows] of sections) {
      list.setDataArr(rows);
      if (rows.length) this.group_content.addChild(group);
    }
    this.lbl_none.visible = !this.group_content.children.length;
    // Read only after the groups are attached. With no section the minimum of 250 counts, so the
    // popup is 250 + 120 = 370 high.
    const height = Math.max(this.group_content.height, MIN_HEIGHT);
    this.img_bg.height = height + AROUND.back;
    this.height = height + AROUND.frame;
  }
}
