/*
 * Fills the relics' screen for one relic, along one path for normal relics and another for rare
 * ones. Each path first calls showFace, which switches the groups of the two layouts and moves the
 * shared ones, and then sets texts, costs, buttons and red dots from relicModel and the tables.
 * Both paths use the same button, costs and conditions list, so each sets their visibility itself
 * and doesn't rely on what the relic before has left.
 */
import { ColorUtil, coloured, fill, lanTxt, type Markup, markup } from '#pub';
import type { RelicInfo } from '#protocol/relic';
import { showRisen } from '#common/attributes/showRisen';
import { costs } from '#core/items/costs';
import { PropUtil } from '#core/player/PropUtil';
import { ComUtil } from '#core/util/ComUtil';
import { showRareSkill, UNOWNED_NAME } from './pieces.ts';
import type { RareEquipSkillGridView } from './RareEquipSkillGridView.ts';
import { RelicRed } from './RelicChecks.ts';
import type { RelicMainView } from './RelicMainView.ts';
import { RareStatus, relicModel } from './RelicModel.ts';
import { showParts } from './RelicPartItemView.ts';
import { HOLES, levelCost, levelProps, type RelicRow } from './tables.ts';

// The relics' screen has two layouts: one for normal relics and one for rare ones.

const PLACES = {
  normal: { figure: 432, panel: 516, conditions: 100 },
  rare: { figure: 462, panel: 654, conditions: 58 },
} as const;
/**
 * The lower edge of the panel stays put while its top moves: it is 426 high for normal relics (942
 * - 516) and 288 for rare ones (942 - 654).
 */
const PANEL_END = 942;
/** Where the attributes stand: alone, or below the conditions of a relic that has both. */
const PROPS = { alone: { y: 112, height: 150 }, belowConditions: { y: 238, height: 92 } } as const;

const badgeOf = ({ quality }: RelicRow): string => `icn_bq_0${quality}_png`;

/** Shows the parts of one of the two layouts, and puts them in their places. */
function showFace(view: RelicMainView, kind: keyof typeof PLACES): void {
  const { grpBg, normalGrp, normalInfoGrp, img_x1, img_x2 } = view;
  const { grpBg1, rareInfoGrp, fmGrp, rareSkillGrp, btnSuit, img_x3, img_x4 } = view;
  const { figure, panel, conditions } = PLACES[kind];
  for (const part of [grpBg, normalGrp, normalInfoGrp, img_x1, img_x2]) part.visible = kind === 'normal';
  for (const part of [grpBg1, rareInfoGrp, fmGrp, rareSkillGrp, btnSuit, img_x3, img_x4]) {
    part.visible = kind === 'rare';
  }
  view.relicGrp.y = figure;
  view.opGrp.y = panel;
  view.opGrp.height = PANEL_END - panel;
  view.scroller.y = conditions;
}

/**
 * The scroller follows the number of rows, so a relic without conditions hides it just as an owned
 * one does.
 */
function showConditions(view: RelicMainView, row: RelicRow, shown: boolean): void {
  view.lveList.setDataArr(shown ? costs(row.condition) : []);
  view.scroller.visible = view.lveList.itemCount > 0;
}

// ---- a normal relic ----

export function showNormalRelic(view: RelicMainView, row: RelicRow, animate: boolean): void {
  const { id } = row;
  const info = relicModel.getBaseData(id);
  showFace(view, 'normal');
  view.propName.textFlow = fill('{0}{1}', coloured(lanTxt.k_2057, ColorUtil.NORMAL_S), markup(row.describe));
  view.gradeImg.source = badgeOf(row);
  view.img_type.source = `sw_icn_0${row.type}_png`;
  showConditions(view, row, !info);
  // Reads the scroller's visibility, so showConditions must have run before this.
  Object.assign(view.grp_prop, view.scroller.visible ? PROPS.belowConditions : PROPS.alone);
  if (info) showLevel(view, row, info, animate);
  else showActivation(view, row);
  showStars(view, id, info?.star ?? 0);
  view.grp_star.visible = !!info;
  view.skill.setRelicSkillEquip(id);
  for (const { cell, partId } of showParts(view, id, false, false)) {
    view.bindRedCtrl(RelicRed.part, cell, id, partId);
  }
}

