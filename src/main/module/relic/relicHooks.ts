import { observer } from '#pub';
import { conditionValues } from '#core/conditions/conditionValues';
import { answerScene } from '#scene/asks';
import { map, myPlayer } from '#scene/world';
import { FIGHTING_RELIC_CHANGED } from './events.ts';
import { relicModel } from './RelicModel.ts';

conditionValues.add('RELICPOWER', () => relicModel.getTotalPower());
conditionValues.add('RELICID', (relicId) => {
  const info = relicModel.getBaseData(relicId);
  return Number(!!info && (info.level > 0 || info.advanceLevel > 0));
});

answerScene({ heroRelic: () => relicModel.fightId });

function showBesideHero(): void {
  if (myPlayer) map.units.updateMyAvatarInfo(myPlayer.roleInfo, true);
}
observer.on(FIGHTING_RELIC_CHANGED, showBesideHero, relicModel);
