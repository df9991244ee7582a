import { Module } from '#core/jumps/modules';
import { answerTips } from '#common/tips/tipFacts';
import { GridType } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { answerScene } from '#scene/asks';
import { titleModel } from './TitleModel.ts';

// What lower layers and other features want to know of the titles.

answerScene({ heroTitle: () => titleModel.showId });
answerTips({ isTitleActive: (id) => !!titleModel.getTitleInfo(id) });

// The item of a title that the player has is sold; any other leads to its title.
itemModel.uses.add('titles', ({ id, type }) => {
  if (type !== GridType.title || titleModel.isTitleAct(id)) return false;
  const { tab, index } = titleModel.getIndexById(id);
  linkModel.doLinkTo(Module.title, false, [], tab, index);
  return true;
});
