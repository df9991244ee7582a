import { linkModel } from '#core/jumps/LinkModel';
import type { Component } from '#core/views/Component';
import { ui } from '#core/views/UIMgr';

/** It opens the hall for a member of a guild, and the list of guilds for everybody else. */
const GUILD = { moduleId: 21, views: ['FamilyView', 'FamilyMyApplyView'] } as const;

/** The view of a module, while it is on the stage. */
export function viewOfModule(moduleId: number | undefined): Component | undefined {
  const cls = linkModel.getViewClass(moduleId ?? 0);
  const views =
    moduleId === GUILD.moduleId
      ? GUILD.views.map((name) => ui.getViewByName(name))
      : [cls && ui.getViewByName(cls)];
  return views.find((view) => view?.stage);
}
