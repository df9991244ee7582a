/*
 * Shows a ring of skills on five cards that move between fixed slots. A turn rotates the card
 * array, slides the cards to their new slots and then refills them around the new index, while a
 * timer blocks further turns and hides the glow. Leaving the stage stops the timer and the slides
 * but keeps the skills and the selection.
 */
import { Ev, Group, Tween } from '#engine';
import { loopMgr, MovieClip } from '#pub';
import { userModel } from '#core/player/UserModel';
import { GrowSkillItemView } from './growCells.ts';
import type { GrowSkill } from './GrowSkillModel.ts';

const SLOTS = [
  { x: 121, depth: 0, scale: 0.75 },
  { x: 177, depth: 1, scale: 0.85 },
  { x: 280, depth: 2, scale: 1 },
  { x: 383, depth: 1, scale: 0.85 },
  { x: 440, depth: 0, scale: 0.75 },
] as const;
const CENTRE = 2;
const SLOT_Y = 224;
const ANCHOR = [161, 223] as const;
const MOVE_MS = 300;
/** The time from a turn until the cards can be turned again. */
const LOCK_MS = 350;
const GLOW = { url: 'skill_carddk', pos: { x: 0, y: 0 }, scale: 2 };

/** The growth skills as five cards, the selected one in front. Posts `Ev.COMPLETE` with each selection. */
export class GrowSkillTurnsCard extends Group {
  /** The cards in the order of their slots. */
  private readonly cards = SLOTS.map(() => this.addChild(new GrowSkillItemView()));
  /**
   * Two mirrored halves of one clip. They are added after the cards, so they stay above them when
   * `arrange` reorders the cards.
   */
  private readonly glows = [1, -1].map((scaleX) =>
    this.addChild(Object.assign(new Group(), { x: SLOTS[CENTRE].x, y: SLOT_Y, scaleX, touchEnabled: false })),
  );
  private skills: readonly GrowSkill[] = [];
  private index = 0;
  private isTurning = false;
  private wantsGlow = false;

  constructor() {
    super();
    this.touchEnabled = false;
    for (const card of this.cards) {
      card.setAnchor(...ANCHOR);
      card.y = SLOT_Y;
    }
    this.arrange(false);
  }

  get selected(): GrowSkill | undefined {
    return this.skills[this.index];
  }

  setDataProvider(skills: readonly GrowSkill[], selected: GrowSkill | undefined): void {
    // Matched by id, since the model builds new skill objects on each read. A missing selection
    // gives -1, which becomes the first skill.
    const at = skills.findIndex(({ id }) => id === selected?.id);
    this.skills = [...skills];
    this.select(Math.max(0, at));
  }

  /** Selects the previous skill with -1, the next one with 1. */
  turn(direction: 1 | -1): void {
    if (this.isTurning) return;
    const { cards } = this;
    this.isTurning = true;
    this.showGlow();
    // Going forward, cards a b c d e become b c d e a: d moves from slot 3 to the centre. It
    // already showed the next skill, so the refill in `select` leaves its content as it was.
    if (direction > 0) cards.push(cards.shift()!);
    else cards.unshift(cards.pop()!);
    this.arrange(true);
    // The lock outlasts the slide by 50 ms, so the cards have settled when the glow returns.
    loopMgr.once(this.endTurn, this, LOCK_MS);
    this.select(this.index + direction);
  }
  private endTurn(): void {
    this.isTurning = false;
    this.showGlow();
  }

  /** Whether the selected card glows. */
  set glowing(v: boolean) {
    if (v === this.wantsGlow) return;
    this.wantsGlow = v;
    this.showGlow();
  }
  private showGlow(): void {
    // A glow asked for during a turn is only remembered here; `endTurn` calls again and shows it.
    for (const holder of this.glows) MovieClip.addDisplayMc(holder, GLOW, this.wantsGlow && !this.isTurning);
  }

  /** Fills the cards: lower job stages at the left, higher ones at the right, up to the hero's next job stage. */
  private select(index: number): void {
    const { skills } = this;
    // With no skills the cards keep their old content and nothing is posted.
    if (!skills.length) return;
    // The second modulo handles negative positions: with 6 skills, -1 gives -1 + 6 = 5.
    const wrap = (at: number): number => ((at % skills.length) + skills.length) % skills.length;
    this.index = wrap(index);
    const selected = skills[this.index]!;
    this.cards.forEach((card, slot) => {
      const skill = skills[wrap(index + slot - CENTRE)]!;
      const isHigher = skill.stage > selected.stage;
      card.setData(skill);
      // Also hides skills that wrapped round the ends of the list: a top-stage skill landing at
      // the left of the first one is higher, so it stays hidden. With the hero at stage 3 and a
      // stage 3 skill selected, stage 4 shows at the right but stage 5 doesn't.
      card.visible = slot > CENTRE ? isHigher && skill.stage <= userModel.reinStage + 1 : !isHigher;
    });
    this.post(Ev.COMPLETE, selected);
  }

  private arrange(isMoving: boolean): void {
    const placed = this.cards.map((card, slot) => ({ card, slot, ...SLOTS[slot]! }));
    // Rising depth puts the centre card last, hence in front of its neighbours.
    placed.sort((a, b) => a.depth - b.depth);
    placed.forEach(({ card, slot, x, scale }, order) => {
      this.setChildIndex(card, order);
      card.rect_mask.visible = slot !== CENTRE;
      Tween.removeTweens(card);
      if (isMoving) Tween.get(card).to({ x, scale }, MOVE_MS);
      else Object.assign(card, { x, scale });
    });
  }

  protected override onRemoved(): void {
    super.onRemoved();
    // Without this the pending `endTurn` could still run after removal. `arrange(false)` then
    // drops the running slides and sets each card straight into its slot.
    loopMgr.clear(this.endTurn, this);
    this.isTurning = this.glowing = false;
    this.arrange(false);
  }
}
