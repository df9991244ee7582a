import { type Group, Tween } from '#engine';
import { loopMgr } from '#pub';
import { ui } from '#core/views/UIMgr';
import { GodCallSuccesView } from './GodCallSuccesView.ts';
import type { GodHeightCallSuccessItemView as Card } from './GodHeightCallSuccessItemView.ts';
import { McGroup, starClip } from './McGroup.ts';
import { runSteps, type Step } from './steps.ts';

/** The length of an animation frame in milliseconds. */
export const FRAME = 33;
/** The pause after a goddess has introduced herself, before the next cards come. */
const RESUME = 2 * FRAME;
/** The first slots start together; the others follow one by one. */
const AT_ONCE = 4;
const COLUMNS = 5;
const FIRST = { x: -294, y: -230 };
const PITCH = { x: 122, y: 210 };

/** The animation of a slot's star and of its card. The second step of both waits for the slot's turn. */
function stepsOf(slot: number): { star: Step[]; card: Step[] } {
  const x = FIRST.x + PITCH.x * (slot % COLUMNS);
  const y = FIRST.y + PITCH.y * Math.floor(slot / COLUMNS);
  const [turn, fall] = [3 * slot * FRAME, 8 * FRAME];
  return {
    star: [
      { time: 0, prop: { x: x / 3, y: -900, scale: 0.9 } },
      { time: turn, prop: {} },
      { time: fall, prop: { x: x + 50, y: y + 60 } },
      { time: 4 * FRAME, prop: { y: y + 130 } },
      { time: turn + fall, prop: {}, newTween: true },
      { time: 5 * FRAME, prop: { alpha: 0 } },
    ],
    card: [
      { time: 0, prop: { x, y: y + 50, alpha: 0 } },
      { time: turn + fall, prop: {} },
      { time: 10 * FRAME, prop: { y, alpha: 1 } },
    ],
  };
}

/**
 * Shows the results of a summons: stars fall and become cards. After a goddess's card, her introduction comes first.
 */
export class CardReveal {
  private isOver = false;

  constructor(
    private readonly stars: Group,
    private readonly cards: readonly Card[],
    private readonly speaks: boolean,
    private readonly ended: () => void,
  ) {}

  stop(): void {
    this.isOver = true;
    loopMgr.clearAll(this);
    for (const card of this.cards) Tween.removeTweens(card);
  }

  showOne(): void {
    const [card] = this.cards;
    if (!card) return this.ended();
    const star = Object.assign(this.bring(card), { x: 0, y: -219, scale: 0.5 });
    Tween.get<McGroup>(star)
      .to({ y: 40 }, 6 * FRAME)
      .to({ y: 120, alpha: 0 }, 4 * FRAME)
      .call(() => star.destroy());
    Tween.get<Card>(Object.assign(card, { x: -50, y: 47, alpha: 0 }))
      .wait(6 * FRAME)
      .call(() => card.showEffect())
      .to({ y: -3, alpha: 1 }, 10 * FRAME);
    if (card.goddessId) void this.introduce(card, this.ended);
    else this.after(35 * FRAME, this.ended);
  }

  /** Starts the slots from `first` up to the next goddess; after her introduction it is called again for the rest. */
  showTen(first = 0): void {
    if (first >= this.cards.length) return this.ended();
    const turnOf = (slot: number): number => (slot < AT_ONCE ? 0 : stepsOf(slot).star[1]!.time);
    const base = turnOf(first);
    for (let slot = first; slot < this.cards.length; slot++) {
      const from = turnOf(slot) + (first ? RESUME : 0);
      this.after(from - base - (base ? RESUME : 0), () => this.launch(slot, from));
      if (this.cards[slot]!.goddessId) return;
    }
    this.after(55 * FRAME, this.ended);
  }

  private launch(slot: number, from: number): void {
    const card = this.cards[slot]!;
    const star = this.bring(card);
    const steps = stepsOf(slot);
    const goOn = () => void this.introduce(card, () => this.showTen(slot + 1));
    runSteps(star, steps.star, { from, restarts: true, ended: () => star.destroy() });
    runSteps(card, steps.card, {
      from,
      beforeLast: () => card.showEffect(),
      ended: card.goddessId ? goOn : undefined,
    });
  }

  /** Puts the card behind the others, and makes its star. */
  private bring(card: Card): McGroup {
    card.visible = true;
    card.parent?.setChildIndex(card, 0);
    return this.stars.addChild(McGroup.get().play(starClip(card.quality)));
  }

  private async introduce({ goddessId }: Card, then: () => void): Promise<void> {
    const params: [number, boolean] = [goddessId, this.speaks];
    await ui.popup(GodCallSuccesView, { params, hideCloseImg: true, bgAlpha: 1 }).waitClose();
    if (!this.isOver) then();
  }

  private after(ms: number, then: () => void): void {
    if (ms > 0) loopMgr.once(() => then(), this, ms);
    else then();
  }
}
