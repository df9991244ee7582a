/*
 * Registers functions that read wingModel, so that code which can't import it still gets wing
 * values. Each function reads the model when it is called, so no value is kept here that could go
 * stale.
 */
import { observer } from '#pub';
import { conditionValues } from '#core/conditions/conditionValues';
import { looks } from '#core/player/looks';
import { redrawHero } from '#scene/world';
import { answerDress } from '#module/dress/dressAsks';
import { answerSkillFamilies } from '#module/goddessTips/goddessTipsAsks';
import { SHOWN_WING_CHANGED } from './events.ts';
import { wingModel } from './WingModel.ts';

// Answers to the questions of lower layers and other features about the wing.

looks.ownWingId = () => wingModel.illusionId;
conditionValues.add('WINGLEVEL', () => wingModel.level);
conditionValues.add('WINGPOWER', () => wingModel.allWingPower);
answerDress({ wingProps: () => wingModel.skinProps });
answerSkillFamilies({ totalWingStar: () => wingModel.getTotalWingStar() });

// Passing wingModel as the target ties this subscription to it.
observer.on(SHOWN_WING_CHANGED, redrawHero, wingModel);
