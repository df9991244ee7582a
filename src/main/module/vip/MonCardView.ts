/*
 * Sells the month card and presents its benefits as a list of pictures. The view handles the
 * purchase, the title that comes with the card and the remaining time, which it sets anew whenever
 * the cards change. Each row gets just the name of its picture, and derives its text and its
 * extras from the place of that name in `BANNERS`.
 */
import { Module } from '#core/jumps/modules';
import { lanTxt, MovieClip, observer } from '#pub';
import { ActivityUtils } from '#activity/ActivityUtils';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { type DressUpRow, rowById, type TitleRow } from '#common/appearance/tables';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { tableOf } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { buyLabel, privilegeLines } from './cardTexts.ts';
import { CARDS_CHANGED } from './events.ts';
import { Card, monthCardModel } from './MonthCardModel.ts';

/**
 * The order matters: a picture's index selects its line of the card's privileges, and the first
 * two have extras of their own in the rows.
 */
const BANNERS = ['zktq_yk_bgxc01_jpg', 'zktq_yk_bgxc02_jpg', 'zktq_yk_bgxc03_jpg'];
const [FIRST_BANNER, DRESS_BANNER] = BANNERS;

/** Sells the month card, and shows its owner how long it still runs. */
export class MonCardView extends View('MonCardSkin') {
  override onOpen(): void {
    const { grpEff, btnBuy, lblLink1, lblLink2 } = this;
    const title = rowById<TitleRow>('title', monthCardModel.monTitle);
    const pos = { x: grpEff.width / 2, y: grpEff.height / 2 };
    MovieClip.addDisplayMc(grpEff, { url: title?.showEffect ?? '', loopCnt: 0, pos }, true);
    grpEff.clk(() => linkModel.linkItemTips(gridModel.getGridVo(title?.itemId)), this);
    this.list.setDataArr(BANNERS);
    btnBuy.showEffect = true;
    btnBuy.clk(() => monthCardModel.buy(Card.month), this);
    lblLink1.textFlow = lanTxt.k_437;
    lblLink2.textFlow = lanTxt.k_477;
    lblLink1.clk(() => linkModel.linkToVip(), this);
    lblLink2.clk(() => ActivityUtils.linkToRechargeActivity(), this);
    observer.on(CARDS_CHANGED, this.showCard, this, true);
  }

  private showCard(): void {
    const { txtTime } = this;
    this.btnBuy.label = buyLabel(Card.month);
    // The label is set here and not in `onOpen`, so that it follows a purchase made while the page
    // is open.
    txtTime.visible = true;
    countDownTo(txtTime, monthCardModel.monthTime, lanTxt.k_1089, () => {
      txtTime.visible = false;
      txtTime.text = '';
    });
  }
}

/** The dress-up that comes with the month card. */
function cardDress(): DressUpRow | undefined {
  // Only the first dress-up of the card's reward counts. Its key is the tag by which the dress-up
  // table is searched; without a reward or a table the result is undefined.
  const tag = monthCardModel.privilegeOf(Card.month)?.dressReward[0]?.key;
  return tag ? (tableOf('dressUp')?.getCfgByProp('tag', tag) as DressUpRow | undefined) : undefined;
}

/** One benefit of the card; the data is the name of its picture. */
export class MonCardRender extends Row('MonCardRenderSkin')<string> {
  private get shownDress(): DressUpRow | undefined {
    // Only the second picture presents the dress-up, so the other rows show no title picture.
    return this.data === DRESS_BANNER ? cardDress() : undefined;
  }

  override onToStage(): void {
    this.clk(this.showDress, this);
  }
  private showDress(): void {
    // Every row listens for taps, also those without a dress-up. The check of `vo` keeps the
    // window from opening without an item.
    const vo = gridModel.getGridVo(this.shownDress?.itemId);
    if (vo) openNamed('OtherAvatarTipsView', { params: [vo] });
  }

  protected override dataChanged(): void {
    const { data, shownDress: dress } = this;
    this.imgIcon.source = data;
    // A picture that isn't in `BANNERS`, or has no privilege line, gets an empty text.
    this.lblWords.textFlow = privilegeLines(Card.month)[BANNERS.indexOf(data)] ?? '';
    this.lblDes.visible = data === FIRST_BANNER;
    // Both properties are also set without a dress-up, so a row that gets other data doesn't keep
    // the previous picture.
    this.imgTitle.visible = !!dress;
    this.imgTitle.source = dress ? `${dress.showRes}_png` : null;
  }
}

linkModel.register(Module.monthCard, { openView: MonCardView, openType: 1 });
