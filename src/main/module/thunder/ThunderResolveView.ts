/*
 * Connects the bag's pieces to the common resolve page: `pieces` tells it what to list, what each
 * piece yields and how to resolve the chosen ones. `begin` receives it on opening, together with
 * the list to fill.
 */
import { lanTxt, request } from '#pub';
import { type ResolveKind, ResolveView } from '#common/frame/ResolveView';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { THUNDER_RESOLVED } from './events.ts';
import { thunderModel, type ThunderResolveInfo } from './ThunderModel.ts';

/** The player is asked before he resolves pieces of this quality or a higher one, or with stars. */
const RARE = 5;

const pieces: ResolveKind<ThunderResolveInfo> = {
  done: THUNDER_RESOLVED,
  candidates: () => thunderModel.getThunderResolveInfos(),
  qualityOf: ({ quality }) => quality,
  yieldOf: ({ equip: { equip } }) =>
    ComUtil.convertFormulaKVData(config.thunderEquip.get(equip?.id)?.decompose, {
      THUNDER_STAR: equip?.star ?? 0,
    }),
  sortsYield: true,
  nothingChosen: () => lanTxt.thunderNothingChosen,
  async resolve(chosen) {
    const isPrecious = chosen.some(({ quality, equip: { equip } }) => quality >= RARE || !!equip?.star);
    // One piece of quality 5, or with a single star, puts the whole choice behind one question; a
    // refusal sends nothing. Plain pieces up to quality 4 go without asking.
    if (!isPrecious || (await ui.ask(lanTxt.usesUpPrecious)))
      request(9807).c_9806(chosen.map(({ equip }) => equip.index));
    return false;
  },
};

export class ThunderResolveView extends View('ThunderResolveSkin', ResolveView) {
  override onOpen(): void {
    this.begin(this.lstThunder, pieces);
  }
}
