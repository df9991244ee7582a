/*
 * Lists each single place of a ranking between servers and supplies the helper that puts a server
 * in front of a player's name. The view expands the table's ranges into one entry per place and
 * joins each with its holder, if there is one. The rows then show name and value, or for a vacant
 * place the value needed to take it. Server names load asynchronously, so a row writes the plain
 * name first and replaces it later if it still shows the same entry.
 */
import { groundOfPlace } from '#common/players/RankItemView';
import { ColorUtil, fill, lanTxt, markup, StringUtil } from '#pub';
import type { CrossRankInfo } from '#protocol/activityRank';
import { ComUtil } from '#core/util/ComUtil';
import { loadServerName } from '#core/player/serverNames';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { crossActModel, CrossRankKind, type CrossRankRow } from '../../CrossActModel.ts';
import { fitText } from '#common/controls/texts/fitText';

const NAME = { room: 214, sizes: [18, 16, 14] };

/** Adds the server to a player's name once it is known, unless the row shows another player by then. */
export async function withServer(
  { playerId, playerName }: CrossRankInfo,
  write: (name: string) => void,
  isShown: () => boolean,
): Promise<void> {
  const server = await loadServerName(playerId);
  // Asked after the wait and not before, because the list can give the row other data in the
  // meantime.
  if (isShown()) write(`${server}.${playerName}`);
}

interface CrossPlace {
  readonly place: number;
  /** The range that the place belongs to. */
  readonly actCfg: CrossRankRow;
  /**
   * Undefined while nobody holds the place; the row then falls back on the limit in `actCfg`.
   */
  readonly info: CrossRankInfo | undefined;
}

export class CrossActCostRankListRender extends Row('CrossActCostRankListRenderSkin')<CrossPlace> {
  protected override dataChanged(): void {
    const { data } = this;
    const { place, actCfg, info } = data;
    this.rankView.setRank(place);
    this.imgBg.source = groundOfPlace(place);
    // Both the plain and the longer name go through `fitText`, so the size is chosen anew once the
    // server is added.
    const write = (name: string): void => fitText(this.lblName, name, NAME.room, NAME.sizes);
    write(info?.playerName ?? lanTxt.k_484);
    // A holder's own value, or the limit of the range for a vacant place, which is also set in
    // grey.
    this.lblValue.text = info
      ? StringUtil.getDigitString(info.value)
      : StringUtil.substitute(lanTxt.k_918, StringUtil.getDigitString(actCfg.limit));
    this.lblValue.textColor = info ? ColorUtil.COLOR_NUM[1]! : ColorUtil.GRAY;
    if (info) void withServer(info, write, () => this.data === data);
  }
}

/** Lists every place of a ranking between servers. The parameter is the type of the activity. */
export class CrossActCostRankListView extends View('CrossActCostRankListSkin') {
  /** The layout's title, for rankings without their own. */
  private commonTitle = '';

  override onCreate(): void {
    this.commonTitle = this.bgView.title;
  }
  override onOpen(actType = 0): void {
    const { k_2032, k_2033, k_2034, k_2122, k_2236 } = lanTxt;
    const titles: Record<number, string> = {
      1: k_2032,
      2: k_2033,
      3: k_2034,
      4: k_2122,
      5: `${fill(k_2236, '')}`,
    };
    // Types outside the table have no entry here, so `markup` gets undefined for them.
    this.lblValueName.textFlow = markup(titles[actType]);
    this.updateView(actType);
  }

  updateView(actType: number): void {
    const rows: CrossPlace[] = [];
    const running = crossActModel.getCrossActInfoByType(actType);
    // Back to the layout's title first, or a ranking without a title would keep the one from the
    // last opening.
    this.bgView.title = this.commonTitle;
    // If no activity of this type is running, the list is emptied rather than left with old rows.
    if (running) {
      const { rankTitle, activityGroup } = running.actCfg;
      if (rankTitle) this.bgView.title = `${ComUtil.stringSwitchMapGetName(rankTitle, activityGroup)}_png`;
      for (const actCfg of crossActModel.getCrossActCostRankExCfgs(activityGroup, CrossRankKind.band)) {
        const [first, last] = crossActModel.switchJsonArray(actCfg.score);
        // Both ends belong to the range: 4 to 10 gives seven rows, which share one `actCfg` but
        // each look up their own holder.
        for (let place = first; place <= last; place++)
          rows.push({ place, actCfg, info: crossActModel.getRankPlayInfo(place, actType) });
      }
    }
    this.listRank.setDataArr(rows);
    const { rank = 0 } = crossActModel.getMyRankPlayInfo(actType) ?? {};
    this.lblMyRank.text = rank > 0 ? String(rank) : lanTxt.k_100;
  }
}
