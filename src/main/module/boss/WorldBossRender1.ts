/*
 * Fills one row of the boss list and gives it one of three states, tested in order: team boss,
 * locked by level, or waiting and ready. `showTeam` and `showWait` choose the words, and all fixed
 * texts pass through `say`, which sets text and colour together.
 */
import { CDUtil, ColorUtil, lanTxt, netSender } from '#pub';
import type { WorldBossInfo } from '#protocol/boss';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { Play } from '#core/play/playTypes';
import { getLvstring } from '#core/player/levelText';
import { Row } from '#core/views/Row';
import { portModel } from '#module/stage/PortModel';
import { isTeamBoss, waitFor } from './bossList.ts';
import { hasLevelFor } from './BossModel.ts';
import { bossRow } from './tables.ts';
import { teamBossModel, TeamStatus } from './TeamBossModel.ts';

export const WAITING = 0xff4b4b;
/** Text colour for a locked boss: light, because the whole row is grey. */
const LOCKED = 0xfef3d3;

/** A boss of the list, and whether it can be fought. */
export class WorldBossRender1 extends Row('WorldBossRenderSkin')<WorldBossInfo> {
  protected override dataChanged(): void {
    const { data } = this;
    const row = bossRow(data.id);
    const monster = portModel.getBossCfgByGrp(data.id);
    const isTeam = (this.teamGrp.visible = isTeamBoss(data));
    // The team boss is exempt from the level check, so its row is never greyed.
    const isLocked = !isTeam && !hasLevelFor(data.id);
    this.bossIcon.source = monster ? ResNameUtil.getMonsterHead(monster.res) : null;
    this.txtName.text = monster?.name ?? '';
    this.txtLvl.text = getLvstring(row?.limit, 1);
    this.imgKf.visible = row?.type === Play.crossWorldBoss;
    this.filters = isLocked ? ColorUtil.FILTER_GRAY : null;
    // A countdown left from the previous data would go on writing over the new state, so it is
    // stopped before any text is set.
    CDUtil.ins.remove(this.txtState);
    if (isTeam) this.showTeam();
    else if (isLocked) this.say(lanTxt.k_288, LOCKED);
    else this.showWait();
  }
  override destroy(): void {
    CDUtil.ins.remove(this.txtState);
  }

  private showTeam(): void {
    const { status } = teamBossModel;
    if (status === TeamStatus.usedUp) this.say(lanTxt.k_835, ColorUtil.RED);
    else this.say(status === TeamStatus.ready ? lanTxt.k_826 : lanTxt.k_2257, ColorUtil.GREEN);
  }

  private showWait(): void {
    const { seconds, text } = waitFor(this.data);
    // A living boss can still have a wait, so both conditions are needed for the ready text.
    if (this.data.rate && !seconds) return this.say(lanTxt.k_826, ColorUtil.GREEN);
    this.say('', WAITING);
    // At zero the row doesn't declare the boss ready by itself but sends a request to the server.
    if (seconds) CDUtil.ins.addTxt(this.txtState, seconds, () => netSender.c_2401(), this, text);
  }

  private say(text: string, colour: number): void {
    this.txtState.text = text;
    this.txtState.textColor = colour;
  }
}
