import type { Group, Img, Label, List } from '#engine';
import { ColorUtil } from '#pub';
import type { GridVo } from '#core/items/GridModel';
import { PropUtil, type PropVo } from '#core/player/PropUtil';
import type { GridItemView } from '#common/cells/GridItemView';
import { fitText } from '#common/controls/texts/fitText';
import type { CombatTipsView } from '../../attributes/CombatTipsView.ts';
import { NAME } from '../item/itemHead.ts';

interface Parts {
  imgBg: Img;
  lblName: Label;
  combatTipsView: CombatTipsView;
}

/** Shows name, cell and combat power of a piece that can be worn, and returns the power. */
export function showWorn(parts: Parts, cell: GridItemView, vo: GridVo, props: readonly PropVo[]): number {
  const { quality = 1, name } = vo.cfg;
  const power = PropUtil.getCombat(props.map(({ key, value }) => ({ key, value })));
  cell.setData(vo);
  cell.lblName.visible = false;
  fitText(parts.lblName, name, NAME.room, NAME.sizes);
  parts.lblName.textColor = ColorUtil.COLOR_NUM[quality]!;
  parts.imgBg.source = `tips_bg_pz_${quality}_png`;
  parts.combatTipsView.setCombat(power);
  return power;
}

interface Steps {
  lstcurProp: List<PropVo>;
  lstNextProp: List<PropVo>;
  nextBox: Group;
}

/**
 * Shows the current attributes, and below them those of the next level if there is one. Returns the height that they
 * take.
 */
export function showSteps(parts: Steps, now: readonly PropVo[], next: readonly PropVo[] | null): number {
  const { lstcurProp, lstNextProp, nextBox } = parts;
  lstcurProp.setDataArr(now);
  lstNextProp.setDataArr(next);
  const end = lstcurProp.y + lstcurProp.height;
  nextBox.visible = !!next;
  nextBox.y = end;
  return next ? end + lstNextProp.y + lstNextProp.height : end;
}
