import { lanTxt, request } from '#pub';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { type ResolveKind, ResolveView } from '#common/frame/ResolveView';
import { abyssEquip } from './AbyssEquipModel.ts';
import { INSCRIPTIONS_RESOLVED } from './events.ts';
import type { MingWenDetail } from './records.ts';
import { qualityOf, resolvedInto } from './tables.ts';

/** The player is asked before he resolves inscriptions of this quality or a higher one, or washed ones. */
const RARE = 5;

const inscriptions: ResolveKind<MingWenDetail & { select: boolean }> = {
  done: INSCRIPTIONS_RESOLVED,
  candidates: () =>
    abyssEquip.bagMingwens
      .map((info) => ({ ...info, select: false }))
      .sort((a, b) => qualityOf(a) - qualityOf(b)),
  qualityOf,
  yieldOf: resolvedInto,
  async resolve(chosen) {
    const isPrecious = chosen.some((info) => qualityOf(info) >= RARE || info.costNum > 0);
    if (isPrecious && !(await ui.ask(lanTxt.usesUpPrecious))) return false;
    return request(11568).c_11567(chosen.map(({ index }) => index));
  },
};

/** Turns spare inscriptions into the material that washing costs. */
export class MingWenResolveView extends View('MingWenResolveSkin', ResolveView) {
  override onOpen(): void {
    this.begin(this.lstMingWen, inscriptions);
  }
}
