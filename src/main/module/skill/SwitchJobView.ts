/*
 * Shows the hero's job beside the other one with the price of the change, and requests the other
 * one if the price can be paid. The price is drawn anew when items or currencies change, so its
 * colour follows the bag. The view closes when the model's job differs from the one at opening.
 */
import { coloured, ColorUtil, fill, observer, purchase } from '#pub';
import { showWaysTo } from '#common/costs/CostItemView';
import { JOB_CHANGED } from '#common/events';
import { CURRENCY_CHANGED, ITEMS_CHANGED } from '#core/events';
import { firstCost } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { common, type Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { View } from '#core/views/View';
import { jobName, jobPictures, otherJob } from './jobs.ts';
import { skillModel } from './SkillModel.ts';

/** The global constant with the cost of changing the job. */
const SWITCH_COST = 4200;
const [ENOUGH, SHORT] = ['#FED265', '#FF0C0C'];

/**
 * A constant without a cost gives the pair 0 and 0, so callers can take it apart without a check.
 */
const costOf = (): Pair => firstCost(common(SWITCH_COST)) ?? { key: 0, value: 0 };

/** Changes to the other job, at a price. */
export class SwitchJobView extends View('SwitchJobSkin') {
  override onOpen(): void {
    const { transId: job } = skillModel;
    this.imgJob1.source = jobPictures(job).picture;
    this.imgJob2.source = jobPictures(otherJob(job)).picture;
    this.txtJob1.text = jobName(job);
    this.txtJob2.text = jobName(otherJob(job));
    this.btncal.clk(() => this.close(), this);
    this.btnCommon.clk(this.confirm, this);
    this.imgCost.clk(() => showWaysTo(gridModel.getGridVo(costOf())), this);
    for (const event of [ITEMS_CHANGED, CURRENCY_CHANGED]) observer.on(event, this.showCost, this);
    // `job` keeps the value from the opening, so an event that repeats the same job leaves the
    // view open.
    observer.on(JOB_CHANGED, () => skillModel.transId !== job && this.close(), this);
    this.showCost();
  }

  private showCost(): void {
    const { key, value } = costOf();
    const { name = '', quality = 1, icon } = gridModel.getIdCfg(key) ?? {};
    // Owning exactly the price is enough: with a price of 200, a count of 200 gets the first
    // colour and 199 the second.
    const count = coloured(` x${value}`, itemModel.getCountById(key) >= value ? ENOUGH : SHORT);
    this.imgCost.source = ResNameUtil.getItemIconByIcon(icon ?? key);
    this.txtCost.textFlow = fill('{0}{1}', coloured(name, ColorUtil.COLOR_STR[quality]!), count);
  }

  private confirm(): void {
    const { key, value } = costOf();
    if (ComUtil.checkItemIsEnough(key, value)) purchase(1711).c_1710(otherJob(skillModel.transId));
  }
}
