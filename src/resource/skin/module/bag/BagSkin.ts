import type { SkinData } from '#engine';
import { hubGround, hubPages, hubSize, hubTab, mainHubBar } from '#skin/common/hub';

/** The pages of the bag above a bar of tabs. */
export const BagSkin = {
  ...hubSize,
  kids: [
    hubPages,
    hubGround,
    {
      ...mainHubBar,
      kids: [
        { ...hubTab, label: '装  备', tag: 0, moduleId: 2, x: 0 },
        { ...hubTab, label: '道  具', tag: 1, moduleId: 1002, x: 102 },
        { ...hubTab, label: '珍  宝', tag: 2, moduleId: 84, x: 204 },
        { ...hubTab, label: '合  成', tag: 3, moduleId: 75, x: 306 },
      ],
    },
  ],
} as const satisfies SkinData;
