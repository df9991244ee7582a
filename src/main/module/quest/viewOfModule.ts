import { Module } from '#core/jumps/modules';
import { linkModel } from '#core/jumps/LinkModel';
import type { Component } from '#core/views/Component';
import { ui } from '#core/views/UIMgr';

/** The guild's module opens the hall for its members, and the list of guilds for everybody else. */
const GUILD_VIEWS = ['FamilyView', 'FamilyMyApplyView'] as const;

/** The view of a module, while it is on the stage. */
export function viewOfModule(moduleId: number | undefined): Component | undefined {
  const cls = linkModel.getViewClass(moduleId ?? 0);
  const views =
    moduleId === Module.guild
      ? GUILD_VIEWS.map((name) => ui.getViewByName(name))
      : [cls && ui.getViewByName(cls)];
  return views.find((view) => view?.stage);
}
