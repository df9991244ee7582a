import type { SkinData } from '#engine';
import { hubGround, hubPages, hubSize, hubTab, mainHubBar } from '#skin/common/hub';

/** The pages of the character above a bar of tabs. */
export const RoleSkin = {
  ...hubSize,
  kids: [
    hubPages,
    hubGround,
    {
      ...mainHubBar,
      kids: [
        { ...hubTab, label: '装  备', tag: 0, moduleId: 1, x: 0 },
        { ...hubTab, label: '爵  位', tag: 1, moduleId: 16, x: 102 },
        { ...hubTab, label: '职业进阶', tag: 2, moduleId: 7, x: 204 },
        { ...hubTab, label: '属  性', tag: 3, moduleId: 804, x: 306 },
      ],
    },
  ],
} as const satisfies SkinData;
