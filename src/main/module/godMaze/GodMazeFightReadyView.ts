/*
 * Shows the enemy of an event and the player's saved teams, and starts the fight. `onOpen` fills
 * the view once and binds the buttons; `fight` checks that someone can still fight, then sends the
 * event's id and closes if the request call returns a truthy value. `toLineUp` leaves for the
 * line-up instead.
 */
import { WHOLE } from '#core/tables/rates';
import { Module } from '#core/jumps/modules';
import { fill, lanTxt, request, StringUtil } from '#pub';
import type { GodMazeEvent } from '#protocol/godMaze';
import { Play } from '#core/play/playTypes';
import { linkModel } from '#core/jumps/LinkModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GodMazeFightBuffView } from './GodMazeFightBuffView.ts';
import { godMazeModel } from './GodMazeModel.ts';
import { cellOf } from './GodMazeOutRender.ts';
import { TEAMS } from './tables.ts';

const LINE_UP_TAB = 1;

interface TeamLine {
  readonly team: number;
  readonly gods: readonly number[];
}

/** A team, with the hit points that its goddesses have left. */
export class GodMazeFightReadyRender extends Row('GodMazeFightReadyRenderSkin')<TeamLine> {
  protected override dataChanged(): void {
    // Teams count from 0 and their pictures from 1, so team 0 shows `nsmg_txt_dw1_png`.
    this.imgTeam.source = `nsmg_txt_dw${this.data.team + 1}_png`;
    this.lstGod.setDataArr(this.data.gods.map((id) => cellOf(id)));
  }
}

/** Opens before a fight: the enemy and the player's teams. */
export class GodMazeFightReadyView extends View('GodMazeFightReadySkin') {
  override onOpen(record?: GodMazeEvent): void {
    // Prefers the model's present state of the event over the record passed in, which may be
    // older.
    const event = record && (godMazeModel.getEventInfoById(record.eventId) ?? record);
    if (!event) return;
    const enemy = godMazeModel.getEnemy(event);
    const combat = godMazeModel.getMonsterCombat(enemy?.prop, godMazeModel.curFloor);
    this.lblName.text = enemy?.name ?? '';
    this.faceView.setMonsterInfo(enemy?.id ?? 0);
    this.lblCombat.textFlow = fill(lanTxt.godMazePower, StringUtil.getDigitString(combat));
    const lines = Array.from({ length: TEAMS }, (_, team) => ({
      team,
      gods: godMazeModel.lineUp.savedTeam(team),
    }));
    this.lstTeam.setDataArr(lines);
    this.lblEmpty.visible = !lines.some(({ gods }) => gods.length);
    this.checkSkip.setPlay(Play.godMaze);
    this.btnBuff.clk(() => ui.popup(GodMazeFightBuffView), this);
    this.btnTeam.clk(this.toLineUp, this);
    this.btnFight.clk(() => this.fight(event.eventId), this);
  }

  private toLineUp(): void {
    this.close();
    linkModel.doLinkTo(Module.godMaze, false, [], LINE_UP_TAB);
  }
  private fight(eventId: number): void {
    // Drops places that hold 0, so a team without goddesses has length 0 and gets its own message
    // below.
    const gods = (godMazeModel.mazeInfo?.team ?? []).filter(Boolean);
    // One goddess with hit points left is enough. One without a record counts as `WHOLE`, so a
    // team that hasn't been hurt yet can fight.
    const isReady = gods.some((id) => (godMazeModel.getGodHpInfoById(id)?.scale ?? WHOLE) > 0);
    if (!isReady) return ui.showMsg(gods.length ? lanTxt.godMazeAllFallen : lanTxt.k_325);
    if (request(11021).c_11015(eventId)) this.close();
  }
}
