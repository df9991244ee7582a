import { fill, lanTxt } from '#pub';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityStateType } from '#activity/ActivityType';
import { ActivityStateChecker, canIf, isClaimed } from '#activity/checkers/ActivityStateChecker';
import { buyRow, diamondsOf } from '#activity/parts/goods';
import { ActivityNode } from '#activity/records/ActivityNode';
import { DataActivity } from '#activity/records/DataActivity';
import { COMBAT_CHANGED, ITEMS_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { type RequiteGiftRow, RequiteGiftType, type RequiteLine } from './tables.ts';

export { RequiteGiftType };

/** The key of the question's "don't ask again" box. */
const ASK_KEY = 2106;

const valueOf = (line: RequiteLine): number =>
  line === RequiteGiftType.Power
    ? userModel.combat
    : config.goddess.list.filter(({ id }) => itemModel.hasGoddess(id)).length;

/** A gift that can be bought once its goal is reached. */
export class RequiteGiftNode extends ActivityNode<RequiteGiftRow, DataRequiteGift> {
  canBuy(): boolean {
    return this.state === ActivityStateType.Can;
  }
  /** How much power or how many goddesses are missing. */
  leftCount(): number {
    return Math.max(0, this.targetValue - this.currValue);
  }
  get isLast(): boolean {
    return this.parent.rowsOf(this.cfg.type).at(-1) === this;
  }
  /** True for a gift without a goal, which is never announced. */
  get isOpenPower(): boolean {
    return !this.cfg.param;
  }

  /** Buys or claims the gift, or shows why that isn't possible. */
  take(): void {
    if (this.state === ActivityStateType.Complete) return;
    const { type, cost, desc } = this.cfg;
    const isPower = type === RequiteGiftType.Power;
    if (!this.canBuy()) return ui.showMsg(isPower ? lanTxt.requiteTooWeak : lanTxt.requiteTooFew);
    const diamonds = diamondsOf(cost);
    const question = diamonds > 0 ? fill(lanTxt.k_464, diamonds, desc) : undefined;
    void buyRow(this, cost, { question, key: ASK_KEY });
  }
}

/** Two lines of gifts, for power and for the number of goddesses. Each gift of a line follows the one before. */
export class DataRequiteGift extends DataActivity<RequiteGiftNode> {
  override get NodeClass(): typeof RequiteGiftNode {
    return RequiteGiftNode;
  }

  rowsOf(line: RequiteLine): RequiteGiftNode[] {
    return this.children.filter(({ cfg }) => cfg.type === line);
  }
  /** The first unclaimed gift of a line, or the last one if all are claimed. */
  getCurrentNode(line: RequiteLine): RequiteGiftNode | undefined {
    const rows = this.rowsOf(line);
    return rows.find(({ state }) => state !== ActivityStateType.Complete) ?? rows.at(-1);
  }
}

class RequiteGiftChecker extends ActivityStateChecker<RequiteGiftNode> {
  override execute(node: RequiteGiftNode): void {
    const { type, param } = node.cfg;
    node.currValue = valueOf(type);
    node.targetValue = param;
    node.state = isClaimed(node) ? ActivityStateType.Complete : canIf(node.currValue >= param);
  }
}

ActivityChecker.addKind('requiteGift', {
  data: DataRequiteGift,
  checker: new RequiteGiftChecker(),
  careEvts: [COMBAT_CHANGED, ITEMS_CHANGED],
});
