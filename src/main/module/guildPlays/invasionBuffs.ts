/*
 * Shows the buffs of the guild invasion, as icons with a level or as a list with names and
 * descriptions. Both rows take their icon and level text from the same two helpers, so they can't
 * drift apart. The view keeps no copy of the list: each draw reads it again from the shared guild
 * model.
 */
import { lanTxt, markup, observer } from '#pub';
import type { FamilyTrialBuff } from '#protocol/guild';
import { buffTexts } from '#battle/skill/buffTexts';
import { getBuffCFG } from '#battle/skill/rows';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { INVASION_BUFFS_CHANGED } from '#module/guild/events';
import { familyModel } from '#module/guild/FamilyModel';

/**
 * A buff without a config row, or whose row has no icon, uses its own id as the icon id: buff 7
 * without a row asks for icon 7.
 */
const iconOf = (buffId: number): string => ResNameUtil.getSkilIcon(getBuffCFG(buffId)?.icon ?? buffId);
const levelText = (count: number): string => `Lv.${count}`;

/** A buff's icon in the strip over the fight. */
export class FamilyBuffRender extends Row('FamilyBuffRenderSkin')<FamilyTrialBuff> {
  protected override dataChanged(): void {
    this.imgBuff.source = iconOf(this.data.buffId);
    this.txtLvl.text = levelText(this.data.count);
  }
}

/** A buff with its name and description. */
export class FamilyBuffListRender extends Row('FamilyBuffListRenderSkin')<FamilyTrialBuff> {
  protected override dataChanged(): void {
    const { buffId, count } = this.data;
    this.imgBuff.source = iconOf(buffId);
    this.txtLvl.text = levelText(count);
    this.lblName.text = getBuffCFG(buffId)?.name ?? '';
    this.lblDesc.textFlow = markup(buffTexts(buffId, count).desc);
  }
}

/** The buffs that the invasion has brought so far. */
export class FamilyBossBuffView extends View('FamilyBossBuffSkin') {
  override onOpen(): void {
    this.txtEmpty.text = lanTxt.guildInvasionNoBuffs;
    observer.on(INVASION_BUFFS_CHANGED, this.draw, this, true);
  }
  private draw(): void {
    const { buffList } = familyModel.activity;
    this.lstBuff.setDataArr(buffList);
    // The hint shows only while the list has no entries.
    this.txtEmpty.visible = !buffList.length;
  }
}
