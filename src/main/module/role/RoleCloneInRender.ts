import { netSender } from '#pub';
import { ComUtil } from '#core/util/ComUtil';
import { config } from '#core/tables/config';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { type CloneEssenceRow, cloneModel } from './CloneModel.ts';

const DIAMONDS = 1;
/** From this price on the player is asked first. */
const DEAR = 500;
const NO_USES = '今日注入次数已达上限';

/** An essence for a clone: used when the player has one, and else bought. */
export class RoleCloneInRender extends Row('RoleCloneInRenderSkin')<CloneEssenceRow> {
  override onToStage(): void {
    this.btnBuy.clk(this.tapped, this);
  }
  override destroy(): void {
    this.btnBuy.showEffect = false;
  }

  protected override dataChanged(): void {
    const { data: row, btnBuy, itemView, lblLimit } = this;
    const held = cloneModel.held(row);
    const left = cloneModel.usesLeft(row);
    const [price] = cloneModel.priceOf(row);
    itemView.setData(row.item);
    itemView.lblName.visible = false;
    this.lblName.text = config.item.get(row.item)?.name;
    this.lblDesc.text = config.item.get(row.item)?.describe;
    lblLimit.text = `今日剩余${left}次`;
    lblLimit.textColor = left ? 0x6eb84a : 0xff5a4a;
    btnBuy.label = held ? '使用' : '购买';
    btnBuy.showEffect = cloneModel.isWaiting(row);
    this.imgCost.source = held || !price ? null : ResNameUtil.getItemIconById(price.key);
    this.lblCost.text = held ? `拥有${held}个` : (price?.value ?? '免费');
  }

  private tapped(): void {
    const { data: row } = this;
    if (!cloneModel.usesLeft(row)) ui.showMsg(NO_USES);
    else if (cloneModel.held(row)) netSender.c_9360(row.item, 1);
    else void buy(row);
  }
}

async function buy(row: CloneEssenceRow): Promise<void> {
  const price = cloneModel.priceOf(row);
  const [{ key, value } = { key: 0, value: 0 }] = price;
  const question = `确定花费${value}钻石购买${config.item.get(row.item)?.name}吗？`;
  if (key === DIAMONDS && value >= DEAR && !(await ui.ask(question))) return;
  if (ComUtil.checkItemIsEnough(price)) netSender.c_9355(row.id, 1);
}
