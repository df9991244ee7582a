/*
 * Draws the military grades of the season: the player's current and next grade with their effects,
 * the reward of each grade, and a tabbed window that holds both pages beside the season's ranking.
 * Everything is derived from the grade and points in crossBossModel.crossPk and from the
 * battlefieldGrade table. The first page redraws itself on GRADE_CHANGED, while the reward page
 * reads the model once, as it opens. The window is registered with linkModel when the module
 * loads, so that jumps to Module.militaryGrade can open it.
 */
import { Module } from '#core/jumps/modules';
import { coloured, fill, lanTxt, markup, observer, StringUtil } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { PropUtil } from '#core/player/PropUtil';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { serverIdOf } from '#core/player/serverNames';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { dressupModel } from '#module/dress/DressupModel';
import { familyModel } from '#module/guild/FamilyModel';
import { crossBossModel } from './CrossBossModel.ts';
import { GRADE_CHANGED } from './events.ts';
import { CrossBossRankView } from './seasonRanks.ts';
import type { BattlefieldGradeRow } from './tables.ts';

/** Width of the full bar. */
const BAR = 482;
const Colour = { name: '#F4CE7A', value: '#FCDFBA', own: '#FCE09D' } as const;
/** The privilege whose value is a percentage. */
const IN_PERCENT = 'BUYBUFF';

const badgeOf = (row: BattlefieldGradeRow | undefined): string | null => (row ? `${row.icon}_png` : null);

/** A line for each privilege and attribute. */
function effectsOf(row: BattlefieldGradeRow | undefined): string {
  // Without a row both lists are empty and the result is an empty string, which setData replaces
  // with k_134 for the current grade.
  const privileges = (row?.privilege ?? []).map(({ key, value }) => {
    const name = ComUtil.getCondtion(key)?.name ?? '';
    const shown = key === IN_PERCENT ? `${value}%` : value;
    return `<font color='${Colour.name}'>${name} :</font><font color='${Colour.value}'>${shown}</font>`;
  });
  const props = row?.prop ? PropUtil.getPropVos(row.prop) : [];
  // Shorter values get one tab for each character they lack: beside "1200", the value "50" gets
  // two. The leading 0 matters when there are no attributes, since Math.max without arguments
  // returns -Infinity.
  const longest = Math.max(0, ...props.map(({ valueStr }) => valueStr.length));
  const attributes = props.map(({ name, valueStr }) =>
    StringUtil.substitute(PropUtil.format_6, name, valueStr + '\t'.repeat(longest - valueStr.length)),
  );
  return [...privileges, ...attributes].join('\n');
}

/** The player's grade, and the next one. */
export class CrossBossMilitaryView extends View('CrossBossMilitarySkin') {
  override onOpen(): void {
    observer.on(GRADE_CHANGED, this.setData, this, true);
  }

  private setData(): void {
    const { gradeLv, points } = crossBossModel.crossPk;
    const current = config.battlefieldGrade.get(gradeLv);
    // The lookup relies on the grades' ids being consecutive. At the highest grade there is no
    // following row, so both sides show the current one.
    const next = config.battlefieldGrade.get(gradeLv + 1) ?? current;
    const server = fill(lanTxt.k_1347, serverIdOf(userModel.playerid));
    this.grpHead.setHeadInfo(dressupModel.head, dressupModel.headFrame);
    this.txtName.text = userModel.name;
    this.txtQufu.textFlow = fill('{0} {1}', server, familyModel.familyInfo?.name ?? '');
    this.imgCur.source = this.imgMy.source = badgeOf(current);
    this.txtCur.text = this.txtMy.text = current?.name ?? '';
    this.imgNext.source = badgeOf(next);
    this.txtNext.text = next?.name ?? '';
    this.txtProgress.text = `${points}/${next?.need ?? 0}`;
    // With 150 points and a need of 200 the bar is 482 * 0.75 = 361.5 wide. A need of 0, or no row
    // at all, divides by 1 instead of 0, and the cap of 1 stops the bar from outgrowing its frame.
    this.imgBar.width = BAR * Math.min(points / (next?.need || 1), 1);
    this.txtCurEft.textFlow = markup(effectsOf(current) || lanTxt.k_134);
    this.txtNextEft.textFlow = markup(effectsOf(next));
  }
}

export class CrossBossMilitaryRwdRender extends Row('CrossBossMilitaryRwdRenderSkin')<BattlefieldGradeRow> {
  protected override dataChanged(): void {
    this.imgJunjie.source = badgeOf(this.data);
    this.txtIName.text = this.data.name;
    this.lblScore.textFlow = fill(lanTxt.crossBossPoints, this.data.need);
    this.lstItem.setDataArr(gridModel.getGridVoList(this.data.reward, false, false));
  }
}

/** What each grade gives at the end of the season. */
export class CrossBossMilitaryRwdView extends View('CrossBossMilitaryRwdSkin') {
  override onOpen(): void {
    const { grade, points } = crossBossModel.crossPk;
    // toSorted returns a new array, so the shared table keeps its own order while the list starts
    // with the highest id.
    this.list.setDataArr(config.battlefieldGrade.list.toSorted((a, b) => b.id - a.id));
    this.imgMyJunjie.source = badgeOf(grade);
    this.txtMyInfo.textFlow = fill(
      '{0}\n{1}',
      fill(lanTxt.k_2681, coloured(grade?.name ?? lanTxt.k_134, Colour.own)),
      fill(lanTxt.k_2682, coloured(points, Colour.own)),
    );
    this.rwdLst.setDataArr(gridModel.getGridVoList(grade?.reward, false, false));
  }
}

/** The military grade, its rewards and the ranking of the season. */
export class CrossBossMilitaryMainView extends View('CrossBossMilitaryMainSkin') {
  override onOpen(): void {
    const pages = [CrossBossMilitaryView, CrossBossMilitaryRwdView, CrossBossRankView];
    this.tabBtn.init(pages, this.stackView, this.showOpt.tab);
  }
}
linkModel.register(Module.militaryGrade, { openView: CrossBossMilitaryMainView, openType: 1 });
