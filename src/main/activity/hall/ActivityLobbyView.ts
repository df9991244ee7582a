import { linkModel } from '#core/jumps/LinkModel';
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

/** Second ids that tables have for halls of the server's first days. */
linkModel.register(132, { fun: () => linkModel.doLinkTo(137) });
linkModel.register(455, { fun: () => linkModel.doLinkTo(402) });
