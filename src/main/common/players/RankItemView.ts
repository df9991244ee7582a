import { StringUtil } from '#pub';
import { View } from '#core/views/View';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { fitText } from '../controls/texts/fitText.ts';

/** A place, or the first and the last one of a range, which may be joined by a comma. */
export type RankRange = number | string | readonly [first: number, last: number] | null | undefined;

/** The first places have a medal each. */
export const MEDALS = 3;
const SIZES = [24, 20, 17, 14];
/** Width for the text: a single place has to fit into the ring, a range can be wider than the badge. */
const ROOM = { place: 35, range: 76 };

/** First and last place; 0 where there is none. */
export function readRank(rank: RankRange): readonly [first: number, last: number] {
  const [first, last = first] = Array.isArray(rank)
    ? (rank as readonly number[])
    : String(rank ?? '')
        .split(/[,-]/)
        .map(Number);
  return [first || 0, last || 0];
}

/** The background of a row in a ranking. Each of the first three places has its own. */
export const groundOfPlace = (place: number): string => `ph_pm_0${Math.min(place, MEDALS + 1)}_jpg`;

/** A place in a ranking: a medal for the first three, a number or a range for all others, nothing for none. */
export class RankItemView extends View('RankItemSkin') {
  /** `medal` is the name of the medals' pictures, with {0} for the place. A text that is no number shows as it is. */
  setRank(rank: RankRange, medal: string = ResNameUtil.RANK_ITEM_ICON0): void {
    const { imgRank, imgRankBg, lblRank } = this;
    const [first, last] = readRank(rank);
    const hasMedal = first === last && first > 0 && first <= MEDALS;
    imgRank.visible = hasMedal;
    imgRank.source = hasMedal ? StringUtil.substitute(medal, first) : null;
    const other = typeof rank === 'string' && !/\d/.test(rank) ? rank : '';
    const isPlace = first > 0 && first === last;
    const text = isPlace ? String(first) : first > 0 ? `${first}-${last}` : other;
    lblRank.visible = !hasMedal && !!text;
    imgRankBg.visible = lblRank.visible && isPlace;
    if (lblRank.visible) fitText(lblRank, text, isPlace ? ROOM.place : ROOM.range, SIZES);
  }
}

/** A place in a ranking, in words. */
export class RankItem1View extends View('RankItem1Skin') {
  setRank(rank: RankRange): void {
    const [first, last] = readRank(rank);
    const isRange = first !== last;
    this.boxRank.visible = first > 0 && !isRange;
    this.fntRank.text = first;
    // More digits would cover the ring.
    this.fntRank.scale = Math.min(1, 1.6 / String(first).length);
    this.lblRank.visible = isRange;
    this.lblRank.text = `${first}-${last}`;
  }
}
