import { observer, purchase } from '#pub';
import { answerTips } from '#common/tips/tipFacts';
import { CONDITIONS_CHANGED, LOOK_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { answerMain } from '#core/mainScreen/asks';
import { ui } from '#core/views/UIMgr';
import { redrawHero } from '#scene/world';
import { answerChat } from '#module/chat/chatAsks';
import { answerSkillFamilies } from '#module/goddessTips/goddessTipsAsks';
import { dressModel } from './DressModel.ts';
import { dressupModel } from './DressupModel.ts';
import { DressUpView } from './DressUpView.ts';
import { DRESS_UP_CHANGED } from './events.ts';

// Answers to the questions of lower layers and other features about the player's look.

/** The `useType` of items that activate a head or a frame. */
const DRESS_UP = 5;

answerMain({ head: () => dressupModel.head });
answerChat({
  look() {
    const { head, headFrame, chatFrame } = dressupModel;
    return { head, headFrame, chatFrame };
  },
});
answerSkillFamilies({ totalFashionLevel: () => dressModel.getTotalFashionLevel() });

answerTips({ isDressUpActive: (itemId) => dressupModel.isDressUpAct(itemId) });
itemModel.useChecks.add('dressUp', ({ id }) => dressupModel.isDressUpAct(id));
observer.on(DRESS_UP_CHANGED, () => observer.post(CONDITIONS_CHANGED), dressupModel);

// Using the item of a timed entry activates or prolongs the entry at once. For one that lasts, the player activates it
// in the popup; if he has it already, the item can only be sold.
itemModel.uses.add('dressUp', ({ id }, _count, use) => {
  const row = use?.useType === DRESS_UP ? dressupModel.getDressUpCfgById(id) : undefined;
  if (!row || (!row.duration && dressupModel.isDressUpAct(id))) return false;
  if (row.duration) purchase(8201).c_8202(row.id);
  ui.popup(DressUpView, { tab: row.type - 1, childTab: dressupModel.getIndexById(id) });
  return true;
});

observer.on(LOOK_CHANGED, redrawHero, dressModel);
