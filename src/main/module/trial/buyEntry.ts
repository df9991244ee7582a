/*
 * Handles the purchase of extra dungeon entries: it shows prices from global constants, asks the
 * player, and sends the purchase for the chosen answer. The usual dungeons get a box that also
 * leads to the supreme card, while the couples' dungeon gets a plain question after a check of the
 * player's items.
 */
import { Module } from '#core/jumps/modules';
import type { Label } from '#engine';
import { fill, lanTxt, purchase } from '#pub';
import { ComUtil } from '#core/util/ComUtil';
import { firstCost } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { common, commonNum, config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { Card, monthCardModel, RmbCardType } from '#module/vip/MonthCardModel';
import { dayShiLianModel } from './DayShiLianModel.ts';
import { TrialCommon } from './tables.ts';

/**
 * The same number is the key in `ui.msgBoxLimit` under which the player's wish not to be asked
 * again is kept.
 */
const QUESTION = 17;
const Answer = { buy: 2, card: 3 } as const;
/**
 * The bonus comes in hundredths of a percent: 5000 becomes 50.
 */
const PER_PERCENT = 100;

/** Shows the price that a global constant names, as an icon and a count. */
export function showPrice(icon: { source: unknown }, count: Label, constant: number): void {
  const price = firstCost(common(constant));
  // A constant without a price clears both the icon and the count, so nothing of an earlier price
  // stays.
  icon.source = gridModel.getGridSourceById(price)?.icon ?? null;
  count.text = price?.value ?? '';
}

/** Offers an entry for a sweep, and the supreme card, with which sweeps give more. */
export async function buyEntry(dungeonId: number): Promise<void> {
  const price = firstCost(common(TrialCommon.price));
  const isOwner = monthCardModel.isSuperCard;
  const question = fill(
    lanTxt.k_460,
    price?.value,
    config.item.get(price?.key)?.name ?? '',
    dayShiLianModel.obtainableOf(dungeonId),
    monthCardModel.getAddCount(RmbCardType.MaterialCopyAdd, Card.supreme, false) / PER_PERCENT,
  );
  // The card comes first and the purchase second. For an owner the first button has another label
  // and just closes the box, as the check of `isOwner` below stops the jump.
  const buttonSkins = [
    { label: isOwner ? lanTxt.k_1325 : lanTxt.k_1913, answer: Answer.card },
    { label: lanTxt.k_1915, answer: Answer.buy },
  ];
  const style = { buttons: 3, hideClose: false, buttonSkins };
  const { result } = await ui.msgBox(question, style, QUESTION);
  // Any other result, such as that of the cross, neither buys nor jumps.
  if (result === Answer.buy) purchase(2202).c_2203(dungeonId, 1);
  else if (result === Answer.card && !isOwner) linkModel.doLinkTo(Module.supremeCard, true);
}

/** Sells an entry to the couples' dungeon. */
export async function buyLoveEntry(bought: number): Promise<void> {
  const price = firstCost(common(TrialCommon.lovePrice));
  // A missing price or too few items ends the purchase before the question, so the player never
  // confirms something he can't pay.
  if (!price || !ComUtil.checkItemIsEnough(price, false)) return void ui.showMsg(lanTxt.k_324);
  const name = config.item.get(price.key)?.name ?? '';
  // The buys that remain, for the text of the question: a limit of 3 with 1 bought gives 2.
  const left = commonNum(TrialCommon.loveBuys) - bought;
  if (await ui.ask(fill(lanTxt.k_2679, price.value, name, left))) purchase(8540).c_8537();
}
