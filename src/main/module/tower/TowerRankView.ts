/*
 * Shows the tower's ranking with the player's own floor and place above it. The view draws what
 * rankModel already holds, then draws again when a new tower list arrives. The list's rows turn
 * each entry's level into the floor number that screens show, through towerModel.getChapterInfo.
 */
import { lanTxt, observer } from '#pub';
import type { RankEntry } from '#protocol/rank';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { RANK_ARRIVED } from '#module/rank/events';
import { rankModel, RankType } from '#module/rank/RankModel';
import { towerModel } from './TowerModel.ts';

const MEDALS = 3;

/** The ranking of the tower. */
export class TowerRankView extends View('TowerRankSkin') {
  override anima = 2;

  override onOpen(): void {
    // The event carries the type of the ranking that came, and lists of other types must not cause
    // a redraw.
    observer.on(RANK_ARRIVED, (type: number) => type === RankType.tower && this.draw(), this);
    this.draw();
  }

  private draw(): void {
    const rows = rankModel.rankList(RankType.tower) ?? [];
    // The port is 0 when no chapter holds the level, as before the first cleared floor; a fixed
    // text then replaces the number.
    const { port } = towerModel.getChapterInfo(towerModel.curLvl);
    const place = rankModel.myRank(RankType.tower);
    this.lbl_mylLvl.text = port ? `${port}${lanTxt.k_833}` : lanTxt.k_134;
    this.lbl_myRank.text = place ? `${lanTxt.k_832}${place}${lanTxt.k_970}` : lanTxt.k_100;
    this.list_rank.setDataArr(rows);
    this.list_rank.visible = rows.length > 0;
    this.lbl_noneRank.visible = !rows.length;
  }
}

export class TowerRankRender extends Row('TowerRankRenderSkin')<RankEntry> {
  protected override dataChanged(): void {
    const { rankLv, name, rankValue } = this.data;
    const hasMedal = rankLv <= MEDALS;
    // The best three have backgrounds of their own, and all others share the fourth: rank 2 gives
    // ph_pm_02_jpg, rank 17 gives ph_pm_04_jpg.
    this.img_bg.source = `ph_pm_0${hasMedal ? rankLv : MEDALS + 1}_jpg`;
    this.img_rank.source = hasMedal ? `ph_icn_0${rankLv}_png` : null;
    // The medal picture already tells the rank, so the number appears only from rank 4 on.
    this.txtIndex.text = hasMedal ? '' : rankLv;
    this.lbl_name.text = name;
    this.lbl_level.text = `${towerModel.getChapterInfo(rankValue).port}${lanTxt.k_833}`;
  }
}

/** A line for one of the best three. It shows the level, not the floor's number. */
export class TowerThreeRender extends Row('GodShiLianRankRender2Skin')<RankEntry> {
  protected override dataChanged(): void {
    const { name, rankValue, rankLv } = this.data;
    this.lbl_name.text = name;
    this.lbl_level.text = `${rankValue}${lanTxt.k_833}`;
    this.rankItem.setRank(rankLv);
  }
}
