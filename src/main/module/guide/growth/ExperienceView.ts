/*
 * Shows either one weapon of the growth road with its skill and goals, or a list of the weapons,
 * within the same view. `showLevel` and `showOverview` switch between the two groups, and `level`
 * keeps the chosen weapon through both. A row of the list doesn't call the view: its tap posts
 * WEAPON_CHOSEN, which the view hears with `showLevel`. Whether a level is finished, present or
 * still to come follows from comparing it with `trialLevel` of the shared `experModel`.
 */
import { Module } from '#core/jumps/modules';
import { ColorUtil, fill, lanTxt, markup, observer, StringUtil } from '#pub';
import { GROW_CHANGED } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { lifeTreeModel } from '#module/life/LifeTreeModel';
import { GROW_GOALS_CHANGED, WEAPON_CHOSEN } from '../events.ts';
import { experModel } from '../ExperModel.ts';
import type { GrowUpRow } from '../tables.ts';
import { WeaponFigure, weaponTitle } from './WeaponFigure.ts';

const ROW_WEAPON_SIZE = 0.4;
const Colour = { ahead: 0xff0c0c, present: 0xffb739, finished: 0x6eb84a } as const;

/** The state of a level as a word, such as "activated", and the rest of that line. */
function stateOf(row: GrowUpRow): [word: string, rest: string] {
  // Negative for a finished level, 0 for the present one, positive for one to come: with trial
  // level 5, level 3 gives -2.
  const ahead = row.level - experModel.trialLevel;
  // Only the first reward counts. A level that has one is described by the name of that item
  // instead of its limit text.
  const [reward] = row.rewardAll ?? [];
  if (reward) return [ahead < 0 ? lanTxt.k_196 : lanTxt.k_195, gridModel.getIdCfg(reward.key)?.name ?? ''];
  const word = ahead > 0 ? lanTxt.k_167 : ahead < 0 ? lanTxt.k_553 : lanTxt.k_789;
  return [word, experModel.getBingLimit(row).slice(2)];
}

/** A weapon of the overview; the rows stand left and right in turn. */
export class ExperienceBingRender extends Row('ExperienceBingRenderSkin')<GrowUpRow> {
  private readonly weapon = new WeaponFigure(this.grp1, this.grp2);

  override onToStage(): void {
    // The level is read at the tap, not when the handler is bound, so a row that got new data
    // posts the level it shows now.
    this.clk(() => observer.post(WEAPON_CHOSEN, this.data.level), this);
    if (this.data) this.weapon.show(this.data, ROW_WEAPON_SIZE);
  }
  override destroy(): void {
    this.weapon.clear();
  }

  protected override dataChanged(): void {
    const { data: row, imgTitle, imgTitle0, lblLimit, lblLimit0 } = this;
    const number = this.itemIndex + 1;
    const isOdd = number % 2 === 1;
    const ahead = row.level - experModel.trialLevel;
    const [word, rest] = stateOf(row);
    this.currentState = isOdd ? 'odd' : 'even';
    this.lblIdx.text = number;
    imgTitle.source = imgTitle0.source = weaponTitle(row.level);
    imgTitle.visible = isOdd;
    lblLimit.visible = isOdd && !!rest;
    imgTitle0.visible = !isOdd && !!rest;
    lblLimit0.visible = !isOdd;
    lblLimit.text = lblLimit0.text = word + rest;
    lblLimit.textColor = lblLimit0.textColor =
      ahead > 0 ? Colour.ahead : ahead < 0 ? Colour.finished : Colour.present;
    this.weapon.show(row, ROW_WEAPON_SIZE);
    // Null takes the grey off again, which matters when a row that showed a level to come gets a
    // finished one.
    this.grp1.filters = this.grp2.filters = ahead > 0 ? ColorUtil.FILTER_GRAY : null;
  }
}

/** The weapons of the growth road: one with its skill and its goals, or the overview of all. */
export class ExperienceView extends View('ExperienceSkin') {
  override moduleId = Module.growthGoals;
  private level = 1;
  private readonly weapon = new WeaponFigure(this.itemDroag, this.itemEff);

  override onOpen(level = experModel.trialLvL): void {
    this.btnLeft.clk(() => this.showLevel(this.level - 1), this);
    this.btnRight.clk(() => this.showLevel(this.level + 1), this);
    this.btnBing.clk(this.showOverview, this);
    // `showOverview` leaves `level` alone, so this returns to the weapon shown before.
    this.btnBack.clk(() => this.showLevel(this.level), this);
    this.btnBottom.clk(() => this.showLevel(experModel.trialLvL), this);
    this.btnAct.clk(() => experModel.finishLevel(), this);
    observer.on(WEAPON_CHOSEN, this.showLevel, this);
    // A change of the growth level moves the view to the present level. A change of goals alone
    // redraws them and stays at the level on display.
    observer.on(GROW_CHANGED, () => this.showLevel(experModel.trialLvL), this);
    observer.on(GROW_GOALS_CHANGED, this.showGoals, this);
    this.showLevel(level);
  }
  override destroy(): void {
    this.weapon.clear();
  }

  private showOverview(): void {
    this.grpInfo.visible = false;
    this.grpBing.visible = true;
    // List indexes start at 0 and levels at 1, so level 4 is index 3.
    this.listBing.setDataArr(config.growUp.list, this.level - 1);
  }

  private showLevel(level: number): void {
    const row = experModel.getFirstCfg(level);
    // A level without a row changes nothing, so the view keeps its last valid level.
    if (!row) return;
    this.level = level;
    this.grpInfo.visible = true;
    this.grpBing.visible = false;
    this.listBing.setDataArr([]);
    this.btnLeft.visible = level > 1;
    this.btnRight.visible = level < experModel.maxLevel;
    this.weapon.show(row);
    this.imgDes.source = weaponTitle(level);
    this.lblLvl.text = StringUtil.substitute(lanTxt.k_81, level);
    const { icon, name, desc } = lifeTreeModel.getSkillInfo(row.skillId);
    this.icon.source = `${icon}_png`;
    this.txtSkillName.text = name;
    // The skill counts as level 1 once its weapon's level is finished. The present level still
    // shows it as inactive.
    this.lblSkillLvl.text =
      level < experModel.trialLevel ? StringUtil.substitute(lanTxt.k_81, 1) : lanTxt.growthInactive;
    this.lblDes.textFlow = markup(desc);
    this.showGoals();
  }

  private showGoals(): void {
    const { level } = this;
    this.lblTitle.textFlow = fill(lanTxt.growthGoals, ...experModel.countOf(level));
    this.list.setDataArr(experModel.getListByType(level));
    // Only the present level can be finished, so on other levels the button stays hidden even
    // while `canFinish` holds.
    this.grpAct.visible = this.btnAct.showEffect = level === experModel.trialLevel && experModel.canFinish();
  }
}
