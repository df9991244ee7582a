import { Currency } from '#core/items/currencies';
import { fill, lanTxt, markup, observer, purchase } from '#pub';
import type { GuildChallengeBuffRow } from '#battle/buffs/FamilySLBuffRender';
import { skillRow } from '#battle/skill/rows';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { View } from '#core/views/View';
import { GUILD_TRIAL_FIGHT_CHANGED } from '#module/guild/events';
import { familySLModel } from '#module/guild/FamilySLModel';

/** Heights of the popup that sells a buff: it is higher when it also shows the next level. */
const PopupHeight = { withNextLevel: 570, plain: 400 } as const;

/** All buffs that work for the player in the trial. */
export class FamilySLBuffListView extends View('FamilySLBuffListSkin') {
  override onOpen(): void {
    observer.on(GUILD_TRIAL_FIGHT_CHANGED, this.draw, this, true);
  }
  private draw(): void {
    const buffs = familySLModel.getBuffsInForce();
    this.lstAddBuff.setDataArr(buffs);
    this.txtEmpty.visible = !buffs.length;
  }
}

/** Sells a buff of the trial for points, with the effects of its present and its next level. */
export class FamilySLBuyBuffView extends View('FamilySLBuyBuffSkin') {
  override onOpen(offer?: GuildChallengeBuffRow): void {
    if (!offer) return;
    this.btnCheck.selected = familySLModel.quickBuyBuff;
    const buy = (): void => void (familySLModel.buyFamliySLBuff(offer) && this.close());
    this.btnBuy.clk(buy, this);
    this.btnBuy1.clk(buy, this);
    // Purchases of other members raise the price.
    observer.on(GUILD_TRIAL_FIGHT_CHANGED, () => this.showOffer(offer), this);
    this.showOffer(offer);
  }
  override destroy(): void {
    familySLModel.quickBuyBuff = this.btnCheck.selected;
  }

  private showOffer(offer: GuildChallengeBuffRow): void {
    const { id, times, name } = offer;
    const bought = familySLModel.getBuffInfo(id, true);
    this.bgView.title = familySLModel.isGuildBuff(offer)
      ? 'gh_ghsl_txt_gmghzy_png'
      : 'gh_ghsl_txt_gmgrzy_png';
    this.currentState = bought ? 'raise' : 'first';
    this.height = bought ? PopupHeight.withNextLevel : PopupHeight.plain;
    this.curBuff.setBuffInfo({ buffId: id, count: bought?.count ?? 1 });
    if (bought) this.nextBuff.setBuffInfo({ buffId: id, count: bought.count + 1 });
    this.lblTimes.textFlow = fill(lanTxt.k_361, familySLModel.purchasesLeft(offer), times);
    this.lblCost.textFlow = fill(lanTxt.k_360, familySLModel.buffPrice(offer), name);
  }
}

/** Calls a goddess into the trial, if the player can pay for her. */
export function callGoddess(monsterId: number): boolean {
  const cost = [{ key: Currency.diamond, value: familySLModel.getCallCostById(monsterId) }];
  if (!ComUtil.checkItemIsEnough(cost)) return false;
  return purchase(5908).c_5915(monsterId);
}

/** The number of each goddess's picture, by her monster id. */
const PICTURES: Readonly<Record<number, number>> = { 10521: 1, 10522: 2 };
const OTHER_PICTURE = 3;

/** Presents a goddess who can be called into the trial, with her skill and her price. */
export class FamilySLCallView extends View('FamilySLCallSkin') {
  override onOpen(monsterId = 0): void {
    const monster = config.monster?.get(monsterId);
    const skill = skillRow(Number(monster?.skill?.split(',').at(-1)));
    this.imgGod.source = `gh_ghsl_nszh_0${PICTURES[monsterId] ?? OTHER_PICTURE}_jpg`;
    this.imgSkill.source = skill ? ResNameUtil.getSkilIcon(skill.icon ?? skill.skillId) : null;
    this.lblSkill.text = skill?.name ?? '';
    this.lblDesc.textFlow = markup(skill?.desc);
    this.lblCost.textFlow = fill(
      lanTxt.k_2826,
      familySLModel.getCallCostById(monsterId),
      monster?.name ?? '',
      familySLModel.getStay(),
    );
    this.btnCheck1.selected = familySLModel.quickBuyGod;
    this.btnCall.clk(() => callGoddess(monsterId) && this.close(), this);
  }
  override destroy(): void {
    familySLModel.quickBuyGod = this.btnCheck1.selected;
  }
}
