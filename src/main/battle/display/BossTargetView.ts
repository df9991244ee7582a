/*
 * Follows one monster by its id and mirrors its life and whether it is the hero's target.
 * `setData` fixes the id, and `refreshBoss` then looks the unit up anew on each event, since it
 * may not be on the map.
 */
import { observer } from '#pub';
import { fitText } from '#common/controls/texts/fitText';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { HP_CHANGED, TARGET_CHANGED } from '#scene/events';
import { map } from '#scene/world';
import { chooseTarget } from './targets.ts';

const NAME = { room: 104, sizes: [16, 14] };

/** A monster's head and life; a tap sends the hero after it. */
export class BossTargetView extends View('BossTargetSkin') {
  unitOnlyId = 0;

  override onOpen(): void {
    this.clk(() => chooseTarget(this.unitOnlyId), this);
    // Runs for every change of target, so that the mark also goes when another unit is chosen.
    observer.on(TARGET_CHANGED, this.refreshBoss, this);
    observer.on(HP_CHANGED, (id: number) => id === this.unitOnlyId && this.refreshBoss(), this);
  }

  setData({ onlyId, cfgId }: { readonly onlyId: number; readonly cfgId: number }): void {
    const row = config.monster?.get(cfgId);
    this.unitOnlyId = onlyId;
    this.imgIcon.source = row ? ResNameUtil.getMonsterHead(row.res) : null;
    fitText(this.txtMonsName, row?.name ?? '', NAME.room, NAME.sizes);
    this.refreshBoss();
  }

  refreshBoss(): void {
    const unit = map.units.getRole(this.unitOnlyId);
    // Without an id the monster is still to come.
    const hp = this.unitOnlyId ? (unit?.curHp ?? 0) : 1;
    // With no unit the maximum is 1: a known id gives 0 of 1, an empty bar, and id 0 gives 1 of 1.
    this.progress_hp.setValue(hp, unit?.maxHp ?? 1, false, false);
    this.imgTarget.visible = !!unit && map.touch.touchUnitId === this.unitOnlyId;
  }
}
