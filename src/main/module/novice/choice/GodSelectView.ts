/*
 * Lets a newcomer look through the offered goddesses and sends the one chosen. Heads, arrows and
 * the opening all go through `select`, which sets the index, shows the figure, plays her voice and
 * starts the wait for a choice. The button and the end of the countdown both lead to
 * `handleActiveGod`, which closes the view and sends the request.
 */
import { callPlt, lanTxt, netSender, observer, soundMgr } from '#pub';
import { introduce, offeredGoddesses } from '#common/goddess/offeredGoddesses';
import { Portrait } from '#common/goddess/portraits';
import { sendSurely } from '#core/util/sendSurely';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { NOVICE_GODDESS_SET } from '#module/goddess/events';
import { goddessModel } from '#module/goddess/GoddessModel';
import { noviceGoddessModel } from '#module/goddess/NoviceGoddessModel';
import { taskModel, TaskType } from '#module/quest/TaskModel';
import type { NewGodRow } from '#scene/unit/rows';
import { AutoChoice, IDLE } from './AutoChoice.ts';

const VOICE = 1;
/** On this channel nothing is chosen for the player. */
const NO_COUNTDOWN = 11;
/** The touch area around the figure's origin. */
const FIGURE = { x: -260, y: -440, width: 520, height: 700 };

/** The choice of the goddess who goes with a newcomer. */
export class GodSelectView extends View('GodSelectSkin') {
  private readonly heads = [this.god_head0, this.god_head1, this.god_head2];
  private readonly portrait = new Portrait(this.com_god);
  private readonly auto = new AutoChoice();
  private rows: NewGodRow[] = [];
  /** The chosen head. A view that opens again begins with the last choice. */
  private index = goddessModel.selectIdx;
  private voice = '';

  override onCreate(): void {
    this.com_god.hitArea = FIGURE;
    this.rows = offeredGoddesses();
    this.heads.forEach((head, at) => head.setData(this.rows[at]));
  }

  override onOpen(): void {
    // A player who already has a novice goddess has nothing to choose.
    if (noviceGoddessModel.xinShouGodCfg) {
      ui.showMsg(lanTxt.k_1202);
      return this.close();
    }
    this.heads.forEach((head, at) => head.clk(() => this.select(at), this));
    this.img_left.clk(() => this.select(this.index - 1), this);
    this.img_right.clk(() => this.select(this.index + 1), this);
    this.com_god.clk(this.playGodAct, this);
    this.btnActive.clk(this.handleActiveGod, this);
    observer.on(NOVICE_GODDESS_SET, () => this.close(), this);
    this.select(this.index);
  }

  private select(at: number): void {
    const { rows } = this;
    // The index wraps around: with three rows, -1 becomes 2 and 3 becomes 0. Without rows the
    // remainder is NaN, which `|| 0` turns into 0.
    const index = (this.index = (at + rows.length) % rows.length || 0);
    const row = rows[index];
    introduce(this, this.heads, index, row);
    this.portrait.show(row?.skeletonRes, { showTween: true });
    this.speak(row?.voice);
    this.awaitChoice();
  }

  private awaitChoice(): void {
    const { btnActive } = this;
    // The countdown writes into this label, so a new selection has to restore it for the seconds
    // before the counting starts.
    btnActive.label = lanTxt.k_786;
    if (Number(callPlt('pid')) === NO_COUNTDOWN) return;
    const choose = (): void => this.handleActiveGod();
    // The button keeps its label for ten seconds, then counts from 10 down to 1, and the shown
    // goddess is taken.
    this.auto.start({ ...IDLE, show: (text) => (btnActive.label = text), text: lanTxt.k_299, choose });
  }

  private playGodAct(): void {
    this.portrait.playAttack();
    this.speak(this.rows[this.index]?.voice);
  }
  private speak(voice = ''): void {
    // The last voice is stopped first, so that two never overlap. A row without a voice just
    // brings silence.
    if (this.voice) soundMgr.stop(this.voice);
    this.voice = voice;
    if (voice) soundMgr.playOnce(voice, VOICE);
  }

  private handleActiveGod(): void {
    const row = this.rows[this.index];
    this.close();
    // With nothing on offer the view closes and no request is sent.
    if (!row) return;
    // The current quest decides which message is sent. It is read here, not in the callback, so
    // the message stays the same whenever the callback runs.
    const isFirst = taskModel.row?.type === TaskType.firstGoddess;
    sendSurely(() => (isFirst ? netSender.c_1316(row.id) : netSender.c_1309(row.id)));
  }

  override destroy(): void {
    // A countdown still running would otherwise make a choice after the view has gone.
    this.auto.stop();
    this.portrait.clear();
  }
}
