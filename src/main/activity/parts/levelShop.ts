import type { Img, Label } from '#engine';
import { coloured, fill, lanTxt } from '#pub';
import { type CostSource, firstCost } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { ActivityBaseRender, wearing } from '../ActivityBaseRender.ts';
import { ActivityChecker } from '../ActivityChecker.ts';
import { activityModel } from '../ActivityModel.ts';
import { ActivityStateType } from '../ActivityType.ts';
import type { ActivityNode } from '../records/ActivityNode.ts';
import { DataActivity } from '../records/DataActivity.ts';
import type { ActivityContent, NodeCfg } from '../records/rows.ts';
import type { ScaleButton } from '#common/controls/ScaleButton';
import { ChestKind, chestKinds } from '#common/rewards/DailyTaskBoxTipView';
import type { GridTipsItemView } from '#common/cells/GridTipsItemView';
import { showItemName, showPrice } from './goods.ts';
import { checkPlayed } from './PaidRender.ts';

// A shop with several levels of goods. Spending coins opens the next level. Buying all goods of a level brings a
// reward.

export interface LevelGoodsCfg extends NodeCfg {
  readonly level: number;
  /** The number of spent coins that opens the level. */
  readonly need: number;
  readonly itemId: string;
  readonly price: string;
  /** The name of the level. */
  readonly name: string;
  /** The reward for buying all goods of the level. Only the first row of each level has it. */
  readonly sweepReward?: CostSource;
}
export type LevelGoodsNode = ActivityNode<LevelGoodsCfg, DataThemeTreasureShop>;
interface Bought {
  readonly goodId: number;
  readonly buyCount: number;
}
interface LevelShopContent extends ActivityContent {
  readonly costCoin?: number;
  readonly shopBuyInfo?: readonly Bought[] | null;
  readonly rewardSweepLvs?: readonly number[] | null;
}

/** The `kind` of a level shop's requests. */
const LevelShopOp = { buy: 2, sweep: 3 } as const;

const { No, Can, Complete } = ActivityStateType;
const levelOf = ({ cfg }: LevelGoodsNode): number => Number(cfg.level);
const limitOf = ({ cfg }: LevelGoodsNode): number => Number(cfg.limit) || 0;
/** Halls of festivals, in which the shop's tab has a red dot. */
const HALLS_WITH_RED_DOT = [700, 702, 704];

export class DataThemeTreasureShop extends DataActivity<LevelGoodsNode> {
  costCoin = 0;
  shopBuyInfo: readonly Bought[] = [];
  /** The levels whose reward for buying all goods was claimed. */
  rewardSweepLvs: readonly number[] = [];

  override updatePromotionInfo({ costCoin = 0, shopBuyInfo, rewardSweepLvs }: LevelShopContent): void {
    this.costCoin = costCoin;
    this.shopBuyInfo = shopBuyInfo ?? [];
    this.rewardSweepLvs = rewardSweepLvs ?? [];
  }

  getOpenShopLevels(): number[] {
    const open = this.activeNodeList.filter(({ cfg }) => this.costCoin >= Number(cfg.need));
    return [...new Set(open.map(levelOf))];
  }
  getShopInfoById(id: number): Bought {
    return this.shopBuyInfo.find(({ goodId }) => goodId === id) ?? { goodId: id, buyCount: 0 };
  }
  leftOf(node: LevelGoodsNode): number {
    return limitOf(node) - this.getShopInfoById(node.subId).buyCount;
  }

