/*
 * Shows what a report of offline time contains: the rewards as a sorted list, the time, the
 * equipment count and the present stage's hourly gains. Rewards without a grid entry are left out.
 * Closing sends an effect from the experience label to the experience bar, if both are there.
 */
import type { TileLayout } from '#engine';
import { DateUtil, fill, lanTxt, StringUtil } from '#pub';
import { FlyEffect } from '#core/effect/FlyEffect';
import { UIEffectUtil } from '#core/effect/UIEffectUtil';
import { gridModel, type GridVo } from '#core/items/GridModel';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { offlineModel, type OfflineVo } from './OfflineModel.ts';
import { portModel } from './PortModel.ts';

const HIDDEN_ITEM = 29;
/** Rewards of this kind stand behind all others. */
const LAST_KIND = 2;
const GOLD = 23;
const COLUMNS = 5;
const HOUR = 3600;

export interface OfflineItem {
  readonly gridVo: GridVo;
  readonly count: number;
  readonly quality: number;
}

function itemsOf({ rewards }: OfflineVo): OfflineItem[] {
  const items = (rewards ?? []).flatMap(({ id, bType, count }) => {
    const cell = id === HIDDEN_ITEM ? undefined : gridModel.getGridVo(id);
    if (!cell) return [];
    // The spread makes a new object, so the model's cell keeps its own count. The grid's count is
    // off because the row writes it into `lblCount`.
    const gridVo = { ...cell, count, showCount: false };
    return [{ gridVo, count, quality: cell.cfg.quality ?? 0, group: Number(bType === LAST_KIND) }];
  });
  // The group outweighs the quality: a reward of group 1 and quality 1 still follows one of group
  // 0 and quality 5.
  return items.sort((a, b) => a.group - b.group || a.quality - b.quality);
}

/** The report of what the hero has earned while the player was away. */
export class OfflineView extends View('OfflineSkin') {
  override onOpen(report: OfflineVo = offlineModel.offlineVo()): void {
    const hours = config.vip?.get(userModel.vipLv)?.offline ?? 0;
    const items = itemsOf(report);
    this.btnSure.clk(() => this.close(), this);
    // The time shown is capped by the VIP level: with 8 hours, a report of 36000 seconds shows
    // 28800. Without a VIP row the cap is 0.
    this.lblTm.text = DateUtil.getTmStr(Math.min(report.time, hours * HOUR));
    this.lblTips.textFlow = fill(lanTxt.k_193, hours);
    this.lblAddEquip.text = report.equipCount ?? 0;
    this.lblAddExp.text = portModel.hourlyText(portModel.curWavePass);
    this.lblAddGold.text = portModel.hourlyText(portModel.curWavePass, GOLD);
    this.lblEmpty.visible = !items.length;
    // Three items get three columns, eight get five, and an empty list still gets one.
    (this.list.layout as TileLayout).requestedColumnCount = Math.max(1, Math.min(COLUMNS, items.length));
    this.list.setDataArr(items);
  }

  /** The experience flies into its bar. */
  override onClose(): void {
    const bar = UIEffectUtil.expBarEnd();
    if (!bar || !this.stage) return;
    FlyEffect.play(
      { url: 'expdian_png', layer: ui.tipLayer },
      this.lblAddExp.localToGlobal(),
      bar,
      50,
      10,
      10,
      250,
      200,
    );
  }
}

export class OfflineItemRender extends Row('OfflineItemRenderSkin')<OfflineItem> {
  protected override dataChanged(): void {
    this.item.setData(this.data.gridVo);
    this.lblCount.text = StringUtil.getDigitString(this.data.count);
  }
}
