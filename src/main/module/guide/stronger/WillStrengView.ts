/*
 * Shows ways to grow stronger in four tabs, each filled from the rows of one type in the
 * `willStreng` table. Picking a tab raises `ROW_SELECTED`, upon which `showWays` swaps the list; a
 * way's button checks access and then jumps to its module. The lines at the end make the view
 * reachable as a module link and under a jump name.
 */
import { Module } from '#core/jumps/modules';
import { lanTxt, markup } from '#pub';
import type { WayButton } from '#common/tips/getWay/BtnGetWayRender';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { ROW_SELECTED } from '#core/views/BaseRender';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { familyModel } from '#module/guild/FamilyModel';
import type { WillStrengRow } from '../tables.ts';

/**
 * Modules that make no sense without a guild; a player without one is shown the guild view
 * instead.
 */
const NEED_GUILD: readonly number[] = [135];
/**
 * Indexes of the star parts `star0` to `star4`, counted from 0.
 */
const STARS = [0, 1, 2, 3, 4] as const;

/**
 * Built on each call, so the captions are read from `lanTxt` when the view opens, not when the
 * module loads. The order matters: position 0 stands for type 1 in the table.
 */
const tabs = (): WayButton[] => [
  { name: lanTxt.k_2606, img: 'getway_bianqiang_png' },
  { name: lanTxt.k_2607, img: 'getway_shengji_png' },
  { name: lanTxt.k_2608, img: 'getway_cailiao_png' },
  { name: lanTxt.k_2609, img: 'getway_zhuangbei_png' },
];

export const willStrengModel = {
  /** The rows of a tab. Tabs count from 1. */
  getDataByIdx: (tab: number): readonly WillStrengRow[] | undefined =>
    config.willStreng.getCfgListByProp('type', tab),
};

export class WillBtnRender extends Row('WillBtnRenderSkin')<WayButton> {
  protected override dataChanged(): void {
    this.imgIcon.data = this.data;
    this.updateSelected();
  }
}

/** A way, with stars for how much it helps. */
export class WillStrengRender extends Row('WillStrengRenderSkin')<WillStrengRow> {
  override onToStage(): void {
    this.btn_goto.clk(this.go, this);
  }

  private go(): void {
    const { menuId } = this.data;
    // The order counts: a locked module ends the tap before the guild is looked at, and the view
    // closes after the jump has been started. In both early exits this method leaves the view
    // open.
    if (!ModuleOpenUtil.checkModuleOpenById(menuId, true)) return;
    if (NEED_GUILD.includes(menuId) && !familyModel.familyInfo) return void linkModel.showGuildView();
    linkModel.doLinkTo(menuId);
    ui.closeByName(WillStrengView);
  }

  protected override dataChanged(): void {
    const { menuId, des, start } = this.data;
    this.imgIcon.data = { moduleId: menuId };
    this.lbl_des.textFlow = markup(des);
    // A `start` of 3 lights stars 0, 1 and 2 and leaves 3 and 4 dark.
    for (const i of STARS) this[`star${i}`].currentState = start > i ? 'light' : 'dark';
  }
}

/** The ways to power, levels, materials and equipment. */
export class WillStrengView extends View('WillStrengSkin') {
  /**
   * Index of the tab whose ways are in the list; -1 matches no tab, so the next `showWays` surely
   * fills it.
   */
  private shown = -1;

  override onOpen(tab = 0): void {
    const { listBtn } = this;
    const all = tabs();
    this.btnClose.clk(() => this.close(), this);
    listBtn.on(ROW_SELECTED, this.showWays, this);
    this.shown = -1;
    listBtn.setDataArr(all);
    // A tab number without an entry, such as 4, falls back to the first tab.
    listBtn.selectedIndex = all[tab] ? tab : 0;
    // Called directly so that the first fill doesn't depend on an event from setting the index.
    // Should one come as well, `shown` stops the second fill.
    this.showWays();
  }
  override destroy(): void {
    this.shown = -1;
  }

  private showWays(): void {
    const { list } = this;
    const tab = this.listBtn.selectedIndex;
    // Tapping the current tab again keeps its scroll position.
    if (tab === this.shown) return;
    this.shown = tab;
    // A list still gliding from a swipe is halted first, so that the new rows start at the top.
    list.stopScroll();
    list.scrollV = 0;
    // Tabs count from 0 here and from 1 in the table. A type without rows empties the list rather
    // than keeping the old ones.
    list.setDataArr(willStrengModel.getDataByIdx(tab + 1) ?? []);
  }
}

linkModel.register(Module.stronger, { openView: WillStrengView, openType: 1 });
linkModel.jumps.add('willStreng', () => linkModel.doLinkTo(Module.stronger));
