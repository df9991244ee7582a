import type { Group, Img, Label } from '#engine';
import { ColorUtil, lanTxt, StringUtil } from '#pub';
import { Play } from '#core/play/playTypes';
import { config } from '#core/tables/config';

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

export function setStar(row: Group, stars: number): void {
  for (const [i, star] of row.children.entries()) star.filters = i < stars ? null : ColorUtil.FILTER_GRAY;
}

/** The parts that show where somebody stands in the arena. */
export interface DivisionBox {
  readonly emblem: Img;
  readonly title: Img;
  readonly stage: Label;
  readonly starRow: Group;
  readonly starCount: Group;
  readonly count: Label;
}

export function showDivision(
  box: DivisionBox,
  { dan, stage, star }: Record<'dan' | 'stage' | 'star', number>,
): void {
  const row = config.ladder.get(dan);
  box.emblem.source = emblemOf(row);
  box.title.source = row ? `tt_txt_${row.icon}_png` : null;
  box.stage.text = stage;
  box.starRow.visible = !!row && dan <= STAR_ROW_UP_TO;
  box.starCount.visible = !box.starRow.visible;
  setStar(box.starRow, star);
  box.count.text = `X${star}`;
}
