/*
 * Registers the god books' answers with the models of conditions and items as soon as it is
 * imported, so those models need no import of the books. A risen stage, a claimed skill or a
 * secret upgrade also posts that conditions have changed, since the values given here may then
 * differ.
 */
import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import { conditionModel } from '#core/conditions/ConditionModel';
import { conditionValues } from '#core/conditions/conditionValues';
import { CONDITIONS_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { config } from '#core/tables/config';
import { BOOK_SKILL_CHANGED, BOOK_STAGE_ROSE, SECRET_CHANGED } from './events.ts';
import { godBookModel } from './GodBookModel.ts';
import { godBookSecretModel } from './GodBookSecretModel.ts';

// Answers to the questions of lower layers about the god books.

conditionValues.add('GODBOOK', (bookId) => godBookModel.getShownStage(bookId));
conditionValues.add('HEAVENLYPOWER', () => godBookModel.getTotalPower() + godBookSecretModel.combat);
for (const event of [BOOK_STAGE_ROSE, BOOK_SKILL_CHANGED, SECRET_CHANGED])
  observer.on(event, () => observer.post(CONDITIONS_CHANGED), godBookModel);
conditionModel.godBookName = (bookId) => godBookModel.getOneCfgById(bookId)?.nameStr;

itemModel.useChecks.add('godBooks', (_row, showMsg) =>
  godBookModel.getBookAllOpen(Module.godBookSecrets, showMsg),
);
// The result tells whether the item was a secret upgrade; for other ids nothing is done.
itemModel.uses.add('godBooks', ({ id }) => {
  const row = config.godBookUp.getCfgByProp('itemId', id);
  if (row) godBookSecretModel.use(row);
  return !!row;
});
