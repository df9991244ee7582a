/*
 * Draws the trial tab of the limited summon from two models: limitGodslModel gives the boss, her
 * kill reward, the ticket and the price, and newLimitCallModel gives the damage tiers, their claim
 * states and the beaten flag. setData draws the whole view and ends with showTrial and
 * showTickets, which the trial and item events also call on their own to redraw just their part.
 * The two row classes fill the lists, and a tapped skill row goes through tipOf to become the
 * parameter of LimitGodTipsView.
 */
import { Currency } from '#core/items/currencies';
import { Module } from '#core/jumps/modules';
import { fill, lanTxt, observer, StringUtil } from '#pub';
import { drawGodSkillFace, type GodSkillInfo } from '#common/goddess/godSkillCell';
import { keepText } from '#common/controls/texts/keepText';
import { ITEMS_CHANGED } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { config, type Pair } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { goddessUpModel } from '#module/goddess/GoddessUpModel';
import { LIMIT_TRIAL_CHANGED } from './events.ts';
import { LimitGodHurtRankView } from './LimitGodHurtRankView.ts';
import { limitGodslModel } from './LimitGodShiLianModel.ts';
import { type LimitGodTip, LimitGodTipsView } from './LimitGodTipsView.ts';
import { LimitOutFightView } from './LimitOutFightView.ts';
import { newLimitCallModel } from './NewLimitCallModel.ts';
import { WishGoddess } from './wishGoddess.ts';

/**
 * The most skill cells shown. An ability cell may follow them, so the list holds up to four.
 */
const SKILLS = 3;

/** A reward of the trial. */
export class LimitGodRwdRender extends Row('LimitGodRwdSkin')<Pair> {
  override onToStage(): void {
    // The row's data is read at the tap, not when the handler is added, so the tip fits whatever
    // the row shows by then.
    this.clk(() => linkModel.linkItemTips(gridModel.getGridVo(this.data)), this);
  }
  protected override dataChanged(): void {
    const { key, value } = this.data;
    // An item without a config row still draws, with the colour of quality 1 and no chip.
    const { quality = 1, subscriptIcon } = gridModel.getIdCfg(key) ?? {};
    this.imgBg.source = ResNameUtil.getItemColorById(quality);
    this.imgIcon.source = ResNameUtil.getItemIconById(key);
    this.imgChip.source = subscriptIcon ? ResNameUtil.getItemChipByIcon(subscriptIcon) : null;
    this.lblNum.text = value;
  }
}

/** A skill of the boss, or the ability of her stars. */
export class LimitSkillRender extends Row('LimitSkillRenderSkin')<GodSkillInfo | { readonly godId: number }> {
  override onToStage(): void {
    this.clk(() => ui.popup(LimitGodTipsView, { params: [tipOf(this.data)] }), this);
  }
  protected override dataChanged(): void {
    const { data } = this;
    // The presence of skillId tells the two kinds of row apart. What follows can rely on godId.
    if ('skillId' in data) return void drawGodSkillFace(this, data);
    const ability = config.goddessAbility?.getCfgByProp('goddess', data.godId);
    this.img_icon.source = ability ? `${ability.icon}_png` : null;
    // Cleared because the same row may have drawn a skill before it was given an ability.
    this.img_exit.source = null;
    this.lbl_name.text = ability?.name;
  }
}
/**
 * The numbers 14 and 17 are the tags that LimitGodTipsView branches on, so both places must change
 * together. Skills are described at level 1.
 */
const tipOf = (data: GodSkillInfo | { readonly godId: number }): LimitGodTip =>
  'skillId' in data
    ? { type: 14, otherInfo: { skillId: data.skillId, level: 1 } }
    : { type: 17, otherInfo: { godId: data.godId } };

/** The featured goddess as a boss: her skills, what damage and a victory bring, and the way into the fight. */
export class LimitGodShiLianView extends View('LimitGodShiLianSkin') {
  private readonly goddess = new WishGoddess(this);

