/*
 * Shows one goddess in a popup whether or not the player has her. Opening it stores the id first,
 * because the two drawing steps that follow read it from the field. Table data gives her quality,
 * talent and skills, while the player's record gives only star and level, so these stay empty
 * without one. Closing takes her figure out of its box again.
 */
import { lanTxt } from '#pub';
import { powerText } from '#core/player/powerText';
import { ComUtil } from '#core/util/ComUtil';
import { tableOf } from '#core/tables/config';
import { type PropSource, PropUtil } from '#core/player/PropUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { figures } from '../appearance/figures.ts';
import { goddessFacts } from './goddessFacts.ts';
import { GodPropDetailView } from './GodPropDetailView.ts';
import { godPropSum } from './godPropSources.ts';

/** A goddess at a glance, the player's or not: `openNamed('GodPropInfoView', { params: [goddessId] })`. */
export class GodPropInfoView extends View('GodPropInfoSkin') {
  private _godCfgId = 0;

  override onOpen(godCfgId = 0): void {
    this._godCfgId = godCfgId;
    this.lblTips.clk(() => ui.popup(GodPropDetailView, { params: [0, godCfgId] }), this);
    this.showGoddess();
    this.showProps();
  }

  private showGoddess(): void {
    const id = this._godCfgId;
    const row = goddessFacts.row(id);
    const record = goddessFacts.record(id);
    const talent = tableOf('passiveskill')?.getCfgByProp('skillId', row?.talentSkill);
    this.imgType.source = talent ? `${String(talent['icon'])}_png` : null;
    this.imgName.source = `ns_gs_name_h_${id}_png`;
    // Without a row the quality falls back to 1, so the picture name stays complete.
    this.imgQuality.source = `ns_bq_${row?.quality ?? 1}_png`;
    figures.painter?.show({ bodyResId: goddessFacts.body(id), weaponResId: 0 }, this.boxAvatar);
    // Splitting an empty text gives one empty entry, so the filter is what leaves the list empty
    // for a goddess without skills.
    const skills = String(tableOf('monster')?.get(row?.monsterId)?.['skill'] ?? '');
    this.lstSkill.setDataArr(skills.split(',').filter(Boolean));
    this.lblStar.text = record?.star;
    this.lblLvl.text = record && record.level + lanTxt.k_698;
  }

  /** Popups about a certain play override this, to show the goddess's attributes in that play. */
  protected propsOf(godCfgId: number): PropSource {
    return godPropSum(godCfgId);
  }

  private showProps(): void {
    // The list and the combat power use the same source, so an override of `propsOf` changes both
    // together.
    const source = this.propsOf(this._godCfgId);
    ComUtil.setProps(false, PropUtil.getPropVos(source, undefined, { symbol: '：' }), this.lstProp);
    this.fntCombat.text = powerText(PropUtil.getCombat(source));
  }

  override destroy(): void {
    figures.painter?.rmv(this.boxAvatar);
  }
}
