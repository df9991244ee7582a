import { Row } from '#core/views/Row';

export interface NeedIcon {
  /** The type of goddess; 0 for any. */
  readonly type: number;
  readonly quality: number;
}

/** The requirement of one place of a task. */
export class WedTypeRender extends Row('WedTypeRenderSkin')<NeedIcon> {
  protected override dataChanged(): void {
    const { type, quality } = this.data;
    this.imgIcon.source = `ns_icn_${type}_${quality}_png`;
  }
}
