/*
 * Holds two tabs, one for the player's own relation and one for the wall, and decides which of
 * them can be seen. The choice is made on opening and again whenever the model reports a changed
 * state.
 */
import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { TEACHER_STATE_CHANGED } from './events.ts';
import { Relation, Side, teacherModel, TeacherRed } from './TeacherModel.ts';
import { TeachersView } from './TeachersView.ts';
import { TeacherWallView } from './TeacherWallView.ts';

/** The indexes of the tabs. */
const [RELATION, WALL] = [0, 1];

export class TeacherMainView extends View('TeacherMainSkin') {
  override moduleId = Module.teacher;

  override onOpen(...params: unknown[]): void {
    const { tabBtn } = this;
    // An apprentice without a master has no relation to show, so he starts on the wall.
    const seeksMaster = teacherModel.stateKey === Side.pupil && !teacherModel.master;
    tabBtn.getTabBtn(RELATION)!.visible = !seeksMaster;
    // A requested tab of 0 counts as no request, so it can't lead such an apprentice to the hidden
    // page.
    const tab = this.showOpt.tab || (seeksMaster ? WALL : RELATION);
    tabBtn.init([TeachersView, TeacherWallView], this.stackView, tab, params);
    tabBtn.resetPositionByVisible();
    this.bindRedCtrl(TeacherRed.relation, tabBtn.getTabBtn(RELATION)!);
    this.bindRedCtrl(TeacherRed.wall, tabBtn.getTabBtn(WALL)!);
    observer.on(TEACHER_STATE_CHANGED, this.stateChanged, this);
  }

  /** Shows the page of master and apprentices when the first relation begins, and hides it when the last one ends. */
  private stateChanged(): void {
    const { tabBtn } = this;
    const isAlone = teacherModel.state === Relation.none;
    // A second apprentice leaves both states at `hasPupils`, so the player isn't moved away from
    // the tab he is on.
    if (isAlone || teacherModel.prvState === Relation.none) {
      tabBtn.getTabBtn(RELATION)!.visible = !isAlone;
      tabBtn.selectIndex = isAlone ? WALL : RELATION;
    }
    // Closes or opens the gap that a hidden or shown tab leaves.
    tabBtn.resetPositionByVisible();
  }
}

linkModel.register(Module.teacher, { openView: TeacherMainView });
