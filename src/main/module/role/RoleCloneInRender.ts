import { Currency } from '#core/items/currencies';
import { ColorUtil, fill, lanTxt, observer, purchase } from '#pub';
import { CLONE_MARKS_CHANGED } from '#common/events';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { MathUtil } from '#core/util/MathUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { roleModel } from './RoleModel.ts';
import { BOUGHT, type CloneEssenceRow } from './tables.ts';

/** From this price in diamonds on the player is asked first. */
const EXPENSIVE = 500;
/** The box "don't ask again" of that question. */
const DONT_ASK = 36;
/** What an essence gives this clone depends on the clone's level; for the others it depends on the hero's. */
const LEVELS_BY_ITSELF = 2;
const Colour = { left: '#6eb84a', none: '#ff0c0c' };

/** An essence for a clone: it comes from the bag, is bought or free, or costs the hero a level. */
export class RoleCloneInRender extends Row('RoleCloneInRenderSkin')<CloneEssenceRow> {
  override onToStage(): void {
    this.btnBuy.clk(this.tapped, this);
    // The clones' red dots depend on all that an offer depends on: items, currencies and level.
    observer.on(CLONE_MARKS_CHANGED, this.dataChanged, this);
  }
  override destroy(): void {
    this.btnBuy.showEffect = false;
  }

  protected override dataChanged(): void {
    const { data: row, itemView, lblName } = this;
    const { name, quality = 1, describe = '' } = config.item.get(row.item) ?? {};
    const left = roleModel.clones.usesLeft(row);
    itemView.setData(row.item);
    itemView.lblName.visible = false;
    lblName.text = name;
    lblName.textColor = ColorUtil.COLOR_NUM[quality]!;
    this.lblDesc.textFlow = fill(describe, expOf(row));
    this.lblLimit.textFlow = fill(lanTxt.k_2423, left ? Colour.left : Colour.none, left);
    this.showOffer();
  }

  private showOffer(): void {
    const { data: row, btnBuy, imgCost, lblCost } = this;
    const held = itemModel.getCountById(row.item);
    const [price] = roleModel.clones.priceOf(row);
    const isTrade = row.buyType !== BOUGHT;
    btnBuy.showEffect = roleModel.clones.isEssenceReady(row);
    // A double tap must not cost two levels, nor the diamonds for two essences.
    const isPrecious = isTrade || (!held && price?.key === Currency.diamond);
    btnBuy.aim = isPrecious ? roleModel.clones.usesLeft(row) : '';
    this.boxCost.visible = isTrade || !!price;
    imgCost.visible = imgCost.inLayout = !isTrade && !held;
    if (isTrade) {
      btnBuy.label = lanTxt.k_2395;
      lblCost.textFlow = fill(lanTxt.k_2396, userModel.level, userModel.level - 1);
    } else if (!price) btnBuy.label = lanTxt.k_2394;
    else if (held) {
      btnBuy.label = lanTxt.k_874;
      lblCost.textFlow = fill(lanTxt.k_1418, held);
    } else {
      btnBuy.label = lanTxt.k_878;
      imgCost.source = ResNameUtil.getItemIconById(price.key);
      lblCost.text = price.value;
    }
  }

  private tapped(): void {
    const { data: row } = this;
    if (!roleModel.clones.usesLeft(row)) ui.showMsg(lanTxt.k_427);
    else if (row.buyType !== BOUGHT) tradeLevel(row);
    else if (itemModel.getCountById(row.item)) purchase(9352).c_9360(row.item, 1);
    else void buy(row);
  }
}

function expOf({ type, exp }: CloneEssenceRow): number {
  const inputs =
    type === LEVELS_BY_ITSELF
      ? { TAITAN_LV: roleModel.clones.levelOf(type) }
      : { PLAYER_LV: userModel.level - 1 };
  return MathUtil.getFormulaValue(exp.value, inputs);
}

async function buy(row: CloneEssenceRow): Promise<void> {
  const price = roleModel.clones.priceOf(row);
  const [first] = price;
  if (first?.key === Currency.diamond && first.value >= EXPENSIVE) {
    const { name = '', quality = 1 } = config.item.get(row.item) ?? {};
    const question = fill(lanTxt.k_2255, first.value, name, ColorUtil.COLOR_STR[quality]);
    if (!(await ui.ask(question, DONT_ASK))) return;
    // The price follows the clone's level, which may have changed while the question was open.
    if (roleModel.clones.priceOf(row)[0]?.value !== first.value) return buy(row);
  }
  if (ComUtil.checkItemIsEnough(price)) purchase(9352).c_9355(row.id, 1);
}

function tradeLevel({ id }: CloneEssenceRow): void {
  const lowest = config.advanced.get(1)?.lowLevel ?? 0;
  if (userModel.level >= lowest) purchase(9352).c_9355(id, 1);
  else ui.showMsg(lanTxt.k_2397, [lowest]);
}
