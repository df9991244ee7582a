import { app, observer } from '#pub';
import { TimerQueue } from '../effect/TimerQueue.ts';
import {
  MAIN_VIEW_READY,
  POPUPS_CLOSED,
  QUICK_POPUP_GONE,
  QUICK_POPUP_SHOWN,
  SCENE_COVERED,
} from '../events.ts';
import { resolveClass } from '../views/classes.ts';
import type { Component } from '../views/Component.ts';
import type { ViewClass } from '../views/ShowOpt.ts';
import { type Layer, ui } from '../views/UIMgr.ts';

const PACE = 600;
const ABOVE_BOTTOM = 180;

/**
 * The small popups that offer to use or wear what the player has just gained. They come one after the other, and only
 * while the player sees the main screen and nothing else.
 */
export class QuickOffers {
  private readonly queue = new TimerQueue(PACE);
  private ready = false;
  private readonly views = new Set<Component>();

  constructor() {
    observer.once(MAIN_VIEW_READY, () => (this.ready = true), this);
  }

  canShow(): boolean {
    return this.ready && ui.isAllPnlClose();
  }

  /** Whether an offer lies above the foot of the main screen. */
  get isAnyOpen(): boolean {
    return [...this.views].some(({ stage }) => stage);
  }

  /** Calls back whenever waiting offers might show now. */
  onChance(fn: () => void, owner: unknown): void {
    for (const event of [QUICK_POPUP_GONE, POPUPS_CLOSED]) observer.on(event, fn, owner);
    observer.on(SCENE_COVERED, (covered: boolean) => covered || fn.call(owner), owner);
  }

  /** Shows the view when its turn comes; `later` takes the offer back when it may not show then. */
  offer(view: string, layer: Layer, params: () => unknown[] | null, later: () => void): void {
    this.queue.add(null, () => {
      if (!this.canShow()) return later();
      const given = params();
      if (!given) return;
      for (const shown of this.views) if (!shown.stage) this.views.delete(shown);
      const layoutOffset = { right: app.stageWidth / 2, bottom: ABOVE_BOTTOM };
      this.views.add(ui.addTo(resolveClass<ViewClass>(view), { params: given, layoutOffset }, layer));
      observer.post(QUICK_POPUP_SHOWN);
    });
  }
}

export const quickOffers = new QuickOffers();
