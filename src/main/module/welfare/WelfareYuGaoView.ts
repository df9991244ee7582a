/*
 * Shows the preview row that `welfareModel` currently picks: its rewards, its background and the
 * conditions that unlock the feature. A claim goes out as 9401, and PREVIEW_CHANGED then leads
 * back to `refresh`, which hides the gift. The same event brings in the next preview when a
 * feature is unlocked.
 */
import { Module } from '#core/jumps/modules';
import { lanTxt, MovieClip, observer, request } from '#pub';
import { conditionLines } from '#core/conditions/conditionTexts';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { PREVIEW_CHANGED } from './events.ts';
import type { PreviewRow } from './tables.ts';
import { welfareModel } from './WelfareModel.ts';
import { WelfareRed } from './welfareTabs.ts';

/** Advertises the next feature that the player will unlock, with a gift that he can claim at once. */
export class WelfareYuGaoView extends View('WelfareYuGaoSkin') {
  override onOpen(): void {
    MovieClip.addDisplayMc(this.grpEff, { url: 'dailytask_boxbg' }, true);
    this.group_getGift.clk(this.claimGift, this);
    this.bindRedCtrl(WelfareRed.preview, this.group_getGift);
    observer.on(PREVIEW_CHANGED, this.refresh, this);
    this.refresh();
  }

  /**
   * Without a row the lists are emptied, the gift is hidden and the text is replaced, but the last
   * background stays, since there is no name to build another from.
   */
  private refresh(): void {
    const row = welfareModel.getCurYuGaoCfg();
    const rewards = row?.rewards ?? [];
    this.list_items.setDataArr(rewards);
    this.group_preReward.visible = rewards.length > 0;
    this.group_getGift.visible = !!row && welfareModel.getCanGetYuGaoGift(row.id);
    this.lbl_open.text = row ? whatOpens(row) : lanTxt.k_1512;
    if (row) this.img_bg.source = `${row.bg}_jpg`;
  }
  private claimGift(): void {
    // Read at the tap rather than kept from the last drawing, so the id sent is that of the
    // current preview.
    const row = welfareModel.getCurYuGaoCfg();
    if (row) request(9402).c_9401(row.id);
    else ui.showMsg(lanTxt.k_1512);
  }
}

/** The feature's name, and what unlocks it. */
const whatOpens = ({ moduleId }: PreviewRow): string =>
  [config.menu.get(moduleId)?.name, ...conditionLines(moduleId, lanTxt.k_791)].join(' ');

linkModel.register(Module.previewGift, { openView: WelfareYuGaoView });
