/*
 * Lists the server's guilds in the order that `getRankedGuilds` gives, by level and then by fund.
 * The view draws what the model already holds, requests the list, and redraws when the model
 * announces a new one.
 */
import { groundOfPlace } from '#common/players/RankItemView';
import { netSender, observer } from '#pub';
import type { FamilySummary } from '#protocol/guild';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { GUILD_LIST_CHANGED } from './events.ts';
import { familyModel } from './FamilyModel.ts';

/** The server's guilds by their rank. */
export class FamilyInfoListView extends View('FamilyInfoListSkin') {
  override onOpen(): void {
    observer.on(GUILD_LIST_CHANGED, this.showGuilds, this);
    this.showGuilds();
    netSender.c_3211(1);
  }
  private showGuilds(): void {
    this.list_famInfo.setDataArr(familyModel.getRankedGuilds());
  }
}

export class FamilyInfoListRender extends Row('FamilyInfoListRenderSkin')<FamilySummary> {
  protected override dataChanged(): void {
    const { level, fname, leaderName, memberSize } = this.data;
    // `itemIndex` counts from 0, so the first row gets rank 1. The rank is just the position in
    // the list, and is right only while the list is sorted.
    this.rankItem.setRank(this.itemIndex + 1);
    this.imgBg.source = groundOfPlace(this.itemIndex + 1);
    this.lblLevel.text = level;
    this.lbl_fam_info.text = fname;
    this.lbl_player_name.text = leaderName;
    this.lbl_role_nums.text = `${memberSize}/${familyModel.roomAt(level)}`;
  }
}
