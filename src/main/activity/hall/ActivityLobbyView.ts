/*
 * Gives six modules a hall class each and registers it when this code is imported. The classes add
 * nothing to `Hall`, which picks its activities by module id, so a change of behaviour there
 * reaches all of them. The two button ids only forward to the module of their hall when the link
 * is followed.
 */
import { Module } from '#core/jumps/modules';
import { linkModel } from '#core/jumps/LinkModel';
import { Hall } from './Hall.ts';
import { registerHall } from './halls.ts';

export class ActivityLobbyView extends Hall {}
export class ActivityTHView extends Hall {}
export class ActivityOpenRankHotSellView extends Hall {}
export class ActivityConsumeRankView extends Hall {}
export class OpenSportActivityView extends Hall {}
export class MergeActivityView extends Hall {}

registerHall(Module.activities, ActivityLobbyView);
registerHall(Module.bargains, ActivityTHView);
registerHall(Module.openingRanks, ActivityOpenRankHotSellView);
registerHall(Module.spendingRanks, ActivityConsumeRankView);
registerHall(Module.openingContests, OpenSportActivityView);
registerHall(Module.mergedServers, MergeActivityView);

/** The main screen's buttons of these halls have module ids of their own. */
linkModel.register(Module.openingRanksButton, { fun: () => linkModel.doLinkTo(Module.openingRanks) });
linkModel.register(Module.openingContestsButton, { fun: () => linkModel.doLinkTo(Module.openingContests) });
