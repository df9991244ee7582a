/*
 * Lists the skills that fit a hole of a rare relic, and puts the chosen one in or takes it out.
 * `offers` runs parallel to the rows of the list, so the selected index leads to the candidate
 * that `showChosen` draws and `put` sends.
 */
import { lanTxt, markup, observer, request } from '#pub';
import { ROW_SELECTED } from '#core/views/BaseRender';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { skillModel } from '#module/skill/SkillModel';
import { RELIC_CHANGED, RELICS_LOADED } from './events.ts';
import { showSkill } from './pieces.ts';
import { type HoleCandidate, relicModel } from './RelicModel.ts';

/** Whether the skill sits in a hole of the relic now. */
const isInHole = ({ id, relicId }: HoleCandidate): boolean => relicModel.getSkillFightIndex(id, relicId) >= 0;

/** Puts the skill of another relic into a hole, or takes it out. */
export class RareRelicSuitView extends View('RareRelicSuitSkin') {
  private relicId = 0;
  private hole = 0;
  private offers: readonly HoleCandidate[] = [];

  override onOpen(relicId: number, hole: number): void {
    this.relicId = relicId;
    this.hole = hole;
    for (const event of [RELIC_CHANGED, RELICS_LOADED]) {
      // The choice is carried over by relic id, since its index may differ in the new list.
      observer.on(event, () => this.showList(this.chosen?.relicId), this);
    }
    this.skillList.on(ROW_SELECTED, this.showChosen, this);
    this.btnPut.clk(this.put, this);
    this.showList();
  }

  private get chosen(): HoleCandidate | undefined {
    return this.offers[this.skillList.selectedIndex];
  }

  private showList(chosenId?: number): void {
    const { relicId, skillList } = this;
    this.offers = relicModel.getSubNoneSkills(relicId, relicModel.getSubRelicId(relicId, this.hole));
    skillList.setDataArr(this.offers);
    // A candidate that is gone gives -1, which becomes the first row. With an empty list, index 0
    // finds nothing and `chosen` is `undefined`.
    skillList.selectedIndex = Math.max(
      0,
      this.offers.findIndex((offer) => offer.relicId === chosenId),
    );
    this.showChosen();
  }

  private showChosen(): void {
    const { chosen, btnPut } = this;
    this.grpChosen.visible = btnPut.visible = !!chosen;
    this.lblNone.visible = !chosen;
    if (!chosen) return;
    const canTakeOut = isInHole(chosen);
    showSkill(chosen, this.icon, this.txtName, this.txtLvl);
    // A skill at level 0 is described as at level 1, so the player can see what he would get.
    this.lblDesc.textFlow = markup(skillModel.getSkillDesc(chosen.skillId, chosen.level || 1));
    this.grpLock.visible = chosen.level <= 0;
    btnPut.skinName = canTakeOut ? 'Button4Skin' : 'Button3Skin';
    btnPut.label = canTakeOut ? lanTxt.k_2875 : lanTxt.k_2876;
    btnPut.showEffect = !canTakeOut && chosen.level > 0;
  }

  /**
   * A skill already in a hole is taken out, and the view stays open to offer another. A locked one
   * only gives a message. Putting one in closes the view, but only if the request was accepted for
   * sending.
   */
  private put(): void {
    const { chosen, relicId, hole } = this;
    if (!chosen) return;
    if (isInHole(chosen)) request(2102).c_2122(relicId, hole);
    else if (chosen.level <= 0) ui.showMsg(lanTxt.k_2877);
    else if (request(2102).c_2121(relicId, hole, chosen.relicId)) this.close();
  }
}
