/*
 * Presents the gift goddess with the time left and the requirement, and lets the player claim her.
 * The state of the offer stays in newGodModel; the window keeps the goddess's id and her portrait.
 * claim() doesn't close the window: the server's answer changes the model, GIFT_CHANGED follows,
 * and showClaimed() then opens the success window and closes this one.
 */
import { CDUtil, lanTxt, observer, request } from '#pub';
import { Portrait } from '#common/goddess/portraits';
import { previewBigSkill } from '#common/goddess/previewBigSkill';
import { common, config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { conditionLines } from '#core/conditions/conditionTexts';
import { costs } from '#core/items/costs';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GIFT_CHANGED, GIFT_RED, GiftConstant, newGodModel } from './NewGodModel.ts';

const DOT = { x: 204, y: -5 } as const;

/** The id of the last goddess among the gift's rewards; 0 without one. */
const giftGoddessId = (): number =>
  costs(common(GiftConstant.rewards))
    .map(({ key }) => config.goddessMaterial?.get(key)?.goddessId)
    .findLast(Boolean) ?? 0;

/** The goddess who is given to a young account. */
export class NewGodView extends View('NewGodSkin') {
  private readonly portrait = new Portrait(this.group_figure);
  private goddessId = 0;

  override onOpen(): void {
    const { lastTime, requirement } = newGodModel;
    const goddessId = (this.goddessId = giftGoddessId());
    this.btn_getReward.clk(this.claim, this);
    this.btn_getReward.icon = 'xsns_btn_txt_75_png';
    this.btn_preViewSkill.clk(this.preview, this);
    this.bindRedCtrl(GIFT_RED, { ctrl: this.group_getReward, pos: DOT });
    // The model counts in milliseconds and the countdown in seconds: 90,000 becomes 90. At its end
    // timeIsUp() replaces the number with a text.
    if (lastTime > 0) CDUtil.ins.addTxt(this.lbl_time, lastTime / 1000, this.timeIsUp, this, lanTxt.k_208);
    else this.timeIsUp();
    this.lbl_need.textFlow = conditionLines(requirement, lanTxt.k_1911, true);
    this.portrait.show(config.goddess?.get(goddessId)?.skeletonRes, { showTween: true });
    this.group_god.mask = this.rect_mask;
    if (goddessId) this.group_god.clk(() => openNamed('GodDessGetTipsView', { params: [goddessId] }), this);
    observer.on(GIFT_CHANGED, this.showClaimed, this);
  }
  private timeIsUp(): void {
    // The time being up doesn't end the offer for a player who met the requirement before the end.
    this.lbl_time.text = newGodModel.isOffered ? lanTxt.k_195 : lanTxt.k_1393;
  }

  private claim(): void {
    if (!newGodModel.isOffered) return ui.showMsg(lanTxt.k_1393);
    if (newGodModel.isMet) return void request(1314).c_1315();
    // Each need is checked alone, so that the message names just what is still lacking.
    const unmet = newGodModel.requirement.filter((need) => !ComUtil.checkItemIsEnough([need], false));
    ui.showMsg(lanTxt.k_1910, conditionLines(unmet, lanTxt.k_1911).join(','));
  }
  private showClaimed(): void {
    // GIFT_CHANGED also tells of a new or ended offer, which must not pass for a claim.
    if (!newGodModel.hasGetReward) return;
    openNamed('GodCallSuccesView', { params: [this.goddessId, false], hideCloseImg: true });
    this.close();
  }

  private preview(): void {
    if (this.goddessId) previewBigSkill(this.goddessId);
  }

  override destroy(): void {
    this.portrait.clear();
    CDUtil.ins.remove(this.lbl_time);
  }
}
