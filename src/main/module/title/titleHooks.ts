import { Module } from '#core/jumps/modules';
import { purchase } from '#pub';
import { answerTips } from '#common/tips/tipFacts';
import { GridType } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { answerScene } from '#scene/asks';
import { titleModel } from './TitleModel.ts';

// Answers to the questions of lower layers and other features about titles.

answerScene({ heroTitle: () => titleModel.showId });
answerTips({ isTitleActive: (id) => !!titleModel.getTitleInfo(id) });

// Using an item of a title opens the title's page. If the player has the title already, the item prolongs a timed one;
// that of any other can only be sold.
itemModel.uses.add('titles', ({ id, type }) => {
  const title = titleModel.getcfgById(id);
  const isActive = titleModel.isTitleAct(id);
  if (type !== GridType.title || (isActive && !title?.duration)) return false;
  if (isActive) purchase(1650).c_1602(title!.id);
  else {
    const { tab, index } = titleModel.getIndexById(id);
    linkModel.doLinkTo(Module.title, false, [], tab, index);
  }
  return true;
});
