/*
 * Runs the page of formations, from a sorted strip of cards down to the step that activates or
 * raises the selected one. `show` fills the strip and selects a card; the selection then triggers
 * `showRow`, which draws the rest from the model. Paging through the effects changes only the
 * preview, not the stage. A looping arrow tells of raisable cards further right and is checked
 * again on scrolling, item changes and claims.
 */
import { Ev, Tween } from '#engine';
import { fill, lanTxt, observer, purchase } from '#pub';
import { ITEMS_CHANGED, MODULE_CLAIMED } from '#core/events';
import { PropUtil } from '#core/player/PropUtil';
import { ROW_SELECTED } from '#core/views/BaseRender';
import { faZhenModel } from './FaZhenModel.ts';
import { FormationPage } from './FormationPage.ts';
import { type FormationRow, formations, nameGround, nameImage } from './tables.ts';

/**
 * The codes that `requestStep` sends; an active formation can only be raised, any other only
 * activated.
 */
const Operation = { activate: 0, raise: 1 } as const;
/** The width of a card and the gap behind it. */
const CARD_STEP = 141 + 6;
const ARROW = { from: 570, to: 585 };
/** The places for an inactive formation: it only has one column, with the attributes that it would give. */
const ONE_COLUMN = { oneNameLayout: { x: 53 }, oneValueLayout: { x: 166 } };
const PROPS_X = { twoColumns: 70, oneColumn: 188 };

/** Active formations come first, the best in front; the others follow from the plainest on. */
const orderOf = ({ id, quality }: FormationRow): number =>
  (100 * quality + id) * (faZhenModel.getFaZhenInfo(id) ? 1 : -1);

/** The formations as a row of cards, and the selected one with its skills and attributes. */
export class FaZhenView extends FormationPage {
  protected override readonly propGap = 4;

  override onOpen(): void {
    for (const event of [ITEMS_CHANGED, MODULE_CLAIMED]) observer.on(event, this.showScrollArrow, this);
    this.btn_left.clk(() => this.preview(-1), this);
    this.btn_right.clk(() => this.preview(1), this);
    this.scroll_faZhen.on(Ev.CHANGE_END, this.showScrollArrow, this);
    // Starts without a selection, so the first `show` finds no earlier card and falls back to the
    // first.
    this.list_faZhen.selectedIndex = -1;
    this.list_faZhen.on(ROW_SELECTED, this.showRow, this);
    this.group_chain.visible = false;
    this.img_propTitle.source = 'fz_txt_fzsx_png';
    // The base class opens last, when the listeners are in place and the parts that this page
    // doesn't use are set.
    super.onOpen();
  }
  override destroy(): void {
    // The arrow's tween loops without end, so it has to be removed with the page.
    this.stopScrollArrow();
  }

  protected override get row(): FormationRow | undefined {
    return this.list_faZhen.selectedItem as FormationRow | undefined;
  }
  private get cards(): FormationRow[] {
    // From the highest score down. Quality 3 with id 5 scores 305 when active and -305 when not,
    // so scores may run 305, 204, -101, -305. Quality leads as long as ids differ by less than
    // 100.
    return formations().sort((a, b) => orderOf(b) - orderOf(a));
  }

  // ---- what it shows ----

  /** Fills the list of cards. Selecting a card then draws the rest of the page. */
  protected override show(): void {
    const { list_faZhen, cards } = this;
    // The order can change when a formation becomes active, so the selected row is looked up again
    // and not its old index. A row that isn't found gives -1, which becomes the first card.
    const index = Math.max(0, cards.indexOf(list_faZhen.selectedItem as FormationRow));
    list_faZhen.setDataArr(cards, index);
    this.showScrollArrow();
  }

