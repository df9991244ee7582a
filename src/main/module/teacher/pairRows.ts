/*
 * Draws the two kinds of rows for master and apprentice pairs: a place in the list of apprentices
 * and a milestone chest above the progress bars. Both take their state from teacherModel and the
 * pair in their data, and limit what can be claimed to the player's own pairs. A chest keeps the
 * status from its last drawing, and a tap acts on that.
 */
import type { Label } from '#engine';
import { ColorUtil, fill, lanTxt, request } from '#pub';
import type { TeacherRelation } from '#protocol/teacher';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { Relation, Status, statusOf, teacherModel, TeacherRed } from './TeacherModel.ts';

/** An apprentice; a free place has no fields. */
export class TeacherStudentRender extends Row('TeacherStudentRenderSkin')<Partial<TeacherRelation>> {
  protected override dataChanged(): void {
    const { playerId, headInfo } = this.data;
    this.grpRole.visible = !!playerId;
    this.grpDi.visible = !playerId;
    this.imgRed.visible =
      !!playerId && teacherModel.isOwnPair({ playerId }) && redMgr.getKeyState(TeacherRed.pair, playerId);
    // This comes before the early return so that a row which has become free also loses its
    // selection frame.
    this.updateSelected();
    if (!playerId) return;
    this.lblPlayerName.text = headInfo?.name ?? '';
    const over = teacherModel.checkStudentOver(playerId) ? lanTxt.k_2151 : '';
    this.lblType.text = playerId === userModel.playerid ? lanTxt.k_2144 : over;
    this.boxFace.setHeadInfo(headInfo?.head ?? -1, headInfo?.headFrame ?? 0);
  }
  protected override updateSelected(): void {
    // The data may still be unset when the selection changes, hence the optional access.
    this.img_select.visible = this.selected && !!this.data?.playerId;
  }
}

export interface PairMilestone {
  readonly id: number;
  /** The number of tasks that both of a pair have to do. */
  readonly num: number;
  readonly cfg: TeacherRelation;
}

/** A chest for a milestone, above the bars of master and apprentice. */
export class TeacherStudentStudyRender extends Row('TeacherStudentStudyRenderSkin')<PairMilestone> {
  private status: number = Status.unreached;

  override onToStage(): void {
    this.clk(this.tapped, this);
  }

  protected override dataChanged(): void {
    const { cfg } = this.data;
    const master = this.showLine(this.txt, cfg.masterTaskNum);
    const pupil = this.showLine(this.txt0, cfg.pupilTaskNum);
    // Both sides must have the same status. If the master has reached the mark and the apprentice
    // hasn't, the two differ and the chest counts as unreached. A pair that isn't the player's own
    // never shows as claimable or claimed.
    this.status = master === pupil && teacherModel.isOwnPair(cfg) ? master : Status.unreached;
    this.imgHas.visible = this.status === Status.claimed;
    this.imgTip.visible = this.imgEff.visible = this.status === Status.claimable;
  }

  private showLine(label: Label, count: number): number {
    const { id, num, cfg } = this.data;
    const status = statusOf(cfg, count, id, num);
    const colour = status === Status.unreached ? ColorUtil.RED_S : ColorUtil.GREEN_S;
    label.textFlow = fill(lanTxt.k_2133, count, num, colour);
    return status;
  }

  private tapped(): void {
    const { id, cfg } = this.data;
    if (teacherModel.state === Relation.none || !teacherModel.isOwnPair(cfg)) return;
    // The claim names the partner: a pupil sends his master's id, a master the apprentice's from
    // the pair. A chest that can't be claimed shows the tips of its first reward instead, or
    // nothing if it has none.
    if (this.status === Status.claimable)
      return void request(10905).c_10904((teacherModel.master ?? cfg).playerId, id);
    const [first] = config.teacherRateReward.get(id)?.reward ?? [];
    if (first) linkModel.linkItemTips(gridModel.getGridVo(first));
  }
}
