/*
 * Shows the tiers of a new role's offer, with one selected tier in large. `update` runs when
 * totals arrive and picks a tier, a click on a button picks another, and both go through `select`,
 * which redraws everything that depends on the tier. One index links the table's rows, the
 * buttons, the groups of the layout and `SHOWCASES`, so their orders must agree. The skeleton and
 * the voice are held by the view and given up before the next ones start.
 */
import { Module } from '#core/jumps/modules';
import { RewardState } from '#core/items/rewardState';
import type { ComponentProps, KindOf } from '#engine';
import {
  AppConfig,
  CDUtil,
  DbCreateItem,
  fill,
  lanTxt,
  type Markup,
  MovieClip,
  netSender,
  observer,
  RechargeType,
  request,
  SoundMgr,
} from '#pub';
import { previewBigSkill } from '#common/goddess/previewBigSkill';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { goddessOf } from '#common/appearance/tables';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import type { Tally } from '#core/pay/tiers';
import { config, type Pair } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { accRechargeModel } from './AccRechargeModel.ts';
import { RECHARGE_TOTALS_ARRIVED } from './events.ts';
import { secondsTo } from './offerButton.ts';
import { type AccumulateRow, Kind } from './tables.ts';

declare module '#engine' {
  interface Kinds {
    RAccumulateRender: KindOf<RAccumulateRender, ComponentProps>;
  }
}

/**
 * All parts are optional: a tier with an empty entry has no skeleton, no skill to preview and no
 * voice.
 */
interface Showcase {
  readonly skeleton?: readonly [key: string, scale: number];
  /** The goddess and the effect of the skill that the player can preview. */
  readonly skill?: readonly [goddessId: number, effectId: number];
  readonly speaks?: boolean;
}
/** What is shown beside each tier. */
const SHOWCASES: readonly Showcase[] = [
  { skeleton: ['yinlonggongzhu', 1], skill: [4, 39], speaks: true },
  {},
  { skeleton: ['yinlonggongzhu_1', 0.88], speaks: true },
  { skeleton: ['yueliangnvshen', 1], skill: [20, 71] },
];
/** Indexes of the tiers with an animation, and with rising stars. */
const [CLIP_TIER, STARS_TIER] = [1, 3];
const VOICE = 1;

/** The four tiers of a new role's offer, one of them shown large. */
export class RechargeAccumulateView extends View('RechargeAccumulateSkin') {
  /**
   * The selected tier, or -1 before the first selection. `select` ignores the index that it
   * already has, so this must be reset before the view is used again.
   */
  private index = -1;
  /** What was recharged and claimed when the shown tier was selected. */
  private tally: Tally | undefined;
  private skeleton: DbCreateItem | null = null;
  private voice = '';

  private get buttons(): RAccumulateRender[] {
    return [this.btn0, this.btn1, this.btn2, this.btn3];
  }
  /**
   * Undefined while nothing is selected, as there is no row at -1.
   */
  private get tier(): AccumulateRow | undefined {
    return accRechargeModel.cfgList[this.index];
  }
  /** On the channel that has rewards of its own, the first tier's reward are fashions, not a goddess. */
  private get showsFashions(): boolean {
    return this.index === 0 && accRechargeModel.qqGame();
  }

  override onOpen(): void {
    const { cfgList, accEndTime } = accRechargeModel;
    this.buttons.forEach((button, i) => {
      const tier = cfgList[i];
      button.visible = !!tier;
      // The index is set before the data, because the button's `dataChanged` builds the name of
      // its picture from it.
      button.itemIndex = i;
      if (tier) button.data = tier;
      button.clk(() => this.select(i), this);
    });
    if (secondsTo(accEndTime)) countDownTo(this.txtTime, accEndTime, lanTxt.k_208, () => this.clearTime());
    else this.clearTime();
    netSender.c_10500(Kind.newRole);
    this.btnGet.clk(this.rechargeOrClaim, this);
    this.btnClose.clk(() => this.close(), this);
    this.btnAoe.clk(this.previewSkill, this);
    observer.on(RECHARGE_TOTALS_ARRIVED, this.update, this, true);
    this.img_qq.source = `gs_name_s_4${accRechargeModel.qqImg()}_png`;
    this.yuan_qq.source = `jdsc_txt_6yuan${accRechargeModel.qqImg()}_png`;
  }

