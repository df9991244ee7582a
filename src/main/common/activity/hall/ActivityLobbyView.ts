/*
 * Registers six halls under their numbers as soon as the module is imported. The classes add
 * nothing to Hall, but give each number a class of its own.
 */
import { Hall } from './Hall.ts';
import { registerHall } from './halls.ts';

/** The general hall, and the others that have its layout. */
export class ActivityLobbyView extends Hall {}
export class ActivityTHView extends Hall {}
export class ActivityOpenRankHotSellView extends Hall {}
export class ActivityConsumeRankView extends Hall {}
export class OpenSportActivityView extends Hall {}
export class MergeActivityView extends Hall {}

registerHall(122, ActivityLobbyView);
registerHall(131, ActivityTHView);
registerHall(137, ActivityOpenRankHotSellView);
registerHall(400, ActivityConsumeRankView);
registerHall(402, OpenSportActivityView);
registerHall(500, MergeActivityView);
