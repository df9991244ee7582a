import type { SkinData } from '#engine';
import { hubGround, hubPages, hubSize, hubTab, mainHubBar } from '#skin/common/hub';

/** All that is forged on the equipment, each way on a tab. */
export const DuanZaoSkin = {
  ...hubSize,
  kids: [
    hubPages,
    hubGround,
    {
      ...mainHubBar,
      kids: [
        { ...hubTab, label: '打  造', tag: 0, moduleId: 3, x: 0 },
        { ...hubTab, label: '强  化', tag: 1, moduleId: 27, x: 102 },
        { ...hubTab, label: '精  炼', tag: 2, moduleId: 29, x: 204 },
        { ...hubTab, label: '宝  石', tag: 3, moduleId: 28, x: 306 },
        { ...hubTab, label: '刻  印', tag: 4, moduleId: 5, x: 408 },
        { ...hubTab, label: '附  魔', tag: 5, moduleId: 94, x: 510 },
      ],
    },
  ],
} as const satisfies SkinData;
