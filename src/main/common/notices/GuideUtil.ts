import { answerMain } from '#core/mainScreen/asks';
import { config } from '#core/tables/config';
import type { Row } from '#core/tables/Table';
import { FindUIPathUtil } from '#core/views/FindUIPathUtil';
import { type ArrowOptions, ArrowView } from './ArrowView.ts';

/** A hint for newcomers: an arrow with a text. Each feature adds the rows of its own hints. */
export interface GuideArrowRow extends Row, ArrowOptions {
  /** The path of the control, as in "zev.MainView:boxNormal:btnGk". */
  readonly path: string;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    guideArrow: GuideArrowRow;
  }
}

/** Kind of the main quest's hints. Other features pass a kind of their own. */
const QUEST = 1;

/** Shows newcomers where to tap, one hint at a time. */
export class GuideUtil {
  private static arrow: ArrowView | null = null;
  private static kind = 0;

  /** Shows a hint instead of the one that is open. A tap on its control closes it. */
  static guide(guideId: number, kind = QUEST): void {
    const row = config.guideArrow?.get(guideId);
    const target = row && FindUIPathUtil.getDisplayObjectByPath(row.path);
    if (!target) return;
    const arrow = (this.arrow ??= new ArrowView());
    this.kind = kind;
    arrow.pointAt(target, row);
    target.clk(() => arrow.close(), arrow);
  }

  /** Closes the open hint if it is of this kind. */
  static close(kind = QUEST): void {
    if (kind === this.kind && this.isShowing()) this.arrow!.close();
  }

  static isShowing(): boolean {
    return !!this.arrow?.stage;
  }
}

answerMain({ isGuiding: () => GuideUtil.isShowing() });
