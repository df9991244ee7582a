import { Module } from '#core/jumps/modules';
import { besideGoddess, hub } from '#skin/common/hub';

/** The hub of the collections: pages above a bar of tabs. */
export const AchieveSkin = hub(
  [
    { label: '图  鉴', moduleId: Module.codex },
    { label: '圣  物', moduleId: Module.relic },
    { label: '战  宠', moduleId: Module.pet },
    { label: '法  阵', moduleId: Module.formation },
  ],
  besideGoddess,
);
