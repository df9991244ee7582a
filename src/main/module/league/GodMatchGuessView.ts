/*
 * Lets the player bet on league pairings and shows how earlier ones ended. `draw` picks the round,
 * requests results if needed, and shows a single pairing large or several as rows of a list. The
 * large pairing and the rows share `openBet`, `lookAt` and `showBetButton`, so the same betting
 * rules apply to both. The popup for the stake sends the bet, and the change event that follows
 * redraws the view and confirms the bet.
 */
import type { Label } from '#engine';
import { fill, lanTxt, netSender, observer, request } from '#pub';
import { powerText } from '#core/player/powerText';
import type { LeagueBet, LeagueFight, LeaguePlayer } from '#protocol/league';
import type { ScaleButton } from '#common/controls/ScaleButton';
import { figures } from '#common/appearance/figures';
import { STATE_AGAIN } from '#core/events';
import { svrTmModel } from '#core/time/SvrTmModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { LEAGUE_GUESSES_CHANGED } from './events.ts';
import { serverAndName, showFace, showFighter } from './fighters.ts';
import { godMatchModel } from './GodMatchModel.ts';
import type { RoundRecord } from './schedule.ts';
import { betRow, multipleOf } from './tables.ts';

/**
 * The width of both bars together, which they divide by the shares of the bets.
 */
const BAR_WIDTH = 230;
/** The side of a pairing that a bet is on. */
const [ATTACKER, DEFENDER] = [1, 2];

/** The pairings that can be bet on. While no bets are open, those of the last round with their results. */
export class GodMatchGuessView extends View('GodMatchGuessSkin') {
  /** Whether the rows show who has won. */
  static show_result = false;
  /** The final, which is shown large since it has no other pairing beside it. */
  private fight: LeagueFight | undefined;
  /** The `guessPhase` in which the results were last requested. */
  private phase = '';

  override onOpen(): void {
    this.btnLookLeft.clk(() => lookAt(this.fight?.att), this);
    this.btnLookRight.clk(() => lookAt(this.fight?.def), this);
    this.btnTzLeft.clk(() => openBet(this.fight, ATTACKER), this);
    this.btnTzRight.clk(() => openBet(this.fight, DEFENDER), this);
    this.btnPlay.clk(this.replay, this);
    observer.on(LEAGUE_GUESSES_CHANGED, this.draw, this);
    observer.on(STATE_AGAIN, this.askAgain, this);
    this.draw();
  }
  /** Requests results that may have come while the connection was lost. */
  private askAgain(): void {
    // Forgetting the phase makes `draw` see a new one, so it sends the request again if no bets
    // are open.
    this.phase = '';
    this.draw();
  }
  /**
   * Clearing the phase makes the next opening request the results anew. The two figures must be
   * taken from the painter here, as `showLarge` only adds them.
   */
  override destroy(): void {
    this.fight = undefined;
    this.phase = '';
    figures.painter?.rmv(this.avatarLeft);
    figures.painter?.rmv(this.avatarRight);
  }

  /**
   * Runs on opening, after a reconnect and at each change of the guesses, so it must be able to
   * repeat without sending the same request again.
   */
  private draw(): void {
    const { guessRound, weekIndex, guessPhase } = godMatchModel;
    const shown = guessRound ?? lastBegun();
    // The model requests the pairings with open bets by itself.
    if (shown && !guessRound && guessPhase !== this.phase) {
      // Noted before the request goes out, so later calls in the same phase only draw.
      this.phase = guessPhase;
      netSender.c_12510(weekIndex, shown.roundIndex);
    }
    // There are two kinds of nothing here: a missing list isn't known yet, while an empty one
    // means that there are no pairings. `txtEmpty` appears only for the latter, which includes a
    // day on which no round has begun.
    const known = shown ? godMatchModel.guessesOf(shown.roundIndex, !guessRound) : [];
    const fights = known ?? [];
    const row = shown && betRow(weekIndex, shown.roundIndex);
    // Must be set before the list gets its data, because the rows read it while they draw. One
    // decided pairing is enough to show the marks in all rows.
    GodMatchGuessView.show_result = fights.some(({ winId }) => winId);
    this.timeGrp.visible = !!row;
    const time = row ? `${row.startTime}~${row.endTime}` : '';
    this.txtGuessTime.textFlow = fill(lanTxt.leagueGuessTime, shown?.title ?? '', time);
    // Only the final has a single pairing.
    const [single] = fights.length === 1 ? fights : [];
    this.fight = single;
    this.grpDob.visible = !!single;
    this.guessScroll.visible = !single;
    this.txtEmpty.visible = known?.length === 0;
    // The list is emptied for a single pairing, which `showLarge` draws instead.
    this.guessList.setDataArr(
      single
        ? []
        : fights.map((data): Guess => ({
            day: data.day,
            group: data.group,
            data,
            betPlayer: godMatchModel.betOn(data),
            isClosed: !guessRound,
          })),
    );
    if (single) this.showLarge(single);
  }

