/*
 * Fills the parts that a card's cell and its popup have in common. Anything with the members of
 * Face will do, so a view can pass itself, and the caller decides which star is shown.
 */
import type { Img, Label } from '#engine';
import type { CombatNum } from '#common/controls/bars/CombatNum';
import type { IntrodeStarView } from '#common/appearance/IntrodeStarView';
import { cardColour } from '#common/appearance/tables';
import { PropUtil } from '#core/player/PropUtil';
import { cardModel } from './CardModel.ts';
import type { CardRow } from './tables.ts';

interface Face {
  readonly imgHead: Img;
  readonly imgBg: Img;
  readonly lblName: Label;
  readonly fntCombat: CombatNum;
  readonly starView: IntrodeStarView;
}

/** Shows a card with a star, in a cell or a popup. */
export function drawCardFace(face: Face, row: CardRow, star: number): void {
  face.imgHead.source = `card_${row.cardId}_jpg`;
  face.imgBg.source = `tj_kp0${row.quality}_png`;
  face.lblName.text = row.name;
  face.lblName.textColor = cardColour(row);
  // Star 0 has attributes too, so a caller that passes 0 for an inactive card shows the power it
  // would have once activated.
  face.fntCombat.value = PropUtil.getCombat(cardModel.propsAt(row, star));
  face.starView.setShowData(star);
}
