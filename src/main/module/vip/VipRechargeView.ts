/*
 * Shows one VIP level at a time, with its privileges and one-time reward, beside the player's own
 * progress. Opening and the two arrows go through showPage, which sets the level and draws; events
 * from vipModel redraw the same level. Claims and the hiding switch only send messages, and the
 * answers come back through vipModel and its events.
 */
import { Module } from '#core/jumps/modules';
import { Ev } from '#engine';
import {
  ColorUtil,
  coloured,
  fill,
  lanTxt,
  MovieClip,
  netSender,
  observer,
  RechargeType,
  request,
} from '#pub';
import { showVipProgress } from '#common/costs/vipProgress';
import { VIP_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { RechargeUtil } from '#core/pay/RechargeUtil';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { VIP_GIFTS_CHANGED } from './events.ts';
import { VipDayGiftView } from './VipDayGiftView.ts';
import { vipModel, type VipRow } from './VipModel.ts';
import { VipTeGiftView } from './VipTeGiftView.ts';

/**
 * Level 0 exists in the table but has no page here.
 */
const FIRST_LEVEL = 1;
const GLEAM = { url: 'us_item_dk5', pos: { x: 0, y: 0 } };

/** The player's VIP level, and a page with the benefits of each level. */
export class VipRechargeView extends View('VipRechargeSkin') {
  override adapt = 4;
  /** The level whose page is shown. */
  private level = FIRST_LEVEL;

  /** Without `level` it starts at the first level whose reward can be claimed, else at the player's own. */
  override onOpen(level?: number): void {
    const { checkHide } = this;
    // A `level` of 0 counts as not given. A player at level 0 with nothing to claim also yields 0,
    // which showPage raises to 1.
    this.showPage(level || (vipModel.firstToClaim() ?? userModel.vipLv));
    for (const event of [VIP_CHANGED, VIP_GIFTS_CHANGED]) observer.on(event, this.draw, this);
    this.btnPre.clk(() => this.showPage(this.level - 1), this);
    this.btnNext.clk(() => this.showPage(this.level + 1), this);
    this.btnRecharge.clk(() => linkModel.linkToRmbView(), this);
    this.btnVipGift.clk(() => ui.popup(VipDayGiftView), this);
    this.btnGift.clk(() => ui.popup(VipTeGiftView, { params: [this.level] }), this);
    this.btnGet.clk(this.claim, this);
    // The switch is drawn from vipModel.isHidden, which follows message 3603 and not the tap.
    checkHide.on(Ev.CHANGE, () => netSender.c_3608(checkHide.selected ? 1 : 0), this);
  }

  /**
   * Keeps the level between FIRST_LEVEL and the highest in the table: if that is 10, asking for 11
   * stays at 10. The list is scrolled up here and not in draw, because draw also runs on events
   * while the player may be reading.
   */
  private showPage(level: number): void {
    this.level = Math.min(Math.max(level, FIRST_LEVEL), vipModel.maxVipLvl);
    this.draw();
    this.vipInfoList.scrollV = 0;
  }

  private draw(): void {
    const row = config.vip.get(this.level);
    showVipProgress(this, vipModel.progress);
    this.checkHide.selected = vipModel.isHidden;
    this.imgGiftRed.visible = vipModel.canClaimDayGift();
    this.btnPre.visible = this.level > FIRST_LEVEL;
    this.btnNext.visible = this.level < vipModel.maxVipLvl;
    // The parts above don't depend on the page's row, so they are drawn even when it is missing.
    if (!row) return;
    this.showPrivileges(row);
    this.showReward(row);
  }

  private showPrivileges({ id, exp, desc }: VipRow): void {
    // `exp` is in cents, so 600 becomes an amount of 6. In the dollar case the same number goes
    // into the text undivided, as diamonds.
    const need = RechargeType.isDollar
      ? fill(lanTxt.vipNeedsDiamonds, exp)
      : RechargeUtil.getCashExt(exp / 100);
    this.txtVip.textFlow = fill(lanTxt.vipPrivileges, id);
    this.txtInfo1.textFlow = fill(lanTxt.vipNeeds, need);
    this.txtInfo2.textFlow =
      id <= userModel.vipLv
        ? coloured(lanTxt.vipReached, ColorUtil.GREEN_S)
        : coloured(lanTxt.k_198, ColorUtil.ORANGE_S);
    this.vipInfoList.setDataArr(desc.split('\n'));
  }

  private showReward({ id, reward }: VipRow): void {
    const { btnGet } = this;
    // Not the opposite of claimed: a level that is out of reach, or has no reward, is neither. Its
    // button stays visible, with k_198 and no effect.
    const isReady = vipModel.canClaim(id);
    this.lblReward.textFlow = fill(lanTxt.vipReward, id);
    this.rewardList.setDataArr(reward);
    this.imgHasGet.visible = vipModel.isClaimed(id);
    btnGet.visible = !vipModel.isClaimed(id);
    btnGet.showEffect = isReady;
    btnGet.label = isReady ? lanTxt.k_197 : lanTxt.k_198;
    MovieClip.addDisplayMc(this.grpeff1, GLEAM, isReady);
  }

  /**
   * The button can be tapped before the reward is ready, so the test is repeated here.
   */
  private claim(): void {
    if (vipModel.canClaim(this.level)) request(3607).c_3604(this.level);
    else ui.showMsg(lanTxt.k_559);
  }
}

/** One privilege, a text with markup. */
export class VipInfoRender extends Row('VipInfoRenderSkin')<string> {
  protected override dataChanged(): void {
    this.txtInfo.textFlow = this.data;
  }
}

linkModel.register(Module.vip, { openView: VipRechargeView });
