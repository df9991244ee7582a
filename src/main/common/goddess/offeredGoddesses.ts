import type { Img } from '#engine';
import { common, config } from '#core/tables/config';
import type { NewGodRow } from '#scene/unit/rows';
import { namePicture, pictureOf, SHORT_NAMES } from './portraits.ts';

const OFFERED = 2002;
const MAX_OFFERED = 3;
/** The pictures of the goddesses' names, in the order in which the goddesses are offered. */
const NAMES = Object.values(SHORT_NAMES).map(namePicture);

interface ChoiceParts {
  readonly imgTro1: Img;
  readonly imgTro2: Img;
  readonly img_name: Img;
}

/** The goddesses of whom a newcomer chooses one. */
export const offeredGoddesses = (): NewGodRow[] =>
  common(OFFERED)
    .split(',')
    .slice(0, MAX_OFFERED)
    .flatMap((id) => config.newGod?.get(id) ?? []);

/** Shows the name and the introduction of the goddess at index `place`, and marks her head. */
export function introduce(
  { imgTro1, imgTro2, img_name }: ChoiceParts,
  heads: readonly { select: boolean }[],
  place: number,
  row: NewGodRow | undefined,
): void {
  heads.forEach((head, at) => (head.select = at === place));
  imgTro1.source = pictureOf(row?.introduce1);
  imgTro2.source = pictureOf(row?.introduce2);
  img_name.source = NAMES[place]!;
}
