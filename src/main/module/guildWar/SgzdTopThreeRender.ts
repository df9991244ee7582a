import { lanTxt } from '#pub';
import type { WarGuildScore } from '#protocol/guildWar';
import { fitText } from '#common/controls/texts/fitText';
import { Row } from '#core/views/Row';

const NAME = { room: 104, sizes: [15, 13] };

/** One of the best three guilds; `null` for a place that no guild has taken. */
export class SgzdTopThreeRender extends Row('SgzdTopThreeRenderSkin')<WarGuildScore | null> {
  protected override dataChanged(): void {
    const { data: guild } = this;
    this.rankItem.setRank(this.itemIndex + 1);
    fitText(this.txtName, guild?.familyName ?? lanTxt.k_484, NAME.room, NAME.sizes);
    this.txtScore.text = guild?.familyScore ?? '--';
  }
}
