import type { ComponentProps, Group, Img, KindOf } from '#engine';
import { ColorUtil, fill, lanTxt, MovieClip } from '#pub';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { energyStage } from './tables.ts';
import { thunderModel } from './ThunderModel.ts';
import type { ThunderSlot } from './ThunderSlot.ts';

declare module '#engine' {
  interface Kinds {
    ThunderEnergyItemView: KindOf<ThunderEnergyItemView, ComponentProps>;
  }
}

const BAR = { width: 139, low: 'lt_bar_00_png', high: 'lt_bar_01_png' };
const INTACT = 3;
/** The y of each part's animation, from part 1 on. */
const OFFSETS = [25, 35, 40, 25, 25, 25];

export function showEnergyBar(bar: Img, energy: number, { width, low, high }: typeof BAR): void {
  bar.source = energyStage(energy) === INTACT ? high : low;
  bar.width = (width * energy) / (thunderModel.maxEnergyLvl || 1);
}

/** A part's animation; grey and still where nothing is worn. */
export function showPart(box: Group, url: string, isWorn: boolean): void {
  box.filters = isWorn ? null : ColorUtil.FILTER_GRAY;
  MovieClip.addDisplayMc(box, { url, endFrame: isWorn ? 0 : 1 }, true);
}

/** A slot on the ring of the energy page. */
export class ThunderEnergyItemView extends View('ThunderEnergyItemSkin') {
  /** The name of the animation that the slot shows. */
  showUrl = '';

  setEnergyInfo({ row, energy, extractLv, type }: ThunderSlot, part: number): void {
    const { thunderEquip } = config;
    const look =
      row ??
      thunderEquip.getCfgByProp(['type', 'part'], [type, part]) ??
      thunderEquip.getCfgByProp('part', part);
    this.showUrl = look ? look.partRes + energyStage(energy) : '';
    this.boxIcon.y = OFFSETS[part - 1] ?? 0;
    showPart(this.boxIcon, this.showUrl, !!row);
    showEnergyBar(this.imgBar, row ? energy : 0, BAR);
    this.lblExtract.textFlow = fill(lanTxt.k_1828, extractLv);
  }
}
