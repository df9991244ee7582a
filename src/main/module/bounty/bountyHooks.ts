/*
 * Connects the bounty play to the core's registries as soon as it is loaded. Currencies and
 * conditions are registered as functions, so each read asks `xsTaskModel` for the present number
 * instead of keeping the one from start-up. The start of a fight opens its view with the server's
 * message as the only parameter.
 */
import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import type { Answers } from '#protocol/wire';
import { playRecords } from '#battle/play/playRecords';
import { runningPlay } from '#battle/play/runningPlay';
import { conditionValues } from '#core/conditions/conditionValues';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { Play } from '#core/play/playTypes';
import { BOUNTY_FIGHT_BEGUN } from './events.ts';
import { BountyItem } from './ids.ts';
import { XSTaskFightView } from './XSTaskFightView.ts';
import { xsTaskModel } from './XSTaskModel.ts';
import { XSTaskView } from './XSTaskView.ts';

const earned = () => xsTaskModel.getSXTaskCurrencyInfo();

itemModel.currencies.add(BountyItem.bounty, () => earned().bounty);
// Reads `hisBounty`, a different field from the `bounty` that the currency above reports.
conditionValues.add('BOUNTY', () => earned().hisBounty);
conditionValues.add('BBOSS', () => earned().bboss);
conditionValues.add('HELP', () => earned().help);
conditionValues.add('BBUY', () => earned().bbuy);
conditionValues.add('DIFF', () => earned().diff);
conditionValues.add('INVITE', () => earned().invite);

linkModel.register(Module.bounty, { openView: XSTaskView });
// The tab's link is passed on to the board's link, so both open `XSTaskView`.
linkModel.register(Module.bountyTab, { fun: () => linkModel.doLinkTo(Module.bounty) });

playRecords.add(Play.bountyBoss, { backTo: () => Module.bounty });
observer.on(
  BOUNTY_FIGHT_BEGUN,
  (start: Answers['n_7905']) => runningPlay.show(XSTaskFightView, { params: [start] }),
  null,
);
