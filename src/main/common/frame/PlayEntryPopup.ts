import type { PartsOf } from '#engine';
import { Component } from '#core/views/Component';

export interface PlayEntryPopup extends PartsOf<'PlayEntrySkin'> {}
/** The base of the popups at the door of a limited play. Their layout is a `playEntry`. */
export class PlayEntryPopup extends Component {
  /** `description` is rich text; `enter` runs once the popup has closed. */
  protected invite(description: string, enter: () => unknown): void {
    this.lblMsg.textFlow = description;
    this.btnClose.clk(() => this.close(), this);
    this.btnEnter.clk(() => {
      this.close();
      enter();
    }, this);
  }
}