function showLevel(view: RelicMainView, row: RelicRow, { id, level }: RelicInfo, animate: boolean): void {
  // The answer is a yes or no, despite the name: true while another level can follow, false at the
  // cap.
  const canRise = relicModel.getRelicMaxLev(id);
  const name = fill('{0}  {1}', row.name, coloured(`${level}${lanTxt.k_698}`, ColorUtil.NORMAL_S));
  view.relicName.textFlow = coloured(name, ColorUtil.COLOR_STR[row.quality]!);
  view.cost.visible = view.groupActTxt.visible = false;
  view.btnActive.visible = view.grp_prop.visible = true;
  view.btnActive.label = canRise ? lanTxt.k_23 : lanTxt.k_78;
  view.costItem.visible = canRise;
  // Level n shows the cost of level n + 1. At the cap it is still set, but the item is hidden.
  view.costItem.setData(levelCost(id, level + 1));
  showRisen(view.lstProps, PropUtil.getPropVos(levelProps(id, level), levelProps(id, level + 1)), animate);
}

/**
 * A relic with a cost always has its button, whose label depends on whether the bag holds enough.
 * One without a cost gets the button only once its conditions are met; until then the text takes
 * its place, and without a cost the attributes stay hidden too.
 */
function showActivation(view: RelicMainView, { id, name, cost }: RelicRow): void {
  const hasCost = costs(cost).length > 0;
  view.relicName.textFlow = coloured(name, UNOWNED_NAME);
  view.btnActive.visible = hasCost || relicModel.meetsConditions(id);
  view.btnActive.label = hasCost && !ComUtil.checkItemIsEnough(cost, false) ? lanTxt.k_284 : lanTxt.k_167;
  view.groupActTxt.visible = !view.btnActive.visible;
  view.txtAct.text = lanTxt.k_2708;
  view.costItem.visible = false;
  view.cost.visible = view.grp_prop.visible = hasCost;
  view.cost.setData(cost);
  // There is no level yet, so the list shows what level 1 would give.
  view.lstProps.setDataArr(hasCost ? PropUtil.getPropVos(levelProps(id, 1)) : []);
}

/** The highest level that a relic's stars allow, and the one that another star would allow. */
export function capHint({ id, star }: Pick<RelicInfo, 'id' | 'star'>): Markup {
  // With caps of 20 and 10 more for each star, a relic without stars gets the hint with 20, star 1
  // and 30. When no further star can follow, the shorter text names just the present cap.
  const cap = relicModel.getRelicLimitLev(star);
  return relicModel.getRelicMaxStar(id)
    ? fill(lanTxt.k_1786, cap, star + 1, relicModel.getRelicLimitLev(star + 1))
    : fill(lanTxt.k_1787, cap);
}

function showStars(view: RelicMainView, id: number, star: number): void {
  view.lbl_star.text = star;
  view.txt_Max.textFlow = capHint({ id, star });
  // An infinite cap means that there is no limit to name, so the hint stays away.
  const hasCap = relicModel.getRelicLimitLev(star) < Infinity;
  view.txt_Max.visible = view.imgMax.visible = hasCap && relicModel.getRelicMaxLev(id);
  view.bindRedCtrl(RelicRed.star, view.grp_star, id);
}

// ---- a rare relic ----

export function showRareRelic(view: RelicMainView, row: RelicRow): void {
  const { id } = row;
  const advance = relicModel.advanceOf(id);
  const status = relicModel.getRareStatue(id);
  const isReady = status === RareStatus.ready;
  showFace(view, 'rare');
  showConditions(view, row, status === RareStatus.locked);
  view.groupActTxt.visible = status === RareStatus.locked;
  view.txtAct.text = lanTxt.k_2709;
  view.cost.visible = false;
  view.costItem.visible = isReady && costs(row.cost).length > 0;
  view.costItem.setData(row.cost);
  view.btnActive.visible = view.bgRareEft.visible = view.txtRareEft.visible = isReady;
  if (advance) view.btnActive.label = lanTxt.k_2229;
  else view.btnActive.label = ComUtil.checkItemIsEnough(row.cost, false) ? lanTxt.k_167 : lanTxt.k_1139;
  view.txtRareEft.textFlow = fill(lanTxt.k_2228, markup(row.describe));
  view.rareType.source = badgeOf(row);
  view.imgRareName.source = `sw_tips_name0${id}_png`;
  // Only normal relics have this picture; without the reset the one of the relic shown before
  // would stay.
  view.img_type.source = null;
  view.txtJie.textFlow = fill(lanTxt.k_82, advance);
  view.rareinfoGrp.visible = status === RareStatus.active;
  view.relicSkillLst.setDataArr(relicModel.putList(id));
  view.grpNone.visible = !view.relicSkillLst.itemCount;
  // Goes through mount1 to mount5, closed holes included, so that none keeps the state of the
  // relic shown before.
  for (const hole of HOLES) view.part<RareEquipSkillGridView>('mount', hole).setData(id, advance, hole);
  showRareSkill(view, relicModel.getSkillInfo(id));
  view.bindRedCtrl(RelicRed.advance, view.btnSuit, id);
}
