import type { PartsOf } from '#engine';
import { ColorUtil } from '#pub';
import { BaseRender } from '#core/views/BaseRender';
import { fitText } from '../controls/texts/fitText.ts';
import type { Wearable } from './Wearable.ts';

const NAME = { room: 126, sizes: [20, 18, 16] };

interface CellState {
  /** Undefined where no star is shown. */
  readonly star: number | undefined;
  readonly isShown: boolean;
  /** The text on the cell until the player has the appearance. */
  readonly hint: string;
}

export interface WardrobeCell<T extends Wearable>
  extends BaseRender<T>, Omit<PartsOf<'WardrobeCellSkin'>, 'img_select'> {}
/** The base of the cells of a `WardrobePage`. */
export class WardrobeCell<T extends Wearable> extends BaseRender<T> {
  protected show({ star, isShown, hint }: CellState): void {
    const { cfg, hasActive } = this.data;
    fitText(this.lblName, cfg.name, NAME.room, NAME.sizes);
    this.lblName.textColor = ColorUtil.COLOR_NUM[cfg.quality]!;
    this.icon.source = `${cfg.icon}_png`;
    this.grpFilter.filters = hasActive ? null : ColorUtil.FILTER_GRAY;
    this.state.visible = isShown;
    this.grpStar.visible = star !== undefined;
    this.lblStar.text = star;
    this.desc.visible = !hasActive;
    this.desc.text = hint;
  }
}
