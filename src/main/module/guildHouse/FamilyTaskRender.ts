/*
 * Draws one guild task with its progress, up to two rewards and a button that serves two purposes.
 * Progress is counted by the task's type and claims by its id, both read from the shared task
 * model. Whether progress has reached the need decides both the button's label and what a tap
 * does.
 */
import { Module } from '#core/jumps/modules';
import { ColorUtil, coloured, fill, lanTxt } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { Row } from '#core/views/Row';
import { familyModel, type GuildQuestRow } from '#module/guild/FamilyModel';
import { sgzdModel } from '#module/guildWar/SgzdModel';

const NEED_COLOUR = '#fce09d';

const { task } = familyModel;

/** A task of the guild. The button leads to where it is done, then claims its reward. */
export class FamilyTaskRender extends Row('FamilyTaskRenderSkin')<GuildQuestRow> {
  override onToStage(): void {
    this.btnGo.clk(this.tapped, this);
  }

  private get progress(): number {
    // A type with no entry in the map counts as no progress.
    return task.rateMap.get(this.data.type) ?? 0;
  }

  protected override dataChanged(): void {
    const { btnGo, progress } = this;
    const { id, need, title, reward, menuId } = this.data;
    const isReached = progress >= need;
    const isClaimed = task.recList.includes(id);
    // Progress may run past the need. With 5 of 3 the row reads 5/3 until the reward is claimed,
    // and 3/3 afterwards.
    const count = coloured(
      isClaimed && isReached ? need : progress,
      isReached ? ColorUtil.GREEN : ColorUtil.RED,
    );
    this.imgIcon.data = { moduleId: menuId };
    this.img_kufu.visible = menuId === Module.guildWar && sgzdModel.crsModel.crsSgzdEnabled;
    this.lblTarget.textFlow = fill(title, fill('{0}{1}', count, coloured(`/${need}`, NEED_COLOUR)));
    // The skin has two reward slots; one without a reward is hidden and emptied, so nothing stays
    // from the row's former task.
    for (const n of [0, 1] as const) {
      const gain = reward[n];
      this[`grpRwd${n}`].visible = !!gain;
      this[`imgRwd${n}`].source = gain ? ResNameUtil.getItemIconById(gain.key) : null;
      this[`lblRwd${n}`].text = gain ? `x${gain.value}` : '';
    }
    this.imgYwc.visible = isClaimed;
    btnGo.visible = !isClaimed;
    btnGo.label = isReached ? lanTxt.k_197 : lanTxt.k_284;
    btnGo.showEffect = task.checkProgRed(id);
  }

  private tapped(): void {
    const { id, need, menuId } = this.data;
    // The same comparison as for the label, read again at the time of the tap. A claimed task
    // never gets here by the button, which is hidden then.
    if (this.progress >= need) task.getMyRwd(id);
    else linkModel.doLinkTo(menuId, true);
  }
}
