/*
 * Fills a popup from a goddess's config row: pictures, two animations and, on request, her voice.
 * The animations are collected in `shown`, which `destroy` empties.
 */
import type { Group } from '#engine';
import { DbCreateItem, SoundMgr } from '#pub';
import { GODDESS_STILL } from '#common/goddess/portraits';
import { skillFacts } from '#common/tips/skill/skillFacts';
import { config } from '#core/tables/config';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { View } from '#core/views/View';

/** The kind of sounds that `playOnce` needs for voices. */
const VOICE = 1;

/**
 * Introduces a goddess who was just summoned. A tap closes it:
 * `ui.popup(GodCallSuccesView, { params: [goddessId, true] })`.
 */
export class GodCallSuccesView extends View('GodCallSuccesSkin') {
  private readonly shown: DbCreateItem[] = [];

  override onOpen(goddessId = 0, speaks = false): void {
    const row = config.goddess.get(goddessId);
    // Without this, the animations of an earlier opening would stay under the new ones.
    this.destroy();
    this.top = this.bottom = 0;
    this.clk(() => this.close(), this);
    // The tap is bound above this return, so a popup for an unknown id can still be closed;
    // `CardReveal` waits for that before it goes on.
    if (!row) return;
    const talent = skillFacts.row(row.talentSkill);
    this.img_back.source = `zhhd_bg_${row.quality}_png`;
    this.imgName.source = `ns_gs_name_h_${row.id}_png`;
    this.imgType.source = talent ? ResNameUtil.getSkilIcon(talent.icon ?? '') : null;
    this.img_quality.source = `ns_bq_${row.quality}_png`;
    this.add(this.boxMc, 'godcj_choujiang');
    this.add(this.boxDragon, row.skeletonRes);
    const [voice] = row.voice ?? [];
    if (speaks && voice) SoundMgr.ins.playOnce(voice, VOICE);
  }
  private add(place: Group, key: string): void {
    const item = DbCreateItem.get(key, { notSupportUseImg: true, imgPos: GODDESS_STILL });
    place.addChild(item);
    this.shown.push(item);
  }
  override destroy(): void {
    // `splice(0)` empties the list as it hands over the items, so a second call disposes nothing
    // twice.
    for (const item of this.shown.splice(0)) {
      item.removeSelf();
      item.dispose();
    }
  }
}
