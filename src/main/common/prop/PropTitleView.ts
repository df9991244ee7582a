import { type ComponentProps, type KindOf, type PartsOf } from '#engine';
import { Component } from '../../core/Component.ts';

declare module '#engine' {
  interface Kinds {
    PropTitleView: KindOf<PropTitleView, ComponentProps & { readonly title?: string }>;
  }
}

export interface PropTitleView extends PartsOf<'PropTitleSkin'> {}
/** The title above a list of attributes. */
export class PropTitleView extends Component {
  private shown = '';

  constructor() {
    super();
    this.skinName = 'PropTitleSkin';
  }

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
