/*
 * Registers, on import, where item code finds the counts of dishes and how a house gets its
 * banquet button.
 */
import { itemModel } from '#core/items/ItemModel';
import { answerHouse } from '#module/house/houseAsks';
import { WedDinnerBtnView } from './WedDinnerBtnView.ts';
import { wedDinnerModel } from './WedDinnerModel.ts';

itemModel.stores.add('dish', (id) => wedDinnerModel.getCountById(id));
answerHouse({ banquetButton: () => new WedDinnerBtnView() });
