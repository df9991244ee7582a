/*
 * Runs the season's main page, which has two layouts: the bracket of finalists with the player's
 * stake, or the best three guilds. `layOut` picks the layout, empties it and asks the server for
 * its data; the arriving events then fill it in. `isFinal` remembers the layout on display, so
 * that late answers for the other one are dropped. State messages go through `refresh`, which
 * avoids a new layout and new requests when the old one still fits.
 */
import { Module } from '#core/jumps/modules';
import { Ev, Tween } from '#engine';
import { CDUtil, lanTxt, markup, netSender, observer, request } from '#pub';
import type { CrossWarFinalist, CrossWarGuild } from '#protocol/crossWar';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { linkModel } from '#core/jumps/LinkModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ComUtil } from '#core/util/ComUtil';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import {
  CROSS_WAR_STAGE_CHANGED,
  CROSS_WAR_STATE_ARRIVED,
  FINALISTS_ARRIVED,
  PRELIMINARY_ARRIVED,
  PRELIMINARY_ENDED,
  STAKE_CHANGED,
} from '#module/guildWar/events';
import { CrossWarStage, sgzdModel, WarRanks, WarRed } from '#module/guildWar/SgzdModel';
import { CrossSgzdGuessView } from './CrossSgzdGuessView.ts';
import { showPodium } from './podium.ts';

const { crsModel } = sgzdModel;
/** The bracket has 8 places, or 10 for more guilds. */
const SMALL_BRACKET = 8;
const LARGE_BRACKET = 10;
/** The stamp's place on a guild of the left and the right column. */
const STAMP = { left: 27, right: 130, y: 6 };
const STAMP_ANIMATION = { scale: 5, ms: 180 };

/**
 * The status stays at `final` after the final is over, so the end flag has to be checked too.
 */
const isFinalRunning = (): boolean => crsModel.status === CrossWarStage.final && crsModel.crossSgIsEnd <= 0;
/** Whether the page shows the finalists. Before they are known, and after the final, it shows the best three guilds. */
const showsFinalists = (): boolean => crsModel.status === CrossWarStage.stakes || isFinalRunning();

/** The season of the cross-server war: its finalists or its best three guilds, stakes, and the entry to the final. */
export class CrossSgzdView extends View('CrossSgzdSkin') {
  override moduleId: number = Module.crossGuildWar;
  private isFinal = false;

  override onOpen(): void {
    this.btnRank.data = { name: lanTxt.k_199, img: 'xs_btn_phb_png' };
    this.btnRwd.data = { name: lanTxt.k_200, img: 'syzd_icn_jlyl_png' };
    this.btnExplain.clk(() => ui.popup(ExplainPlayView, { params: [Module.crossGuildWar] }), this);
    this.btnRank.clk(() => sgzdModel.showRanks(WarRanks.last), this);
    this.btnRwd.clk(() => openNamed('CrossSgzdRwdInfoView'), this);
    this.btnGuss.clk(() => ui.popup(CrossSgzdGuessView), this);
    this.btnFight.clk(this.fight, this);
    this.txtInfo.textFlow = markup(lanTxt.k_2711);
    this.txtInfo.on(Ev.LINK, ComUtil.handleDoTextLink, this);
    this.bindRedCtrl(WarRed.stake, { ctrl: this.grpGuess, pos: { right: -10, top: -10 } });

    // The listeners must stand before `layOut` sends its requests, so that no answer is missed.
    observer.on(PRELIMINARY_ARRIVED, this.showTopThree, this);
    observer.on(FINALISTS_ARRIVED, this.showFinalists, this);
    observer.on(STAKE_CHANGED, this.showStake, this);
    observer.on(CROSS_WAR_STAGE_CHANGED, this.layOut, this);
    observer.on(PRELIMINARY_ENDED, this.refresh, this);
    observer.on(CROSS_WAR_STATE_ARRIVED, this.refresh, this);
    this.layOut();
    this.showClock();
  }
  /**
   * The countdown and the stamp's tween hold on to parts of this page and would outlive it.
   */
  override destroy(): void {
    CDUtil.ins.remove(this.txtTime);
    Tween.removeTweens(this.img_y);
  }

  private fight(): void {
    // The button is also visible to players whose guild is not in the final; they get a message
    // instead of a request.
    if (crsModel.checkInMatch()) request(1060).c_13011();
    else ui.showMsg(lanTxt.k_2712);
  }

  /** Lays the page out again only when it changes between finalists and best guilds. */
  private refresh(): void {
    this.showClock();
    // While the layout is still right, only clock and buttons change. The bracket is not blanked
    // and requested again with each state message.
    if (showsFinalists() === this.isFinal) this.showButtons();
    else this.layOut();
  }
  private showClock(): void {
    const { state, time } = crsModel.getMatchTimeState();
    CDUtil.ins.remove(this.txtTime);
    this.txtTime.text = '';
    // When that time is over, the server is about to send the next one.
    if (time > svrTmModel.serverTime)
      countDownTo(this.txtTime, time, state ? lanTxt.k_2699 : lanTxt.k_2698, () => this.showClock());
  }

