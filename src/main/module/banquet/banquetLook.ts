import type { Group, Img, Label } from '#engine';
import { fill, lanTxt } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { Bonus, type BanquetLevelRow } from './tables.ts';
import { WedDinnerRoleView } from './WedDinnerRoleView.ts';

export const nameOf = (level: number | undefined): string | null => (level ? `xw_txt_0${level}_png` : null);
export const iconOf = (level: number | undefined): string | null => (level ? `xw_icn_0${level}_png` : null);
export const minutes = ({ time }: BanquetLevelRow): number => time / 60;

interface TickParts {
  readonly imgExp: Img;
  readonly lblExp: Label;
  readonly lblExpTime: Label;
  readonly imgMoney: Img;
  readonly lblMoney: Label;
  readonly lblMoneyTime: Label;
}

/** Shows the rewards that everybody in the house gets, with the interval and the bonus of housekeepers. */
export function showTicks(parts: TickParts, row: BanquetLevelRow, bonusOf: (type: number) => number): void {
  const every = row.time / row.rewardTimes + lanTxt.k_499;
  const [experience, money] = row.reward;
  const lines = [
    [experience, Bonus.experience, parts.imgExp, parts.lblExp, parts.lblExpTime],
    [money, Bonus.money, parts.imgMoney, parts.lblMoney, parts.lblMoneyTime],
  ] as const;
  for (const [reward, type, icon, amount, time] of lines) {
    const bonus = bonusOf(type);
    const base = reward?.value ?? 0;
    icon.source = (reward && gridModel.getGridSourceById(reward.key)?.icon) ?? null;
    amount.text = bonus > 0 ? `(${base} + ${bonus})` : base;
    time.text = every;
  }
}

/** Creates the seats: side by side in one place, or in two columns at both sides of a table. */
export function showSeats(
  places: readonly Group[],
  count: number,
  guestAt: (seat: number) => number | undefined,
  isRunning = false,
): void {
  for (const place of places) place.removeChildren();
  for (let seat = 0; seat < count; seat++) {
    const view = places[seat % places.length]!.addChild(new WedDinnerRoleView());
    const at = Math.floor(seat / places.length);
    if (places.length > 1) view.y = at * ROW;
    else view.x = at * SEAT;
    view.updateRenderInfo(guestAt(seat) ?? -1, seat, isRunning);
  }
}
const SEAT = 90;
const ROW = 122;

/** Shows what more decoration would allow. At the highest level, the label is hidden. */
export function showNext(
  label: Label,
  text: string,
  next: { readonly missing: number; readonly count: number } | undefined,
): void {
  label.visible = !!next;
  if (next) label.textFlow = fill(text, next.missing, next.count);
}
