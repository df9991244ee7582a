/*
 * Shows a shop as a list of floors, each row holding the list of its own goods. The panel takes
 * the floors from the activity, while a row knows only its floor and reaches the shop through the
 * parent of its first node. The goods inherit their behaviour and decide here only on the word for
 * buying and on how sold-out and closed goods look.
 */
import { Module } from '#core/jumps/modules';
import { ColorUtil, fill, lanTxt } from '#pub';
import { wearing } from '#activity/ActivityBaseRender';
import { ActivityChecker } from '#activity/ActivityChecker';
import { countDown } from '#activity/timeLabel';
import { type DataThemeTreasureShop, LevelGoodsRender, type LevelGoodsNode } from '#activity/parts/levelShop';
import { LevelShopPanel } from '#activity/parts/LevelShopPanel';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';

interface Floor {
  readonly level: number;
  readonly actNode: readonly LevelGoodsNode[];
}

/** A festival's shop with several floors, the highest on top. Spending enough there opens the next floor. */
export class ActivityNationTreasureShopView extends View('ActivityNationTreasureShopSkin', LevelShopPanel) {
  /** Scrolls to the highest open floor. */
  protected override begin(activity: DataThemeTreasureShop): void {
    const floors = activity.getDataList();
    const open = activity.getOpenShopLevels();
    this.list.setDataArr(floors);
    // With the floors listed as 4, 3, 2, 1 and levels 1 and 2 open, the first match is index 2,
    // the highest open floor. With none open `findIndex` gives -1, which `Math.max` turns into the
    // top of the list.
    this.list.scrollToIndex(
      Math.max(
        0,
        floors.findIndex(({ level }) => open.includes(level)),
      ),
      0,
    );
  }
  protected override draw(activity: DataThemeTreasureShop): void {
    super.draw(activity);
    this.list.setDataArr(activity.getDataList());
    countDown(this.lblTime, activity.getLeastTime(), lanTxt.k_1609);
  }
}
// One activity type appears in three modules, and each needs its own registration of the same
// view.
for (const hall of [Module.festival, Module.christmas, Module.springFestival])
  ActivityChecker.addPanel('TreasureTargetTaskShop', ActivityNationTreasureShopView, hall);

export class ActivityNationTreasureRender extends Row('ActivityNationTreasureRenderSkin')<Floor> {
  protected override dataChanged(): void {
    const { level, actNode } = this.data;
    const shop = actNode[0]?.parent;
    const cfg = actNode[0]?.cfg;
    // A floor without goods has no node to lead to the shop, so it counts as closed.
    const isOpen = !!shop?.getOpenShopLevels().includes(level);
    this.lblName.text = cfg?.name ?? '';
    this.imgGary.visible = this.lblNeed.visible = !isOpen;
    // Shows what is still to be spent: a need of 500 with 180 spent gives 320. It stops at 0 when
    // more was spent than needed.
    this.lblNeed.textFlow = fill(
      lanTxt.festivalFloorNeed,
      Math.max(0, Number(cfg?.need ?? 0) - (shop?.costCoin ?? 0)),
    );
    this.list.setDataArr(actNode);
  }
}

export class ActivityNationTreasureShopRender extends wearing(
  'ActivityNationTreasureShopRenderSkin',
  LevelGoodsRender,
) {
  protected override get buyWord(): string {
    return lanTxt.k_875;
  }

  protected override showLimit(left: number): void {
    const { isOpen } = this;
    this.lbLimit.text = String(left);
    // Sold out and closed are independent: `left` decides between the buying group and the mask,
    // `isOpen` only the grey look.
    this.grpLimit.visible = this.grpBuy.visible = left > 0;
    this.imgMask.visible = left <= 0;
    this.imgGray.visible = this.imgLimitGray.visible = !isOpen;
    this.grp.filters = this.grpLimitNum.filters = isOpen ? null : ColorUtil.FILTER_GRAY;
    if (!isOpen) this.lblName.textColor = ColorUtil.COLOR_NUM[0]!;
  }
}
