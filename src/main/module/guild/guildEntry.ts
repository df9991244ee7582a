import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { cityBuildings } from '#core/mainScreen/cityBuildings';
import { ui } from '#core/views/UIMgr';
import { familyModel } from './FamilyModel.ts';
import { FamilyMyApplyView } from './FamilyMyApplyView.ts';
import { FamilyView } from './FamilyView.ts';
import { GuildModule } from './tables.ts';

/** A member comes to his guild, everybody else to the list of those that he can join. */
function openGuild(): void {
  if (!ModuleOpenUtil.checkModuleOpenById(GuildModule.hall, true)) return;
  if (familyModel.familyInfo) ui.show(FamilyView, { isReCall: true });
  else ui.popup(FamilyMyApplyView);
}

linkModel.register(GuildModule.hall, { fun: openGuild });
linkModel.jumps.add('guild', openGuild);
cityBuildings.add('top', { moduleId: GuildModule.hall, picture: 'zc_panel_gh_png' });
