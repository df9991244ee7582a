import type { SkinData } from '#engine';
import { hubGround, hubPages, hubSize, hubTab, mainHubBar } from '#skin/common/hub';

/** What makes the hero stronger in fights: skills, god books, scriptures and runes. */
export const SkillMainSkin = {
  ...hubSize,
  kids: [
    hubPages,
    hubGround,
    {
      ...mainHubBar,
      kids: [
        { ...hubTab, label: '技  能', tag: 0, moduleId: 11, x: 0 },
        { ...hubTab, label: '秘  卷', tag: 1, moduleId: 64, x: 102 },
        { ...hubTab, label: '圣  典', tag: 2, moduleId: 13, x: 204 },
        { ...hubTab, label: '符  文', tag: 3, moduleId: 6, x: 306 },
      ],
    },
  ],
} as const satisfies SkinData;
