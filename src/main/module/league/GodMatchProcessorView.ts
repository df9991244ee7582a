import { fill, lanTxt, observer } from '#pub';
import { ExplainPlayView } from '#common/msg/ExplainPlayView';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { LEAGUE_MATCHES_CHANGED } from './events.ts';
import { GodMatchGuessView } from './GodMatchGuessView.ts';
import { godMatchModel } from './GodMatchModel.ts';
import { GodMatchRunningView } from './GodMatchRunningView.ts';
import { GodMatchSignUpView } from './GodMatchSignUpView.ts';
import { betRow, GUESS_RED, LEAGUE } from './tables.ts';

/** What the tab shows: the matches and the final ranking share a screen. */
const Kind = { signUp: 0, match: 1, final: 2 } as const;

/** Monday's sign-up, or the week's matches. */
export class GodMatchProcessorView extends View('GodMatchProcessorSkin') {
  private signUp: GodMatchSignUpView | undefined;
  private running: GodMatchRunningView | undefined;
  private kind: number | undefined;

  override onOpen(): void {
    // The day may have changed since the league was last looked at.
    godMatchModel.resetData();
    this.btnRule.clk(() => ui.popup(ExplainPlayView, { params: [LEAGUE] }), this);
    this.btnGuss.clk(onGuess, this);
    this.bindRedCtrl(GUESS_RED, this.btnGuss);
    this.updateView();
    this.updateGuessState();
    observer.on(LEAGUE_MATCHES_CHANGED, this.matchesChanged, this);
  }
  /** Midnight ends the sign-up, or begins it, before the player's eyes. The final is shown where the matches are. */
  private matchesChanged(): void {
    if (godMatchModel.showRegist !== (this.kind === Kind.signUp)) this.updateView();
    this.updateGuessState();
  }

  updateView(): void {
    const { showRegist, showFinal } = godMatchModel;
    const kind = showRegist ? Kind.signUp : showFinal ? Kind.final : Kind.match;
    if (kind === this.kind) return;
    this.kind = kind;
    this.contentGrp.removeChildren();
    const content =
      kind === Kind.signUp
        ? (this.signUp ??= new GodMatchSignUpView())
        : (this.running ??= new GodMatchRunningView());
    content.top = content.bottom = 0;
    this.contentGrp.addChild(content);
  }
  updateGuessState(): void {
    this.btnGuss.visible = godMatchModel.showGuess;
  }
}

/** Opens the guesses, or tells when they open. */
function onGuess(): void {
  const { showGuess, rounds, weekIndex } = godMatchModel;
  if (!showGuess) return ui.showMsg(lanTxt.k_2925);
  const now = svrTmModel.serverTime;
  const hasOpened = rounds.some(
    ({ guessStartTime = Infinity, resultTime }) => now > resultTime || now >= guessStartTime,
  );
  if (hasOpened) return void ui.popup(GodMatchGuessView);
  const row = betRow(weekIndex, rounds[0]?.roundIndex ?? 0);
  ui.showMsg(row ? fill(lanTxt.k_2927, `${row.startTime}~${row.endTime}`) : lanTxt.k_2926);
}
