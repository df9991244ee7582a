import type { ComponentProps, DisplayObject, KindOf } from '#engine';
import { ColorUtil, HtmlUtil, lanTxt } from '#pub';
import { type CostSource, costs } from '#core/items/costs';
import { View } from '#core/views/View';
import { type CloneSkill, skillFacts, skillRaises, type SkillRecord } from './skillFacts.ts';
import type { NextStep } from './skillTips.ts';

declare module '#engine' {
  interface Kinds {
    SkillCostView: KindOf<SkillCostView, ComponentProps>;
  }
}

const TOP = 25;
const LEVEL_ROW = 40;
const COST_ROW = 28;
const GAP = 20;
/** Places of the panel for a clone's skill, which always has a need and a cost. */
const CLONE_PANEL = { costsAt: 60, lineBelowCosts: 15, heightBelowCosts: 70 };
/** The gap below a list of skills, the same as between its lines. */
const LINE_GAP = 7;
const AWAKENING = 2;
const CLONE = 22;
/** Red keys of skills that can be raised. */
const Red = { awakening: 269, own: 14 };

/** The lower part of a skill's tip: what the next level takes, and the button that learns it. */
export class SkillCostView extends View('SkillCostSkin') {
  private skill: SkillRecord | null = null;
  private cost: CostSource = null;
  private clone: CloneSkill | undefined;

  /** Shows the rows that the step has, one below the other, and is as high as they are. */
  show({ skill, clone, need, level, cost, isClosed = false }: NextStep): void {
    const { preGrp, txtSkill, lvlGrp, txtlvl, itemGrp, costList, imgline, btnLvl } = this;
    let y = TOP;
    const put = (row: DisplayObject, shown: boolean, height: number): void => {
      row.visible = shown;
      row.y = y;
      if (shown) y += height;
    };
    txtSkill.textFlow = HtmlUtil.getHtmlStr(need);
    const belowNeed = skill.skillType === AWAKENING ? LINE_GAP : GAP;
    put(preGrp, !!need, txtSkill.height + (isClosed ? 0 : belowNeed));
    txtlvl.text = level?.text;
    txtlvl.textColor = level?.met ? ColorUtil.GREEN : ColorUtil.RED;
    put(lvlGrp, !!level && !isClosed, LEVEL_ROW);
    costList.setDataArr(costs(cost));
    put(itemGrp, cost.length > 0 && !isClosed, COST_ROW * cost.length + GAP);
    put(imgline, !isClosed, GAP);
    btnLvl.visible = !isClosed;
    btnLvl.label = skill.level ? lanTxt.k_23 : lanTxt.k_167;
    this.height = isClosed ? y : y + btnLvl.height;
    if (clone) {
      const costsEnd = CLONE_PANEL.costsAt + COST_ROW * cost.length;
      itemGrp.y = CLONE_PANEL.costsAt;
      imgline.y = costsEnd + CLONE_PANEL.lineBelowCosts;
      this.height = costsEnd + CLONE_PANEL.heightBelowCosts;
    }
    this.setData(skill, cost, clone);
  }

  setData(skill: SkillRecord, cost: CostSource, clone?: CloneSkill): void {
    Object.assign(this, { skill, cost, clone });
    const { id, level, skillType } = skill;
    this.rmvRedCtrl(this.btnLvl);
    this.btnLvl.showEffect = !!clone && skillFacts.cloneCanRise(clone.type);
    const glowing = { ctrl: this.btnLvl, eff: true };
    if (skillType === AWAKENING) this.bindRedCtrl(Red.awakening, glowing, id, level);
    else if (skillType !== CLONE) this.bindRedCtrl(Red.own, glowing, id, level + 1);
    this.btnLvl.clk(this.raise, this);
  }
  private raise(): void {
    if (this.skill) skillRaises.get(this.skill.skillType)?.(this.skill, this.cost, this.clone);
  }
}
