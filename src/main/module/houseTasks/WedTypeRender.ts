import { Row } from '#core/views/Row';

export interface NeedIcon {
  /** 0 for any. */
  readonly type: number;
  readonly quality: number;
}

/** What one place of a task asks for. */
export class WedTypeRender extends Row('WedTypeRenderSkin')<NeedIcon> {
  protected override dataChanged(): void {
    const { type, quality } = this.data;
    this.imgIcon.source = `ns_icn_${type}_${quality}_png`;
  }
}