  /**
   * A side without a player is skipped, so its figure and texts are left as they were.
   */
  private showLarge(fight: LeagueFight): void {
    const { att, def, attBets, defBets, winId } = fight;
    const { avatarLeft, avatarRight, fntPowerLeft, fntPowerRight, txtLvlLeft, txtLvlRight } = this;
    const left = { avatar: avatarLeft, server: this.txtSvr1, name: this.txtName1, level: txtLvlLeft };
    const right = { avatar: avatarRight, server: this.txtSvr2, name: this.txtName2, level: txtLvlRight };
    if (att) showFighter({ ...left, power: fntPowerLeft }, att);
    if (def) showFighter({ ...right, power: fntPowerRight }, def);
    // Without bets the bar is split in the middle, which also avoids dividing by zero. With bets
    // of 300 and 100 the share is 75, so the bars are 172.5 and 57.5 wide.
    const share = attBets + defBets ? Math.round((100 * attBets) / (attBets + defBets)) : 50;
    this.img_progress1.width = (BAR_WIDTH * share) / 100;
    this.img_progress2.width = (BAR_WIDTH * (100 - share)) / 100;
    this.txtPerLeft.textFlow = fill(lanTxt.leagueShare, share);
    // Taken from the rounded left share and not rounded by itself, so the two always add up to
    // 100.
    this.txtPerRight.textFlow = fill(lanTxt.leagueShare, 100 - share);
    this.resultLeft.visible = this.resultRight.visible = this.btnPlay.visible = !!winId;
    // The mark 0 stands for the winner. Before the match is decided both marks are set too, but
    // stay hidden.
    this.resultLeft.setData(winId === att?.id ? 0 : 1);
    this.resultRight.setData(winId === def?.id ? 0 : 1);
    const bet = godMatchModel.betOn(fight);
    for (const [button, player] of [
      [this.btnTzLeft, att],
      [this.btnTzRight, def],
    ] as const) {
      button.label = showBetButton(button, player, bet, !godMatchModel.guessRound);
    }
  }

  private replay(): void {
    const { fight } = this;
    if (fight?.att) request(12515).c_12514(fight.att.id, fight.day, fight.group, fight.count);
  }
}

/** The last of today's rounds that has begun, so that its bets are closed. */
const lastBegun = (): RoundRecord | undefined =>
  godMatchModel.rounds.findLast(({ startTime }) => startTime <= svrTmModel.serverTime);

/**
 * An empty place in a pairing is ignored, so the buttons need no check of their own.
 */
function lookAt(player: LeaguePlayer | null | undefined): void {
  if (player) netSender.c_12512(player.id);
}
/**
 * Allows one bet for each pairing: once the model knows of a bet, the popup no longer opens.
 */
function openBet(fight: LeagueFight | undefined, side: number): void {
  if (!fight || godMatchModel.betOn(fight)) return;
  ui.popup(GodMatchTouzhuView, { params: [fight.day, fight.group, side, fight] });
}

/**
 * Shows the bet button of a player in a pairing, and returns its label. After a bet only the button of the chosen
 * player stays, disabled. Once the bets are closed, pairings without a bet have no buttons.
 */
function showBetButton(
  button: ScaleButton,
  player: LeaguePlayer | null,
  bet: LeagueBet | undefined,
  isClosed = false,
): string {
  // The check for `bet` matters when both are missing: no bet and no player would otherwise
  // compare as equal, and the empty place would look chosen.
  const isBetOnPlayer = !!bet && bet.playerId === player?.id;
  // After a bet on the attacker, his button stays even when bets are closed and the defender's is
  // hidden. Without a bet both show until the closing.
  button.visible = isBetOnPlayer || !(bet || isClosed);
  button.enabled = !bet;
  return isBetOnPlayer ? lanTxt.k_2911 : lanTxt.k_2912;
}

