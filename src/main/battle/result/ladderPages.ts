import { FailDefaultView } from './FailDefaultView.ts';
import { fieldsOf, type ResultVo } from './ResultVo.ts';
import { WinSubView } from './WinSubView.ts';
import { View } from '#core/views/View';
import { winFailModel } from './BattleWinFailModel.ts';
import { divisionText, emblemOf, STAR_ROW_UP_TO, type StarChange } from './division.ts';
import { StarEffect } from './StarEffect.ts';

/**
 * The number of stars with which the animation begins. In another stage stars are counted from 0. After a rise they
 * appear one by one; after a fall one star of the lower stage disappears.
 */
function starsBefore(
  { oldD, oldS, oldX, newD, newS, newX }: StarChange,
  isWon: boolean,
  most: number,
): number {
  if (oldD === newD && oldS === newS) return oldX;
  return isWon ? 0 : Math.max(newX, Math.min(newX + 1, most));
}

/** The division after a fight, and how its stars have changed. */
export class LadderChangeView extends View('LadderChangeSkin') {
  private effect: StarEffect | undefined;

  showChange(result: ResultVo, isWon: boolean): void {
    const { changeStar } = fieldsOf<{ changeStar: StarChange }>(result);
    this.visible = !!changeStar;
    if (!changeStar) return;
    const { newD, newS, newX } = changeStar;
    const row = winFailModel.getCfg(result.playsType, newD);
    this.imgDw.source = emblemOf(row, result.playsType);
    this.lblDw.text = divisionText(row, newS);
    const stars = this.grpLit.children;
    this.grpStars.visible = newD <= STAR_ROW_UP_TO && newX <= stars.length;
    this.grpCount.visible = !this.grpStars.visible;
    this.lblCount.text = `X${newX}`;
    for (const [i, star] of stars.entries()) star.visible = i < newX;
    const most = Number(row?.['stars'] ?? row?.['star'] ?? stars.length);
    for (const [i, star] of this.grpDim.children.entries()) star.visible = i < most;
    this.effect = new StarEffect(stars, this.grpStars);
    this.effect.play(starsBefore(changeStar, isWon, most), newX, stars.length);
  }
  override destroy(): void {
    this.effect?.clear();
  }
}

export class WinLadderView extends View('WinLadderSkin', WinSubView) {
  override setData(result: ResultVo): void {
    this.changeView.showChange(result, true);
    this.txtDouble.visible = !!fieldsOf<{ isDouble: number }>(result).isDouble;
  }
}

/** The division stands between the rewards and the ways to grow. */
export class FailLadderView extends View('FailLadderSkin', FailDefaultView) {
  protected override readonly bodyState = 'withDivision';

  override setData(result: ResultVo): void {
    super.setData(result);
    this.changeView.showChange(result, false);
  }
}