  private get slots() {
    const { l1, l2, l3, l4, l5, r1, r2, r3, r4, r5 } = this;
    return { left: [l1, l2, l3, l4, l5], right: [r1, r2, r3, r4, r5] };
  }
  private get podium() {
    return [
      { server: this.txtQu1, name: this.txtFamily1, vacant: this.imgNo1 },
      { server: this.txtQu2, name: this.txtFamily2, vacant: this.imgNo2 },
      { server: this.txtQu3, name: this.txtFamily3, vacant: this.imgNo3 },
    ];
  }

  private layOut(): void {
    // Set before the requests below, as `showTopThree` and `showFinalists` compare their answers
    // with it.
    const isFinal = (this.isFinal = showsFinalists());
    const { left, right } = this.slots;
    this.bgTop.source = isFinal ? 'sygh_bg_1_1_jpg' : 'syzd_bg_1_1_jpg';
    this.bgBottom.source = isFinal ? 'sygh_bg_1_jpg' : 'syzd_bg_1_jpg';
    // Slots and names stay blank until the new data arrives, so nothing from the previous layout
    // shows through.
    for (const slot of [...left, ...right]) slot.visible = false;
    for (const { server, name } of this.podium) server.text = name.text = '';
    this.topThreeGrp.visible = this.txtInfo.visible = !isFinal;
    this.grpFaLst.visible = this.grpFaBgGrp.visible = isFinal;
    this.img_y.source = null;
    this.showButtons();
    // The best three need one request. The bracket needs two, the finalists and the player's
    // stake, and their answers can come in any order, which is why both handlers place the stamp.
    if (!isFinal) return netSender.c_13007();
    netSender.c_13009();
    netSender.c_13002();
  }
  private showButtons(): void {
    const { btnFight } = this;
    btnFight.visible = isFinalRunning();
    // The effect marks the button only for a guild that takes part.
    btnFight.showEffect = btnFight.visible && crsModel.checkInMatch();
    this.btnGuss.visible = this.grpGuess.visible = crsModel.waitsForStake;
  }

  private showTopThree(guilds: readonly CrossWarGuild[]): void {
    if (!this.isFinal) showPodium(this.podium, guilds);
  }

  private showFinalists(guilds: readonly CrossWarFinalist[]): void {
    if (!this.isFinal) return;
    // Rows per column: 8 guilds or fewer give 4, and 9 or more give 5.
    const rows = (guilds.length > SMALL_BRACKET ? LARGE_BRACKET : SMALL_BRACKET) / 2;
    Object.values(this.slots).forEach((column, side) =>
      column.forEach((slot, row) => {
        slot.visible = row < rows;
        // The left column takes the first `rows` guilds and the right one continues. With 9 guilds
        // `r1` gets index 1 × 5 + 0 = 5, and `r5` would need index 9, so it gets null and stands
        // vacant. Guilds after the tenth are not shown.
        slot.setData((row < rows && guilds[side * rows + row]) || null);
      }),
    );
    // The stamp looks for its guild in the slots' data, so it has to wait until they are filled.
    this.placeStamp();
  }

  private showStake(isNew: boolean): void {
    const { img_y } = this;
    this.showButtons();
    this.placeStamp();
    // The stamp drops in only for a stake just made and only if its guild is in the bracket. A
    // stake that was merely loaded appears without animation.
    if (!isNew || !img_y.source) return;
    img_y.scale = STAMP_ANIMATION.scale;
    Tween.get(img_y).to({ scale: 1 }, STAMP_ANIMATION.ms, 'sineIn');
  }
  /** Puts the stamp on the guild of the player's stake. */
  private placeStamp(): void {
    const { img_y } = this;
    const { left, right } = this.slots;
    const staked = crsModel.myStakeinfo?.familyId;
    // There is no slot without a stake, in the layout of the best three, or before the finalists
    // have arrived.
    const slot = staked && this.isFinal && [...left, ...right].find(({ data }) => data?.familyId === staked);
    // A running animation would go on changing the scale after the reset in the next line.
    Tween.removeTweens(img_y);
    img_y.scale = 1;
    img_y.source = slot ? 'syzd_icn_y_png' : null;
    // The offset depends on the column: a stamp on `l2` stands at `l2.x + 27`, one on `r2` at
    // `r2.x + 130`.
    img_y.x = slot ? slot.x + (left.includes(slot) ? STAMP.left : STAMP.right) : 0;
    img_y.y = slot ? slot.y + STAMP.y : 0;
  }
}
linkModel.register(Module.crossGuildWar, { openView: CrossSgzdView });
