/*
 * Moves the candidates through the opponent's side with two groups that swap roles: one stands in
 * the window while the other waits below it. matching starts step, which takes one candidate,
 * slides the groups and schedules the next step; show fills in the texts once the slide is over.
 * When the list has run out, step calls ended, one interval after the last candidate began to
 * slide in.
 */
import { type Group, type PartsOf, Tween } from '#engine';
import { lanTxt, loopMgr } from '#pub';
import type { LadderCandidate } from '#protocol/pvp';
import { showDivision } from './division.ts';

/**
 * The height is also the distance of a slide: one group moves from 856 to 0 while the other moves
 * from 0 to -856.
 */
const WINDOW = { x: 0, y: 0, width: 314, height: 856 };
/** How long a candidate slides in, and how long each one is shown. */
const SLIDE_MS = 110;
/**
 * Counted from the start of one slide to the start of the next, so it has to stay above SLIDE_MS:
 * with 300 and 110 a candidate stands still for about 190 ms. With a shorter time, the next step
 * would remove the tween before it called show.
 */
const CANDIDATE_MS = 300;
const FIGURE_Y = { waiting: 391, candidate: 365 };

/** The opponent's side of the arena. Candidates slide through it, and the last one is the opponent. */
export class MatchGroup {
  /** The two groups take turns: one is visible while the next slides in. */
  private order: readonly [shown: Group, next: Group];
  private list: LadderCandidate[] = [];

  constructor(
    private readonly panel: PartsOf<'LadderSkin'>,
    private readonly ended: () => void,
  ) {
    this.order = [panel.en1Grp, panel.en2Grp];
    panel.enemyGrp.mask = WINDOW;
  }

  /** Shows the empty place that waits for an opponent. */
  private showEmpty(): void {
    const { panel } = this;
    panel.otherDw.source = panel.imgOtherDw.source = panel.iconOther1.source = null;
    panel.imgJie.visible = panel.lstOtherStar1.visible = panel.lstOtherStar2.visible = false;
    panel.imgOtherJie.text = '';
    panel.iconOther.source = 'tt_wj03_png';
    panel.iconOther.y = FIGURE_Y.waiting;
    panel.otherDwNo.source = 'tt_icn_xwyd_png';
    panel.txtOtherNo.text = lanTxt.k_484;
    this.place(panel.en1Grp, panel.en2Grp);
  }

  matching(list: readonly LadderCandidate[]): void {
    // step removes entries from this list, so it works on a copy. The original belongs to the
    // match, whose last candidate LadderView still reads afterwards.
    this.list = [...list];
    this.step();
  }

  destroy(): void {
    this.showEmpty();
    loopMgr.clearAll(this);
    this.list = [];
  }

  private place(shown: Group, next: Group): void {
    this.order = [shown, next];
    for (const group of this.order) Tween.removeTweens(group);
    shown.y = 0;
    next.y = WINDOW.height;
  }

  private step(): void {
    const candidate = this.list.shift();
    // An empty list gets here at once, so a match without candidates goes straight on to ended.
    if (!candidate) return this.ended();
    const { imgJie, iconOther, iconOther1, en1Grp } = this.panel;
    const [leaving, coming] = this.order;
    imgJie.visible = true;
    // The order stays the same here; the call stops unfinished tweens and puts the groups at 0 and
    // 856, where the slide begins.
    this.place(leaving, coming);
    iconOther.y = iconOther1.y = FIGURE_Y.candidate;
    (coming === en1Grp ? iconOther : iconOther1).source = `tt_wja0${candidate.head ? 2 : 1}_png`;
    Tween.get(leaving).to({ y: -WINDOW.height }, SLIDE_MS);
    Tween.get(coming)
      .to({ y: 0 }, SLIDE_MS)
      .call(() => this.show(candidate));
    // Passing this as the owner lets clearAll in destroy cancel the pending step.
    loopMgr.once(() => this.step(), this, CANDIDATE_MS);
  }

  private show(candidate: LadderCandidate): void {
    const { panel } = this;
    const [gone, arrived] = this.order;
    // The groups swap roles: the arrived one stays at 0, and the one that left at -856 moves below
    // the window to 856, ready to slide in next.
    this.place(arrived, gone);
    panel.otherInfoGrp.visible = true;
    panel.otherDwNo.source = null;
    panel.txtOtherNo.text = '';
    const { otherDw: emblem, imgOtherDw: title, imgOtherJie: stage, txtOtherStarNum: count } = panel;
    showDivision(
      { emblem, title, stage, count, starRow: panel.lstOtherStar1, starCount: panel.lstOtherStar2 },
      candidate,
    );
  }
}
