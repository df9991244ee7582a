import { StringUtil } from '#pub';
import { View } from '../../core/View.ts';
import { ResNameUtil } from '../../core/ResNameUtil.ts';
import { fitText } from '../text/fitText.ts';

/** A place, or the first and the last one of a range, which may be joined by a comma. */
export type RankRange = number | string | readonly [first: number, last: number] | null | undefined;

const MEDALS = 3;
const SIZES = [24, 20, 17, 14];
/** A little wider than the badge: lists leave some room around it. */
const ROOM = 76;

/** First and last place; 0 where there is none. */
export function readRank(rank: RankRange): readonly [first: number, last: number] {
  const [first, last = first] = Array.isArray(rank)
    ? (rank as readonly number[])
    : String(rank ?? '')
        .split(/[,-]/)
        .map(Number);
  return [first || 0, last || 0];
}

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
    const text = first > 0 ? (first === last ? String(first) : `${first}-${last}`) : other;
    lblRank.visible = !hasMedal && !!text;
    // A range is wider than the ground.
    imgRankBg.visible = lblRank.visible && first > 0 && first === last;
    if (lblRank.visible) fitText(lblRank, text, ROOM, SIZES);
  }
}

/** The same in words. */
export class RankItem1View extends View('RankItem1Skin') {
  setRank(rank: RankRange): void {
    const [first, last] = readRank(rank);
    const isRange = first !== last;
    this.boxRank.visible = first > 0 && !isRange;
    this.fntRank.text = first;
    this.lblRank.visible = isRange;
    this.lblRank.text = `${first}-${last}`;
  }
}
