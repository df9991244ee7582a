import type { List } from '#engine';
import type { GodPropData } from '#common/goddess/GodPropRender';
import type { PropVo } from '#core/player/PropUtil';

/** A list of attributes that count up when they have grown. A redraw with the same values doesn't interrupt that. */
export class GrowingProps {
  private shown: readonly PropVo[] = [];
  private drawn = '';

  constructor(private readonly list: List<GodPropData>) {}

  show(props: readonly PropVo[], isChange: boolean, isMax: boolean): void {
    const drawn = JSON.stringify([props, isMax]);
    if (drawn === this.drawn) return;
    const rows = props.map((prop, i) => (isChange ? { ...prop, pValue: this.shown[i]?.value } : prop));
    this.list.setDataArr(rows.map((prop) => ({ prop, isChange, isMax })));
    this.shown = props;
    this.drawn = drawn;
  }

  /** Call this when the view opens, so that the list is drawn again even if the attributes are the same. */
  forget(): void {
    this.drawn = '';
  }
}