  /**
   * Used both when the offer has no time left at opening and when the countdown runs out.
   */
  private clearTime(): void {
    CDUtil.ins.remove(this.txtTime);
    this.txtTime.text = '';
  }

  /**
   * The server's answer may arrive after the player has selected a tier. His selection stays, unless the totals have
   * changed.
   */
  private update(): void {
    const tally = accRechargeModel.getInfoByType(Kind.newRole);
    // Claimed tiers are compared by their number. Going from 600 cents with one claimed to 600
    // with two counts as a change, so the selection moves on to the next ready or unmet tier; the
    // same totals sent again leave it alone.
    const isUnchanged =
      tally?.cents === this.tally?.cents && tally?.claimed.length === this.tally?.claimed.length;
    if (!isUnchanged || this.index < 0) this.select(accRechargeModel.getSelectIndex());
    this.tally = tally;
    // `select` does nothing for the tier that is already shown, yet its status may have changed
    // from unmet to ready. The button and the progress are therefore drawn here in any case.
    if (this.tier) this.showState(this.tier);
  }

  private select(index: number): void {
    const tier = accRechargeModel.cfgList[index];
    if (!tier || index === this.index) return;
    // Set before the calls below, since `showsFashions` and `showAnimation` read the index and
    // would otherwise follow the previous tier.
    this.index = index;
    this.buttons.forEach((button, i) => (button.selected = i === index));
    [this.staGrp0, this.staGrp1, this.staGrp2, this.staGrp3].forEach(
      (group, i) => (group.visible = i === index),
    );
    const { speaks, skill } = SHOWCASES[index]!;
    if (speaks) this.speak(tier);
    this.rwdList.setDataArr(gridModel.getGridVoList(accRechargeModel.rewardOf(tier), false, false) ?? []);
    // The preview belongs to the goddess, so it is hidden where fashions take her place.
    this.btnAoe.visible = !!skill && !this.showsFashions;
    this.img_wjb1.visible = this.img_wjb2.visible = index === CLIP_TIER;
    this.txtZsPrice.text = String(tier.value ?? 0);
    this.showState(tier);
    this.showAnimation();
    this.showFashions(tier);
  }

  private speak(tier: AccumulateRow): void {
    // Without a goddess among the rewards, or without voices for her, the method ends and a voice
    // that is already playing goes on.
    const voices = config.goddess?.get(goddessIn(tier))?.voice;
    if (!voices?.length) return;
    // The previous line is stopped first, so that quick changes between tiers don't let two voices
    // overlap.
    if (this.voice) SoundMgr.ins.stop(this.voice);
    this.voice = voices[Math.floor(Math.random() * voices.length)]!;
    SoundMgr.ins.playOnce(this.voice, VOICE);
  }

  /**
   * Unmet offers the way to recharge, ready offers the claim with an effect, and claimed replaces
   * the button and the progress with a mark. It depends on the status alone, so `update` can call
   * it without a new selection.
   */
  private showState(tier: AccumulateRow): void {
    const { btnGet } = this;
    const status = accRechargeModel.getAccStatus(tier.id);
    const isClaimed = status === RewardState.claimed;
    btnGet.label = status === RewardState.unmet ? lanTxt.k_1103 : lanTxt.k_787;
    btnGet.showEffect = status === RewardState.ready;
    btnGet.visible = this.img_d.visible = this.txtZs.visible = !isClaimed;
    this.img_ylq.visible = isClaimed;
    this.txtZs.textFlow = progressLine(tier, status);
  }

  private showAnimation(): void {
    this.dropSkeleton();
    // The empty array leaves `key` undefined, both for a tier without a skeleton and where
    // fashions are shown instead.
    const [key, scale] = (!this.showsFashions && SHOWCASES[this.index]!.skeleton) || [];
    if (key) {
      this.skeleton = this.dbGrp.addChild(DbCreateItem.get(key, { notSupportUseImg: false }));
      this.skeleton.scale = scale!;
    }
    MovieClip.addDisplayMc(
      this.staGrp1,
      { url: 'recharge_zh', pos: { x: 270, y: 157 } },
      this.index === CLIP_TIER,
    );
    // The stars repeat by timer, so they must be cleared when another tier is selected.
    if (this.index === STARS_TIER) this.aniView.play();
    else this.aniView.clear();
  }
  private dropSkeleton(): void {
    if (!this.skeleton) return;
    // The skeleton returns to a pool, which doesn't reset the scale.
    this.skeleton.scale = 1;
    this.skeleton.removeSelf();
    this.skeleton.dispose();
    this.skeleton = null;
  }

