import { fill, lanTxt, markup } from '#pub';
import { commonNum, config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { sgzdModel } from './SgzdModel.ts';
import { WarCommon, type WarScoreRow } from './tables.ts';

/** The page that explains how the war is won. */
export class SgzdExplain1View extends View('SgzdExplain1Skin') {
  override onOpen(): void {
    const isCross = sgzdModel.crsModel.crsSgzdEnabled;
    this.imgBg.source = isCross ? 'zlxq_bg_sm_1_png' : 'zlxq_bg_sm_png';
    this.txtInfo.textFlow = markup(lanTxt.k_1821);
    this.txtInfo1.textFlow = fill(lanTxt.k_1824, commonNum(isCross ? WarCommon.crossGoal : WarCommon.goal));
    this.txtInfo2.textFlow = markup(lanTxt.k_1827);
  }
}

/** A source of scores: it counts once, or again after some seconds. */
export class SgzdDetailRender extends Row('SgzdDetailRenderSkin')<WarScoreRow> {
  protected override dataChanged(): void {
    const { name, time, allBonus, oneBonus } = this.data;
    const gain = (score: number): string =>
      time ? `${score}/${time}${lanTxt.k_499}` : score ? String(score) : '-';
    this.txt1.text = name;
    this.txt2.text = gain(allBonus);
    this.txt3.text = gain(oneBonus);
  }
}

/** Values of the rows' `type`: actions, then owned flags. */
const SOURCE_TYPES = [1, 2];

/** The page that lists the sources of scores: actions first, then owned flags. */
export class SgzdExplain2View extends View('SgzdExplain2Skin') {
  override onOpen(): void {
    const rows = SOURCE_TYPES.flatMap((type) =>
      [...(config.jehadPd.getCfgListByProp('type', type) ?? [])].sort((a, b) => a.unit - b.unit),
    );
    this.lst.setDataArr(rows.filter(({ name }) => name));
  }
}

export class SgzdBattleExplainView extends View('SgzdBattleExplainSkin') {
  override onOpen(): void {
    this.tabBtn.init([SgzdExplain1View, SgzdExplain2View], this.stackView, this.showOpt.tab);
  }
}
