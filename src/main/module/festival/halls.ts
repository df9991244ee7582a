import { ActivityUtils } from '#activity/ActivityUtils';
import { FestivalHall, FirstSnowHall } from '#activity/hall/Hall';
import { registerHall } from '#activity/hall/halls';
import { linkModel } from '#core/jumps/LinkModel';

// The hall of each festival. Title, back button and red key go by the module.

export class ActivityFestivalView extends FestivalHall {}
export class ActivityChristmasView extends FestivalHall {}
export class ActivityNewYearView extends FestivalHall {}
export class ActivitySpringFestivalView extends FestivalHall {}
export class ActivityLanternFestivalView extends FestivalHall {}
export class ActivityWhiteLoveView extends FestivalHall {}
export class ActivityQMView extends FestivalHall {}
export class ActivityYHView extends FestivalHall {}
export class ActivityLDView extends FestivalHall {}
export class ActivityJSView extends FestivalHall {}
export class ActivityDWView extends FestivalHall {}
export class ActivitySDView extends FestivalHall {}
export class ActivityCFView extends FestivalHall {}
export class ActivityMonthActivityView extends FestivalHall {}
export class ActivityFirstSnowView extends FirstSnowHall {}
export class ActivitySpringSunView extends FirstSnowHall {}
export class ActivityXRView extends FirstSnowHall {}

registerHall(700, ActivityFestivalView);
registerHall(702, ActivityChristmasView);
registerHall(703, ActivityNewYearView);
registerHall(704, ActivitySpringFestivalView);
registerHall(705, ActivityLanternFestivalView);
registerHall(706, ActivityWhiteLoveView);
registerHall(707, ActivityQMView);
registerHall(708, ActivityYHView);
registerHall(709, ActivityLDView);
registerHall(710, ActivityJSView);
registerHall(711, ActivityDWView);
registerHall(712, ActivitySDView);
registerHall(713, ActivityCFView);
registerHall(230, ActivityMonthActivityView);
registerHall(231, ActivityFirstSnowView);
registerHall(232, ActivitySpringSunView);
registerHall(233, ActivityXRView);

// Where what the exchanges take can be bought.
linkModel.jumps.add('monthBuyGift', () => ActivityUtils.linkActivity(230, 'DirectBuyGift'));
linkModel.jumps.add('firstSnowGift', () => ActivityUtils.linkActivity(231, 'DirectBuyGift'));
linkModel.jumps.add('springSunGift', () => ActivityUtils.linkActivity(232, 'DirectBuyGift'));
