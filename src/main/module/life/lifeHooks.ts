/*
 * Connects the life tree to the bag, the tips and the use of items, as a side effect of being
 * imported. The answers are functions that read `lifeTreeModel` when they are called, so they
 * follow its present state.
 */
import { Module } from '#core/jumps/modules';
import { lanTxt, purchase } from '#pub';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { answerSkillTips } from '#common/tips/skill/skillFacts';
import { answerTips } from '#common/tips/tipFacts';
import { bagModel } from '#module/bag/BagModel';
import { answerSkillFamilies } from '#module/goddessTips/goddessTipsAsks';
import { lifeTreeModel } from './LifeTreeModel.ts';

// Answers to the questions of the bag and the tips about the life tree.

const isLifeItem = (id: number): boolean => lifeTreeModel.lifeItems.includes(id);

bagModel.isLifeItem = isLifeItem;
answerTips({
  lifeUsesLeft: (id) => (isLifeItem(id) ? lifeTreeModel.getLastNum(id) : undefined),
  canUseLifeItem: () => lifeTreeModel.hasLifeItem,
});
answerSkillTips({ growth: (id) => lifeTreeModel.getSkillInfo(id) });
answerSkillFamilies({
  reinStage: () => lifeTreeModel.reinStage,
  nextLifeLevel: () => lifeTreeModel.lifeCfg.nxtCfg?.level,
});

// Returns true for each life item, even when nothing was used, and false for other items.
// `hasLifeItem` is good for one attempt: it is cleared even when no uses are left.
itemModel.uses.add('life', ({ id }, count) => {
  if (!isLifeItem(id)) return false;
  if (!lifeTreeModel.hasLifeItem) linkModel.doLinkTo(Module.lifeTree);
  else if (lifeTreeModel.getLastNum(id) <= 0) ui.showMsg(lanTxt.k_1134);
  else purchase(5303).c_5307(id, count);
  lifeTreeModel.hasLifeItem = false;
  return true;
});
