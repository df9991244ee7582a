/*
 * Shows records about couples and singles, newest first. Opening draws the records that the model
 * already has and requests new ones, whose arrival draws the list again. Each row picks its layout
 * by the record's type: a system text with both names, or a declaration with its author.
 */
import { DateUtil, fill, lanTxt, netSender, observer } from '#pub';
import type { LoveRecord } from '#protocol/marriage';
import { showCards, type VipRule, showVip } from '#common/players/playerMarks';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { LOVE_RECORDS_ARRIVED } from './events.ts';
import { marriageWallModel } from './MarriageWallModel.ts';
import { MarriageText } from './tables.ts';

const DECLARATION = 3;
/** The system's text about a couple, by the type of the record. */
const NEWS: Readonly<Record<number, number>> = { 1: MarriageText.engaged, 2: MarriageText.married };
/**
 * The mark appears from level -1 upwards, and the VIP number stays hidden at every level.
 */
const MARK_ALONE: VipRule = { mark: (level) => level >= -1, number: () => false };

/** News of couples, and the declarations of singles. */
export class MarriageLoveInfoView extends View('MarriageLoveInfoSkin') {
  override onOpen(): void {
    this.bgView.title = 'la_title_laxxl_png';
    // The listener is set before the request, so the answer can't be missed.
    observer.on(LOVE_RECORDS_ARRIVED, this.draw, this);
    netSender.c_8579();
    this.draw();
  }

  private draw(): void {
    const { records } = marriageWallModel;
    // This sorts the model's own array in place; the list then gets a copy.
    records.sort((a, b) => b.time - a.time);
    this.list.setDataArr([...records]);
    this.lblNo.visible = !records.length;
  }
}

export class MarriageLverInfoRender extends Row('MarriageLverInfoRenderSkin')<LoveRecord> {
  protected override dataChanged(): void {
    const { type, time, manName, womenName, msg, vipCard, vipLv } = this.data;
    // Types 1 and 2 have a system text. Type 3 has none, so the declaration goes into the other
    // label.
    const news = NEWS[type];
    const isDeclaration = type === DECLARATION;
    this.lblTime.text = DateUtil.getTimeStrYMDHM(time, DateUtil.font_3);
    this.lblTitle1.visible = !!news;
    this.lblTitle.visible = !news;
    if (news) this.lblTitle1.textFlow = fill(config.sysMSG.get(news)?.des, manName, womenName);
    else this.lblTitle.textFlow = fill(lanTxt.k_2400, isDeclaration ? msg : '');
    this.grp.visible = isDeclaration;
    // Both cases set the name, so a row that gets another record keeps nothing of the last one.
    this.lblName.text = isDeclaration ? manName : '';
    showCards(this.imgyue, this.imgCard, vipCard);
    showVip(this.vip_bg, this.fntVip, vipLv, MARK_ALONE);
  }
}
