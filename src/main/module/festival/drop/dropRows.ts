/*
 * Draws the two sorts of row in the drop panels: modules that a tap opens, and items that a tap
 * describes. Each base class holds the behaviour, and the classes made with wearing add a skin to
 * it. Taps are bound once in onToStage, while dataChanged redraws the row for its data.
 * ActivityFirstSnowDropRender is the exception that draws in its own way.
 */
import type { DisplayObject, Img, Label } from '#engine';
import { ColorUtil } from '#pub';
import { wearing } from '#activity/ActivityBaseRender';
import type { ActivityNode } from '#activity/records/ActivityNode';
import type { NodeCfg } from '#activity/records/rows';
import type { BtnGetWayRender } from '#common/tips/getWay/BtnGetWayRender';
import { fitText } from '#common/controls/texts/fitText';
import type { GridVo } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { BaseRender } from '#core/views/BaseRender';

/** A module in which a festival's items drop. The items are the rewards of the first row. */
export interface DropCfg extends NodeCfg {
  /**
   * Serves as the target of the tap, the key of the picture and, in one row, the key of the name.
   */
  readonly moduleId: number;
}
export type DropNode = ActivityNode<DropCfg>;

/** A module where the items drop; a tap leads there. */
export class DropModuleRender extends BaseRender<DropNode> {
  declare img_icon: BtnGetWayRender;

  override onToStage(): void {
    // The function reads this.data at the tap and not when it is bound, so a row that was given
    // other data leads to the new module.
    this.clk(() => linkModel.doLinkTo(this.data.cfg.moduleId), this);
  }
  protected override dataChanged(): void {
    this.img_icon.data = { moduleId: this.data.cfg.moduleId };
  }
}
/**
 * Such a class adds no code; a change in DropModuleRender reaches them all, apart from what
 * ActivityFirstSnowDropRender overrides.
 */
export class BusinessDropModuleRender extends wearing('BusinessDropModuleRenderSkin', DropModuleRender) {}
export class ActivityDWDropModuleRender extends wearing('ActivityDWDropModuleRenderSkin', DropModuleRender) {}
export class ActivitySDDropModuleRender extends wearing('ActivitySDDropModuleRenderSkin', DropModuleRender) {}
export class ActivityMidDropModuleRender extends wearing(
  'ActivityMidDropModuleRenderSkin',
  DropModuleRender,
) {}
export class ActivitySpringSunDropRender extends wearing(
  'ActivitySpringSunDropRenderSkin',
  DropModuleRender,
) {}
export class ActivityLimitDropModuleRender extends wearing(
  'ActivityLimitDropModuleRenderSkin',
  DropModuleRender,
) {}
/** A module's picture and name without a button. */
export class ActivityFirstSnowDropRender extends wearing(
  'ActivityFirstSnowDropRenderSkin',
  DropModuleRender,
) {
  /**
   * Leaves out super, which would pass data to img_icon. This row fills imgIcon and lblName itself
   * and keeps the inherited tap.
   */
  protected override dataChanged(): void {
    const { moduleId } = this.data.cfg;
    this.imgIcon.source = ResNameUtil.getBtnIconById(moduleId);
    // Without a menu table, or without a row for the module, the name is empty.
    this.lblName.text = config.menu?.get(moduleId)?.name ?? '';
  }
}

/** An item that drops; a tap describes it. */
export class DropItemRender extends BaseRender<GridVo & { index?: number }> {
  declare img_icon: Img;
  /** The festival's own item also has its name as a picture. The label shows the name of every item. */
  declare img_name?: DisplayObject;
  /**
   * Skins use one of these two names for the label. dataChanged takes whichever exists and relies
   * on there being one.
   */
  declare lblName?: Label;
  declare lbl_name?: Label;

  override onToStage(): void {
    this.clk(() => linkModel.linkItemTips(this.data), this);
  }
  protected override dataChanged(): void {
    const { cfg } = this.data;
    this.img_icon.source = ResNameUtil.getItemIconByIcon(cfg.icon);
    const name = (this.lblName ?? this.lbl_name)!;
    // An item without a quality gets the colour of quality 1. A quality of 0 is not replaced,
    // since ?? reacts to null and undefined only.
    name.textColor = ColorUtil.COLOR_NUM[cfg.quality ?? 1]!;
    // The label's present width is passed on as the room that the name has.
    fitText(name, cfg.name, name.width);
  }
}
export class BusinessDropItemRender extends wearing('BusinessDropItemRenderSkin', DropItemRender) {}
export class ActivityCFDropRender extends wearing('ActivityCFDropRenderSkin', DropItemRender) {}
export class ActivityDWDropRender extends wearing('ActivityDWDropRenderSkin', DropItemRender) {}
export class LanternFestivalDropItemRender extends wearing(
  'LanternFestivalDropItemRenderSkin',
  DropItemRender,
) {}
export class ActivityMayDropItemRender extends wearing('ActivityMayDropItemRenderSkin', DropItemRender) {}
export class ActivitySDDropRender extends wearing('ActivitySDDropRenderSkin', DropItemRender) {}
export class ActivityWhiteLoveDropRender extends wearing('ActivityWhiteLoveDropRenderSkin', DropItemRender) {}
export class ActivityYHDropRender extends wearing('ActivityYHDropRenderSkin', DropItemRender) {}
export class ActivityXRDropRender extends wearing('ActivityXRDropRenderSkin', DropItemRender) {}
export class ActivityMidDropItemRender extends wearing('ActivityMidDropItemRenderSkin', DropItemRender) {}
export class ActivityLimitDropItemRender extends wearing('ActivityLimitDropItemRenderSkin', DropItemRender) {}
