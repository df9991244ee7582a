import { answerMain } from '#core/mainScreen/asks';
import { config } from '#core/tables/config';
import type { Row } from '#core/tables/Table';
import { FindUIPathUtil } from '#core/views/FindUIPathUtil';
import { type ArrowOptions, ArrowView } from './ArrowView.ts';

/** A hint for newcomers. The feature that shows it brings its row. */
export interface GuideArrowRow extends Row, ArrowOptions {
  /** The control, as in "zev.MainView:boxNormal:btnGk". */
  readonly path: string;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    guideArrow: GuideArrowRow;
  }
}

/** The guides of the main quest; those of a play name a kind of their own. */
const QUEST = 1;

/** Shows newcomers where to tap, one hint at a time. */
export class GuideUtil {
  private static arrow: ArrowView | null = null;
  private static kind = 0;

  /** Takes the place of the hint that shows. It ends with a tap on its control. */
  static guide(guideId: number, kind = QUEST): void {
    const row = config.guideArrow?.get(guideId);
    const target = row && FindUIPathUtil.getDisplayObjectByPath(row.path);
    if (!target) return;
    const arrow = (this.arrow ??= new ArrowView());
    this.kind = kind;
    arrow.pointAt(target, row);
    target.clk(() => arrow.close(), arrow);
  }

  /** Hints of another kind stay. */
  static close(kind = QUEST): void {
    if (kind === this.kind && this.isShowing()) this.arrow!.close();
  }

  static isShowing(): boolean {
    return !!this.arrow?.stage;
  }
}

answerMain({ isGuiding: () => GuideUtil.isShowing() });
