import { type ComponentProps, type Img, type KindOf } from '#engine';
import { Component } from '#core/views/Component';
import { View } from '#core/views/View';

interface Titled extends ComponentProps {
  readonly title?: string;
}
declare module '#engine' {
  interface Kinds {
    PopupBackPlaneView: KindOf<PopupBackPlaneView, Titled>;
    PopupTipsBackPlaneView: KindOf<PopupTipsBackPlaneView, Titled>;
  }
}

/** The frame of a popup, a part of its layout: background, title and close button. */
export class PopupBackPlaneView extends View('PopupBackPlaneSkin') {
  /** The picture of the title, as the layout of the small frame names it. */
  declare img_title?: Img;
  /** Runs when the player taps the cross; without it the popup just closes. */
  onCross: (() => void) | null = null;
  private shown = '';

  override onOpen(): void {
    this.btnClose.clk(() => (this.onCross ? this.onCross() : this.closeHost()), this);
  }

  /** A text, or the name of a picture with the title. A blank one also hides the ornaments around it. */
  get title(): string {
    return this.shown;
  }
  set title(v: string | null | undefined) {
    v ??= '';
    this.shown = v;
    const picture = this.imgTitle ?? this.img_title;
    const isPicture = v.endsWith('_png');
    picture.visible = isPicture;
    picture.source = isPicture ? v : null;
    const { grpTitle, lblTitle } = this;
    grpTitle.visible = !!v.trim() && !isPicture;
    lblTitle.text = isPicture ? '' : v;
    // A long title needs the ornaments' room.
    for (const part of grpTitle.children) if (part !== lblTitle) part.visible = v.length <= 6;
  }

  protected override skinChanged(): void {
    super.skinChanged();
    if (this.shown) this.title = this.shown;
  }

  private closeHost(): void {
    for (let o = this.parent; o; o = o.parent) {
      // The first that the manager has opened: those below it are parts of its layout.
      if (o instanceof Component && o.showOpt.c) return o.close();
    }
  }
}

/** The smaller frame of tips and questions. */
export class PopupTipsBackPlaneView extends PopupBackPlaneView {
  constructor() {
    super();
    this.skinName = 'PopupTipsBackPlaneSkin';
  }
}
