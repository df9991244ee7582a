/*
 * Fills one popup from the message about a ranking's title, in one of two forms. The message's
 * type picks the text, the grey filter, the heading and the button's target, while the title's row
 * supplies the attributes and the look. A message without a known title closes the view before
 * anything is drawn.
 */
import { Module } from '#core/jumps/modules';
import type { Answers } from '#protocol/wire';
import { ColorUtil, fill, lanTxt, markup } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { PropUtil } from '#core/player/PropUtil';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { rankModel } from '#module/rank/RankModel';
import { showTitle, showWearer } from './showTitle.ts';
import { titleModel } from './TitleModel.ts';
import { TitleView } from './TitleView.ts';

/**
 * The other types count as won, because the view only compares with this value.
 */
const LOST = 1;
/** The row of `sysMSG` with the text for a lost title. */
const OVERTAKEN = 62_000;

/** Announces that the player has won or lost the title for the first place of a ranking. */
export class TitleGetOrLoseView extends View('TitleGetOrLoseSkin') {
  override onOpen({ rankTitle }: Answers['n_1651']): void {
    const row = rankTitle && titleModel.checkTitleBtnById(rankTitle.titleId);
    if (!row) return this.close();
    const isLost = rankTitle.type === LOST;
    const ranking = rankModel.getRankIndex(row.id);
    const overtaken = config.sysMSG.get(OVERTAKEN)?.des ?? '';
    this.txt_des.visible = !isLost;
    this.txt_des.textFlow = markup(row.desc);
    this.grp_lose.visible = isLost;
    // The order of the values matters: who is first now, the ranking, the player himself, the
    // title.
    this.txt_lose.textFlow = fill(
      overtaken,
      rankTitle.nowFirstName,
      ranking?.name ?? '',
      userModel.name,
      row.name,
    );
    this.fntCombat.text = `-${PropUtil.getCombat(row.prop)}`;
    this.img_hui.filters = isLost ? ColorUtil.FILTER_GRAY : null;
    this.img_ch.source = isLost ? 'chhd_title_sqch_png' : 'chhd_title_hdch_png';
    this.listProp.setDataArr(PropUtil.getPropVos(row.prop));
    showTitle(row, this.imgTitle, this.grpEff);
    showWearer(this.grpRole);

    this.btnGet.label = isLost ? lanTxt.k_1139 : lanTxt.k_1138;
    this.btnClose.clk(() => this.close(), this);
    this.btnGet.clk(() => {
      this.close();
      // Pages count from 1 and tabs from 0, so a title won on page 2 opens tab 1.
      if (isLost) linkModel.doLinkTo(Module.rank, false, [ranking?.id]);
      else ui.show(TitleView, { isReCall: true, tab: row.page - 1 });
    }, this);
  }
}
