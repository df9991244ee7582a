/*
 * Picks a pair of item ids from the configuration by the number of server merges and fills two
 * places with their pictures and names. This happens once per opening, since the pair doesn't
 * depend on the activity; `draw` only renews the time. Loading the module registers the panel for
 * `mergerTreasure`.
 */
import { Module } from '#core/jumps/modules';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { common } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { openNamed } from '#core/views/openNamed';
import { View } from '#core/views/View';
import { ActivityBasePanel } from '../ActivityBasePanel.ts';
import { ActivityChecker } from '../ActivityChecker.ts';
import type { DataActivity } from '../records/DataActivity.ts';
import { showTimeLine } from '../timeLabel.ts';

/** Row of `common` with pairs of items, "1;2,3;4". Each merge of servers moves on to the next pair. */
const ITEM_PAIRS = 1405;

function currentPair(): number[] {
  const pairs = common(ITEM_PAIRS).split(',');
  // The remainder wraps round to the first pair. With "1;2,3;4", a `mergeCount` of 1 gives index 0
  // and the ids 1 and 2, while 2 gives index 1 and the ids 3 and 4.
  return pairs[(svrTmModel.mergeCount + 1) % pairs.length]!.split(';').map(Number);
}

/** Advertises the two best rewards of the treasure hunt on a merged server. */
export class MergeTreasureView extends View('MergeTreasureSkin', ActivityBasePanel) {
  override onOpen(): void {
    this.btn.clk(() => linkModel.doLinkTo(Module.treasureHunt), this);
    const places = [
      [this.img_csyd, this.img_csydn],
      [this.img_cszx, this.img_cszxn],
    ] as const;
    const pair = currentPair();
    places.forEach(([picture, name], i) => {
      const id = pair[i];
      picture.source = id ? `hfxb_icn_${id}_png` : null;
      name.source = id ? `hfxb_icn_${id}_name_png` : null;
      // A place without an id stays empty and gets no tap handler.
      if (id) picture.clk(() => this.describe(id), this);
    });
  }

  private describe(id: number): void {
    const prize = gridModel.getGridVo(id);
    // The general item tips are the fallback when `openNamed` returns a falsy result.
    if (!openNamed('LotteryEquipTipsView', { params: [prize] })) linkModel.linkItemTips(prize);
  }

  protected override draw(activity: DataActivity): void {
    showTimeLine(this.time, activity);
  }
}

ActivityChecker.addKind('mergerTreasure', { panel: MergeTreasureView });
