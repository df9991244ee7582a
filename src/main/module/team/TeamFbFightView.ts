/*
 * Draws what a player sees during a run of the team dungeon. The opener passes in the facts of the
 * layer, while the end time and the damages are read from `teamRun`. Each change of the damages
 * arrives as an event and leads to a redraw in the next frame, in which every row gets one record
 * and draws it by itself.
 */
import { fill, lanTxt, loopMgr, observer, StringUtil } from '#pub';
import type { BonusData } from '#protocol/item';
import { FightDisplay } from '#battle/display/FightDisplay';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { fitText } from '#common/controls/texts/fitText';
import { gridModel } from '#core/items/GridModel';
import { serverIdOf } from '#core/player/serverNames';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { TEAM_HURTS_CHANGED } from './events.ts';
import { type TeamDamage, teamRun } from './teamRun.ts';

/** The display of the team dungeon: its layer, the time, and everybody's damage. */
export class TeamFbFightView extends View('TeamFbFightSkin', FightDisplay) {
  override onOpen(layer = 1, hasBoss = false, rewards: readonly BonusData[] = []): void {
    this.txtLayer.textFlow = fill(lanTxt.teamLayer, layer);
    this.imgBoss.visible = hasBoss;
    this.rewardList.setDataArr(gridModel.getGridVoList(rewards));
    this.txtUnpaid.textFlow = rewards.length ? '' : lanTxt.teamUnpaid;
    countDownTo(this.txtTime, teamRun.endTime, lanTxt.k_208, () => {});
    observer.on(TEAM_HURTS_CHANGED, this.hurtsChanged, this);
    // The event only tells of later changes, so the damage that is already known is drawn at once.
    this.showHurts();
  }
  /** One frame can bring many hits, so the list is only drawn once, in the next frame. */
  private hurtsChanged(): void {
    loopMgr.doNextFrame(this.showHurts, this);
  }
  private showHurts(): void {
    // `sort` needs an array, so the values are spread into a new one. Damages of 5, 20 and 10 come
    // out as 20, 10, 5.
    const hurts = [...teamRun.damages.values()].sort((a, b) => b.hurt - a.hurt);
    this.lstHurt.setDataArr(hurts);
  }
}

const SIZES = [18, 16, 14];

export class TeamFbHurtRender extends Row('TeamFbHurtRenderSkin')<TeamDamage> {
  protected override dataChanged(): void {
    const { playerId, name, hurt } = this.data;
    const server = StringUtil.substitute(lanTxt.k_1347, serverIdOf(playerId));
    fitText(this.lblName, `${server} ${name}`, this.lblName.width, SIZES);
    this.lblHurt.text = StringUtil.getDigitString(hurt);
  }
}
