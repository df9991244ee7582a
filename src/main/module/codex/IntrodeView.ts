import { Module } from '#core/jumps/modules';
import { Ev } from '#engine';
import { ColorUtil, observer } from '#pub';
import { COMBAT_DETAIL } from '#common/attributes/CombatModuleView';
import { linkModel } from '#core/jumps/LinkModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { cardModel } from './CardModel.ts';
import { CARDS_CHANGED, FETTER_CLOSED, HELD_CARDS_CHANGED } from './events.ts';
import { IntrodeDroganInfoView } from './IntrodeDroganInfoView.ts';
import { IntrodePropView } from './IntrodePropView.ts';
import { cardIdsOf, type FetterRow } from './tables.ts';

/** Milliseconds from one card's entrance to the next. */
const STAGGER = 50;

/** A fetter with the number of its cards that have the star for its next level. The data is any row of the fetter. */
export class IntrodeTopRender extends Row('IntrodeTopRenderSkin')<FetterRow> {
  override onToStage(): void {
    this.clk(() => ui.popup(IntrodeDroganInfoView, { params: [this.data] }), this);
  }

  protected override dataChanged(): void {
    const { group, fetterId, name } = this.data;
    const next = cardModel.getSignerData(group, fetterId) ?? this.data;
    const cards = cardIdsOf(next);
    this.imgTopIcon.source = `tj_jb_${group}_${fetterId}_png`;
    this.imgTopIcon.filters = cardModel.getFetterLevel(group, fetterId) ? null : ColorUtil.FILTER_GRAY;
    this.lblName.text = name;
    this.lblNum.text = `${cards.filter((id) => cardModel.checkIsAct(id, next.star)).length}/${cards.length}`;
    this.imgTip.visible = cardModel.getFetterRed(group, fetterId);
  }
}

/** The tab of a group. */
export class IntrodeBottomRender extends Row('IntrodeBottomRenderSkin')<number> {
  protected override dataChanged(): void {
    this.imgIcon.source = `tj_btn_group_${this.data}_png`;
    this.lblName.text = cardModel.getTypeName(this.data);
    this.imgTip.visible = cardModel.getBottomRed(this.data);
  }
}

/**
 * The codex: the fetters and cards of one group, above the tabs of all groups. The first group with a red dot is
 * opened.
 */
export class IntrodeView extends View('IntrodeSkin') {
  private group = 0;

  override onOpen(): void {
    const { groups } = cardModel;
    this.listGroup.setDataArr(
      groups,
      Math.max(
        0,
        groups.findIndex((group) => cardModel.getBottomRed(group)),
      ),
    );
    this.showGroup(this.listGroup.selectedItem ?? 0);
    this.listGroup.on(Ev.ITEM_TAP, ({ data }) => data.item !== this.group && this.showGroup(data.item), this);
    this.combatView.on(COMBAT_DETAIL, () => ui.popup(IntrodePropView), this);
    for (const event of [CARDS_CHANGED, HELD_CARDS_CHANGED, FETTER_CLOSED])
      observer.on(event, this.draw, this);
  }

  private showGroup(group: number): void {
    this.group = group;
    this.listCard.scrollV = 0;
    this.draw();
    cardModel.cardsOf(group).forEach((_, i) => this.listCard.rowAt(i)?.showOpenEffect(i * STAGGER));
  }

  private draw(): void {
    this.combatView.setCombat(cardModel.getTotalPower());
    this.listGroup.setDataArr(cardModel.groups, this.listGroup.selectedIndex);
    this.listFetter.setDataArr(cardModel.fettersOf(this.group));
    // While the popup of a fetter is open, these cells would show what the fetter needs: they are drawn when it closes.
    if (cardModel.centerClickIdx) this.listCard.setDataArr(cardModel.cardsOf(this.group));
  }
}

linkModel.register(Module.codex, { openView: IntrodeView });
