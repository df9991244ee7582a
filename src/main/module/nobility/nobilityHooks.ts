/*
 * Connects the peerage with the rest of the game: conditions, the hero in the scene and the combat
 * power ask for it through functions, which read the model at the time of the call. The model's
 * events open the announcement and refresh what depends on the peerage.
 */
import { observer } from '#pub';
import { conditionValues } from '#core/conditions/conditionValues';
import { CONDITIONS_CHANGED } from '#core/events';
import { LAYER, ui } from '#core/views/UIMgr';
import { answerScene } from '#scene/asks';
import { redrawHero } from '#scene/world';
import { Module } from '#core/jumps/modules';
import { powerSources } from '#module/role/roleAsks';
import { PEERAGE_CHANGED, PEERAGE_RAISED } from './events.ts';
import { NobilityLevelUpView } from './NobilityLevelUpView.ts';
import { nobilityModel } from './NobilityModel.ts';

conditionValues.add('PEERAGE', () => nobilityModel.peerage);
answerScene({ heroPeerage: () => nobilityModel.peerage });

observer.on(PEERAGE_RAISED, () => {
  ui.popup(NobilityLevelUpView, { params: [nobilityModel.peerage], closeOnStage: true }, LAYER.tip);
});
observer.on(PEERAGE_CHANGED, () => {
  // The model posts this event for each record, even if only the merits differ. Conditions and
  // hero need a refresh only when the peerage itself has changed.
  if (nobilityModel.peerage === nobilityModel.prvPeeage) return;
  observer.post(CONDITIONS_CHANGED);
  redrawHero();
});
powerSources.add(Module.nobility, () => nobilityModel.getFightTotal());
