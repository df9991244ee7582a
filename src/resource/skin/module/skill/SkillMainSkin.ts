import { Module } from '#core/jumps/modules';
import { besideGoddess, hub } from '#skin/common/hub';

/** The hub of skills, god books, scriptures and runes. */
export const SkillMainSkin = hub(
  [
    { label: '技  能', moduleId: Module.skill },
    { label: '秘  卷', moduleId: Module.godBook },
    { label: '圣  典', moduleId: Module.scripture },
    { label: '符  文', moduleId: Module.rune },
  ],
  besideGoddess,
);
