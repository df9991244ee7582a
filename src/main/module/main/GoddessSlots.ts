/*
 * Fills the three goddess slots of the top bar from the current team and the number of slots.
 * `open` connects taps, red dots and events but draws nothing itself; `update` does the drawing
 * and can run at any time after that, since it sets every slot anew.
 */
import { Module } from '#core/jumps/modules';
import { greyFilter } from '#engine';
import { observer } from '#pub';
import { goddessFacts } from '#common/goddess/goddessFacts';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { asks } from '#scene/asks';
import { mainAsks } from '#core/mainScreen/asks';
import { GODDESSES_RECEIVED } from '#module/goddess/events';
import { TEAM_CHANGED } from '#core/events';
import type { MainTopView } from './MainTopView.ts';
import { openModule } from '#core/mainScreen/openModule';

const GODDESSES = [GODDESSES_RECEIVED, TEAM_CHANGED];
const RED = 47;

/** The team of goddesses on the top bar. */
export class GoddessSlots {
  constructor(private readonly view: MainTopView) {}

  /**
   * The position in this list is the slot number that the red dots, the team and `slotIsOpen` go
   * by.
   */
  private get parts() {
    const { view: v } = this;
    return [
      { ground: v.imgGodBg0, picture: v.imgGodImg0, head: v.imgGod0, plus: v.imgAdd0, red: v.boxGodRed0 },
      { ground: v.imgGodBg1, picture: v.imgGodImg1, head: v.imgGod1, plus: v.imgAdd1, red: v.boxGodRed1 },
      { ground: v.imgGodBg2, picture: v.imgGodImg2, head: v.imgGod2, plus: v.imgAdd2, red: v.boxGodRed2 },
    ];
  }

  open(): void {
    const { view } = this;
    for (const event of GODDESSES) observer.on(event, this.update, view);
    this.parts.forEach(({ ground, red }, slot) => {
      ground.clk(() => openModule(Module.lineUp), view);
      view.bindRedCtrl(RED, red, slot);
    });
  }

  /**
   * With two slots and one known goddess in the first, slot 0 shows her head, slot 1 the plus, and
   * slot 2 nothing. An id without a table row counts as an empty slot. The listeners are
   * registered for the view, so the arrow function is what keeps `this` on this object.
   */
  readonly update = (): void => {
    const team = asks.fightGoddesses();
    const count = mainAsks.goddessSlots();
    this.parts.forEach(({ ground, picture, head, plus, red }, slot) => {
      const godId = team[slot]?.godId ?? 0;
      const row = godId ? goddessFacts.row(godId) : undefined;
      ground.visible = red.visible = slot < count;
      picture.visible = head.visible = !!row && slot < count;
      picture.source = row ? ResNameUtil.getItemColorById(row.quality) : null;
      head.source = row ? `godHead_${godId}_png` : null;
      plus.visible = !row && slot < count;
      plus.filters = mainAsks.slotIsOpen(slot) ? null : [greyFilter()];
    });
  };
}
