import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { answerMain } from '#core/mainScreen/asks';
import { config } from '#core/tables/config';
import { answerGoddess } from '#module/goddess/goddessAsks';
import { goddessJiBan } from './GoddessJiBanModel.ts';
import { goddessStoryModel, STORY_MODULE } from './GodessStroyModel.ts';
import { CONTRACT_MODULE, godHuiJuanModel, SCROLL_MODULE } from './GodHuiJuanModel.ts';
import { BOARD_MODULE, godKanBanModel } from './GodKanBanModel.ts';
import { ContractTab, GodQiYueMain } from './GodQiYueMain.ts';

const DEVELOP = 14;
/** Modules that are a tab of another one: which that is, its tab, and the one inside it. */
const TABS = [
  [STORY_MODULE, DEVELOP, 3, 0],
  [BOARD_MODULE, CONTRACT_MODULE, 0, ContractTab.board],
  [SCROLL_MODULE, CONTRACT_MODULE, 0, ContractTab.scroll],
] as const;

answerGoddess({
  bondProps: (id) => goddessJiBan.getGodAddProp(id),
  bondRed: (id) => goddessJiBan.checkCanJiBan(id),
  contractProps: () => godHuiJuanModel.getGoddessPropByLv(),
  storyRed: (id) => goddessStoryModel.checkGoddessStoryRed(id),
});
answerMain({ shownGoddess: () => config.goddessEntrance?.get(godKanBanModel.wearId)?.head ?? '' });

linkModel.register(CONTRACT_MODULE, { openView: GodQiYueMain });
for (const [moduleId, hub, tab, childTab] of TABS) {
  const fun = () =>
    ModuleOpenUtil.checkModuleOpenById(moduleId, true) && linkModel.doLinkTo(hub, false, [], tab, childTab);
  linkModel.register(moduleId, { fun });
}
