/*
 * Draws a ranking between servers as a list of place ranges, together with the player's own place
 * and value. The panel asks for the ranking when it begins, and draws from `crossActModel` again
 * whenever the model reports a change. Each range gets the activity's type along with its table
 * row, because the type finds the holders and the player's entry, while the row holds the range,
 * limit and rewards. A range hands the same pair of values on to its extra rewards. Taps on a
 * range or on the panel's button open the list of all places.
 */
import type { Group, Label, List } from '#engine';
import { fill, HtmlUtil, lanTxt, markup, StringUtil } from '#pub';
import { costs } from '#core/items/costs';
import { BaseRender } from '#core/views/BaseRender';
import { ui } from '#core/views/UIMgr';
import { ActivityBasePanel } from '../../ActivityBasePanel.ts';
import { CROSS_RANK_CHANGED, crossActModel, CrossRankKind, type CrossRankRow } from '../../CrossActModel.ts';
import type { DataActivity } from '../../records/DataActivity.ts';
import type { GridTipsItemView } from '#common/cells/GridTipsItemView';
import { fitText } from '#common/controls/texts/fitText';
import { CrossActCostRankListView, withServer } from './crossPlaces.ts';

// The panel and rows of a ranking between servers, for any layout with these parts.

interface CrossRow {
  readonly actType: number;
  readonly rankCfg: CrossRankRow;
}
const NAME = { room: 190, sizes: [16, 14, 12] };

/** The extra reward on a range of places for reaching a value. */
export class CrossExtraRender extends BaseRender<CrossRow> {
  declare itemView: GridTipsItemView;
  declare lblValue: Label;
  declare imgCompelete: { visible: boolean };

  protected override dataChanged(): void {
    const { actType, rankCfg } = this.data;
    // A player without an entry counts as rank 0 with value 0, which lies before a range that
    // starts at 1.
    const { rank = 0, value = 0 } = crossActModel.getMyRankPlayInfo(actType) ?? {};
    const [first, last] = crossActModel.switchJsonArray(rankCfg.score);
    // The cell shows one item, so only the first reward counts; null empties the cell when there
    // is none.
    this.itemView.setData(costs(rankCfg.rankReward)[0] ?? null);
    this.itemView.lblName.visible = false;
    this.lblValue.text = StringUtil.getDigitString(rankCfg.limit);
    // Place and value must both fit: for places 4 to 10 with a limit of 5000, rank 6 with 5200 is
    // complete, but rank 6 with 4800 or rank 3 with 9000 is not.
    this.imgCompelete.visible = rank >= first && rank <= last && value >= rankCfg.limit;
  }
}

/** A range of places. */
export class CrossBandRender extends BaseRender<CrossRow> {
  declare fntRank0: { text: string | number };
  declare fntRank1: { text: string | number };
  declare grpInfo: Group;
  declare lblName: Label;
  declare lblValue: Label;
  declare lblNo: { visible: boolean };
  declare lblLook: Label;
  declare lblLimit: Label;
  declare lstItem: List;
  declare lstExItem: List;

  protected override dataChanged(): void {
    this.updateBaseView();
    this.lblLook.clk(this.showMuchRankView, this);
    this.updateCostView();
  }

  /**
   * Fills everything but the holder's value, which `updateCostView` adds afterwards. A range of
   * one place shows its number and its holder, or `lblNo` while it is vacant; a wider range shows
   * "4-10" and the link to the full list instead.
   */
  updateBaseView(): void {
    const { data } = this;
    const { actType, rankCfg } = data;
    const [first, last] = crossActModel.switchJsonArray(rankCfg.score);
    const isSingle = first === last;
    const holder = isSingle ? crossActModel.getRankPlayInfo(first, actType) : undefined;
    // Both number labels are written each time, because a row that is used again may have shown
    // the other kind of range.
    this.fntRank0.text = isSingle ? first : '';
    this.fntRank1.text = isSingle ? '' : `${first}-${last}`;
    this.grpInfo.visible = isSingle;
    this.lblLook.visible = !isSingle;
    this.lblNo.visible = isSingle && !holder;
    this.lblName.visible = this.lblValue.visible = !!holder;
    if (holder) {
      const write = (name: string): void => fitText(this.lblName, name, NAME.room, NAME.sizes);
      // The bare name goes in at once, so that the row doesn't show a former holder while the
      // server's name loads.
      write(holder.playerName);
      // `draw` makes new row objects each time, so comparing `data` by identity also drops an
      // answer that belongs to an earlier drawing of the same place.
      void withServer(holder, write, () => this.data === data);
    }
    this.lblLimit.textFlow = HtmlUtil.getHtmlStr(rankCfg.desc, StringUtil.getDigitString(rankCfg.limit));
    this.lstItem.setDataArr(costs(rankCfg.rankReward));
    const { activityGroup } = rankCfg;
    // Extra rewards are separate table rows of the same group, found by their kind and this exact
    // range.
    const extras = crossActModel.getCrossActCostRankExCfgs(activityGroup, CrossRankKind.extra, [first, last]);
    this.lstExItem.setDataArr(extras.map((row) => ({ actType, rankCfg: row })));
  }

  updateCostView(): void {
    const { actType, rankCfg } = this.data;
    const [first, last] = crossActModel.switchJsonArray(rankCfg.score);
    const holder = first === last ? crossActModel.getRankPlayInfo(first, actType) : undefined;
    // For a vacant place or a wider range the label keeps its old text, which is harmless because
    // `updateBaseView` has hidden it.
    if (holder)
      this.lblValue.textFlow = fill(crossActModel.actTips[actType], StringUtil.getDigitString(holder.value));
  }
  showMuchRankView(): void {
    ui.popup(CrossActCostRankListView, { params: [this.data.actType] });
  }
}

/** The panel with all ranges of places and the player's own place. */
export class CrossRankPanel extends ActivityBasePanel {
  declare listRank: List;
  declare lblMyRank: Label;
  declare lblMyValue: Label;
  declare btnAll: Label;

  override onOpen(): void {
    // The model may report a change before the panel has an activity, and then there is nothing to
    // draw.
    crossActModel.on(CROSS_RANK_CHANGED, () => this.activity && this.draw(this.activity), this);
    this.btnAll.clk(
      () => this.activity && ui.popup(CrossActCostRankListView, { params: [this.actType(this.activity)] }),
      this,
    );
  }
  private actType({ activityType }: DataActivity): number {
    return Number(activityType);
  }

  protected override begin({ id }: DataActivity): void {
    crossActModel.askRank(id);
  }
  protected override draw(activity: DataActivity): void {
    const actType = this.actType(activity);
    // The group selects the table rows, whereas the type selects the live places and the text
    // around the value.
    const rows = crossActModel.getCrossActCostRankExCfgs(activity.groupId, CrossRankKind.band);
    const { rank = 0, value = 0 } = crossActModel.getMyRankPlayInfo(actType) ?? {};
    this.listRank.setDataArr(rows.map((rankCfg) => ({ actType, rankCfg })));
    // Places start at 1, so 0 means that the player has none and the text `k_100` stands in for
    // the number.
    this.lblMyRank.text = rank > 0 ? String(rank) : lanTxt.k_100;
    this.lblMyValue.textFlow = fill(crossActModel.actTips[actType], markup(StringUtil.getDigitString(value)));
  }
}
