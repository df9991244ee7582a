/*
 * Draws a division into parts that the caller supplies, so the player's side and the opponent's
 * share the same rules. Divisions up to STAR_ROW_UP_TO show a row of stars; higher or unknown ones
 * show the starCount group instead.
 */
import type { Group, Img, Label } from '#engine';
import { ColorUtil } from '#pub';
import { emblemOf, STAR_ROW_UP_TO } from '#battle/result/division';
import { config } from '#core/tables/config';

export function setStar(row: Group, stars: number): void {
  // With 2 stars, children 0 and 1 keep their colour and the rest turn grey. A number above the
  // count of children lights them all.
  for (const [i, star] of row.children.entries()) star.filters = i < stars ? null : ColorUtil.FILTER_GRAY;
}

/** The parts that show a player's division, stage and stars. */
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
