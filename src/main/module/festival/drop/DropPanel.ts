import type { DisplayObject, Label, List } from '#engine';
import { coloured, ColorUtil, fill, lanTxt, loopMgr, markup, type Markup } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import type { DataActivity } from '#activity/records/DataActivity';
import { countDown } from '#activity/timeLabel';
import { keepText } from '#common/controls/texts/keepText';
import type { GridVo } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import type { DropNode } from './dropRows.ts';

type DropActivity = DataActivity<DropNode>;
const GREEN = '#6eb84a';

/** The modules in which something drops while a festival runs. The first row names the items for all. */
class DropModules extends ActivityBasePanel<DropActivity> {
  declare list_module: List<DropNode>;

  protected get items(): readonly GridVo[] {
    return (this.activity?.activeNodeList[0]?.rewards ?? []).map((item, index) => ({ ...item, index }));
  }

  protected override draw({ activeNodeList }: DropActivity): void {
    this.list_module.setDataArr(activeNodeList);
  }
}

/** Shows the modules in three columns. With five modules the lower two are centred. */
class ModuleGrid extends DropModules {
  protected override draw(activity: DropActivity): void {
    super.draw(activity);
    if (this.list_module.itemCount === 5) loopMgr.doNextFrame(this.handleRePosRender, this);
  }
  handleRePosRender(): void {
    const { list_module } = this;
    if (list_module.itemCount !== 5) return;
    list_module.settle();
    const [fourth, fifth] = [list_module.rowAt(3), list_module.rowAt(4)];
    if (fourth) fourth.x = 85;
    if (fifth) fifth.x = 292;
  }
}

/** "[name]" in the colour of its quality. */
const bracketed = ({ cfg }: GridVo): Markup =>
  coloured(`[${cfg.name}]`, ColorUtil.COLOR_STR[cfg.quality ?? 1]!);

/** Shows the items that drop during a festival, and the modules in which they drop. */
export class DropPanel extends ModuleGrid {
  declare list_reward: List;
  declare lbl_centerReward: Label;
  declare lblDes: Label;
  declare lblTime: Label;

  protected override draw(activity: DropActivity): void {
    super.draw(activity);
    const { items } = this;
    this.list_reward.setDataArr(items);
    this.lbl_centerReward.textFlow = fill(items.map((_, i) => `{${i}}`).join(''), ...items.map(bracketed));
    this.lblDes.textFlow = markup(activity.des);
    keepText(this.lblTime, () => fill(lanTxt.k_1926, GREEN, activity.getLeastTimeStr()));
  }
}

/** A panel with few modules, which stand in one line. */
export class DropLinePanel extends DropModules {
  declare list_reward: List;
  declare lblTime: Label;

  protected override draw(activity: DropActivity): void {
    super.draw(activity);
    this.list_reward.setDataArr(this.items);
    countDown(this.lblTime, activity.getLeastTime(), lanTxt.k_1609);
  }
}

/** Shows only the festival's main item. */
export class FeaturedDropPanel extends ModuleGrid {
  declare imgIcon: DisplayObject;
  declare lblName: Label;
  declare lbl_centerReward: Label;

  override onOpen(): void {
    this.imgIcon.clk(this.showItemInfo, this);
  }
  protected override draw(activity: DropActivity): void {
    super.draw(activity);
    this.lblName.text = this.lbl_centerReward.text = this.items[0]?.cfg.name ?? '';
  }
  showItemInfo(): void {
    const [item] = this.items;
    if (item) linkModel.linkItemTips(item);
  }
}
