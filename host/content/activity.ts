export const texts = {
  k_1229: '活动{0}没有配置面板类型',
  tab_fourteenDayLogin: '登录豪礼',
  tab_limitPuzzle: '限时任务',
  tab_limitPuzzle1: '限时任务',
  tab_limitPuzzle2: '限时任务',
  tab_aWeekLogin: '限时登录',
};
