import { Module } from '#core/jumps/modules';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { cityBuildings } from '#core/mainScreen/cityBuildings';
import { ui } from '#core/views/UIMgr';
import { familyModel } from './FamilyModel.ts';
import { FamilyMyApplyView } from './FamilyMyApplyView.ts';
import { FamilyView } from './FamilyView.ts';

/** A member comes to his guild, everybody else to the list of those that he can join. */
function openGuild(): void {
  if (!ModuleOpenUtil.checkModuleOpenById(Module.guild, true)) return;
  if (familyModel.familyInfo) ui.show(FamilyView, { isReCall: true });
  else ui.popup(FamilyMyApplyView);
}

linkModel.register(Module.guild, { fun: openGuild });
linkModel.jumps.add('guild', openGuild);
cityBuildings.add('top', { moduleId: Module.guild, picture: 'zc_panel_gh_png' });
