/*
 * Lets the player choose friends as guests, either one by one or with a single button that fills
 * the seats. The guests live in wedDinnerModel, and a row changes them through setSelectVisitor
 * with the seat noted in its candidate. GUESTS_FILLED sets the list again, while GUEST_CHOSEN
 * refreshes just the count and the hint. The count appears when a banquet is being prepared, which
 * is when openCfg is set.
 */
import { Ev } from '#engine';
import { ColorUtil, fill, lanTxt, observer } from '#pub';
import { showInLine, showVip, vipRules } from '#common/players/playerMarks';
import { fitText } from '#common/controls/texts/fitText';
import { getLvstring } from '#core/player/levelText';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { nameOf, showNext } from './banquetLook.ts';
import type { Candidate } from './GuestSeats.ts';
import { GUEST_CHOSEN, GUESTS_FILLED } from './events.ts';
import { wedDinnerModel } from './WedDinnerModel.ts';

/** The choice of friends as special guests of a banquet. */
export class WedVisitorView extends View('WedVisitorSkin') {
  private seat = 0;

  override onOpen(seat = 0, _playerId = -1): void {
    this.seat = seat;
    this.bgView.title = 'syxw_title_tykr_png';
    this.btnOneKey.clk(() => wedDinnerModel.oneKeyVisitor(), this);
    observer.on(GUESTS_FILLED, this.show, this);
    observer.on(GUEST_CHOSEN, this.showTexts, this);
    this.show();
  }

  private show(): void {
    const { list } = this;
    // Remembered before the new data arrive, since the friend may then stand at another index.
    const before = list.selectedItem?.playerId;
    const index = list.selectedIndex;
    const all = wedDinnerModel.getVisitorVo();
    // A friend who is chosen now gets the seat that the player has tapped.
    for (const candidate of all) if (!candidate.isSelect) candidate.visitorIdx = this.seat;
    list.setDataArr(all);
    const again = all.findIndex(({ playerId }) => playerId === before);
    // If the friend is gone, the same position is used, cut to the list: index 4 with three
    // friends left becomes 2. An empty list gives -1, and the line below then doesn't scroll.
    list.selectedIndex = again >= 0 ? again : Math.min(index, all.length - 1);
    if (list.selectedIndex >= 0) list.scrollToIndex(list.selectedIndex);
    this.lblNone.visible = !all.length;
    this.showTexts();
  }
  private showTexts(): void {
    const { openCfg, seats } = wedDinnerModel;
    this.grpCount.visible = !!openCfg;
    if (!openCfg) return;
    this.imgName.source = nameOf(openCfg.id);
    this.lblCount.textFlow = fill(
      lanTxt.k_2008,
      wedDinnerModel.getSelctVisitorNum(),
      seats,
      ColorUtil.GREEN_S,
    );
    showNext(this.lblHint, lanTxt.k_2023, wedDinnerModel.nextWithMore('guestNum'));
  }
}

export class WedVisitorRender extends Row('WedVisitorRenderSkin')<Candidate> {
  override onToStage(): void {
    this.checkBox.on(Ev.CHANGE, this.choose, this);
  }
  protected override dataChanged(): void {
    const { friedVo, isSelect } = this.data;
    const { head, headFrame, name, vip, level, familyName, mate } = friedVo;
    this.boxFace.setHeadInfo(head, headFrame);
    fitText(this.lblName, name, 200, [22, 20, 18]);
    showVip(this.vip_bg, this.fntVip, vip, vipRules.known);
    showInLine(this.imgWed, mate === 1);
    this.lblLvl.text = getLvstring(level);
    // A friend without a family gets a fixed text in place of the name.
    this.lblGuild.text = familyName || lanTxt.k_134;
    this.checkBox.selected = isSelect;
  }
  private choose(): void {
    const { checkBox, data } = this;
    // The box is ticked already while the model still has the old guests, so full seats mean one
    // too many. The tick is then taken back, and the model isn't touched.
    if (checkBox.selected && wedDinnerModel.getSelctVisitorNum() >= wedDinnerModel.seats) {
      checkBox.selected = false;
      return ui.showMsg(lanTxt.k_2040);
    }
    wedDinnerModel.setSelectVisitor(data.playerId, checkBox.selected, data.visitorIdx);
  }
}
