/*
 * Draws a goddess's cell from her table row and her present health, which is looked up in the
 * model while drawing. A later change of health therefore shows only once the list gets its data
 * again. `cellOf` builds such a cell from an id.
 */
import { WHOLE } from '#core/tables/rates';
import { ColorUtil } from '#pub';
import type { GodMazeGoddess } from '#protocol/godMaze';
import { fitText } from '#common/controls/texts/fitText';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { Row } from '#core/views/Row';
import type { GoddessRow } from '#module/goddess/GoddessModel';
import { godMazeModel } from './GodMazeModel.ts';

/** A goddess in a list: the maze's lists name her by `onlyId`, result pages by `godInfo`. */
export interface MazeGoddessCell {
  readonly onlyId?: number;
  readonly godCfg: GoddessRow | undefined;
  readonly godInfo?: GodMazeGoddess;
  readonly isRevive?: boolean;
  /** Whether she stands in the line-up. */
  readonly isOut?: boolean;
}

const HP_BAR_WIDTH = 80;
const NAME = { room: 84, sizes: [16, 14, 12] };

export class GodMazeOutRender extends Row('GodMazeOutRenderSkin')<MazeGoddessCell> {
  protected override dataChanged(): void {
    const { godCfg, godInfo, isOut = false } = this.data;
    const onlyId = this.data.onlyId ?? godInfo?.id ?? 0;
    const base = godInfo ?? godMazeModel.getGodBaseInfoByOnlyId(onlyId);
    // A goddess without a health record counts as unhurt.
    const scale = godMazeModel.getGodHpInfoById(onlyId)?.scale ?? WHOLE;
    this.imgBg.source = ResNameUtil.getItemColorById(godCfg?.quality ?? 0);
    this.imgGod.source = godCfg?.headPortraitRes ?? null;
    this.imgType.source = godCfg ? `goddess_${godCfg.godType}_png` : null;
    this.boxGod.filters = scale > 0 ? null : ColorUtil.FILTER_GRAY;
    this.imgDie.visible = scale <= 0;
    this.imgJoined.visible = !!base?.type;
    this.boxFight.visible = isOut;
    // Half health gives 40 of the 80 units of width. Rounding up leaves a visible sliver for a
    // goddess who is barely alive.
    this.imgHp.width = Math.ceil((HP_BAR_WIDTH * scale) / WHOLE);
    this.imgHp.visible = scale > 0;
    fitText(this.lblName, godCfg?.name ?? '', NAME.room, NAME.sizes);
  }
}

/**
 * `more` is spread last, so its fields replace those worked out here.
 */
export const cellOf = (onlyId: number, more: Partial<MazeGoddessCell> = {}): MazeGoddessCell => ({
  onlyId,
  godCfg: godMazeModel.getGodCfgByOnlyId(onlyId),
  ...more,
});
