/*
 * Shows a shop split into levels, where a row of up to five buttons picks the level whose goods
 * fill the list. The activity record holds the levels, the open ones and the coins spent; the view
 * itself keeps only the selected index. A tap on a button changes that index and calls `draw`,
 * which repaints all places from the record.
 */
import { Module } from '#core/jumps/modules';
import type { Group, Img } from '#engine';
import { ColorUtil, fill, lanTxt } from '#pub';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityStateType } from '#activity/ActivityType';
import { ActivityUtils } from '#activity/ActivityUtils';
import { showTimeLine } from '#activity/timeLabel';
import type { DataThemeTreasureShop } from '#activity/parts/levelShop';
import { LevelShopPanel } from '#activity/parts/LevelShopPanel';
import type { ScaleButton } from '#common/controls/ScaleButton';
import { View } from '#core/views/View';

const PLACES = [0, 1, 2, 3, 4] as const;
/** Lines join the places. In the layout, the line to the second place has the number 2. */
const FIRST_LINE = 2;

/** The theme's shop, with a button for each level and the goods of the selected one. */
export class ThemeTreasureShopView extends View('ThemeTreasureShopSkin', LevelShopPanel) {
  private selectedIndex = 0;

  override onOpen(): void {
    super.onOpen();
    for (const i of PLACES) this.part<ScaleButton>('boxBtn', i).clk(() => this.select(i), this);
  }
  /** The lowest level comes first. */
  private get levels(): ReturnType<DataThemeTreasureShop['getDataList']> {
    return this.activity?.getDataList().reverse().slice(0, PLACES.length) ?? [];
  }

  /** Selects the highest open level. */
  protected override begin(activity: DataThemeTreasureShop): void {
    const open = activity.getOpenShopLevels();
    // `findLastIndex` gives -1 while no level is open, and `Math.max` turns that into the first
    // place. With levels 1, 2, 3 and open levels 1 and 2, the result is index 1.
    this.selectedIndex = Math.max(
      0,
      this.levels.findLastIndex(({ level }) => open.includes(level)),
    );
  }
  private select(index: number): void {
    this.selectedIndex = index;
    if (this.activity) this.draw(this.activity);
    // The list may be scrolled down from the level shown before, so the new goods start at the
    // top.
    this.lstShop.scrollV = 0;
  }

  protected override draw(activity: DataThemeTreasureShop): void {
    super.draw(activity);
    const { levels } = this;
    const open = activity.getOpenShopLevels();
    for (const i of PLACES) {
      const level = levels[i];
      const isOpen = !!level && open.includes(level.level);
      this.part<Group>('boxItme', i).visible = !!level;
      this.part<Img>('imgSelect', i).visible = i === this.selectedIndex;
      this.part<Img>('imgRed', i).visible =
        !!level && activity.getClearanceRewardState(level.level) === ActivityStateType.Can;
      this.part<ScaleButton>('boxBtn', i).label = level?.actNode[0]?.cfg.name ?? '';
      // The first place has no line leading to it. Place 1 uses `imgLine` 2, and place 4 uses
      // `imgLine` 5.
      if (!i) continue;
      const line = this.part<Img>('imgLine', i + FIRST_LINE - 1);
      line.visible = !!level;
      line.filters = isOpen ? null : ColorUtil.FILTER_GRAY;
    }
    ActivityUtils.setListArr(this.lstShop, levels[this.selectedIndex]?.actNode ?? [], true);
    showTimeLine(this.lblTime, activity);
    // The lowest level that isn't open yet. With a `need` of 500 and a `costCoin` of 320, the tip
    // says 180.
    const next = levels.find(({ level }) => !open.includes(level))?.actNode[0]?.cfg;
    this.lblTips.textFlow = next
      ? fill(lanTxt.activityDrawNextLevel, Number(next.need) - activity.costCoin, next.name)
      : fill(lanTxt.activityDrawAllOpen);
  }
}

ActivityChecker.addPanel('TreasureTargetTaskShop', ThemeTreasureShopView, Module.themeTreasure);
