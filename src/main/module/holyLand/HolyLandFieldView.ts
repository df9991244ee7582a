/*
 * Shows how long a fight in the holy land has lasted and how many stars it is still worth. Opening
 * resets the display and calls begin, which reads the star limits and starts a tick each second;
 * FIGHT_TIMED calls begin again. A tick takes the elapsed time from the model's startTime and the
 * server's clock instead of counting, and ends the battle once MaxFieldTime is reached.
 */
import { fill, lanTxt, loopMgr } from '#pub';
import { FightDisplay } from '#battle/display/FightDisplay';
import { svrTmModel } from '#core/time/SvrTmModel';
import { SECOND } from '#core/time/durations';
import { View } from '#core/views/View';
import { FIGHT_TIMED } from './events.ts';
import { holyLandModel } from './HolyLandModel.ts';

/** The clock of a fight in the holy land. */
export class HolyLandFieldView extends View('HolyLandFieldSkin', FightDisplay) {
  /**
   * The bar's full width, measured in onCreate before any tick narrows the bar.
   */
  private barWidth = 0;
  /** `[0, three, two]`: the fight is worth three stars up to `three` seconds, and two up to `two` seconds. */
  private thresholds: readonly number[] = [];
  private shownStars = 0;

  override onCreate(): void {
    this.lblTime.text = '';
    this.barWidth = this.imgBar.width;
  }
  override onOpen(): void {
    this.star.data = this.shownStars = holyLandModel.MAX_Star;
    this.imgBar.width = this.barWidth;
    this.lblTime.text = '';
    holyLandModel.on(FIGHT_TIMED, this.begin, this);
    this.begin();
  }

  private begin(): void {
    const [three, two] = holyLandModel.StarTimeRange;
    this.thresholds = [0, three, two];
    this.lblTime0.textFlow = fill(lanTxt.holyLandSeconds, three);
    this.lblTime1.textFlow = fill(lanTxt.holyLandSeconds, two);
    this.showRewards();
    // begin can run more than once in an opening; clearing first leaves a single loop.
    loopMgr.clear(this.tick, this);
    loopMgr.loop(this.tick, this, SECOND);
    this.tick();
  }
  private showRewards(): void {
    const section = holyLandModel.getHolyLandInfo(holyLandModel.currentLandId);
    this.grpName.visible = !!section;
    if (!section) return;
    const { regularRwd, randomRwd, cfg } = section;
    this.lblName.text = cfg.pointName;
    this.list0.setDataArr(regularRwd.slice(0, 1));
    this.list1.setDataArr(randomRwd);
    this.grpRandom.visible = randomRwd.length > 0;
  }

  private tick(): void {
    const { startTime, MAX_Star, MaxFieldTime } = holyLandModel;
    if (!startTime) return;
    const elapsed = Math.max(0, Math.floor((svrTmModel.serverTime - startTime) / SECOND));
    this.lblTime.textFlow = fill(lanTxt.holyLandSeconds, elapsed);
    this.showStars(elapsed, MAX_Star);
    const [, three = 0, two = 0] = this.thresholds;
    // A stretch as long as the gap between the two limits uses up a third of the bar: with limits
    // 60 and 120 and a width of 300, 100 pixels go in 60 seconds and the bar is empty at 180.
    const perSecond = this.barWidth / this.thresholds.length / Math.abs(two - three);
    this.imgBar.width = Math.max(0, this.barWidth - elapsed * perSecond);
    if (elapsed < MaxFieldTime) return;
    // Stopped before battleEnd, so that no later tick ends the battle again.
    loopMgr.clear(this.tick, this);
    holyLandModel.battleEnd();
  }
  private showStars(elapsed: number, most: number): void {
    const { thresholds } = this;
    // With most 3 and limits 60 and 120, 45 seconds finds index 1 and gives 3 stars, 90 finds
    // index 2 and gives 2, and 150 finds none, counts as index 3 and gives 1. Index 0 would give
    // 4, hence the cap.
    const reached = thresholds.findIndex((limit) => elapsed <= limit);
    const stars = Math.min(most, most + 1 - (reached < 0 ? thresholds.length : reached));
    if (stars !== this.shownStars) this.star.data = this.shownStars = stars;
  }
}
