/*
 * Shows the state that `wedFight` keeps of the running fight. The model posts an event for a new
 * end time and one for new kills; the first restarts the countdown and redraws, the second just
 * redraws. The view stores nothing itself, so it can be opened in the middle of a fight.
 */
import type { Img, Label } from '#engine';
import { DateUtil, fill, lanTxt, loopMgr, observer } from '#pub';
import { FightDisplay } from '#battle/display/FightDisplay';
import { gridModel } from '#core/items/GridModel';
import { config, type Pair } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { SECOND } from '#core/time/durations';
import { View } from '#core/views/View';
import { COUPLE_FIGHT_TIMED, COUPLE_KILLS_CHANGED } from './events.ts';
import { CoupleReward, ratingIcon, UNRATED } from './tables.ts';
import { wedFight } from './WedFightModel.ts';

/** The display during the couple's fight: time, kills, and the present rating with its rewards. */
export class WedFightView extends View('WedFightSkin', FightDisplay) {
  override onOpen(): void {
    wedFight.isZhaoHuan = false;
    observer.on(COUPLE_KILLS_CHANGED, this.draw, this);
    observer.on(COUPLE_FIGHT_TIMED, this.begin, this);
    this.grpCd.visible = false;
    this.begin();
  }

  private begin(): void {
    // A new end time may arrive while the old countdown runs, so the old loop is removed first.
    // The direct call of `tick` then shows the time without waiting a second.
    loopMgr.clear(this.tick, this);
    loopMgr.loop(this.tick, this, SECOND);
    this.tick();
    this.draw();
  }
  private tick(): void {
    const left = wedFight.endTime - svrTmModel.serverTime;
    this.grpCd.visible = left > 0;
    // Parts of a second are cut off: 2500 ms left are shown as 2 seconds.
    if (left > 0) this.lblCd.textFlow = fill(lanTxt.k_1322, DateUtil.getTmStr(Math.floor(left / SECOND)));
    else loopMgr.clear(this.tick, this);
  }

  private draw(): void {
    const { count: kills = 0 } = wedFight;
    const [perKill] = config.marriagerlReward.getCfgByProp('type', CoupleReward.kill)?.reward ?? [];
    const next = wedFight.getNxtPjByMonNum(kills);
    // Beyond the best rating `next` is that rating itself, so the difference turns negative: 130 -
    // 131 = -1 leaves the line empty.
    const missing = next.needs - kills;
    const rating = wedFight.getCurPjByMonNum(kills);
    const [reward, extra] = rating?.reward ?? [];
    this.lblNum.text = kills;
    showReward(this.imgIcon, this.lblCount, perKill, kills);
    this.lblDes.textFlow = missing >= 0 ? fill(lanTxt.k_1320, missing) : '';
    this.imgLvl.source = ratingIcon(rating?.level ?? UNRATED);
    // Before the first rating, the reward of that rating is shown with the count 0.
    showReward(this.imgIcon1, this.lblCount1, reward ?? next.reward[0], reward ? 1 : 0);
    this.grp1.visible = !!extra;
    if (extra) showReward(this.imgIcon0, this.lblCount0, extra);
  }
}

/**
 * `times` multiplies the amount, so 500 per kill and 3 kills show 1500. Without a reward the icon
 * is cleared and the count is 0.
 */
function showReward(icon: Img, count: Label, reward: Pair | undefined, times = 1): void {
  icon.source = gridModel.getGridSourceById(reward)?.icon ?? null;
  count.text = (reward?.value ?? 0) * times;
}
