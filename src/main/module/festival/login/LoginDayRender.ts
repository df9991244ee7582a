import type { BitmapLabel, ComponentProps, DisplayObject, Img, KindOf, Label } from '#engine';
import { wearing } from '#activity/ActivityBaseRender';
import { ActivityStateType } from '#activity/ActivityType';
import type { ActivityNode } from '#activity/records/ActivityNode';
import { BaseRender } from '#core/views/BaseRender';
import { groundPicture, numberPicture } from './dayPictures.ts';

declare module '#engine' {
  interface Kinds {
    LoginDayRender: KindOf<LoginDayRender, ComponentProps>;
    ActivityCFDayRender: KindOf<ActivityCFDayRender, ComponentProps>;
    ActivityDWDayRender: KindOf<ActivityDWDayRender, ComponentProps>;
    ActivityJSDayRender: KindOf<ActivityJSDayRender, ComponentProps>;
    ActivityQMDayRender: KindOf<ActivityQMDayRender, ComponentProps>;
    ActivitySDDayRender: KindOf<ActivitySDDayRender, ComponentProps>;
    ActivityYHDayRender: KindOf<ActivityYHDayRender, ComponentProps>;
  }
}

/** One day of a festival's login gifts, in any layout with some of these parts. */
export class LoginDayRender extends BaseRender<ActivityNode | undefined> {
  declare img_selected?: DisplayObject;
  declare imgSelect?: DisplayObject;
  /** Changes with the selection in layouts without a frame for the selected day. */
  declare imgBg?: Img;
  declare imgHas: DisplayObject;
  declare imgRed: DisplayObject;
  declare imgLock?: DisplayObject;
  /** The day's number, as a picture or as a text. */
  declare imgDay?: Img;
  declare img_day?: Img;
  declare lblDay?: BitmapLabel | Label;
  /** The background that the layout names, before `groundPicture` replaced it. */
  private ground = '';
  /** The picture of the day's number that the layout names, before `numberPicture` replaced it. */
  private number = '';

  show(node: ActivityNode | undefined, day: number, selected: boolean): void {
    this.data = node;
    this.selected = selected;
    if (this.lblDay) this.lblDay.text = String(day);
    const number = this.imgDay ?? this.img_day;
    if (number) {
      this.number ||= String(number.source);
      number.source = numberPicture(this.number, day);
    }
    this.updateSelected();
  }

  protected override updateSelected(): void {
    const frame = this.img_selected ?? this.imgSelect;
    if (frame) frame.visible = this.selected;
    else if (this.imgBg) {
      this.ground ||= String(this.imgBg.source);
      this.imgBg.source = groundPicture(this.ground, this.selected);
    }
  }
  protected override dataChanged(): void {
    const { state } = this.data ?? {};
    this.imgHas.visible = state === ActivityStateType.Complete;
    this.imgRed.visible = state === ActivityStateType.Can;
    if (this.imgLock) this.imgLock.visible = !this.imgHas.visible && !this.imgRed.visible;
  }
}

export class ActivityCFDayRender extends wearing('ActivityCFDayRenderSkin', LoginDayRender) {}
export class ActivityDWDayRender extends wearing('ActivityDWDayRenderSkin', LoginDayRender) {}
export class ActivityJSDayRender extends wearing('ActivityJSDayRenderSkin', LoginDayRender) {}
export class ActivityQMDayRender extends wearing('ActivityQMDayRenderSkin', LoginDayRender) {}
export class ActivitySDDayRender extends wearing('ActivitySDDayRenderSkin', LoginDayRender) {}
export class ActivityYHDayRender extends wearing('ActivityYHDayRenderSkin', LoginDayRender) {}
