import type { ComponentProps, KindOf } from '#engine';
import { Row } from '#core/views/Row';

declare module '#engine' {
  interface Kinds {
    HolyLandStarRender: KindOf<HolyLandStarRender, ComponentProps>;
  }
}

/** Three stars. The data is the number of lit ones. */
export class HolyLandStarRender extends Row('HolyLandStarRenderSkin')<number> {
  protected override dataChanged(): void {
    const stars = [this.imgStar0, this.imgStar1, this.imgStar2];
    stars.forEach((star, i) => (star.visible = i < this.data));
  }
}
