/*
 * Gives each festival module a hall class of its own and adds jumps to three festivals' shops. The
 * classes have no code of their own: what they do comes from `FestivalHall` or `FirstSnowHall`,
 * and the calls below tie them to their modules. All of this happens on loading, so the file has
 * to be imported before a hall or a jump is needed.
 */
import { Module } from '#core/jumps/modules';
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
/**
 * The last three halls extend `FirstSnowHall` instead of `FestivalHall`.
 */
export class ActivityFirstSnowView extends FirstSnowHall {}
export class ActivitySpringSunView extends FirstSnowHall {}
export class ActivityXRView extends FirstSnowHall {}

// Go by these pairs and not by similar names: `summerFestival` opens `ActivityCFView`, while
// `summerDays` opens `ActivityXRView`. A new festival needs both a class above and a line here.
registerHall(Module.festival, ActivityFestivalView);
registerHall(Module.christmas, ActivityChristmasView);
registerHall(Module.newYear, ActivityNewYearView);
registerHall(Module.springFestival, ActivitySpringFestivalView);
registerHall(Module.lanternFestival, ActivityLanternFestivalView);
registerHall(Module.whiteDay, ActivityWhiteLoveView);
registerHall(Module.springOuting, ActivityQMView);
registerHall(Module.cherryBlossom, ActivityYHView);
registerHall(Module.labourDay, ActivityLDView);
registerHall(Module.godsDay, ActivityJSView);
registerHall(Module.dragonBoat, ActivityDWView);
registerHall(Module.carnival, ActivitySDView);
registerHall(Module.summerFestival, ActivityCFView);
registerHall(Module.monthHonour, ActivityMonthActivityView);
registerHall(Module.firstSnow, ActivityFirstSnowView);
registerHall(Module.springSun, ActivitySpringSunView);
registerHall(Module.summerDays, ActivityXRView);

// The shops that sell the items for the exchanges.
linkModel.jumps.add('monthBuyGift', () => ActivityUtils.linkActivity(Module.monthHonour, 'DirectBuyGift'));
// The arrow function puts off the link until the jump is taken; without it, `linkActivity` would
// run while the module loads.
linkModel.jumps.add('firstSnowGift', () => ActivityUtils.linkActivity(Module.firstSnow, 'DirectBuyGift'));
linkModel.jumps.add('springSunGift', () => ActivityUtils.linkActivity(Module.springSun, 'DirectBuyGift'));
