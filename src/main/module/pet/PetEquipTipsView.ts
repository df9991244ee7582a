/*
 * Shows the tips of a piece of pet equipment: its name, position, stage, power and attribute rows.
 * `equipRows` builds those rows and is exported, so other views can list a piece in the same way.
 * Loading the module also registers the view for its grid type.
 */
import { lanTxt } from '#pub';
import { GridType, type GridVo } from '#core/items/GridModel';
import { tipsOfType } from '#core/items/itemTips';
import { PropUtil, type PropVo } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { showName } from './petLooks.ts';
import { petModel } from './PetModel.ts';
import type { PetEquipRow } from './tables.ts';

const HEIGHT = { beside: 380, least: 390 };

/** A piece's own attributes, then the shares by which it raises its wearer's. */
export function equipRows({ addProp, petLevelUp }: PetEquipRow): PropVo[] {
  const plain = { formatName: PropUtil.format_4, formatValue: PropUtil.format_4 };
  // Each share is converted on its own, with percent formatting that the plain attributes must not
  // get.
  const shares = petLevelUp.flatMap(({ key, value }) =>
    PropUtil.getPropVos([{ key, value }], null, {
      formatName: lanTxt.k_1869,
      formatValue: '+{0}',
      isPercent: true,
    }),
  );
  return [...PropUtil.getPropVos(addProp, null, plain), ...shares];
}

export class PetEquipTipsView extends View('PetEquipTipsSkin') {
  override onOpen(vo: GridVo): void {
    const row = config.petEquip.get(vo.id);
    if (!row) return this.close();
    showName(this.lblName, row);
    this.imgBg.source = `tips_bg_pz_${row.quality}_png`;
    this.lblPos.text = petModel.getEquipPosByName(row.pos);
    this.lblType.text = lanTxt.k_2109;
    this.lblLevel.text = row.stage + lanTxt.k_698;
    this.equipView.setData(vo);
    this.equipView.lblName.visible = false;
    this.combatTipsView.setCombat(PropUtil.getCombat(row.addProp));
    this.lstPro.setDataArr(equipRows(row));
    this.lblTips.text = lanTxt.k_2110;
    // Runs after the list has its rows, because the height depends on it: a list of 100 gives 480,
    // one of 5 stops at 390.
    this.height = Math.max(HEIGHT.least, this.lstPro.height + HEIGHT.beside);
  }
}

tipsOfType.add(GridType.petEquip, 'PetEquipTipsView');
