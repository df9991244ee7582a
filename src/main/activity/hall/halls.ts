import { Module } from '#core/jumps/modules';
import { linkModel } from '#core/jumps/LinkModel';
import { Registry } from '#core/Registry';
import type { ViewClass } from '#core/views/ShowOpt';

interface HallTraits {
  /** Pictures of the frame. */
  readonly title?: string;
  readonly frame?: string;
  /** A link to the hall may name the index of a tab. */
  readonly takesTab?: boolean;
  readonly openViewTween?: { readonly type: number; readonly scale: number };
}

const USUAL = { title: 'hddt_txt_hddt_png', frame: 'fldt_bg_diku_png' } as const;
const traits: Readonly<Record<number, HallTraits>> = {
  [Module.bargains]: { title: 'hddt_txt_thhd_png' },
  [Module.monthHonour]: { title: 'rysb_txt_rysb_png' },
  [Module.mergedServers]: { title: 'hfhd_title_hfhd_png' },
  [Module.speedTurn]: {
    title: 'sgmh_title_pdlmh_png',
    takesTab: true,
    openViewTween: { type: 1, scale: 0.1 },
  },
  [Module.festival]: { title: 'hddt_txt_dwj_png' },
  [Module.festivalBoss]: { title: 'hddt_txt_xzxl_png', takesTab: true },
  [Module.lanternFestival]: { takesTab: true },
  [Module.springFestivalBoss]: { takesTab: true },
  [Module.christmasBoss]: { takesTab: true },
};
export const hallTraits = (moduleId: number): HallTraits & { title: string; frame: string } => ({
  ...USUAL,
  ...traits[moduleId],
});

export const halls = new Registry<number, ViewClass>('Hall of module');

/**
 * Makes a view the hall of a module. Each hall needs its own class, because the frame finds the module by the class.
 */
export function registerHall(moduleId: number, hall: ViewClass): void {
  halls.add(moduleId, hall);
  linkModel.register(moduleId, { openView: hall });
}
