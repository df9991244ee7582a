/*
 * Shows one level of the growth road with its weapon, skill, rewards and goals, together with a
 * list of the levels. A tap on that list calls `showLevel`, which sets `level` first, draws what
 * depends on it and ends in `showGoals`. GROW_CHANGED leads to `goToLevel` with the present level,
 * while GROW_GOALS_CHANGED only redraws the goals in place. Loading the file also registers the
 * view as the target of the growth module's link.
 */
import { Module } from '#core/jumps/modules';
import { Ev, type ItemTap } from '#engine';
import { fill, lanTxt, markup, observer, StringUtil } from '#pub';
import { GROW_CHANGED } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { config, type Pair } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { lifeTreeModel } from '#module/life/LifeTreeModel';
import { GROW_GOALS_CHANGED } from '../events.ts';
import { experModel } from '../ExperModel.ts';
import type { GrowUpRewardRow } from '../tables.ts';
import { ExperienceView } from './ExperienceView.ts';
import { WeaponFigure, weaponTitle } from './WeaponFigure.ts';

/**
 * The numbers are the endings of the skin's part names, such as `grp1` and `imgBg1`, so they must
 * match the skin.
 */
const SLOTS = [1, 2, 3, 4] as const;
const WEAPON_SIZE = 0.8;

/** A level on the line of all levels. */
export class NewExperienceLvlRender extends Row('NewExperienceLvlRenderSkin')<GrowUpRewardRow> {
  protected override dataChanged(): void {
    const { id: level, name } = this.data;
    const [done, total] = experModel.countOf(level);
    this.lblLvl.text = StringUtil.substitute(lanTxt.k_81, level);
    this.lblName.text = name;
    // A level without goals gets width 0 instead of a division by zero. With a bar of 200 and 2 of
    // 5 goals done, the width is 80.
    this.imgBar.width = total ? (this.grpBar.width * done) / total : 0;
    this.imgBar.visible = done > 0;
    this.updateSelected();
  }
  protected override updateSelected(): void {
    super.updateSelected();
    this.imgOrder.visible = this.selected;
  }
}

/** The growth road's page: a level's weapon, its goals and what finishing it brings. */
export class NewExperienceView extends View('NewExperienceSkin') {
  override moduleId = Module.growthGoals;
  private level = 1;
  /**
   * One group serves as the box for both kinds of figure. This works because `show` hides both
   * boxes before it makes the chosen one visible.
   */
  private readonly weapon = new WeaponFigure(this.dragMc, this.dragMc);

  /** Opens at the given level, if there is such a level, else at the present one. */
  override onOpen(level?: unknown): void {
    this.listLvl.on(Ev.ITEM_TAP, ({ data }: { data: ItemTap }) => this.showLevel(data.itemIndex + 1), this);
    this.btnGet.clk(() => experModel.finishLevel(), this);
    this.btnRoad.clk(() => ui.show(ExperienceView, { params: [this.level], isReCall: true }), this);
    // The reward is looked up at the tap, so it belongs to the level then on display. `showLevel`
    // hides slots without a reward, hence the assertion.
    for (const [i, slot] of SLOTS.entries())
      this[`grp${slot}`].clk(() => linkModel.linkItemTips(gridModel.getGridVo(this.rewards[i]!)), this);
    observer.on(GROW_CHANGED, () => this.goToLevel(experModel.trialLvL), this);
    observer.on(GROW_GOALS_CHANGED, this.showGoals, this);
    // Without a parameter, `Number` gives NaN, which matches no row, so the present level is
    // taken.
    this.goToLevel(experModel.getFirstCfg(Number(level))?.level ?? experModel.trialLvL);
  }
  override destroy(): void {
    this.weapon.clear();
  }

  private get rewards(): readonly Pair[] {
    return config.growUpReward.get(this.level)?.reward ?? [];
  }

  private goToLevel(level: number): void {
    // `showLevel` fills the list of levels through `showGoals`, so the scrolling has to come after
    // it.
    this.showLevel(level);
    this.listLvl.scrollToIndex(level - 1, 0);
  }

  private showLevel(level: number): void {
    const row = experModel.getFirstCfg(level);
    if (!row) return;
    this.level = level;
    const skill = lifeTreeModel.getSkillInfo(row.skillId);
    this.weapon.show(row, WEAPON_SIZE);
    this.imgDes.source = weaponTitle(level);
    this.lblDes.textFlow = fill(lanTxt.growthSkill, skill.name, markup(skill.desc));
    // The loop runs over the slots, not the rewards, so slots left over from a level with more
    // rewards are emptied and hidden.
    for (const [i, slot] of SLOTS.entries()) {
      const reward = this.rewards[i];
      const { icon = '', quality = 0 } = (reward && gridModel.getGridSourceById(reward)) ?? {};
      this[`grp${slot}`].visible = !!reward;
      this[`imgBg${slot}`].source = ResNameUtil.getItemColorById(quality);
      this[`imgIocn${slot}`].source = icon;
      this[`lblCouont${slot}`].text = reward ? StringUtil.getDigitString(reward.value) : '';
    }
    this.showGoals();
  }

  private showGoals(): void {
    const { level, btnGet, lblOpenDes } = this;
    const { trialLevel } = experModel;
    // The bars in the level list depend on goal counts, so the list is refilled along with the
    // goals.
    this.listLvl.setDataArr(config.growUpReward.list);
    this.listLvl.selectedIndex = level - 1;
    this.list.setDataArr(experModel.getListByType(level));
    this.imgOver.visible = level < trialLevel;
    btnGet.visible = btnGet.showEffect = level === trialLevel && experModel.canFinish();
    // The text stands where the button is missing: at the present level until it can be finished,
    // and at later levels.
    lblOpenDes.visible = level >= trialLevel && !btnGet.visible;
    lblOpenDes.textFlow = fill(level > trialLevel ? lanTxt.growthLocked : lanTxt.growthRunning, level - 1);
  }
}

linkModel.register(Module.growthGoals, { openView: NewExperienceView });
