/*
 * Shows last week's three best players and lets the player sign up while the window is open. The
 * view draws at once with what godMatchModel holds, then requests the week's data and redraws
 * whenever LEAGUE_MATCHES_CHANGED is posted. LEAGUE_TEAMS_CHANGED refreshes just the sign-up part.
 */
import { fill, lanTxt, observer, request } from '#pub';
import { figures } from '#common/appearance/figures';
import { fitText } from '#common/controls/texts/fitText';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { TimeUtil } from '#core/time/TimeUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { clockText, dayText } from './calendar.ts';
import { LEAGUE_MATCHES_CHANGED, LEAGUE_TEAMS_CHANGED } from './events.ts';
import { godMatchModel } from './GodMatchModel.ts';

const PLACES = [1, 2, 3] as const;
const NAME = { room: 146, sizes: [18, 16, 14] };

/** Last week's best players, and the sign-up for this week. */
export class GodMatchSignUpView extends View('GodMatchSignUpSkin') {
  override onOpen(): void {
    this.btnSign.clk(this.signUp, this);
    observer.on(LEAGUE_MATCHES_CHANGED, this.draw, this);
    observer.on(LEAGUE_TEAMS_CHANGED, this.showSignUp, this);
    this.draw();
    godMatchModel.requestWeekData();
  }
  override destroy(): void {
    // Takes the figures out of the boxes that draw has filled; without a painter the call is
    // skipped.
    for (const place of PLACES) figures.painter?.rmv(this[`boxPlace${place}`]);
  }

  private draw(): void {
    for (const place of PLACES) {
      // Places count from 1 and ranks from 0. Until the ranks are filled in, each place shows the
      // text for nobody.
      const player = godMatchModel.lastWeekInfo?.ranks[place - 1];
      const box = this[`boxPlace${place}`];
      this[`imgNone${place}`].visible = !player;
      fitText(this[`txtPlace${place}`], player?.name ?? lanTxt.leagueNobody, NAME.room, NAME.sizes);
      // Clears the figure that an earlier draw may have left.
      if (!player) figures.painter?.rmv(box);
      else {
        const look = ResNameUtil.getShowAvatarInfo({ showStand: player.showStand, wingId: player.wing });
        figures.painter?.show(look, box, false, player.sex);
      }
    }
    this.showSignUp();
  }

  private showSignUp(): void {
    const { lastWeekInfo: info, hasRegist } = godMatchModel;
    this.btnSign.visible = !hasRegist;
    this.txtSigned.text = hasRegist ? lanTxt.leagueSigned : '';
    // Without lastWeekInfo, which the schedule drops on match days, the times and the button's
    // effect keep their last state.
    if (!info) return;
    const { register, beginMatch } = info;
    const window = `${clockText(register.startTime)}~${clockText(register.endTime)}`;
    this.txtWindow.textFlow = fill(lanTxt.leagueSignTime, window);
    const begin = `${dayText(beginMatch.startTime, lanTxt.k_2883)} ${clockText(beginMatch.startTime)}`;
    this.txtBegin.textFlow = fill(lanTxt.leagueBegins, begin);
    this.btnSign.showEffect = !hasRegist && TimeUtil.checkTmIsOpen(register.startTime, register.endTime);
  }

  private signUp(): void {
    const window = godMatchModel.lastWeekInfo?.register;
    // The button stays visible outside the window until the player has signed up, so the time is
    // checked again at the tap.
    if (!window || !TimeUtil.checkTmIsOpen(window.startTime, window.endTime)) {
      return ui.showMsg(lanTxt.leagueNotNow);
    }
    request(12501).c_12502();
  }
}
