/*
 * Edits the line-up of both teams on one page, with the places of the chosen team and a list of
 * all the player's goddesses. Places and list change the model's line-up through
 * `operationGodTeam` and read it through `tempGods`, a single array in which the teams follow one
 * another. The tap handlers don't redraw anything themselves: drawing follows the team and health
 * events. Edits stay local until the save button calls `saveTeam`.
 */
import { type ComponentProps, Ev, type KindOf } from '#engine';
import { ColorUtil, lanTxt, observer } from '#pub';
import { figures } from '#common/appearance/figures';
import { GodOutFightGodItemView } from '#common/goddess/GodOutFightTopRender';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { goddessUpModel } from '#module/goddess/GoddessUpModel';
import { GOD_MAZE_HP_CHANGED, GOD_MAZE_TEAM_CHANGED } from './events.ts';
import { godMazeModel } from './GodMazeModel.ts';
import { cellOf, type MazeGoddessCell } from './GodMazeOutRender.ts';
import { joinedGrowth } from './mazeProps.ts';
import { TEAM_PLACES } from './tables.ts';

declare module '#engine' {
  interface Kinds {
    GodMazeOutFightItemView: KindOf<GodMazeOutFightItemView, ComponentProps>;
  }
}

/**
 * No array has an entry at this index, so a tap on a place that hasn't been filled in yet finds no
 * goddess and does nothing.
 */
const NOWHERE = -1;

/** A place of the line-up. A tap takes the goddess out. */
export class GodMazeOutFightItemView extends View('GodMazeOutFightItemSkin', GodOutFightGodItemView) {
  private position = NOWHERE;

  override onOpen(): void {
    super.onOpen();
    this.grpClk.clk(this.leave, this);
  }
  override destroy(): void {
    super.destroy();
    this.position = NOWHERE;
  }

  setGodMazeInfo(position: number): void {
    const onlyId = godMazeModel.tempGods[position] ?? 0;
    const base = godMazeModel.getGodBaseInfoByOnlyId(onlyId);
    this.setData(base);
    this.position = position;
    // The check for `base` keeps an empty place from being marked as fallen.
    const isFallen = !!base && godMazeModel.isFallen(onlyId);
    this.imgDie.visible = isFallen;
    this.group_god.filters = isFallen ? ColorUtil.FILTER_GRAY : null;
    // This follows `setData`, so that the figure and skills set here are the last ones written.
    if (base?.type) this.showJoined(base.configId);
  }
  /**
   * A goddess who has joined in the maze: she wears none of the player's costumes and has the skills of her own level.
   */
  private showJoined(godId: number): void {
    const look = { ...ResNameUtil.getShowAvatarInfo(null, true), weaponResId: 0, wingResId: 0 };
    figures.painter?.show({ ...look, bodyResId: config.goddess.get(godId)?.showRes ?? 0 }, this.group_god);
    const skills = goddessUpModel.getSkillInfos(godId, 2, joinedGrowth());
    this.list_skill.setDataArr(skills.filter(({ skillId }) => goddessUpModel.getSkillCfg(skillId, 1)));
  }

  private leave(): void {
    const onlyId = godMazeModel.tempGods[this.position];
    if (onlyId) godMazeModel.operationGodTeam(onlyId, 0, this.position);
  }
}

/** The line-up of the player's two teams. Unsaved changes are dropped when the page closes. */
export class GodMazeOutFightView extends View('GodMazeOutFightSkin') {
  override onOpen(): void {
    this.tabTeam.init(null, null, 0);
    this.tabTeam.on(TAB_CHANGED, this.showTeam, this);
    this.lstGod.on(Ev.ITEM_TAP, ({ data }) => this.toggle(data.item as MazeGoddessCell), this);
    this.btnSave.clk(() => void godMazeModel.saveTeam(), this);
    observer.on(GOD_MAZE_TEAM_CHANGED, this.draw, this);
    observer.on(GOD_MAZE_HP_CHANGED, this.draw, this);
    this.lstGod.scrollV = 0;
    this.draw();
  }
  override destroy(): void {
    // The line-up belongs to the model and outlives this page. Without the reset, abandoned edits
    // would still count as changes, and `n_11000` would keep them.
    godMazeModel.lineUp.reset();
  }

  private draw(): void {
    this.showTeam();
    const { tempGods, mazeInfo } = godMazeModel;
    // Power is worked out once for each goddess before sorting, not again in every comparison. The
    // strongest comes first.
    const cells = (mazeInfo?.godall ?? [])
      .map(({ id }) => ({ id, combat: godMazeModel.getGodSumCombatByOnlyId(id) }))
      .sort((a, b) => b.combat - a.combat)
      .map(({ id }) => cellOf(id, { isOut: tempGods.includes(id) }));
    this.lstGod.setDataArr(cells);
    this.lblEmpty.visible = !cells.length;
    this.btnSave.showEffect = godMazeModel.lineUp.isChanged;
  }
  private showTeam(): void {
    // With three places to a team, the second tab starts at 3 and shows places 3, 4 and 5.
    const first = this.tabTeam.selectIndex * TEAM_PLACES;
    for (const [i, place] of [this.place0, this.place1, this.place2].entries())
      place.setGodMazeInfo(first + i);
  }

  private toggle({ onlyId = 0, isOut }: MazeGoddessCell): void {
    const { tempGods } = godMazeModel;
    // She may stand in the team that isn't shown, so her place is looked up in the whole line-up.
    if (isOut) return godMazeModel.operationGodTeam(onlyId, 0, tempGods.indexOf(onlyId));
    const first = this.tabTeam.selectIndex * TEAM_PLACES;
    // Only the shown team is searched. With three places to a team and the second tab open, `[7,
    // 0, 0, 8, 0, 0]` gives 4, not 1. A full team gives -1, and that message takes precedence over
    // the one for a fallen goddess.
    const free = tempGods.findIndex((id, i) => !id && i >= first && i < first + TEAM_PLACES);
    if (free < 0) ui.showMsg(lanTxt.k_396);
    else if (godMazeModel.isFallen(onlyId)) ui.showMsg(lanTxt.godMazeFallen);
    else godMazeModel.operationGodTeam(onlyId, 1, free);
  }
}
