/*
 * Shows the level of the rune core with its attributes and skills, and sends the request to raise
 * it. The view keeps no state: `showCore` reads the model when the view opens and again whenever
 * the core changes. Raising only sends the purchase, and the display follows when the model posts
 * the new level. The module also registers the view for links to the core, so importing it is
 * enough to make them work.
 */
import { Module } from '#core/jumps/modules';
import type { Group, Img, Label } from '#engine';
import { fill, lanTxt, observer, purchase } from '#pub';
import { costs } from '#core/items/costs';
import { linkModel } from '#core/jumps/LinkModel';
import { type PropOptions, PropUtil, type PropVo } from '#core/player/PropUtil';
import type { Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { openNamed } from '#core/views/openNamed';
import { View } from '#core/views/View';
import { SkillFamily } from '#module/goddessTips/goddessTipsAsks';
import { skillModel } from '#module/skill/SkillModel';
import { RUNE_CORE_CHANGED } from './events.ts';
import { runeStarModel } from './RuneStarModel.ts';
import { RuneRed } from './tables.ts';

/** How the names of the parts end, for the first skill and the second one. */
const SKILL_BOXES = ['0', ''];

/** The core: its attributes, what it adds to those of runes, and its two skills. */
export class RuneUpView extends View('RuneUpSkin') {
  override onOpen(): void {
    observer.on(RUNE_CORE_CHANGED, this.showCore, this);
    this.btnUp.clk(this.raise, this);
    this.bindRedCtrl(RuneRed.core, { ctrl: this.btnUp, eff: true });
    // The skills are read at the tap, not here, so after an upgrade the handler describes the
    // current ones.
    SKILL_BOXES.forEach((box, i) =>
      this.part<Group>(`grp${box}`).clk(() => this.describe(this.skills[i]), this),
    );
    // The event comes only with a change, so the first display needs its own call.
    this.showCore();
  }

  /** The core's skills. Before the core is activated, those of its first level. */
  private get skills(): Pair[] {
    return costs((runeStarModel.row ?? runeStarModel.nextRow)?.skillId);
  }

  private showCore(): void {
    const { heartLv, nextRow } = runeStarModel;
    this.lbLvl.text = `${heartLv}${lanTxt.k_27}`;
    this.btnUp.label = heartLv ? lanTxt.k_168 : lanTxt.k_167;
    // Without a next row the core is at its highest level: the button and cost give way to the
    // sign for it.
    this.btnUp.visible = this.costItem.visible = !!nextRow;
    this.imgMax.visible = !nextRow;
    this.costItem.setData(nextRow?.cost);
    this.lstPro.setDataArr(rowsOf('prop'));
    this.lstPro1.setDataArr(rowsOf('runeUp', { isPercent: true, formatName: lanTxt.k_1693 }));
    SKILL_BOXES.forEach((box, i) => this.showSkill(box, this.skills[i]));
  }

  private showSkill(box: string, skill: Pair | undefined): void {
    this.part<Group>(`grp${box}`).visible = !!skill;
    // A level with fewer than two skills hides the spare box, and its parts aren't touched.
    if (!skill) return;
    const { key: skillId, value: level } = skill;
    const row = skillModel.getSkillCfg(skillId);
    const needed = runeStarModel.getSkillActLevel(skillId);
    const state = this.part<Label>(`lblStates${box}`);
    this.part<Img>(`imgIcon${box}`).source = row?.icon ? `${row.icon}_png` : null;
    this.part<Label>(`lblName${box}`).text = row?.name;
    this.part<Label>(`lbl${box}`).textFlow = fill(lanTxt.k_81, level);
    this.part<Group>(`grpLvl${box}`).visible = level > 0;
    this.part<Group>(`grpNoAct${box}`).visible = level === 0;
    state.textFlow = fill(lanTxt.k_1700, needed);
    // The hint shows until the core reaches the needed level: needed 5 at core level 3 shows it,
    // at 5 it goes. A skill found in no row needs 0, so its hint stays hidden.
    state.visible = needed > runeStarModel.heartLv;
  }

  private describe(skill: Pair | undefined): void {
    if (skill)
      openNamed('GodDessSkillTipView', {
        params: [{ type: SkillFamily.runeCore, skillId: skill.key, level: 1 }],
      });
  }
  private raise(): void {
    const { nextRow } = runeStarModel;
    // The server's answer changes the level, so nothing is raised here. At the highest level a
    // call does nothing.
    if (nextRow && ComUtil.checkItemIsEnough(nextRow.cost)) purchase(2010).c_2009();
  }
}

/** A column of the core's level beside the next one's; all is 0 before the first level. */
function rowsOf(column: 'prop' | 'runeUp', options?: PropOptions): PropVo[] {
  const next = runeStarModel.nextRow?.[column];
  // Before activation the next level's attributes are used with their values set to 0, so an
  // attribute that starts at 100 shows 0 beside 100.
  const now = runeStarModel.row?.[column] ?? PropUtil.switchPropValueZero(PropUtil.getPropKvDatas(next));
  return PropUtil.getPropVos(now, next, options);
}

linkModel.register(Module.runeCore, { openView: RuneUpView, openType: 1 });