  override onOpen(): void {
    this.goddess.open(() => this.setData());
    observer.on(LIMIT_TRIAL_CHANGED, this.showTrial, this);
    observer.on(ITEMS_CHANGED, this.showTickets, this);
    this.btnRule.clk(() => openNamed('ExplainPlayView', { params: [Module.limitedTrial] }), this);
    // Both buttons open the same team view. showTrial decides which one is visible, depending on
    // the price.
    for (const button of [this.btnFight, this.btnPaid]) button.clk(() => ui.popup(LimitOutFightView), this);
    this.btnTiers.clk(() => ui.popup(LimitGodHurtRankView), this);
    this.btnAdd.clk(this.showWays, this);
    this.setData();
  }
  /**
   * Pairs with goddess.open in onOpen.
   */
  override destroy(): void {
    this.goddess.close();
  }

  /**
   * Also the callback handed to goddess.open, so it must be fit to run repeatedly. Without a boss
   * the skill and reward lists keep their content, while the rest is still drawn.
   */
  setData(): void {
    const { boss } = limitGodslModel;
    this.goddess.show(boss);
    // Passed as a function rather than a finished string, since the result depends on the server
    // time at the moment of the call.
    keepText(this.lblTime, () => newLimitCallModel.getEndTimeStr());
    this.lblSummon.text = lanTxt.limitTrialSummon;
    if (boss) {
      const { goddessId: godId, killReward } = boss;
      const hasAbility = !!config.goddessAbility?.getCfgByProp('goddess', godId);
      const skills = goddessUpModel.getSkillInfos(godId, 2, undefined, false).slice(0, SKILLS);
      // The ability cell is added only if the goddess has a row in goddessAbility. With five
      // skills and an ability the list gets three skills, then the ability.
      this.listSkill.setDataArr([...skills, ...(hasAbility ? [{ godId }] : [])]);
      this.listJiSha.setDataArr(killReward);
    }
    this.showTrial();
    this.showTickets();
  }

  private showTrial(): void {
    const { isBeaten } = newLimitCallModel;
    const tiers = config.limitSummonHurt?.list ?? [];
    const states = tiers.map((tier) => newLimitCallModel.getTierState(tier));
    // Finds the first tier with a state below 2. States 2, 1, 0 give index 1. States 2, 2, 2 give
    // -1, and tiers[-1] is undefined, so shown falls back to the last tier and imgHasRwd appears.
    const next = tiers[states.findIndex((state) => state < 2)];
    const shown = next ?? tiers.at(-1);
    const price = limitGodslModel.getPriceByCount();
    this.listRwd.setDataArr(shown?.reward);
    this.imgHasRwd.visible = !next;
    this.imgHasJiSha.visible = this.imgBeaten.visible = isBeaten;
    // Looks at all tiers, not just the shown one, for a state of 1.
    this.imgTierRed.visible = states.includes(1);
    this.lblHurt.textFlow = fill(
      lanTxt.limitTrialHurt,
      StringUtil.getDigitString(limitGodslModel.getFightScore()),
      StringUtil.getDigitString(shown?.hurt ?? 0),
    );
    // A price of 0 shows the plain button. A price above 0 swaps it for the paid button and the
    // diamond cost.
    this.btnFight.visible = !price;
    this.btnPaid.visible = this.costView.visible = price > 0;
    this.costView.setData({ key: Currency.diamond, value: price }, '{2}');
  }

  /**
   * The first entry of the boss's single-summon cost. Without a boss the whole chain stops early
   * and gives undefined, so cost1 is not read.
   */
  private get ticket(): Pair | undefined {
    return limitGodslModel.boss?.cost1[0];
  }
  private showTickets(): void {
    // Key 0 stands in when there is no ticket, so the icon and count lookups still get a number.
    const id = this.ticket?.key ?? 0;
    this.imgTicket.source = ResNameUtil.getItemIconById(id);
    this.lblCount.text = itemModel.getCountById(id);
  }
  private showWays(): void {
    openNamed('ItemRoadTipsView', { params: [gridModel.getGridVo(this.ticket)] });
  }
}
