import { Module } from '#core/jumps/modules';
import { answerTips } from '#common/tips/tipFacts';
import { GridType } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { answerScene } from '#scene/asks';
import { titleModel } from './TitleModel.ts';

// Answers to the questions of lower layers and other features about titles.

answerScene({ heroTitle: () => titleModel.showId });
answerTips({ isTitleActive: (id) => !!titleModel.getTitleInfo(id) });

// Using an item of a title opens the title's page. If the player has the title already, the item can only be sold.
itemModel.uses.add('titles', ({ id, type }) => {
  if (type !== GridType.title || titleModel.isTitleAct(id)) return false;
  const { tab, index } = titleModel.getIndexById(id);
  linkModel.doLinkTo(Module.title, false, [], tab, index);
  return true;
});
