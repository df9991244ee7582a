/*
 * Fills the battlefield's part of the result page from the results that the model has stored, one
 * row for each player. The model empties them when the hero comes to a floor, so the page shows
 * nothing until a result has arrived. Each row colours its three texts by whether it belongs to
 * the player.
 */
import { ColorUtil } from '#pub';
import type { EternalResult } from '#protocol/eternal';
import type { ResultVo } from '#battle/result/ResultVo';
import type { WinListView } from '#battle/result/WinListView';
import { WinSubView } from '#battle/result/WinSubView';
import { fitText } from '#common/controls/texts/fitText';
import { userModel } from '#core/player/UserModel';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { eterBattleModel } from './EterBattleModel.ts';

/** Text colours of the player's own line and of all others. */
const [OWN, OTHERS] = [ColorUtil.ORANGE, 0xfef3d3];

/** The result page of the eternal battlefield: the best players, and the player's own place. */
export class WinEternalView extends View('WinEternalSkin', WinSubView) {
  override setData(): void {
    const { results } = eterBattleModel;
    this.resultList.setDataArr([...results]);
    // The height is taken after the list has its data. Without results the view is hidden and its
    // height is 0, so it claims no room.
    this.height = results.length ? this.resultList.y + this.resultList.height : 0;
    this.visible = results.length > 0;
  }
  protected override listLayout(list: WinListView, result: ResultVo): void {
    list.setData(result, false);
  }
}

export class EtrResultRender extends Row('EtrResultRenderSkin')<EternalResult> {
  protected override dataChanged(): void {
    const { playerId, place, name, score, kills } = this.data;
    const { txtInfo1, txtInfo2, txtInfo3 } = this;
    this.rankItem.setRank(place);
    fitText(txtInfo1, name, txtInfo1.width);
    txtInfo2.text = score;
    txtInfo3.text = kills;
    // The colour is set for both cases, so a row that is given other data does not keep the
    // player's colour.
    const colour = playerId === userModel.playerid ? OWN : OTHERS;
    for (const text of [txtInfo1, txtInfo2, txtInfo3]) text.textColor = colour;
  }
}
