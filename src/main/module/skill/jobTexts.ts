/*
 * Picks the name, trait and picture of a job; a number other than 1 gets those of job 2.
 */
import { lanTxt } from '#pub';

export const jobName = (job: number): string => (job === 1 ? lanTxt.k_880 : lanTxt.k_881);
export const jobTrait = (job: number): string => (job === 1 ? lanTxt.k_1168 : lanTxt.k_1169);
export const jobPicture = (job: number): string => (job === 1 ? 'qhzy_icn_kz_png' : 'qhzy_icn_js_png');
