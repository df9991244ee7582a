/*
 * Connects the contract's models and pages to the other modules as soon as it is imported. The
 * answers for the goddess module and the main screen are functions, so they read the models when
 * asked and not at import. Links to single tabs go through the link of their hub.
 */
import { Module } from '#core/jumps/modules';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { answerMain } from '#core/mainScreen/asks';
import { config } from '#core/tables/config';
import { answerGoddess } from '#module/goddess/goddessAsks';
import { goddessJiBan } from './GoddessJiBanModel.ts';
import { goddessStoryModel } from './GodessStroyModel.ts';
import { godHuiJuanModel } from './GodHuiJuanModel.ts';
import { godKanBanModel } from './GodKanBanModel.ts';
import { ContractTab, GodQiYueMain } from './GodQiYueMain.ts';

const DEVELOP = 14;
/** The modules that are tabs of a hub: module, hub, tab, tab inside that page. */
const TABS = [
  [Module.goddessStory, DEVELOP, 3, 0],
  [Module.goddessBoard, Module.contract, 0, ContractTab.board],
  [Module.pictureScroll, Module.contract, 0, ContractTab.scroll],
] as const;

answerGoddess({
  bondProps: (id) => goddessJiBan.getGodAddProp(id),
  bondRed: (id) => goddessJiBan.checkCanJiBan(id),
  contractProps: () => godHuiJuanModel.getGoddessPropByLv(),
  storyRed: (id) => goddessStoryModel.checkGoddessStoryRed(id),
});
answerMain({ shownGoddess: () => config.goddessEntrance?.get(godKanBanModel.wearId)?.head ?? '' });

linkModel.register(Module.contract, { openView: GodQiYueMain });
for (const [moduleId, hub, tab, childTab] of TABS) {
  // A closed module ends here, before the hub is opened. For `goddessBoard` the call goes to
  // `Module.contract` with tab 0 and the board as the tab inside it.
  const fun = () =>
    ModuleOpenUtil.checkModuleOpenById(moduleId, true) && linkModel.doLinkTo(hub, false, [], tab, childTab);
  linkModel.register(moduleId, { fun });
}
