/*
 * Draws the goals of a level as list rows for two views, with progress text, rewards and buttons
 * to claim or to go where the goal is done. Both row classes share the functions above them:
 * `bindButtons` connects the taps, and `showReward` sets the marks from `statusOf`. They differ in
 * how they treat goals that can't be pursued yet: one goes by the level, the other by the goal's
 * module.
 */
import { Module } from '#core/jumps/modules';
import { ColorUtil, fill, lanTxt, type Markup, markup } from '#pub';
import { lockText } from '#common/controls/texts/lockText';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { getLvstring } from '#core/player/levelText';
import { openNamed } from '#core/views/openNamed';
import { Row } from '#core/views/Row';
import { experModel, GoalStatus } from '../ExperModel.ts';
import { GoalType, type GrowUpTaskRow } from '../tables.ts';

const LEVEL_WAYS = 1;
/** The highest level without a job stage. In higher ones, the thousands are the stage. */
const PLAIN_LEVELS = 999;

/**
 * Level goals write both numbers through `getLvstring`, others as plain counts. The colour is
 * green from the moment progress reaches the need: 9 of 10 is red, 10 of 10 green.
 */
function goalText(goal: GrowUpTaskRow): Markup {
  const { desc, need, type } = goal;
  const progress = experModel.progressOf(goal);
  const write = (count: number) => (type === GoalType.level ? getLvstring(count, 2) : count);
  const colour = progress >= need ? ColorUtil.GREEN_S : ColorUtil.RED_S;
  return fill(lanTxt.k_187, markup(desc), write(progress), write(need), colour);
}

/**
 * A level goal up to 999 leads to the ways of gaining levels, while one of 1000 or more follows
 * its own first module. A goal without a module and without such a level does nothing.
 */
function goTo({ type, need, moduleID: [way] }: GrowUpTaskRow): void {
  if (type === GoalType.level && need <= PLAIN_LEVELS)
    linkModel.doLinkTo(Module.stronger, false, [LEVEL_WAYS]);
  else if (way && type === GoalType.biography) {
    // The table counts chapters from 1 and the link from 0, so value 3 becomes 2. The entry window
    // opens only if the jump succeeded.
    const chapter = way.value - 1;
    if (linkModel.doLinkTo(way.key, false, [chapter])) openNamed('ZjFbEnterView', { params: [chapter] });
  } else if (way) linkModel.doLinkTo(way.key);
}

/**
 * A goal that names no module has nothing to wait for and counts as open.
 */
const moduleIsOpen = ({ moduleID: [way] }: GrowUpTaskRow): boolean =>
  !way || ModuleOpenUtil.checkModuleOpenById(way.key);

/** Goals of finished levels count as claimed, whatever their records say. Those of later levels have no status yet. */
function statusOf({ id, level }: GrowUpTaskRow): number | undefined {
  const { trialLevel } = experModel;
  if (level < trialLevel) return GoalStatus.claimed;
  // At the present level a goal without a record counts as running.
  return level === trialLevel ? (experModel.getSingleById(id)?.status ?? GoalStatus.running) : undefined;
}

type GoalRow = NewExperienceRender | ExperienceRender;

function bindButtons(row: GoalRow): void {
  row.btnGet.clk(() => experModel.claimGoal(row.data.id), row);
  row.btnGoto.clk(() => goTo(row.data), row);
}
/**
 * At most one of the mark and the two buttons shows. For a later level the status is undefined, so
 * none of them does.
 */
function showReward(row: GoalRow): void {
  const status = statusOf(row.data);
  row.list.setDataArr(gridModel.getGridVoList(row.data.reward, false, false));
  row.imgGet.visible = status === GoalStatus.claimed;
  row.btnGet.visible = row.btnGet.showEffect = status === GoalStatus.reached;
  row.btnGoto.visible = status === GoalStatus.running;
}

/** A goal on the growth road's page. */
export class NewExperienceRender extends Row('NewExperienceRenderSkin')<GrowUpTaskRow> {
  override onToStage(): void {
    bindButtons(this);
  }

  protected override dataChanged(): void {
    const goal = this.data;
    const isLocked = goal.level > experModel.trialLvL;
    showReward(this);
    this.lblDes.textFlow = isLocked ? markup(goal.desc) : goalText(goal);
    // This also switches off the touches of the children, so the rewards of a locked goal don't
    // react either.
    this.touchEnabled = this.touchChildren = !isLocked;
    this.grpNoOpen.visible = isLocked;
    this.lblLimit.visible = !moduleIsOpen(goal);
    this.lblLimit.text = '';
  }
}

/**
 * A goal below the weapon that it helps to activate. While the goal's module is locked, the row tells what opens it.
 */
export class ExperienceRender extends Row('ExperienceRenderSkin')<GrowUpTaskRow> {
  override onToStage(): void {
    bindButtons(this);
  }

  protected override dataChanged(): void {
    const goal = this.data;
    const isOpen = moduleIsOpen(goal);
    showReward(this);
    this.lblDes.textFlow = goalText(goal);
    this.grpIcon.visible = isOpen;
    this.lblLimit.visible = !isOpen;
    // The assertion holds because `moduleIsOpen` is true for a goal without a module.
    this.lblLimit.textFlow = isOpen ? '' : lockText(goal.moduleID[0]!.key);
    // This must follow `showReward`, which shows the button for a running goal whether or not its
    // module is open.
    if (!isOpen) this.btnGoto.visible = false;
  }
}