  /**
   * The order in `reward1` matters: the body comes first and the weapon second. A missing
   * `reward1` counts as an empty list.
   */
  private showFashions({ reward1: [body, weapon] = [] }: AccumulateRow): void {
    this.grpRole.visible = this.grpWeapon.visible = this.showsFashions;
    if (!this.showsFashions) return;
    // Gives 0 if the item is missing, has no row among the fashions or has no usable number there.
    const resOf = (item?: Pair): number =>
      Number(item && config.fashion?.getCfgByProp('itemId', item.key)?.showRes) || 0;
    this.grpRole.showLook({ bodyResId: resOf(body) });
    this.grpWeapon.showLook({ weaponResId: resOf(weapon) });
  }

  private rechargeOrClaim(): void {
    const { tier } = this;
    if (!tier) return;
    // The status is read at the click. An unmet tier leads to the recharge and a ready one is
    // claimed; the view closes after either.
    const status = accRechargeModel.getAccStatus(tier.id);
    if (status === RewardState.unmet) linkModel.doLinkTo(Module.recharge);
    else if (status === RewardState.ready) request(10_501).c_10502(Kind.newRole, tier.id);
    this.close();
  }

  private previewSkill(): void {
    const { tier } = this;
    const skill = SHOWCASES[this.index]?.skill;
    if (!tier || !skill) return;
    const [goddessId, effectId] = skill;
    // A goddess who is missing in the table has no body: then the one in the reward casts the skill.
    previewBigSkill(config.goddess?.get(goddessId) ? goddessId : (goddessIn(tier) ?? goddessId), effectId);
  }

  override destroy(): void {
    this.dropSkeleton();
    // Clears the selection completely. With an old index, the next `select` of the same tier would
    // return early and draw nothing.
    for (const button of this.buttons) button.selected = false;
    this.index = -1;
    this.tally = undefined;
  }
}

/** The id of the goddess among a tier's rewards. */
const goddessIn = ({ reward }: AccumulateRow): number | undefined =>
  reward.map(({ key }) => goddessOf(key)).find(Boolean)?.id;

/** The amount that is missing for a tier; once it is reached, the total. */
function progressLine({ needNumber }: AccumulateRow, status: number): Markup {
  // Dividing by 100 and multiplying again can miss the whole number: 57 cents would become
  // 56.99999999999999 without the rounding.
  const cents = Math.round(accRechargeModel.getRechargeRmb(Kind.newRole) * 100);
  const { isDollar } = RechargeType;
  if (status !== RewardState.unmet)
    return isDollar ? fill(lanTxt.k_1296, cents) : fill(lanTxt.k_371, `${cents / 100}${lanTxt.k_1104}`);
  // `needNumber` is in whole units and the total in cents. For a tier of 30 with 600 cents
  // recharged, 2400 are missing, written as 2400 in the dollar case and as 24 otherwise.
  const missing = needNumber * 100 - cents;
  return fill(lanTxt.k_2231, isDollar ? `${missing}${lanTxt.k_773}` : fill(lanTxt.k_506, missing / 100));
}

/** The button of a tier. */
export class RAccumulateRender extends Row('RAccumulateRenderSkin')<AccumulateRow> {
  protected override dataChanged(): void {
    const { itemIndex, data } = this;
    const isForeign = !!AppConfig.lan;
    // Pictures are numbered from 1, so index 2 gives sc_icn_jg03_png. Only the first button takes
    // the channel's suffix.
    this.imgbg.source = `sc_icn_jg0${itemIndex + 1}${itemIndex ? '' : accRechargeModel.qqImg()}_png`;
    // The two ways to write the price exclude each other: with a language set, the text field
    // shows it in hundredths, else the group shows the plain number.
    this.txtPrice.visible = isForeign;
    this.grp.visible = !isForeign;
    this.txtPrice.textFlow = fill(lanTxt.k_295, data.needNumber * 100);
    this.fntNum.text = String(data.needNumber);
  }
}

linkModel.register(Module.newRoleRecharge, { openView: RechargeAccumulateView, openType: 1 });
