/*
 * Lists the events of the guild's ships or of the player, depending on the selected tab. Both
 * lists come in one answer, which is kept, so a change of tab redraws without asking the server
 * again. Each row gets its own copy of an event with the tab's flag added, then loads the wording
 * and fits its height to it.
 */
import { netSender, observer } from '#pub';
import type { BayEvent } from '#protocol/treasureBay';
import type { Msg } from '#protocol/wire';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { BAY_LOGS_ARRIVED } from './events.ts';
import { eventText } from './eventTexts.ts';
import { clockOf } from './shipTexts.ts';

const GUILD_TAB = 0;
/** Pixels between a row's text and the line below it. */
const BELOW = 14;

/** The logs of the guild's ships and of the player. */
export class TreasureBayLogView extends View('TreasureBayLogSkin') {
  /** `undefined` until the server has answered. */
  private logs: Pick<Msg<8846>, 'guild' | 'personal'> | undefined;

  override onOpen(): void {
    this.logs = undefined;
    this.tabBtn.init(null, null, GUILD_TAB);
    this.tabBtn.on(TAB_CHANGED, this.draw, this);
    observer.on(BAY_LOGS_ARRIVED, this.arrived, this);
    this.draw();
    // Sent last, when the listener is in place and the empty list has been drawn.
    netSender.c_8843();
  }
  private arrived(logs: Msg<8846>): void {
    this.logs = logs;
    this.draw();
  }
  private draw(): void {
    const isGuild = this.tabBtn.selectIndex === GUILD_TAB;
    const events = (isGuild ? this.logs?.guild : this.logs?.personal) ?? [];
    this.lstLog.setDataArr(events.map((event) => ({ ...event, isGuild })));
    // Before the answer, the list is empty without the note, because nothing is known yet about
    // the logs.
    this.lblEmpty.visible = !!this.logs && !events.length;
  }
}

export class TreaSureLogRender extends Row('TreaSureLogRenderSkin')<
  BayEvent & { readonly isGuild: boolean }
> {
  protected override dataChanged(): void {
    const { data } = this;
    this.lblTm.text = clockOf(data.time);
    // Clears the wording of the row's former event, which would otherwise stand beside the new
    // time until the new text is there.
    this.lblDesc.text = '';
    void eventText(data, data.isGuild).then((text) => {
      // Drops a text that arrives after the row has been given another event.
      if (this.data !== data) return;
      this.lblDesc.textFlow = text;
      this.height = this.lblDesc.y + this.lblDesc.height + BELOW;
    });
  }
}
