import { besideGoddess, hub } from '#skin/common/hub';

/** What makes the hero stronger in fights: skills, god books, scriptures and runes. */
export const SkillMainSkin = hub(
  [
    { label: '技  能', moduleId: 11 },
    { label: '秘  卷', moduleId: 64 },
    { label: '圣  典', moduleId: 13 },
    { label: '符  文', moduleId: 6 },
  ],
  besideGoddess,
);
