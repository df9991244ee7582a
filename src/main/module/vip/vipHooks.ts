/*
 * Gives conditions and chat functions that read monthCardModel when they are called, not copied
 * values.
 */
import { conditionValues } from '#core/conditions/conditionValues';
import { answerChat } from '#module/chat/chatAsks';
import { monthCardModel } from './MonthCardModel.ts';

conditionValues.add('SUPERME', () => monthCardModel.supremeTime);
answerChat({ vipCard: () => monthCardModel.cardMark });
