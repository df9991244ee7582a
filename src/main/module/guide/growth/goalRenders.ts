import { Module } from '#core/jumps/modules';
import { ColorUtil, fill, lanTxt, type Markup, markup } from '#pub';
import { lockText } from '#common/controls/texts/lockText';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { ComUtil } from '#core/util/ComUtil';
import { openNamed } from '#core/views/openNamed';
import { Row } from '#core/views/Row';
import { experModel, GoalStatus } from '../ExperModel.ts';
import { GoalType, type GrowUpTaskRow } from '../tables.ts';

const LEVEL_WAYS = 1;
/** Higher levels have a stage of the job in front. */
const PLAIN_LEVELS = 999;

function goalText(goal: GrowUpTaskRow): Markup {
  const { desc, need, type } = goal;
  const progress = experModel.progressOf(goal);
  const write = (count: number) => (type === GoalType.level ? ComUtil.getLvstring(count, 2) : count);
  const colour = progress >= need ? ColorUtil.GREEN_S : ColorUtil.RED_S;
  return fill(lanTxt.k_187, markup(desc), write(progress), write(need), colour);
}

function goTo({ type, need, moduleID: [way] }: GrowUpTaskRow): void {
  if (type === GoalType.level && need <= PLAIN_LEVELS)
    linkModel.doLinkTo(Module.stronger, false, [LEVEL_WAYS]);
  else if (way && type === GoalType.biography) {
    const chapter = way.value - 1;
    if (linkModel.doLinkTo(way.key, false, [chapter])) openNamed('ZjFbEnterView', { params: [chapter] });
  } else if (way) linkModel.doLinkTo(way.key);
}

const moduleIsOpen = ({ moduleID: [way] }: GrowUpTaskRow): boolean =>
  !way || ModuleOpenUtil.checkModuleOpenById(way.key);

/** Goals of finished levels count as claimed, whatever their records say. */
function statusOf({ id, level }: GrowUpTaskRow): number | undefined {
  if (level < experModel.trialLevel) return GoalStatus.claimed;
  return level === experModel.trialLevel ? experModel.getSingleById(id)?.status : undefined;
}

/** A goal on the growth road's page. */
export class NewExperienceRender extends Row('NewExperienceRenderSkin')<GrowUpTaskRow> {
  override onToStage(): void {
    this.btnGet.clk(() => experModel.claimGoal(this.data.id), this);
    this.btnGoto.clk(() => goTo(this.data), this);
  }

  protected override dataChanged(): void {
    const goal = this.data;
    const isLocked = goal.level > experModel.trialLvL;
    const status = statusOf(goal);
    this.lblDes.textFlow = isLocked ? markup(goal.desc) : goalText(goal);
    this.touchEnabled = this.touchChildren = !isLocked;
    this.grpNoOpen.visible = isLocked;
    this.imgGet.visible = status === GoalStatus.claimed;
    this.btnGet.visible = this.btnGet.showEffect = status === GoalStatus.reached;
    this.btnGoto.visible = status === GoalStatus.running;
    this.lblLimit.visible = !moduleIsOpen(goal);
    this.lblLimit.text = '';
    this.list.setDataArr(gridModel.getGridVoList(goal.reward, false, false));
  }
}

/** The same goal under its weapon; while its module is locked it tells what opens that. */
export class ExperienceRender extends Row('ExperienceRenderSkin')<GrowUpTaskRow> {
  override onToStage(): void {
    this.btnGet.clk(() => experModel.claimGoal(this.data.id), this);
    this.btnGoto.clk(() => goTo(this.data), this);
  }

  protected override dataChanged(): void {
    const goal = this.data;
    const isOpen = moduleIsOpen(goal);
    const status = statusOf(goal) ?? GoalStatus.running;
    this.lblDes.textFlow = goalText(goal);
    this.grpIcon.visible = isOpen;
    this.list.setDataArr(gridModel.getGridVoList(goal.reward, false, false));
    this.lblLimit.visible = !isOpen;
    this.lblLimit.textFlow = isOpen ? '' : lockText(goal.moduleID[0]!.key);
    this.imgGet.visible = status === GoalStatus.claimed;
    this.btnGet.visible = this.btnGet.showEffect = status === GoalStatus.reached;
    this.btnGoto.visible = isOpen && status === GoalStatus.running && goal.level === experModel.trialLevel;
  }
}
