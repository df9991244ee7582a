/*
 * Shows a book skill with its present level, the next one and the stage that gives it. `showSkill`
 * reads the model, fills the texts and ends with `arrange`, which stacks the parts by their
 * heights. The button sends a claim; the server's answer updates the model, whose event leads back
 * to `showSkill`.
 */
import { ColorUtil, fill, lanTxt, markup, observer, request } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { skillModel } from '#module/skill/SkillModel';
import { BOOK_CHANGED, BOOK_SKILL_CHANGED } from './events.ts';
import { godBookModel } from './GodBookModel.ts';

const Gap = { next: 10, condition: 20 } as const;
/** The `y` of the line when nothing follows the description. */
const LINE_AT_TOP = 150;
/** The room below the line. */
const FOOT = 70;

/** The tip of a book's skill, with the button that claims its next level. */
export class GodBookSkillView extends View('GodBookSkillSkin') {
  private bookId = 0;
  private skillId = 0;

  override onOpen(bookId: number, skillId: number): void {
    this.bookId = bookId;
    this.skillId = skillId;
    // Both events carry the book id first, so one handler can ignore other books.
    for (const event of [BOOK_CHANGED, BOOK_SKILL_CHANGED])
      observer.on(event, (changed: number) => changed === bookId && this.showSkill(), this);
    this.btnAct.clk(this.raise, this);
    this.showSkill();
  }

  private showSkill(): void {
    const { bookId, skillId, btnAct, lblAct } = this;
    const { level, nextStage = 0, canRise } = godBookModel.getSkill(bookId, skillId);
    const row = skillModel.getSkillCfg(skillId, level || 1);
    const reached = godBookModel.getShownStage(bookId);
    const colour = ColorUtil.compareBackColor(reached, nextStage);
    this.imgIcon.source = ResNameUtil.getSkilIcon(row?.icon ?? skillId);
    this.lblName.text = row?.name;
    this.lblLev.textFlow = level ? markup(skillModel.getSkillLevel(skillId, level)) : lanTxt.k_58;
    this.lblDesc.textFlow = markup(skillModel.getSkillDesc(skillId, level || 1));
    this.lblDescNext.textFlow = markup(skillModel.getSkillDesc(skillId, level + 1));
    // At level 0 the main description already shows level 1, so the next group would repeat it.
    this.nextGrp.visible = level > 0 && nextStage > 0;
    lblAct.visible = this.imgline.visible = btnAct.visible = nextStage > 0;
    lblAct.textFlow = fill(level ? lanTxt.k_2163 : lanTxt.k_1000, colour, reached, nextStage);
    btnAct.label = level ? lanTxt.k_23 : lanTxt.k_167;
    btnAct.showEffect = canRise;
    this.arrange();
  }

  /**
   * Runs after the texts are set, since it reads their heights. If the description ends at 200 and
   * the next group is 60 high, the group starts at 210 and the condition at 290.
   */
  private arrange(): void {
    const { lblDesc, nextGrp, lblAct, imgline } = this;
    const described = lblDesc.y + lblDesc.height;
    nextGrp.y = described + Gap.next;
    lblAct.y = (nextGrp.visible ? nextGrp.y + nextGrp.height : described) + Gap.condition;
    imgline.y = lblAct.visible ? lblAct.y + lblAct.height : LINE_AT_TOP;
    // The second bound matters at the top level, where the line stays at 150: a description ending
    // at 240 needs 260, not 220.
    this.height = Math.max(imgline.y + FOOT, described + Gap.condition);
  }

  /**
   * Reads the skill anew, so the tap is judged by the present state.
   */
  private raise(): void {
    const { level, nextStage, canRise } = godBookModel.getSkill(this.bookId, this.skillId);
    if (!nextStage) return;
    if (canRise) request(6305).c_6304(this.bookId, nextStage);
    else ui.showMsg(nextStage + (level ? lanTxt.k_2164 : lanTxt.k_1001));
  }
}
