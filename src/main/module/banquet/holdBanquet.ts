import { fill, lanTxt, request } from '#pub';
import { ui } from '#core/views/UIMgr';
import type { BanquetLevelRow } from './tables.ts';
import { wedDinnerModel } from './WedDinnerModel.ts';

/** The player may choose not to be asked again before a banquet: a key of its own, as it costs dishes. */
const QUESTION = 115;

/** Holds a banquet with these dishes and the chosen guests, if the player really wants to: true if it was asked for. */
export async function holdBanquet(
  { id, name, condition }: BanquetLevelRow,
  dishes: readonly number[],
): Promise<boolean> {
  if (dishes.length !== condition) {
    ui.showMsg(lanTxt.k_2860);
    return false;
  }
  const guests = wedDinnerModel.selectVisitor.filter((guest) => guest > 0);
  if (!(await ui.ask(fill(lanTxt.k_2050, name), QUESTION))) return false;
  if (!request(9156).c_9157(id, [...dishes], guests)) return false;
  wedDinnerModel.isFirstOpenDish = wedDinnerModel.isCheckOpen = true;
  return true;
}
