import { besideGoddess, hub } from '#skin/common/hub';

/** Pages above a bar of tabs. */
export const AchieveSkin = hub(
  [
    { label: '图  鉴', moduleId: 76 },
    { label: '圣  物', moduleId: 12 },
    { label: '战  宠', moduleId: 170 },
    { label: '法  阵', moduleId: 90 },
  ],
  besideGoddess,
);
