import type { Img } from '../display/Img.ts';
import type { SkinData } from './skin.ts';
import { UIComponent } from './UIComponent.ts';

/** Shows where a scroller stands: its part `thumb` moves along it, as long as the part that is seen. */
export class ScrollBar extends UIComponent {
  declare thumb?: Img;

  constructor(
    skin: string | SkinData,
    private readonly sideways: boolean,
  ) {
    super();
    this.touchEnabled = false;
    this.skinName = skin;
  }

  /** Lies along the edge of a box of this size. */
  show(width: number, height: number, position: number, max: number): void {
    this.visible = max > 0;
    if (!this.visible) return;
    if (this.sideways) {
      this.width = width;
      this.y = height - this.height;
    } else {
      this.height = height;
      this.x = width - this.width;
    }
    const { thumb } = this;
    if (!thumb) return;
    const room = this.sideways ? width : height;
    const length = Math.max(20, Math.round((room * room) / (room + max)));
    const place = Math.round((room - length) * Math.max(0, Math.min(position / max, 1)));
    if (this.sideways) [thumb.width, thumb.x] = [length, place];
    else [thumb.height, thumb.y] = [length, place];
  }
}
