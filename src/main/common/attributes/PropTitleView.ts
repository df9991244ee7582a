import { type ComponentProps, type KindOf } from '#engine';
import { View } from '#core/views/View';

declare module '#engine' {
  interface Kinds {
    PropTitleView: KindOf<PropTitleView, ComponentProps & { readonly title?: string }>;
  }
}

/** The title above a list of attributes. */
export class PropTitleView extends View('PropTitleSkin') {
  private shown = '';

  /** A text, or the name of a picture with the title. */
  get title(): string {
    return this.shown;
  }
  set title(v: string) {
    this.shown = v;
    const isPicture = v.endsWith('_png');
    this.grpImg.visible = isPicture;
    this.grpTxt.visible = !isPicture;
    if (isPicture) this.imgTitle.source = v;
    else this.lblTitle.text = v;
  }
}
