/*
 * Shows the gifts that a couple earns by recharging, one tab for each row of the table. Opening
 * builds the tabs, chooses one and listens for tab and recharge changes, which both lead to
 * `draw`. The selected tab determines the row that `draw` shows and `act` works on. Depending on
 * the couple's recharge, the button leads to the recharge page or claims the gift. Loading the
 * module also registers the view as a link target.
 */
import { Module } from '#core/jumps/modules';
import {
  callPlt,
  ColorUtil,
  fill,
  lanTxt,
  MovieClip,
  observer,
  RechargeType,
  request,
  StringUtil,
} from '#pub';
import { convertRecharge, getRechargeStr } from '#activity/amounts';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { TabBtn } from '#common/controls/tabs/TabBtn';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { COUPLE_RECHARGE_CHANGED } from './events.ts';
import { CoupleGiftRed, marriageRechargeModel } from './MarriageRechargeModel.ts';
import { type CoupleGiftRow } from './tables.ts';

/** Channels that show recharges in diamonds. */
const CHANNELS_WITH_DIAMONDS: readonly unknown[] = [11, 23];
const DIAMONDS_PER_UNIT = 100;
const TAB_GAP = 4;
const WHITE = 0xffffff;

/**
 * On the listed channels a need of 6 is shown as 600 diamonds, elsewhere as a recharge amount.
 */
const captionOf = ({ needNumber }: CoupleGiftRow): string =>
  CHANNELS_WITH_DIAMONDS.includes(callPlt('pid'))
    ? StringUtil.substitute(lanTxt.k_2722, DIAMONDS_PER_UNIT * needNumber)
    : getRechargeStr(needNumber);

/** Gifts for the recharges of a couple, each on a tab. */
export class MarriageGiftView extends View('MarriageGiftSkin') {
  override autoHideBackground = false;

  /** With an item, the view opens on the last gift that contains it. */
  override onOpen(itemId = 0): void {
    const { tabBtn } = this;
    const rows = config.marriageRechargeAcc.list;
    // Without an item nothing matches and the result is -1, so the tab from the view's options is
    // used.
    const wanted = rows.findLastIndex(({ reward }) => itemId > 0 && reward.some(({ key }) => key === itemId));
    // The tabs are built on every opening, so those of the last one must go first.
    for (const old of tabBtn.items) old.removeSelf();
    // The tabs share the width evenly: with 600 for 3 rows they start at 0, 200 and 400, each 196
    // wide because of the gap.
    rows.forEach((row, index) => this.addTab(row, index, tabBtn.width / rows.length));
    tabBtn.init(null, this.stackView, wanted < 0 ? this.showOpt.tab : wanted);
    tabBtn.on(TAB_CHANGED, this.draw, this);
    observer.on(COUPLE_RECHARGE_CHANGED, this.draw, this);
    this.btn.clk(this.act, this);
    this.btnClose.clk(() => this.close(), this);
    this.draw();
  }
  private addTab(row: CoupleGiftRow, index: number, pitch: number): void {
    const tab = this.tabBtn.addChild(new TabBtn('TabBtn13Skin'));
    tab.tag = index;
    tab.x = index * pitch;
    tab.width = pitch - TAB_GAP;
    tab.label = captionOf(row);
    this.bindRedCtrl(CoupleGiftRed.one, tab, row.id);
  }

  /**
   * The ids of the rows must run from 1 in the order of the table, since the tab's index plus 1 is
   * used as the id.
   */
  private get row(): CoupleGiftRow | undefined {
    return config.marriageRechargeAcc.get(this.tabBtn.selectIndex + 1);
  }

  private draw(): void {
    const { row, btnTxt } = this;
    if (!row) return;
    const { recharge } = marriageRechargeModel;
    const isClaimed = marriageRechargeModel.isClaimed(row.id);
    const isReached = recharge >= row.needNumber;
    this.listRwd.setDataArr(gridModel.getGridVoList(row.reward));
    this.imgGet.visible = false;
    this.btn.visible = !isClaimed;
    // Claimed comes first, because a claimed gift is normally also reached. The text stays visible
    // when the button is hidden, so it then serves as the status.
    btnTxt.text = isClaimed ? lanTxt.k_196 : isReached ? lanTxt.k_195 : lanTxt.k_2295;
    btnTxt.textColor = isClaimed ? ColorUtil.GREEN : WHITE;
    const currency = RechargeType.isDollar ? lanTxt.k_773 : lanTxt.k_1104;
    this.lblRechargeDes.textFlow = fill(
      lanTxt.k_2457 + currency + lanTxt.k_195,
      convertRecharge(recharge),
      convertRecharge(row.needNumber),
      isReached ? ColorUtil.GREEN_S : ColorUtil.RED_S,
    );
    this.imgBg.source = `lalh_txt_gg0${row.id}_png`;
    // The effect marks a gift that can be claimed now; the same call with false covers the other
    // states.
    MovieClip.addDisplayMc(this.grpBtnEff, { url: 'lovegift_btn' }, isReached && !isClaimed);
  }

  private act(): void {
    const { row } = this;
    if (!row || marriageRechargeModel.isClaimed(row.id)) return;
    // A recharge equal to the need is enough, as in `draw`; both places must agree, or the
    // button's text would promise something else.
    if (marriageRechargeModel.recharge < row.needNumber) linkModel.doLinkTo(Module.recharge);
    else request(8568).c_8567(row.id);
  }
}

linkModel.register(Module.coupleGifts, { openView: MarriageGiftView, openType: 1 });