  private showRow(): void {
    const { row } = this;
    if (!row) return;
    const isActive = !!faZhenModel.getFaZhenInfo(row.id);
    const skills = faZhenModel.getFaZhenSkillList(row.id);
    this.faZhenZhenXing.show(row.id);
    this.fighState.visible = row.id === faZhenModel.equipedId;
    // Seen only where it can be of use: on an active formation that isn't in battle yet.
    this.img_fight.visible = isActive && !this.fighState.visible;
    this.imglbl_stage.visible = this.img_stage.visible = isActive;
    this.imglbl_stage.text = faZhenModel.stageOf(row.id);
    this.img_name.source = nameImage(row.id);
    this.img_nameBg.source = nameGround(row);
    this.zhenYanSkill.show(skills?.zhenYanSkill);
    this.list_skill.setDataArr(skills?.zhenWeiSkills);

    const isFull = faZhenModel.isAtTop(row);
    // At the top there is no next step, so the attributes appear without a column for what
    // follows.
    const next = isFull ? undefined : this.propsAt(row, faZhenModel.nextStepOf(row));
    if (isActive) {
      const now = this.propsAt(row, faZhenModel.stepOf(row));
      this.showProps(row, PROPS_X.twoColumns, PropUtil.getPropVos(now, next, { worldSize: 18 }));
    } else {
      // What activation would give takes the place of the present values, since an inactive
      // formation has none.
      const shown = PropUtil.getPropVos(next, undefined, { worldSize: 18, ...ONE_COLUMN });
      this.showProps(row, PROPS_X.oneColumn, shown);
    }
    this.showStep(row, isActive ? lanTxt.k_1002 : lanTxt.k_167, isFull);
    this.showPreviewArrows();
  }

  /**
   * Follows the effect in the preview, which may be ahead of the player. The hint compares the
   * next effect with the real stage: at stage 4 an effect from stage 5 on shows it, at stage 5 it
   * is gone.
   */
  private showPreviewArrows(): void {
    const { effList, effInfoIndex, faZhenId } = this.faZhenZhenXing;
    const next = effList[effInfoIndex + 1];
    this.group_left.visible = effInfoIndex > 0;
    this.group_right.visible = !!next;
    this.group_rightDes.visible = !!next && faZhenModel.stageOf(faZhenId) < next.start;
    if (next) this.lbl_rightDes.textFlow = fill(lanTxt.k_1500, next.start);
  }

  /** Points to cards with a red dot that lie beyond the right end. */
  private showScrollArrow(): void {
    const { img_faZhenArrow: arrow, list_faZhen, scroll_faZhen } = this;
    // The index of the first card beyond the right edge. Scrolled by 147 with a width of 588, the
    // edge is at 735 and the index 5. Rounding counts a card as seen once about half of it shows.
    const first = Math.round((list_faZhen.scrollH + scroll_faZhen.width) / CARD_STEP);
    const isWanted = this.cards.slice(first).some(({ id }) => faZhenModel.checkLianSuoRed(id));
    if (!isWanted) return this.stopScrollArrow();
    // A visible arrow is already moving; going on would put it back to its start and add a second
    // tween.
    if (arrow.visible) return;
    Object.assign(arrow, { visible: true, x: ARROW.from, alpha: 0 });
    Tween.get(arrow, { loop: true })
      .to({ x: ARROW.to, alpha: 1 }, 700)
      .wait(20)
      .to({ x: ARROW.from, alpha: 0 }, 1);
  }
  /**
   * Hiding the arrow goes with removing the tween, because `showScrollArrow` takes a visible arrow
   * for a running one.
   */
  private stopScrollArrow(): void {
    Tween.removeTweens(this.img_faZhenArrow);
    this.img_faZhenArrow.visible = false;
  }

  // ---- what the player does ----

  private preview(by: number): void {
    this.faZhenZhenXing.step(by);
    // The step has changed the index in the preview, so the arrows and the hint are worked out
    // again.
    this.showPreviewArrows();
  }

  protected override get topReached(): string {
    return lanTxt.k_1499;
  }
  protected override requestStep({ id }: FormationRow): void {
    // Whether a record exists decides the operation. The page isn't changed here; message 9305
    // brings the new record to the model, which posts the change.
    purchase(9305).c_9304(faZhenModel.getFaZhenInfo(id) ? Operation.raise : Operation.activate, id);
  }
}
