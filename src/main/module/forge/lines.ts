import { lanTxt } from '#pub';
import type { FormulaInputs } from '#core/tables/Formula';
import type { ForgeInfo } from '#protocol/forge';

/** One of the two ways in which parts of the equipment gain levels. */
export interface ForgeLine {
  /** In tables and messages. */
  readonly type: 1 | 2;
  readonly levelOf: (forge: ForgeInfo) => number;
  readonly inputs: (level: number) => FormulaInputs;
}

export const STRENGTHEN: ForgeLine = {
  type: 1,
  levelOf: ({ strengthenLevel }) => strengthenLevel,
  inputs: (level) => ({ FORGE_LEVEL: level }),
};
export const SOUL: ForgeLine = {
  type: 2,
  levelOf: ({ soulInjectLevel }) => soulInjectLevel,
  inputs: (level) => ({ SOUL_LEVEL: level }),
};

/** Masters reward totals. */
export const Master = { strengthen: 1, soul: 2, gem: 3, cloth: 4 } as const;

/** How a master is called and shown; `noun` is what he counts the levels of. */
export function masterLook(type: number): { name: string; noun: string; button: string; icon: string } {
  if (type === Master.cloth)
    return {
      name: lanTxt.k_581,
      noun: lanTxt.forgeCloth,
      button: 'dz_qh_btn_sy_png',
      icon: 'syht_icn_syht_png',
    };
  if (type === Master.gem)
    return { name: lanTxt.k_334, noun: lanTxt.k_338, button: 'dz_qh_btn_bs_png', icon: 'bsds_icn_bsds_png' };
  return { name: lanTxt.k_333, noun: lanTxt.k_337, button: 'dz_qh_btn_qh_png', icon: 'qhds_icn_qhds_png' };
}
