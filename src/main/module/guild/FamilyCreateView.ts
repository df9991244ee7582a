/*
 * Lets the player found a guild by picking one of two cards, typing a name and confirming the
 * price. The cards come from the guild levels that have a creation cost, and their prices are
 * redrawn when currency changes. `found` runs the checks in order, from the selection through the
 * name to the price, and sends the request only after the player agrees. The view closes once he
 * is in a guild.
 */
import { ColorUtil, coloured, fill, lanTxt, observer, purchase } from '#pub';
import { CURRENCY_CHANGED } from '#core/events';
import { costs } from '#core/items/costs';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { msgCheck, TextKind } from '#core/util/msgCheck';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GUILD_JOINED } from './events.ts';
import { familyModel } from './FamilyModel.ts';
import type { GuildLevelRow } from './tables.ts';

const CARDS = [1, 2] as const;

/**
 * Turns a cost string into readable text: an amount of 300 of an item named Gold becomes
 * "300Gold", and several entries are separated by spaces. An item missing from the table leaves
 * just its amount.
 */
function itemsAsText(items: string | undefined): string {
  return costs(items)
    .map(({ key, value }) => `${value}${config.item.get(key)?.name ?? ''}`)
    .join(' ');
}

/** Founds a guild, at one of two levels. */
export class FamilyCreateView extends View('FamilyCreateSkin') {
  private selected: GuildLevelRow | undefined;

  override onOpen(): void {
    // Card n shows `offers[n - 1]`, so the table's order decides which level is on which card; a
    // card without an offer is hidden.
    const offers = config.guildLevel.list.filter(({ createCost }) => createCost);
    for (const n of CARDS) this.showCard(n, offers[n - 1]);
    const showPrices = (): void => CARDS.forEach((n) => this.showPrice(n, offers[n - 1]));
    observer.on(CURRENCY_CHANGED, showPrices, this, true);
    // No card has the number 0, so this clears both marks and the row chosen during an earlier
    // opening.
    this.select(0);
    this.input.text = '';
    this.btnCreate.clk(this.found, this);
    observer.on(GUILD_JOINED, () => this.close(), this);
  }

  private showCard(n: 1 | 2, row: GuildLevelRow | undefined): void {
    this[`grp${n}`].visible = !!row;
    if (!row) return;
    this[`lbl_famLvl${n}`].textFlow = fill(lanTxt.k_62, row.id);
    this[`lblFamlLvl${n}`].textFlow = fill(lanTxt.guildCreateRoom, row.memberCount);
    this[`lblRwd${n}`].textFlow = fill(lanTxt.guildCreateReward, itemsAsText(row.createReward));
    this[`grp${n}`].clk(() => this.select(n, row), this);
  }

  private showPrice(n: 1 | 2, row: GuildLevelRow | undefined): void {
    const colour = ComUtil.checkItemIsEnough(row?.createCost, false) ? ColorUtil.GREEN : ColorUtil.RED;
    this[`lbl_cost${n}`].textFlow = fill(
      lanTxt.guildCreateCost,
      coloured(itemsAsText(row?.createCost), colour),
    );
  }

  private select(card: number, row?: GuildLevelRow): void {
    this.selected = row;
    for (const n of CARDS) this[`imgSelect${n}`].visible = this[`imgYiOk${n}`].visible = n === card;
  }

  private async found(): Promise<void> {
    // The row is read once, before the waits below, so picking the other card meanwhile can't
    // change the price or level the player confirms.
    const { selected } = this;
    const name = this.input.text.trim();
    if (!selected) return ui.showMsg(lanTxt.k_71);
    if (!name) return ui.showMsg(lanTxt.guildNameMissing);
    // Only the verdict 1 lets a name through. A check that fails with an error also counts as 1,
    // so it doesn't block the founding.
    const verdict = await msgCheck(name, TextKind.name).catch(() => 1);
    // The view may have left the stage during the check; then nothing more is shown or asked.
    if (!this.stage) return;
    if (verdict !== 1) return ui.showMsg(lanTxt.k_7);
    if (!ComUtil.checkItemIsEnough(selected.createCost)) return;
    const sure = await ui.ask(fill(lanTxt.guildCreateAsk, itemsAsText(selected.createCost), name));
    // While the question was open, another guild may have accepted the player.
    if (sure && !familyModel.familyInfo) purchase(3201).c_3200(name, selected.id);
  }
}
