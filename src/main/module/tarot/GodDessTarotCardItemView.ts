import type { ComponentProps, KindOf } from '#engine';
import { lanTxt } from '#pub';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { goddessModel } from '#module/goddess/GoddessModel';
import { GoddessTarotPosList } from './cards.ts';
import { godTarotModel } from './GodTarotModel.ts';
import type { TarotItem } from './tables.ts';

declare module '#engine' {
  interface Kinds {
    GodDessTarotCardItemView: KindOf<GodDessTarotCardItemView, ComponentProps & { readonly pos?: number }>;
  }
}

/** The beginnings of the frames' names: for an empty slot, then for the qualities from 1 on. */
const FRAMES = [
  'tl_p_kong_',
  'tl_p_green_',
  'tl_p_green_',
  'tl_p_blue_',
  'tl_p_purple',
  'tl_p_orange_',
  'tl_p_red_',
];

/** Opens the tip of the card in a slot, or the selection of a card for an empty slot. */
export function openSlot(godId: number, pos: number, isWorn: boolean): void {
  if (isWorn) openNamed('GodDessTarotWearInfoView', { params: [godId, pos] });
  else openNamed('GodDessTarotDressView', { params: [godId, pos], hideCloseImg: true });
}

/** A card in its frame. The frames of all four cards form one large frame. */
export class GodDessTarotCardItemView extends View('GodDessTarotCardItemSkin') {
  pos = 1;
  private godId = 0;
  private card: TarotItem | undefined;

  override onOpen(): void {
    this.clk(this.tapped, this);
  }

  setData(godId: number, card: TarotItem | undefined): void {
    const { pos, img_card } = this;
    const row = card?.tarotCfg;
    this.godId = godId;
    this.card = row && card;
    this.img_frame.source = `${FRAMES[row?.quality ?? 0] ?? FRAMES[0]}0${pos}_png`;
    img_card.source = row ? `${row.res}_png` : null;
    // The picture stands in the corner that is next to the middle of the four cards.
    img_card.x = pos % 2 ? this.width - img_card.width : 0;
    img_card.y = pos <= 2 ? this.height - img_card.height : 0;
  }

  private tapped(): void {
    if (goddessModel.getGoddessByID(this.godId)) openSlot(this.godId, this.pos, !!this.card);
    else ui.showMsg(lanTxt.k_1731);
  }
}

type Spread = Readonly<Record<`tarotCard${0 | 1 | 2 | 3}`, GodDessTarotCardItemView>>;

/** Shows the cards of a goddess in the four cells of a view, and gives the cards by slot. */
export function showSpread({ tarotCard0, tarotCard1, tarotCard2, tarotCard3 }: Spread, godId: number) {
  const cards = GoddessTarotPosList.map((pos) => godTarotModel.getTarotInfoByPos(godId, pos));
  [tarotCard0, tarotCard1, tarotCard2, tarotCard3].forEach((cell, i) => cell.setData(godId, cards[i]));
  return cards;
}
