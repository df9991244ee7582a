import { fill, lanTxt, request } from '#pub';
import { ui } from '#core/views/UIMgr';
import type { BanquetLevelRow } from './tables.ts';
import { wedDinnerModel } from './WedDinnerModel.ts';

/** The key under which the player can switch off the question before a banquet. */
const ASK_KEY = 115;

/** Holds a banquet with the dishes and the chosen guests, after a question. Returns true if the request was sent. */
export async function holdBanquet(
  { id, name, condition }: BanquetLevelRow,
  dishes: readonly number[],
): Promise<boolean> {
  if (dishes.length !== condition) {
    ui.showMsg(lanTxt.k_2860);
    return false;
  }
  const guests = wedDinnerModel.selectVisitor.filter((guest) => guest > 0);
  if (!(await ui.ask(fill(lanTxt.k_2050, name), ASK_KEY))) return false;
  if (!request(9156).c_9157(id, [...dishes], guests)) return false;
  wedDinnerModel.isFirstOpenDish = wedDinnerModel.isCheckOpen = true;
  return true;
}
