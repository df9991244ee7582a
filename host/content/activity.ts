/*
 * Supplies what the activities share: the notice for one that is over, the tabs' texts and the
 * pictures of buttons.
 */
import type { Content } from '../Content.ts';

/** The row of `sysMSG` for a request to an activity that has ended. */
export const ACTIVITY_OVER = 99_522;

/**
 * The row takes its id from the exported constant, so code that shows the notice can't drift from
 * it.
 */
export const tables: Content['tables'] = {
  sysMSG: [{ id: ACTIVITY_OVER, type: 6, des: '活动已结束' }],
};

export const texts = {
  k_1229: '活动{0}没有配置面板类型',
  tab_fourteenDayLogin: '登录豪礼',
  tab_limitPuzzle: '限时任务',
  tab_limitPuzzle1: '限时任务',
  tab_limitPuzzle2: '限时任务',
  tab_aWeekLogin: '限时登录',
} as const;

/** The halls' buttons. */
export const pictures: Content['pictures'] = {
  btn_fun_122_png: { shows: ['star', 'red', 'amber'] },
  btn_fun_131_png: { shows: ['gift', 'violet', 'ruby'] },
  btn_fun_137_png: { shows: ['trophy', 'red', 'amber'] },
  btn_fun_400_png: { shows: ['trophy', 'violet', 'amber'] },
  btn_fun_402_png: { shows: ['swords', 'blue', 'azure'] },
  btn_fun_500_png: { shows: ['crown', 'rose', 'amber'] },
};
