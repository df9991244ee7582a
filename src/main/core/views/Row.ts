import type { PartsOf, SkinName } from '#engine';
import { BaseRender } from './BaseRender.ts';

/**
 * The base of a list row that wears this layout and shows items of one type. A list with another row layout puts
 * it on the row.
 *
 *     export class MailRender extends Row('MailRenderSkin')<MailInfo> { ... }
 */
export function Row<N extends SkinName>(skin: N): new <T>() => BaseRender<T> & PartsOf<N> {
  class Wearing extends BaseRender {
    static readonly layout = skin;
    constructor() {
      super();
      this.skinName = skin;
    }
  }
  return Wearing as never;
}
