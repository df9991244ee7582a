/*
 * Shows one fetter and sends the request that activates or raises it. While open, it keeps the
 * fetter's row in the shared `cardModel`, where the card cells read it. `CARDS_CHANGED` looks the
 * row up again, so the popup moves on to the next level after a raise.
 */
import { lanTxt, observer, request } from '#pub';
import { PropUtil } from '#core/player/PropUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { cardModel, NONE } from './CardModel.ts';
import { CARDS_CHANGED, FETTER_CLOSED } from './events.ts';
import { cardIdsOf, type FetterRow } from './tables.ts';

const Step = { activate: 1, raise: 2 } as const;

/** The next level of a fetter: the cards with the stars that it needs, and its attributes. */
export class IntrodeDroganInfoView extends View('IntrodeDroganInfoSkin') {
  private row: FetterRow | undefined;

  override onOpen({ group, fetterId }: Pick<FetterRow, 'group' | 'fetterId'>): void {
    const draw = () => this.draw(cardModel.getSignerData(group, fetterId));
    observer.on(CARDS_CHANGED, draw, this);
    this.btnUp.clk(this.raise, this);
    draw();
  }
  override destroy(): void {
    // Reset before the event is posted, so that listeners already find the normal state.
    cardModel.centerClickIdx = true;
    cardModel.topFettIdx = NONE;
    observer.post(FETTER_CLOSED);
  }

  private draw(row: FetterRow | undefined): void {
    this.row = row;
    if (!row) return this.close();
    // The model expects the level minus 1: for level 3 it gets 2 and looks for a level 4.
    const isMax = cardModel.checkJiBanMax(row.id, row.fetterLv - 1);
    // Both fields must be set before the list is filled, because the cells read them while
    // drawing.
    cardModel.centerClickIdx = false;
    cardModel.topFettIdx = row.id;
    this.lblTitle.text = `${row.name}-${row.fetterLv}`;
    this.list.setDataArr(cardIdsOf(row).flatMap((id) => cardModel.getCard(id) ?? []));
    this.listProp.setDataArr(PropUtil.getPropVos(row.prop));
    this.grpMax.visible = isMax;
    this.btnUp.visible = !isMax;
    this.btnUp.label = row.fetterLv > 1 ? lanTxt.codexRaise : lanTxt.k_167;
    this.btnUp.showEffect = cardModel.getFetterRed(row.group, row.fetterId);
  }

  private raise(): void {
    const { row } = this;
    if (!row) return;
    if (!cardModel.getJiBanCacAct(row)) return ui.showMsg(lanTxt.k_1052);
    // Level 1 normally has no row below it and is activated; level 3 is raised if the row of level
    // 2 is active.
    const below = cardModel.getFetter(row.group, row.fetterId, row.fetterLv - 1);
    request(7200).c_7203(
      row.id,
      below && cardModel.fetterIds.includes(below.id) ? Step.raise : Step.activate,
    );
  }
}
