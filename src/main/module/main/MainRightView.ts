import { app, observer } from '#pub';
import { resolveClass } from '#core/views/classes';
import type { Component } from '#core/views/Component';
import { CONDITIONS_CHANGED, NEXT_DAY } from '#core/events';
import { columnEntries } from '#core/mainScreen/columnEntries';
import type { ViewClass } from '#core/views/ShowOpt';
import { View } from '#core/views/View';
import { Area, columnTop, PITCH, RESERVED } from './buttonPlaces.ts';
import { BUTTON_ADD, BUTTON_REMOVE } from '#core/mainScreen/buttons';
import { GIFT_BUTTON_CHANGED } from '#module/guide/events';
import { cityModel } from './CityModel.ts';

const GAP = 10;
const HIGHEST_BANNER = 345;
const BANNER_HEIGHT = 66;

/** The buttons at the right of the field, and below them entries and the banner of what is running now. */
export class MainRightView extends View('MainRightSkin') {
  private readonly entries = new Map<string, Component>();

  override onCreate(): void {
    this.boxBtn.setArea(Area.right);
    this.boxBtn.onArranged = () => this.placeBanner();
  }
  override onOpen(): void {
    for (const event of [BUTTON_ADD, BUTTON_REMOVE, CONDITIONS_CHANGED, NEXT_DAY])
      observer.on(event, this.showEntries, this);
    observer.on(GIFT_BUTTON_CHANGED, this.placeBanner, this);
    this.showEntries();
  }

  /** Begins below the buttons at the top. */
  arrange(): void {
    this.boxBtn.y = columnTop('right', cityModel.topCount);
    this.placeBanner();
  }

  private showEntries(): void {
    const { grpChange, entries } = this;
    for (const { name, view, shows } of columnEntries.values) {
      const entry = entries.get(name);
      if (!shows()) {
        entry?.removeSelf();
        entries.delete(name);
      } else if (!entry) {
        const made = new (resolveClass<ViewClass>(view))();
        made.name = name;
        entries.set(name, grpChange.addChildAt(made, 0));
      }
    }
    this.placeBanner();
  }

  /** However short the column is, the banner keeps away from the buttons at the top. */
  private placeBanner(): void {
    const { boxBtn, boxCont, grpChange, bannerView } = this;
    const below = grpChange.numChildren ? grpChange.height + GAP : 0;
    const end = boxBtn.y + boxBtn.height;
    // If the banner would reach down to the button for the stage's boss, it stands beside the column of buttons.
    const fits = end + below + BANNER_HEIGHT <= app.stageHeight - RESERVED;
    boxCont.y = fits ? end : boxBtn.y;
    boxCont.right = fits ? 0 : PITCH.x;
    bannerView.y = Math.max(below, HIGHEST_BANNER - boxCont.y);
  }
}