  /** The state of the reward for buying all goods of a level. */
  getClearanceRewardState(level: number): number {
    if (this.rewardSweepLvs.includes(level)) return Complete;
    return this.activeNodeList.some((node) => levelOf(node) === level && this.leftOf(node) > 0) ? No : Can;
  }
  sweepRewardOf(level: number): CostSource {
    return this.children.find((node) => levelOf(node) === Number(level))?.cfg.sweepReward;
  }
  /** The highest level first. */
  getDataList(): { level: number; actNode: LevelGoodsNode[] }[] {
    const levels = [...new Set(this.activeNodeList.map(levelOf))].sort((a, b) => b - a);
    return levels.map((level) => ({
      level,
      actNode: this.activeNodeList.filter((node) => levelOf(node) === level),
    }));
  }
  /** A row of the level whose reward comes next: a level with a reward to claim, or else an open level. */
  getSweepInfo(): LevelGoodsNode | undefined {
    const rows = this.activeNodeList;
    const open = this.getOpenShopLevels();
    return (
      rows.find((node) => this.getClearanceRewardState(levelOf(node)) === Can) ??
      rows.find((node) => open.includes(levelOf(node)) && !this.rewardSweepLvs.includes(levelOf(node)))
    );
  }
  /** Whether a reward can be claimed, in halls in which the tab shows that. */
  get hasSweepReward(): boolean {
    const waits = (node: LevelGoodsNode): boolean => this.getClearanceRewardState(levelOf(node)) === Can;
    return HALLS_WITH_RED_DOT.includes(this.moduleId) && this.activeNodeList.some(waits);
  }
}

/** One of the goods, in any layout with these parts. */
export class LevelGoodsRender extends ActivityBaseRender<LevelGoodsNode> {
  declare itemView: GridTipsItemView;
  declare lblName: Label;
  declare lbLCost: Label;
  declare imgCost: Img;
  declare btnGet: ScaleButton;
  declare imgBuyed: Img;

  override onToStage(): void {
    this.btnGet.clk(this.buy, this);
  }

  protected get shop(): DataThemeTreasureShop {
    return this.data.parent;
  }
  protected get isOpen(): boolean {
    return this.shop.getOpenShopLevels().includes(levelOf(this.data));
  }
  protected get buyWord(): string {
    return lanTxt.k_878;
  }

  protected override dataChanged(): void {
    const node = this.data;
    if (!node?.cfg) return;
    const { isOpen, btnGet } = this;
    const goods = firstCost(node.cfg.itemId);
    const left = this.shop.leftOf(node);
    this.itemView.setData(goods);
    this.itemView.lblName.visible = false;
    showItemName(this.lblName, gridModel.getGridVo(goods));
    showPrice(this.imgCost, this.lbLCost, node.cfg.price);
    btnGet.visible = left > 0;
    this.imgBuyed.visible = left <= 0;
    btnGet.label = isOpen ? this.buyWord : lanTxt.k_288;
    btnGet.showEffect =
      isOpen && this.shop.inActiveTime && ComUtil.checkItemIsEnough(firstCost(node.cfg.price), false);
    this.showLimit(left, limitOf(node));
  }
  protected showLimit(_left: number, _limit: number): void {}

  private buy(): void {
    const { price, name } = this.data.cfg;
    if (!checkPlayed(this.data.parent)) return;
    if (!this.isOpen) ui.showMsg(`${name}${lanTxt.k_288}`);
    else if (ComUtil.checkItemIsEnough(firstCost(price), true)) this.data.reqGetReward(1, LevelShopOp.buy);
  }
}

const LEFT = '#6eb84a';
export class ThemeTreasureShopRender extends wearing('ThemeTreasureShopRenderSkin', LevelGoodsRender) {
  protected override showLimit(left: number, limit: number): void {
    this.lbLimit.textFlow = fill(lanTxt.k_122, coloured(`${left}/${limit}`, LEFT));
  }
}

ActivityChecker.addKind('TreasureTargetTaskShop', {
  data: DataThemeTreasureShop,
  gains: ({ parent, cfg }, _op, kind) =>
    kind === LevelShopOp.buy ? cfg.itemId : parent.sweepRewardOf(cfg.level),
  red: { check: ({ hasSweepReward }) => hasSweepReward },
});

// Several halls may have such a shop at the same time. The chest's id is that of a row, so it tells the shop.
chestKinds.add(ChestKind.activityShop, {
  need: () => fill(lanTxt.k_2582),
  claim(id) {
    const shops = activityModel.everything.filter((one) => one instanceof DataThemeTreasureShop);
    return !!shops.find((shop) => shop.getNode(id))?.operate(id, 0, LevelShopOp.sweep);
  },
});
