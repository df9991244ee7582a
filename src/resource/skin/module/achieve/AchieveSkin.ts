import type { SkinData } from '#engine';
import { hubBar, hubGround, hubPages, hubSize, hubTab } from '#skin/common/hub';

/** Pages above a bar of tabs. */
export const AchieveSkin = {
  ...hubSize,
  kids: [
    hubPages,
    hubGround,
    {
      ...hubBar,
      kids: [
        { ...hubTab, label: '图  鉴', tag: 0, moduleId: 76, x: 0 },
        { ...hubTab, label: '圣  物', tag: 1, moduleId: 12, x: 102 },
        { ...hubTab, label: '战  宠', tag: 2, moduleId: 170, x: 204 },
        { ...hubTab, label: '法  阵', tag: 3, moduleId: 90, x: 306 },
      ],
    },
  ],
} as const satisfies SkinData;
