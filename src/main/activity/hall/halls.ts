import { linkModel } from '#core/jumps/LinkModel';
import { Registry } from '#core/Registry';
import type { ViewClass } from '#core/views/ShowOpt';

/** The buttons of these modules count down. */
export const FestivalModuleIds: readonly number[] = [
  230, 231, 232, 233, 700, 702, 703, 704, 705, 706, 707, 708, 709, 710, 711, 712, 713,
];
export const FestivalBossModuleIds: readonly number[] = [701, 798, 799];

/** What is special about a hall. */
interface HallTraits {
  /** Pictures of the frame. */
  readonly title?: string;
  readonly frame?: string;
  /** A link may name the place of a tab. */
  readonly takesTab?: boolean;
  readonly openViewTween?: { readonly type: number; readonly scale: number };
}

const USUAL = { title: 'hddt_txt_hddt_png', frame: 'fldt_bg_diku_png' } as const;
const traits: Readonly<Record<number, HallTraits>> = {
  131: { title: 'hddt_txt_thhd_png' },
  230: { title: 'rysb_txt_rysb_png' },
  500: { title: 'hfhd_title_hfhd_png' },
  501: { title: 'sgmh_title_pdlmh_png', takesTab: true, openViewTween: { type: 1, scale: 0.1 } },
  700: { title: 'hddt_txt_dwj_png' },
  701: { title: 'hddt_txt_xzxl_png', takesTab: true },
  705: { takesTab: true },
  798: { takesTab: true },
  799: { takesTab: true },
};
export const hallTraits = (moduleId: number): HallTraits & { title: string; frame: string } => ({
  ...USUAL,
  ...traits[moduleId],
});

export const halls = new Registry<number, ViewClass>('Hall of module');

/** Makes a view the hall of a module. Each hall needs a class of its own: the frame finds the module by it. */
export function registerHall(moduleId: number, hall: ViewClass): void {
  halls.add(moduleId, hall);
  linkModel.register(moduleId, { openView: hall });
}
