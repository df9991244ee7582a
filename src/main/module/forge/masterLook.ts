import { lanTxt } from '#pub';
import { Master } from './lines.ts';

interface MasterLook {
  readonly name: string;
  /** A picture that replaces the name at the head of the master's popup. */
  readonly title?: string;
  /** The word for the things whose levels the master counts. */
  readonly noun: string;
  readonly button: string;
  readonly icon: string;
}

/** How a master with levels is called and shown. */
export function masterLook(type: number): MasterLook {
  if (type === Master.gem)
    return { name: lanTxt.k_334, noun: lanTxt.k_338, button: 'dz_qh_btn_bs_png', icon: 'bsds_icn_bsds_png' };
  if (type !== Master.cloth)
    return { name: lanTxt.k_333, noun: lanTxt.k_337, button: 'dz_qh_btn_qh_png', icon: 'qhds_icn_qhds_png' };
  return {
    name: lanTxt.k_581,
    title: 'xz_title_syht_png',
    noun: lanTxt.k_582,
    button: 'dz_qh_btn_sy_png',
    icon: 'xz_icn_syht_png',
  };
}
