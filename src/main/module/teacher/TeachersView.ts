/*
 * Draws the master, the row of his apprentices and the task progress of one selected pair, for a
 * player on either side. Events from the model lead to draw or drawPairs, which read teacherModel
 * afresh. The selection is kept as a player id and turned into an index on each use, so it holds
 * when the list shifts. The buttons call for new apprentices, open the daily tasks or end a
 * relation, and the first and last of these ask for confirmation before they send.
 */
import { Module } from '#core/jumps/modules';
import { Ev } from '#engine';
import { DateUtil, fill, lanTxt, netSender, observer, StringUtil } from '#pub';
import type { TeacherRelation } from '#protocol/teacher';
import { AverageProgressBar, reachedOf } from '#common/controls/bars/AverageProgressBar';
import type { ScaleButton } from '#common/controls/ScaleButton';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { userModel } from '#core/player/UserModel';
import { commonNum, config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import {
  TEACHER_MASTER_CHANGED,
  TEACHER_PROGRESS_CHANGED,
  TEACHER_RECORDS_CHANGED,
  TEACHER_STATE_CHANGED,
} from './events.ts';
import { type PairMilestone, TeacherStudentStudyRender } from './pairRows.ts';
import { TeacherConst } from './tables.ts';
import { TeacherDailyTaskView } from './TeacherDailyTaskView.ts';
import { Side, teacherModel, TeacherRed } from './TeacherModel.ts';

const TotalW = 489;
/** The width of the bar's rounded end. */
const CAP = 7;
const HOUR = 3600;

/**
 * A button that isn't shown only loses its icon and label. Its touch state is untouched, which is
 * why drawButtons sets touchEnabled for the chat button separately.
 */
function dress(button: ScaleButton, shows: boolean, icon: string, label: string): void {
  button.icon = shows ? icon : '';
  button.label = shows ? label : '';
}

/** The master with his apprentices, and the progress of the selected pair. */
export class TeachersView extends View('TeachersSkin') {
  private bar!: AverageProgressBar<PairMilestone>;
  /** The apprentice whose progress is shown. */
  private selectedId = 0;

  override onCreate(): void {
    this.bar = new AverageProgressBar(this, TeacherStudentStudyRender);
  }

  override onOpen(): void {
    this.selectedId = 0;
    this.btnChat.clk(() => void this.callForPupils(), this);
    this.btnDaily.clk(() => ui.popup(TeacherDailyTaskView), this);
    this.btnLeval.clk(() => void this.endRelation(), this);
    this.btnExpain.clk(() => ui.popup(ExplainPlayView, { params: [Module.teacher] }), this);
    // These events touch the pairs only. A change of side or master also alters the figure on top,
    // so it takes the full draw below.
    for (const event of [TEACHER_PROGRESS_CHANGED, TEACHER_RECORDS_CHANGED, TEACHER_STATE_CHANGED])
      observer.on(event, this.drawPairs, this);
    observer.on(TEACHER_MASTER_CHANGED, this.draw, this);
    this.listStudent.on(Ev.ITEM_TAP, this.select, this);
    this.draw();
    this.bindRedCtrl(TeacherRed.tasks, this.btnDaily);
  }
  override destroy(): void {
    this.bar.destroy();
  }

  /** The index of the selected apprentice; if he has left, that of the first. */
  private get selectedIndex(): number {
    // A missing id gives -1, which becomes 0. If the second apprentice is selected and the first
    // leaves, the index moves from 1 to 0 and still means the same player. With no pairs it is 0
    // too, and pair is undefined.
    return Math.max(
      0,
      teacherModel.getPupilInfos().findIndex(({ playerId }) => playerId === this.selectedId),
    );
  }
  private get pair(): TeacherRelation | undefined {
    return teacherModel.getPupilInfos()[this.selectedIndex];
  }

  private draw(): void {
    this.drawMaster();
    this.drawPairs();
  }

  private drawMaster(): void {
    const isMaster = teacherModel.stateKey === Side.master;
    const { surface, headInfo } = teacherModel.master ?? {};
    // A master sees himself, taken from userModel; a pupil sees his master's surface. A pupil
    // without a master has neither, and the group is hidden.
    const shown = isMaster ? userModel : surface;
    this.grpMaster.visible = !!shown;
    if (!shown) return;
    const look = ResNameUtil.getShowAvatarInfo(isMaster ? null : surface, isMaster);
    this.myRole.showLook({ ...look, wingResId: 0 }, shown.sex);
    this.myName.text = shown.name;
    this.fntCombat.value = isMaster ? userModel.combat : (headInfo?.power ?? 0);
  }

  private drawPairs(): void {
    const pairs = teacherModel.getPupilInfos();
    const hasAny = pairs.length > 0;
    const length = commonNum(TeacherConst.mostPupils);
    // The list has a fixed number of places, and those without a pair get an empty object. With 2
    // pairs and 3 places, the third row is a free one.
    this.listStudent.setDataArr(Array.from({ length }, (_, i) => pairs[i] ?? {}));
    this.listStudent.selectedIndex = this.selectedIndex;
    this.listStudent.visible = this.grpStudy.visible = hasAny;
    this.grpNoStudent.visible = this.grpNostudy.visible = !hasAny;
    this.lblDes.textFlow = hasAny ? lanTxt.k_2125 : lanTxt.k_2124;
    this.drawBars();
    this.drawButtons(hasAny);
  }

  private drawBars(): void {
    const { pair } = this;
    this.grpChild.visible = !!pair;
    if (!pair) return;
    // Each mark carries the whole pair, because the chest rows work out their status from both
    // counts.
    const marks = config.teacherRateReward.list.map(({ id, need }) => ({ id, num: need, cfg: pair }));
    // The last chest stands at the very end of both bars.
    const step = TotalW / Math.max(1, marks.length);
    this.bar.drawProgress(marks, pair.masterTaskNum, step);
    // With 4 marks a step is 122.25 wide. When reachedOf gives 2, the bar is 2 * 122.25 + 7 =
    // 251.5 wide; at 4 the sum would be 496, so it is cut to 489.
    this.imgChildBar.width = Math.min(TotalW, reachedOf(marks, pair.pupilTaskNum) * step + CAP);
  }

  private drawButtons(hasPairs: boolean): void {
    const isMaster = teacherModel.stateKey === Side.master;
    const isRelated = !isMaster || hasPairs;
    dress(this.btnChat, isMaster, 'st_btn_ltzl_png', lanTxt.k_2642);
    this.btnChat.touchEnabled = isMaster;
    dress(this.btnDaily, isRelated, 'st_btn_rcrw_png', lanTxt.k_2643);
    if (isMaster) dress(this.btnLeval, isRelated, 'st_btn_kctd_png', lanTxt.k_2644);
    else dress(this.btnLeval, true, 'st_btn_lksf_png', lanTxt.k_2645);
  }

  /**
   * The list has already moved its own selection when this runs. A tap on a free place finds no
   * pair, so selectedId stays and the index is set back to the apprentice shown before.
   */
  private select(): void {
    const tapped = teacherModel.getPupilInfos()[this.listStudent.selectedIndex];
    if (tapped) this.selectedId = tapped.playerId;
    this.listStudent.selectedIndex = this.selectedIndex;
    this.drawBars();
  }

  private async callForPupils(): Promise<void> {
    if (teacherModel.stateKey !== Side.master || teacherModel.getStudentAutoTime(Side.master)) return;
    if (teacherModel.chatReleaseCd > 0)
      return void ui.showMsg(lanTxt.k_2173, [DateUtil.getTmStr(teacherModel.chatReleaseCd)]);
    if (!(await ui.ask(lanTxt.k_2129))) return;
    // The wait starts only after the player has confirmed, so declining the question costs him
    // nothing.
    teacherModel.chatReleaseCd = commonNum(TeacherConst.callWait);
    teacherModel.chatReacptNumChange();
    netSender.c_10924();
  }

  private async endRelation(): Promise<void> {
    const { hasMaster, master } = teacherModel;
    // The other player is fixed before the question opens, so a new selection or list during the
    // wait can't change whose id is sent. A pupil leaves his master, a master the selected
    // apprentice.
    const other = hasMaster ? master : this.pair;
    if (!other) return void ui.showMsg(lanTxt.k_2132);
    const hours = commonNum(TeacherConst.partingWait) / HOUR;
    // The sum belongs to the second branch alone, so only a master's question names the wait in
    // hours; 7200 seconds would read as 2. The name is filled in last, into the whole text.
    const question = hasMaster ? lanTxt.k_2153 : lanTxt.k_2130 + StringUtil.substitute(lanTxt.k_2131, hours);
    if (await ui.ask(fill(question, other.surface?.name ?? ''))) netSender.c_10908(other.playerId);
  }
}
