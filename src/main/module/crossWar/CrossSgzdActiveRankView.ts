/*
 * Shows the ranking of guilds by liveness, the number of finalists, and a countdown for the
 * contest between servers. The ranking arrives through `LIVENESS_ARRIVED`, while
 * `LIMITED_PLAYS_CHANGED` redraws the contest's text, link and countdown, so the two parts of the
 * page refresh independently. The countdown is tied to a text field and has to be removed before a
 * new one starts and when the page is destroyed.
 */
import { Module } from '#core/jumps/modules';
import { groundOfPlace } from '#common/players/RankItemView';
import { Ev } from '#engine';
import { CDUtil, fill, lanTxt, markup, netSender, observer } from '#pub';
import type { GuildLiveness } from '#protocol/crossWar';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { fitText } from '#common/controls/texts/fitText';
import { NEXT_DAY } from '#core/events';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { LimitType } from '#core/mainScreen/limitedEntries';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { LIVENESS_ARRIVED } from '#module/guildWar/events';
import { LIMITED_PLAYS_CHANGED } from '#module/limitPlay/events';
import { limitPlayModel } from '#module/limitPlay/LimitPlayModel';

/** The `crossCommon` row with the number of guilds in the final. */
const FINALISTS = 6000;
/**
 * Frames for the first two rows. Later rows get null, which also clears a frame left from earlier
 * data.
 */
const FRAMES = ['ph_bg_k1_png', 'ph_bg_k2_png'];

export class CrossSgzdActiveRender extends Row('CrossSgzdActiveRenderSkin')<GuildLiveness> {
  protected override dataChanged(): void {
    const { rank, familyName, value } = this.data;
    this.img_kuang.source = FRAMES[this.itemIndex] ?? null;
    this.randItem.setRank(rank, ResNameUtil.RANK_ITEM_ICON1);
    this.rendBg.source = groundOfPlace(rank);
    fitText(this.txtName, familyName, this.txtName.width);
    this.txtNum.text = value;
  }
}

/** The ranking of guilds by liveness. The first guilds reach the final. */
export class CrossSgzdActiveRankView extends View('CrossSgzdActiveRankSkin') {
  override moduleId: number = Module.guildLiveness;

  override onOpen(): void {
    this.txtInfo3.on(Ev.LINK, ComUtil.handleDoTextLink, this);
    observer.on(LIVENESS_ARRIVED, this.showRanks, this);
    observer.on(LIMITED_PLAYS_CHANGED, this.showContest, this);
    const finalists = config.crossCommon.get(FINALISTS)?.value;
    // Without the table row the line stays empty instead of naming no number.
    this.txtInfo1.textFlow = finalists ? fill(lanTxt.k_2701, finalists) : '';
    // Hidden until a ranking arrives, because an empty list means nothing before that.
    this.boxEmpty.visible = false;
    this.showContest();
    // The members' task points begin anew each day.
    observer.on(NEXT_DAY, () => netSender.c_13000(), this, true);
  }
  override destroy(): void {
    CDUtil.ins.remove(this.txtInfo2);
  }

  private showRanks(ranks: readonly GuildLiveness[]): void {
    this.rankLst.setDataArr(ranks);
    this.boxEmpty.visible = !ranks.length;
  }

  private showContest(): void {
    const { txtInfo2, txtInfo3 } = this;
    const contest = limitPlayModel.getLimitByType(LimitType.crossGuildWar);
    const link = `  <a href='event:${Module.guildTasks}'><u><font color='#53ff00'>${lanTxt.k_1139}</font></u></a>`;
    // The link to the guild's tasks is added only while the contest has a status other than 0. Its
    // `event:` part carries the module's number to the `LINK` listener.
    txtInfo3.textFlow = markup(lanTxt.k_2703 + (contest?.status ? link : ''));
    CDUtil.ins.remove(txtInfo2);
    // Clears the old countdown's last text, which would otherwise stay when there is no contest.
    txtInfo2.text = '';
    // The callback is empty because the next change of the limited plays runs `showContest` again.
    if (contest)
      countDownTo(txtInfo2, contest.time, contest.status ? lanTxt.k_2702 : lanTxt.k_2704, () => {});
  }
}
linkModel.register(Module.guildLiveness, { openView: CrossSgzdActiveRankView });
