/*
 * Joins the weekly ranking with the table of its rewards. The drawing walks through ten places,
 * takes the holder from the ranking by position and the rewards from the table, and hands the
 * pairs to the list. A place without a holder is still shown, with its rewards and a filler text
 * for the name.
 */
import { lanTxt, observer } from '#pub';
import type { RankEntry } from '#protocol/rank';
import { fitText } from '#common/controls/texts/fitText';
import { gridModel } from '#core/items/GridModel';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { RANK_ARRIVED } from '#module/rank/events';
import { rankModel, RankType } from '#module/rank/RankModel';
import { BOUNTY_EARNED } from './events.ts';
import type { BountyRankRow } from './tables.ts';
import { xsTaskModel } from './XSTaskModel.ts';

const PLACES = 10;
const MEDALS = 3;
const NAME = { room: 200, sizes: [20, 18, 16] };

interface Place {
  readonly rank: number;
  readonly cfg: BountyRankRow;
  readonly holder: RankEntry | undefined;
}

/** The ranking of the players who have earned the most bounty this week. */
export class XSTaskRankView extends View('XSTaskRankSkin') {
  override onOpen(): void {
    for (const event of [RANK_ARRIVED, BOUNTY_EARNED]) observer.on(event, this.draw, this);
    this.draw();
  }

  private draw(): void {
    const entries = rankModel.rankList(RankType.bounty) ?? [];
    const places: Place[] = [];
    for (let rank = 1; rank <= PLACES; rank++) {
      const holder = entries[rank - 1];
      // A holder whose own rank differs is only logged: the row still shows the rank that belongs
      // to the position.
      if (holder && holder.rankLv !== rank) console.warn('悬赏排行名次不符', rank, holder.rankLv);
      const rows = config.bountyRank.list.filter(({ score }) => {
        // A score names a span of places: "4,10" covers 4 to 10. A single "3" has no second
        // number, so it covers place 3 alone.
        const [first = 0, last = first] = score.split(',').map(Number);
        return rank >= first && rank <= last;
      });
      // Adds one line for each matching row, so the spans in the table must neither overlap nor
      // leave gaps.
      places.push(...rows.map((cfg) => ({ rank, cfg, holder })));
    }
    this.lstRank.setDataArr(places);
    // A rank of 0 means no place and gives the text for it.
    this.lblRank.text = rankModel.myRank(RankType.bounty) || lanTxt.k_100;
    this.lblValue.text = xsTaskModel.getSXTaskCurrencyInfo().weekBounty;
  }
}

export class XSTaskRankRender extends Row('XSTaskRankRenderSkin')<Place> {
  protected override dataChanged(): void {
    const { rank, cfg, holder } = this.data;
    // The first three places have backgrounds of their own, and the rest share the fourth: rank 7
    // gives number 4.
    this.imgBg.source = `sx_jl_bg0${Math.min(rank, MEDALS + 1)}_jpg`;
    this.rankView.setRank(rank);
    fitText(this.lblName, holder?.name ?? lanTxt.k_484, NAME.room, NAME.sizes);
    this.lblValue.text = holder ? holder.rankValue || 0 : '';
    this.lstRwd.setDataArr(gridModel.getGridVoList(cfg.reward) ?? []);
  }
}