interface Guess {
  readonly day: number;
  readonly group: number;
  readonly data: LeagueFight;
  /** The player's bet on this pairing, if there is one. */
  readonly betPlayer: LeagueBet | undefined;
  readonly isClosed?: boolean;
}

export class GodMatchGuessRender extends Row('GodMatchGuessRenderSkin')<Guess> {
  /**
   * The handlers read `this.data` at the time of the tap, so they follow the row when it is given
   * another pairing.
   */
  override onToStage(): void {
    this.btnTz1.clk(() => openBet(this.data.data, ATTACKER), this);
    this.btnTz2.clk(() => openBet(this.data.data, DEFENDER), this);
    this.btnLook1.clk(() => lookAt(this.data.data.att), this);
    this.btnLook2.clk(() => lookAt(this.data.data.def), this);
  }

  /**
   * Draws both sides with the same steps. Note that the defender's power is in `txtFight0`, though
   * his other controls end in 2.
   */
  protected override dataChanged(): void {
    const { data, betPlayer, isClosed } = this.data;
    const { att, def, winId } = data;
    const { show_result: hasResults } = GodMatchGuessView;
    const sides = [
      [att, this.face1, this.txtName1, this.txtFight1, this.btnTz1, this.btnTz1Lab, this.resultView1],
      [def, this.face2, this.txtName2, this.txtFight0, this.btnTz2, this.btnTz2Lab, this.resultView2],
    ] as const;
    for (const [player, face, name, power, button, words, stamp] of sides) {
      showFace(face, player ?? undefined);
      name.text = player ? serverAndName(player) : '';
      power.text = powerText(player?.powerNum ?? 0);
      words.text = showBetButton(button, player, betPlayer, isClosed);
      // The words are a control apart from the button, so they have to be hidden along with it.
      words.visible = button.visible;
      stamp.visible = hasResults;
      stamp.setData(winId === player?.id ? 0 : 1);
    }
  }
}

/** The choice of the stake for a bet. */
export class GodMatchTouzhuView extends View('GodMatchTouzhuSkin') {
  /**
   * `side` decides whose id is sent; the three buttons differ only in their stake. The popup stays
   * open after a tap, and the message about the placed bet waits until the model knows the bet.
   */
  override onOpen(day: number, group: number, side: number, fight: LeagueFight): void {
    const player = side === ATTACKER ? fight.att : fight.def;
    for (const stake of [1, 2, 3] as const) {
      const button = this[`btnTz${stake}`];
      button.showEffect = true;
      button.clk(() => request(12508).c_12509(day, group, player?.id ?? 0, stake), this);
    }
    this.updateBaseInfo(day, group);
    // Remembers whether the bet was already reported. The change event can come for other reasons
    // or several times, and the message must appear once, at the first event that finds the bet.
    let isPlaced = !!godMatchModel.betOn(fight);
    const confirm = (): void => {
      if (isPlaced || !godMatchModel.betOn(fight)) return;
      isPlaced = true;
      ui.showMsg(lanTxt.leagueBetPlaced);
    };
    observer.on(LEAGUE_GUESSES_CHANGED, confirm, this);
  }
  /**
   * Switches off the effects that `onOpen` started on the three buttons.
   */
  override destroy(): void {
    for (const stake of [1, 2, 3] as const) this[`btnTz${stake}`].showEffect = false;
  }

  /**
   * Without a row for this day and group, all texts are left blank. Otherwise each label names the
   * multiple and the resulting stake: a base of 500 and a multiple of 2 give 1000.
   */
  private updateBaseInfo(day: number, group: number): void {
    const row = betRow(day, group);
    const base = Number(row?.base ?? 0);
    this.txtPer.textFlow = row ? fill(lanTxt.k_2913, base) : '';
    for (const stake of [1, 2, 3] as const) {
      const label: Label = this[`txtTz${stake}`];
      const times = multipleOf(stake);
      label.textFlow = row
        ? fill('{0}\n\n{1}', fill(lanTxt.k_2915, times), fill(lanTxt.k_2916, times * base))
        : '';
    }
  }
}
