import type { ComponentProps, KindOf } from '#engine';
import { View } from '#core/views/View';

declare module '#engine' {
  interface Kinds {
    WedBackPlaneView: KindOf<WedBackPlaneView, ComponentProps & { readonly title?: string }>;
  }
}

/** The frame of the popups of married life. The popup itself handles the close button. */
export class WedBackPlaneView extends View('WedBackPlaneSkin') {
  /** A text, or the name of a picture with the title: only those contain a "_". An empty value keeps the old title. */
  set title(v: string | null | undefined) {
    if (!v) return;
    const { imgTitle, grpTitle, lblTitle } = this;
    const isPicture = v.includes('_');
    imgTitle.visible = isPicture;
    grpTitle.visible = !isPicture;
    if (isPicture) imgTitle.source = v;
    else lblTitle.text = v;
  }
}
