import { lanTxt, StringUtil } from '#pub';
import { Play } from '#core/play/playTypes';

// The divisions of the arena and of the ladder across servers.

/** Division, stage and stars before and after a fight. */
export interface StarChange {
  readonly oldD: number;
  readonly oldS: number;
  readonly oldX: number;
  readonly newD: number;
  readonly newS: number;
  readonly newX: number;
  readonly skip?: boolean;
}

/** Up to this division the stars of a stage stand in a row; above it they are counted. */
export const STAR_ROW_UP_TO = 3;

type Division = { readonly icon?: unknown; readonly name?: unknown } | undefined;

/** The ladder across servers names its emblems in full. */
export function emblemOf(row: Division, playType: number = Play.arena): string | null {
  if (!row?.icon) return null;
  return `${playType === Play.arena ? 'tt_icn_' : ''}${row.icon as string}_png`;
}
export const divisionText = (row: Division, stage: number): string =>
  StringUtil.substitute(lanTxt.pvpDivision, row?.name ?? '', stage);
