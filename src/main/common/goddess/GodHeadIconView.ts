import type { ComponentProps, KindOf } from '#engine';
import { View } from '#core/views/View';
import { goddessFacts } from './goddessFacts.ts';

declare module '#engine' {
  interface Kinds {
    GodHeadIconView: KindOf<GodHeadIconView, ComponentProps>;
  }
}

/** The head and name of a goddess, for lists that tell who wears a piece. */
export class GodHeadIconView extends View('GodHeadIconSkin') {
  setData(godId: number): void {
    const row = goddessFacts.row(godId);
    this.img_head.source = row ? `godHead_${godId}_png` : null;
    this.lbl_godName.text = row?.name ?? '';
  }
}
