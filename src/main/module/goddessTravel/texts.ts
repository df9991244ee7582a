import { coloured, ColorUtil, fill, lanTxt, type Markup } from '#pub';
import type { GoddessRow } from '#module/goddess/GoddessModel';
import { MINUTE } from '#core/time/durations';
import type { GoddessTravelRow, TravelBonus } from './tables.ts';

/** The colour of times and of the realms' names. */
export const TIME_COLOUR = ColorUtil.ORANGE_S;

/** "2小时" or "1小时54分". */
export function timeText(ms: number): string {
  const minutes = Math.round(ms / MINUTE);
  const text = minutes % 60 ? lanTxt.goddessTravelTime : lanTxt.goddessTravelHours;
  return fill(text, Math.floor(minutes / 60), minutes % 60).markup;
}

export const colourOf = ({ quality }: GoddessRow): string =>
  ColorUtil.COLOR_STR[quality] ?? ColorUtil.NORMAL_S;

/** The view of a realm, behind the goddess who travels there. */
export const landPicture = (realmId: number): string => `nscz_bg_${realmId}_jpg`;

/** What a realm asks of a goddess. */
export const needText = ({ level, power }: GoddessTravelRow): Markup => fill(lanTxt.k_483, level, power);

/** The kinds of a level's bonus, in the order in which screens list them. */
export const bonusKinds = [
  ['money', 'k_751'],
  ['reward', 'k_752'],
  ['rare', 'k_753'],
  ['time', 'k_754'],
] as const satisfies readonly (readonly [kind: keyof TravelBonus, name: string])[];

/** "探险时长缩短 5%" */
export const bonusText = ([kind, name]: (typeof bonusKinds)[number], bonus: TravelBonus): Markup =>
  fill('{0} {1}', lanTxt[name], coloured(`${bonus[kind]}%`, ColorUtil.GREEN_S));
