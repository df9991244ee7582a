import { netSender, observer, StringUtil } from '#pub';
import type { ChronicleRank } from '#protocol/chronicle';
import type { Msg } from '#protocol/wire';
import { fitText } from '#common/controls/texts/fitText';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { getLvstring } from '#core/player/levelText';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { BIOGRAPHY_RANKS_ARRIVED } from './events.ts';
import type { BiographyRow, JigsawRow } from './tables.ts';

/** Long names get a smaller font, so that they fit into the column. */
const NAME = { width: 150, sizes: [18, 16, 14] };
/** The first three players have a badge in place of a number. */
const BADGES = 3;

interface RankRow extends ChronicleRank {
  readonly rank: number;
}

/** The players who have won a chronicle's dungeon, or with the other layout those who have won a biography scene. */
export class CollectRankView extends View('CollectRankSkin') {
  /** Which dungeon or scene the list is about. */
  private requested = { isScene: 0, id: 0 };

  override onOpen(row?: JigsawRow | BiographyRow): void {
    const isScene = !!row && 'groupId' in row;
    this.requested = { isScene: Number(isScene), id: row ? (isScene ? row.id : row.group) : 0 };
    observer.on(BIOGRAPHY_RANKS_ARRIVED, this.received, this);
    this.show([]);
    if (row) netSender.c_5204(this.requested.isScene, this.requested.id);
  }
  private received({ isScene, id, ranks }: Msg<5205>): void {
    if (isScene === this.requested.isScene && id === this.requested.id) this.show(ranks ?? []);
  }
  private show(ranks: readonly ChronicleRank[]): void {
    this.lstRank.setDataArr(ranks.map((entry, i): RankRow => ({ ...entry, rank: i + 1 })));
    this.lblNo.visible = !ranks.length;
  }
}

export class CollectRankRender extends Row('CollectRankRenderSkin')<RankRow> {
  protected override dataChanged(): void {
    const { rank, name, fight, level } = this.data;
    const hasBadge = rank <= BADGES;
    this.imgRankIndex.source = hasBadge ? StringUtil.substitute(ResNameUtil.RANK_ITEM_ICON0, rank) : null;
    this.txtIndex.text = hasBadge ? '' : rank;
    fitText(this.txtName, name, NAME.width, NAME.sizes);
    this.txtFight.text = fight;
    this.txtValue.text = getLvstring(level, 1);
  }
}
