import { observer } from '#pub';
import { STAGE_PROGRESS } from '#core/events';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { CHRONICLE_CHANGED } from '#module/chronicle/events';
import { hasChronicle, isActivated, openChronicle } from './chronicleLink.ts';
import { portModel } from './PortModel.ts';

const groupOf = (chip: number): number => config.jigsaw?.get(chip)?.group ?? 0;

/** How many stages it takes until the next chronicle. */
export class GkRewardView extends View('GkRewardSkin') {
  override onOpen(): void {
    this.clk(() => openChronicle(this.waiting || groupOf(portModel.curRwd.jigsawId)), this);
    for (const event of [STAGE_PROGRESS, CHRONICLE_CHANGED]) observer.on(event, this.update, this);
    this.update();
  }

  /** The first chronicle that was earned and isn't activated yet; 0 for none. */
  private get waiting(): number {
    const earned = config.portReward?.list.filter(({ chapter }) => chapter[1] <= portModel.wavePass) ?? [];
    return earned.map(({ jigsawId }) => groupOf(jigsawId)).find((group) => !isActivated(group)) ?? 0;
  }

  private update(): void {
    const { progress, total } = portModel.curRwd;
    const { rdBar } = this;
    this.txtPrg.text = `${progress}/${total}`;
    rdBar.mask = { x: 0, y: 0, width: (rdBar.width * progress) / (total || 1), height: rdBar.height };
    this.img_tip.visible = hasChronicle() && this.waiting > 0;
  }
}
