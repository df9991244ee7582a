/*
 * Holds the numbers of the two jobs with their pictures and texts. The lookups of pictures and
 * texts test for job 1 alone, so 0, no job, is answered like job 2.
 */
import { lanTxt } from '#pub';

export const JOBS = [1, 2] as const;
export const otherJob = (job: number): number => (job === 2 ? 1 : 2);

const first = {
  picture: 'qhzy_icn_kz_png',
  emblem: 'zzyl_icn_kz_png',
  header: 'bdjn_icn_kz01_png',
  traitGround: 'jn_bg_sxb01_png',
  motto: 'jn_txt_01dtbf_png',
  bonusTitle: 'jn_txt_kzzzjc_png',
};
/**
 * Typed after `first`, so a picture added there must be added here too.
 */
const second: typeof first = {
  picture: 'qhzy_icn_js_png',
  emblem: 'zzyl_icn_js_png',
  header: 'bdjn_icn_js01_png',
  traitGround: 'jn_bg_sxb02_png',
  motto: 'jn_txt_02cxsc_png',
  bonusTitle: 'jn_txt_jszzjc_png',
};

export const jobPictures = (job: number): typeof first => (job === 1 ? first : second);
export const jobName = (job: number): string => (job === 1 ? lanTxt.k_880 : lanTxt.k_881);
export const jobTrait = (job: number): string => (job === 1 ? lanTxt.k_1168 : lanTxt.k_1169);
