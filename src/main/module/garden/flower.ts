import type { Group, Img, Label, List } from '#engine';
import { lanTxt } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { wedFlowerInfoModel } from './WedFlowerInfoModel.ts';
import { wedFlowerModel } from './WedFlowerModel.ts';

// Shared by the popups about a flower.

interface FlowerPanel {
  readonly lblName: Label;
  readonly lblStyle: Label;
  readonly lblRarity: Label;
  readonly imgIcon: Img;
  readonly grpZhuRen: Group;
  readonly listRwd: List;
  readonly grpOther: Group;
  readonly listRwd0: List;
}
/** The places of both lists of rewards: side by side, or a single one in the middle. */
const PLACE = { owner: 33, other: 265, alone: 150 } as const;

/** Shows the present flower with its rewards. */
export function showFlower(panel: FlowerPanel): void {
  const row = config.marriageFlower.get(wedFlowerModel.state || 1);
  const { grpZhuRen, grpOther } = panel;
  panel.lblRarity.text = row?.rarity;
  panel.lblName.text = row?.name;
  panel.lblStyle.text = row?.typeName;
  panel.imgIcon.source = row ? `hp_icn_${row.typeNumber}_png` : null;
  panel.listRwd.setDataArr(gridModel.getGridVoList(row?.reward2));
  panel.listRwd0.setDataArr(gridModel.getGridVoList(row?.reward1));
  grpZhuRen.visible = !!row?.reward2.length;
  grpOther.visible = !!row?.reward1.length;
  const areBoth = grpZhuRen.visible && grpOther.visible;
  grpZhuRen.x = areBoth ? PLACE.owner : PLACE.alone;
  grpOther.x = areBoth ? PLACE.other : PLACE.alone;
}

/** Whether the player can pick another flower today. If not, a toast says so. */
export function canHarvest(): boolean {
  if (wedFlowerInfoModel.canHarvest) return true;
  ui.showMsg(lanTxt.k_2469);
  return false;
}
