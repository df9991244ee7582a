/*
 * Fills a title's row from its data: with an effect, the picture is emptied and the animation
 * switched on; without one, the picture appears and the animation is switched off.
 */
import { MovieClip } from '#pub';
import type { ConfigRows } from '#core/tables/config';
import { Row } from '#core/views/Row';

/** A title, as an animation or a picture. */
export class WRoomTitleRender extends Row('WRoomTitleRenderSkin')<ConfigRows['title']> {
  protected override dataChanged(): void {
    const { id, name, showEffect: url } = this.data;
    this.lblName.text = name;
    this.imgIcon.source = url ? null : `title_${id}_png`;
    MovieClip.addDisplayMc(this.grpEff, url ? { url, loopCnt: 0, pos: { x: 0, y: 0 } } : null, !!url);
  }
}
