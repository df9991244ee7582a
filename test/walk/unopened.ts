/** Views that are built and that nothing in the game opens; the damage meter `TestDpsView` needs a typed command. */
export const unopened: readonly string[] = [
  'ActivityGoddessTipView',
  'AssistFightView',
  'FailSgzdView',
  'GodCallEffView',
  'RareRelicSkillGridView',
  'SgzdRwdDayView',
  'TestDpsView',
  'UnlockTaskView',
  'WedDinnerOpenView',
  'WedDinnerOpeningView',
  'WedRingLogView',
  'WedZhuFuTotalView',
  'WudiDieView',
];
