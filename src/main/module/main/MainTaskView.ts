import { Tween } from '#engine';
import { MovieClip, observer, StringUtil } from '#pub';
import { View } from '#core/views/View';
import { mainAsks, type QuestStep } from '#core/mainScreen/asks';
import { QUEST_CHANGED, QUICK_POPUP_GONE, QUICK_POPUP_SHOWN } from '#core/events';
import { quickOffers } from '#core/items/QuickOffers';

/** Light runs once over the tracker when it shows another task. */
const NEXT = { url: 'main_task_next', loopCnt: 1, pos: { x: 0, y: 0 } };
/**
 * Distance from the foot of the screen: the usual one, and while offers to use or wear something lie there. Then the
 * tracker also stands above a red packet that lies beside the tips.
 */
const BOTTOM = { usual: 182, aboveOffers: 510 } as const;
const MOVE_MS = 200;

/** Where the player is in the main quest; a tap goes on with it. */
export class MainTaskView extends View('MainTaskSkin') {
  /** Whether the present play has room for the tracker. */
  private allowed = true;
  private step: QuestStep | null = null;

  override onOpen(): void {
    observer.on(QUEST_CHANGED, this.update, this);
    this.group_content.clk(() => mainAsks.doQuest(), this);
    for (const event of [QUICK_POPUP_SHOWN, QUICK_POPUP_GONE]) observer.on(event, this.makeWay, this);
    this.makeWay();
    this.update();
  }
  private makeWay(): void {
    const bottom = quickOffers.isAnyOpen ? BOTTOM.aboveOffers : BOTTOM.usual;
    Tween.removeTweens(this);
    Tween.get<MainTaskView>(this).to({ bottom }, MOVE_MS, 'quadOut');
  }
  allow(allowed: boolean): void {
    this.allowed = allowed;
    this.update();
  }

  update(): void {
    const step = mainAsks.quest();
    this.visible = this.allowed && !!step;
    if (!step) return;
    if (this.visible && this.step !== step) {
      if (this.step) MovieClip.addDisplayMc(this.com_eff, NEXT, true);
      this.step = step;
    }
    // A line break separates what the step is called from what is to be done.
    const [name = '', ...rest] = StringUtil.getLineBreakStr(step.getDes()).split('\n');
    const [progress, total] = [step.getProgress(), step.getTotal()];
    const shown = Number(progress) > Number(total) ? total : progress;
    const count = total ? ` <font color='#ffb739'>(${shown}/${total})</font>` : '';
    const { lbl_taskName, lbl_taskDes } = this;
    const text = rest.join(' ');
    lbl_taskName.textFlow = text ? name : name + count;
    lbl_taskDes.textFlow = text + count;
    lbl_taskDes.visible = lbl_taskDes.inLayout = !!text;
  }
}
