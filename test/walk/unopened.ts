/** Views that exist but that nothing in the game opens. */
export const unopened: readonly string[] = [
  'ActivityGoddessTipView',
  'AssistFightView',
  'FailSgzdView',
  'GodCallEffView',
  'RareRelicSkillGridView',
  'SgzdRwdDayView',
  'UnlockTaskView',
  'WedDinnerOpenView',
  'WedDinnerOpeningView',
  'WedRingLogView',
  'WedZhuFuTotalView',
  'WudiDieView',
];
