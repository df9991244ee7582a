/*
 * Switches the league's first page between Monday's sign-up and the running matches, and handles
 * the button for bets. Opening it renews the schedule in godMatchModel; after that
 * LEAGUE_MATCHES_CHANGED calls updateView, which swaps the content when the kind of day has
 * changed. The button opens the bets or, if none have opened today, shows a message instead.
 */
import { Module } from '#core/jumps/modules';
import { fill, lanTxt, observer } from '#pub';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { LEAGUE_MATCHES_CHANGED } from './events.ts';
import { GodMatchGuessView } from './GodMatchGuessView.ts';
import { godMatchModel } from './GodMatchModel.ts';
import { GodMatchRunningView } from './GodMatchRunningView.ts';
import { GodMatchSignUpView } from './GodMatchSignUpView.ts';
import { betRow, GUESS_RED } from './tables.ts';

/** Monday's sign-up, or the week's matches. */
export class GodMatchProcessorView extends View('GodMatchProcessorSkin') {
  private signUp: GodMatchSignUpView | undefined;
  private running: GodMatchRunningView | undefined;
  /**
   * Stays undefined until the first draw, so the first comparison in updateView differs from both
   * true and false and content is put in.
   */
  private isSignUp: boolean | undefined;

  override onOpen(): void {
    // The day may have changed since the league was last looked at.
    godMatchModel.resetData();
    this.btnRule.clk(() => ui.popup(ExplainPlayView, { params: [Module.league] }), this);
    this.btnGuss.clk(onGuess, this);
    this.bindRedCtrl(GUESS_RED, this.btnGuss);
    observer.on(LEAGUE_MATCHES_CHANGED, this.updateView, this, true);
  }

  private updateView(): void {
    const { showRegist, showGuess } = godMatchModel;
    this.btnGuss.visible = showGuess;
    if (showRegist === this.isSignUp) return;
    this.isSignUp = showRegist;
    this.contentGrp.removeChildren();
    const content = showRegist
      ? (this.signUp ??= new GodMatchSignUpView())
      : (this.running ??= new GodMatchRunningView());
    content.top = content.bottom = 0;
    this.contentGrp.addChild(content);
  }
}

/** Opens the popup with the bets, or says when the next bets open. */
function onGuess(): void {
  const { showGuess, rounds, weekIndex } = godMatchModel;
  if (!showGuess) return ui.showMsg(lanTxt.k_2925);
  const now = svrTmModel.serverTime;
  // A round without a guessStartTime gets Infinity, so it counts here just through its resultTime
  // having passed.
  const hasOpened = rounds.some(
    ({ guessStartTime = Infinity, resultTime }) => now > resultTime || now >= guessStartTime,
  );
  if (hasOpened) return void ui.popup(GodMatchGuessView);
  // With no rounds today the lookup uses round 0; if it finds no row, the message without hours
  // appears.
  const row = betRow(weekIndex, rounds[0]?.roundIndex ?? 0);
  ui.showMsg(row ? fill(lanTxt.k_2927, `${row.startTime}~${row.endTime}`) : lanTxt.k_2926);
}
