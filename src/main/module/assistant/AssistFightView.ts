/*
 * Shows which goddesses already assist at one challenge, and for how long. `onOpen` stores the
 * place and listens to `ASSIST_CHANGED`; `draw` then reads the list anew from `assistModel`, so
 * the view keeps no copy of its own.
 */
import { observer } from '#pub';
import type { AssistGodInfo } from '#protocol/assistant';
import { ASSIST_CHANGED } from '#common/events';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { assistModel } from './AssistModel.ts';
import { AssistPlace } from './tables.ts';

/** A goddess who assists, and for how long. */
export class AssistHeadRender extends Row('AssistHeadRenderSkin')<AssistGodInfo> {
  protected override dataChanged(): void {
    const { godId, endTm } = this.data;
    this.imgGod.source = `godHead_${godId}_png`;
    this.imgType.source = `goddess_${config.goddess?.get(godId)?.godType ?? 1}_png`;
    countDownTo(this.lblAssist, endTm, '{0}', () => (this.lblAssist.text = ''));
  }
}

/** Over a challenge's field: the goddesses who assist there, and the way to more. */
export class AssistFightView extends View('AssistFightSkin') {
  private assistPlace = 0;

  override onOpen(stage: number = AssistPlace.tower): void {
    this.assistPlace = stage;
    this.assist.setData(stage);
    observer.on(ASSIST_CHANGED, this.draw, this, true);
  }

  private draw(): void {
    // The model has no list for a place until `n_7002` has brought one; that case looks the same
    // as a list in which no goddess assists.
    const gods = assistModel.getAssistGods(this.assistPlace)?.filter((god) => god.stage) ?? [];
    this.userList.setDataArr(gods);
    this.noNum.visible = !gods.length;
  }
}
