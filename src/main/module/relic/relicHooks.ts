/*
 * Importing this registers the relics' values for conditions and the scene, and redraws the hero
 * when the fighting relic changes.
 */
import { observer } from '#pub';
import { conditionValues } from '#core/conditions/conditionValues';
import { answerScene } from '#scene/asks';
import { redrawHero } from '#scene/world';
import { FIGHTING_RELIC_CHANGED } from './events.ts';
import { relicModel } from './RelicModel.ts';

conditionValues.add('RELICPOWER', () => relicModel.getTotalPower());
// Gives 1 or 0: a relic without any level or advance counts as 0.
conditionValues.add('RELICID', (relicId) => {
  const info = relicModel.getBaseData(relicId);
  return Number(!!info && (info.level > 0 || info.advanceLevel > 0));
});

answerScene({ heroRelic: () => relicModel.fightId });

observer.on(FIGHTING_RELIC_CHANGED, redrawHero, relicModel);
