/*
 * Shows a log of rare drops with links to the items. The view draws what the model holds, asks the
 * server for news and draws again when the logs change. Each row builds one text whose links carry
 * item ids, and a tap on a link opens that item's tips.
 */
import { Module } from '#core/jumps/modules';
import { Ev } from '#engine';
import { coloured, ColorUtil, DateUtil, fill, lanTxt, markup, netSender, observer } from '#pub';
import type { BossDrop } from '#protocol/boss';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { bossLogModel } from './BossLogModel.ts';
import { BOSS_LOGS_CHANGED } from './events.ts';

const FROM_WORLD_BOSS = 1;
const USUAL_QUALITY = 5;
const NAME = '#fce09d';

/** The rare drops: which player has won what from which boss. */
export class BossDropsView extends View('BossDropsSkin') {
  override onOpen(): void {
    observer.on(BOSS_LOGS_CHANGED, this.showDrops, this);
    // Fills the list from the model at once, so the player needn't wait for the answer to the
    // request below.
    this.showDrops();
    netSender.c_2430();
  }

  private showDrops(): void {
    this.logList.setDataArr(bossLogModel.drops);
    this.txtNo.visible = !bossLogModel.drops.length;
  }
}

function itemLink(id: number): string[] {
  const cfg = gridModel.getGridVo(id)?.cfg;
  // An unknown item gives an empty array, which flatMap drops, so no stray comma is left in the
  // text.
  if (!cfg) return [];
  const name = coloured(`[${cfg.name}]`, ColorUtil.COLOR_STR[cfg.quality || USUAL_QUALITY]!);
  return [fill('<u><a href="event:{0}">{1}</a></u>', id, name).markup];
}

export class BossDropRender extends Row('BossDropRenderSkin')<BossDrop> {
  override onToStage(): void {
    this.txtLog.on(Ev.LINK, this.showItem, this);
  }

  protected override dataChanged(): void {
    const { dropType, time, name, bossName, equipIds } = this.data;
    // Any other type is shown as the second kind.
    const isWorld = dropType === FROM_WORLD_BOSS;
    const kind = isWorld ? lanTxt.k_762 : lanTxt.k_2224;
    const items = markup(equipIds.flatMap(itemLink).join(','));
    this.imgType.source = isWorld ? 'jpdl_icn_grboss_png' : 'jpdl_icn_ayboss_png';
    this.txtType.text = kind;
    this.txtTime.text = DateUtil.getTimeStrYMDHM(time, DateUtil.font_10);
    this.txtLog.textFlow = fill(
      lanTxt.k_2225,
      coloured(name, NAME),
      kind,
      coloured(bossName, ColorUtil.GREEN),
      items,
    );
  }

  private showItem({ data }: { readonly data?: unknown }): void {
    // The link hands back the id as text, hence the conversion.
    linkModel.linkItemTips(gridModel.getGridVo(Number(data)));
  }
}

// Runs when the module is loaded; until then this jump has no view.
linkModel.register(Module.rareDrops, { openView: BossDropsView });
