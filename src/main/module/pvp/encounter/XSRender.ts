import { Currency } from '#core/items/currencies';
import { CDUtil, ColorUtil, DateUtil, fill, lanTxt, purchase, StringUtil } from '#pub';
import type { MeetPlayer } from '#protocol/pvp';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { commonNum, config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { mayDuel } from '../mayDuel.ts';
import { PvpConst } from '../tables.ts';
import { xsModel } from '../XsModel.ts';

/** The head of a card without a player. */
const NOBODY = -1;
/** The message about a new encounter arrives a little after its time, so the countdown runs longer. */
const MESSAGE_DELAY_MS = 1500;

/** A player's head, or a shadow for the next encounter. */
export class XSfaceView extends View('XSfaceSkin') {
  override onCreate(): void {
    this.imgwtx.mask = this.boxMask;
  }

  setHeadInfo(head: number, headFrame = 0): void {
    this.boxWtx.visible = head === NOBODY;
    this.imgIcon.visible = head !== NOBODY;
    if (head !== NOBODY) this.imgIcon.source = ResNameUtil.getHeadByHead(head);
    this.img_kuang.source = ResNameUtil.getHeadFrame(headFrame);
  }
}

/** A card with a player whom the hero has met, or an empty card with the time until the next encounter. */
export class XSRender extends Row('XSRenderSkin')<{ readonly player: MeetPlayer | undefined }> {
  override onToStage(): void {
    this.btnFight.clk(this.challenge, this);
    this.btnSearch.clk(() => void this.search(), this);
  }
  override destroy(): void {
    CDUtil.ins.remove(this.lblTm);
  }

  protected override dataChanged(): void {
    const { player } = this.data;
    this.boxFight.visible = !!player;
    this.boxSearch.visible = !player;
    this.img_bg.filters = player ? null : ColorUtil.FILTER_GRAY;
    this.faceView.setHeadInfo(player?.head ?? NOBODY, player?.headFrame);
    CDUtil.ins.remove(this.lblTm);
    if (!player) return this.countDown();
    this.lblName.text = player.name;
    this.lblCombat.text = StringUtil.getDigitString(player.power);
  }

  private countDown(): void {
    const seconds = Math.round((xsModel.nextMeetTime - svrTmModel.serverTime + MESSAGE_DELAY_MS) / 1000);
    this.lblTm.text = DateUtil.getTmStr(seconds) + lanTxt.k_1102;
    if (seconds > 0) CDUtil.ins.addTxt(this.lblTm, seconds, null, null, `{0}${lanTxt.k_1102}`);
  }

  private challenge(): void {
    if (this.data.player && mayDuel()) xsModel.startFight(this.data.player);
  }

  private async search(): Promise<void> {
    const price = commonNum(PvpConst.searchPrice);
    const question = fill(
      lanTxt.k_98,
      `${price}${config.item.get(Currency.diamond)?.name ?? ''}`,
      xsModel.findCount,
    );
    if ((await ui.ask(question)) && ComUtil.checkItemIsEnough(Currency.diamond, price))
      purchase(3401).c_3406();
  }
}
