/*
 * Edits a draft of the player's teams, which is kept in godMatchModel.tempTeamInfo and read by
 * both the view and its rows. A tap on a row posts LEAGUE_GODDESS_TAPPED; the view changes the
 * draft, redraws and posts LEAGUE_TEAMS_EDITED, on which the rows update their team badges. The
 * selected tab decides which team the slots, the power sum and the taps refer to.
 */
import { type ComponentProps, type KindOf } from '#engine';
import { fill, lanTxt, observer, StringUtil } from '#pub';
import { drawGodFighter } from '#common/goddess/godGridCell';
import { showGodAvatar } from '#common/goddess/godPlace';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { goddessModel, type GoddessRecord, type GoddessRow } from '#module/goddess/GoddessModel';
import { LEAGUE_GODDESS_TAPPED, LEAGUE_TEAMS_CHANGED, LEAGUE_TEAMS_EDITED } from './events.ts';
import { godMatchModel, placesIn, type TeamMember } from './GodMatchModel.ts';
import { PLACES, TEAMS } from './tables.ts';

declare module '#engine' {
  interface Kinds {
    GodMatchGodInfoItemView: KindOf<GodMatchGodInfoItemView, ComponentProps>;
  }
}

/**
 * An unknown goddess, or one without power data, counts as 0.
 */
const powerOf = (godId: number): number => Number(goddessModel.getGoddessByID(godId)?.info?.power ?? 0);
const numbers = (count: number): number[] => Array.from({ length: count }, (_, i) => i + 1);

/** The editor for the player's three teams. Changes count only after saving. */
export class GodMatchTeamView extends View('GodMatchTeamSkin') {
  override onOpen(): void {
    godMatchModel.resetTempTeam();
    this.btnSave.clk(() => godMatchModel.saveTeams(), this);
    this.btnAuto.clk(this.fillTeams, this);
    observer.on(LEAGUE_GODDESS_TAPPED, this.toggle, this);
    observer.on(LEAGUE_TEAMS_CHANGED, this.draw, this);
    for (const place of [1, 2, 3] as const) {
      // The member is looked up at the tap, so the slot follows the shown team; an empty slot
      // gives undefined, which remove ignores.
      this[`slot${place}`].clk(() => this.remove(this.memberAt(place)?.godId), this);
    }
    this.tabTeam.on(TAB_CHANGED, this.draw, this);
    this.tabTeam.init();
    this.draw();
  }

  private get teamId(): number {
    return this.tabTeam.selectIndex + 1;
  }
  private get team(): TeamMember[] {
    // Reading this stores an empty list in the draft if the team has none, so that the push in
    // toggle reaches the draft.
    return (godMatchModel.tempTeamInfo[this.teamId] ??= []);
  }
  private memberAt(place: number): TeamMember | undefined {
    return this.team.find(({ index }) => index === place);
  }

  private draw(): void {
    const rows = goddessModel.actGodDess
      .map((cfg): GoddessEntry => {
        return { cfg, data: goddessModel.getGoddessByID(cfg.id), selected: this.isHere(cfg.id) };
      })
      .sort((a, b) => powerOf(b.cfg.id) - powerOf(a.cfg.id));
    this.lstGods.setDataArr(rows);
    this.txtEmpty.visible = !rows.length;
    this.txtCount.textFlow = fill(lanTxt.leagueTeamChanges, godMatchModel._useTeamCount);
    for (const place of [1, 2, 3] as const) this[`slot${place}`].show(this.memberAt(place)?.godId);
    this.txtPower.text = StringUtil.getDigitString(
      this.team.reduce((sum, { godId }) => sum + powerOf(godId), 0),
    );
    const { tempTeamInfo, teamInfo } = godMatchModel;
    // Highlights saving while the draft's places differ from those of the saved teams.
    this.btnSave.showEffect = placesIn(tempTeamInfo).join() !== placesIn(teamInfo).join();
  }
  private isHere(godId: number): boolean {
    return this.team.some((member) => member.godId === godId);
  }

  // ---- changes ----

  private edited(): void {
    this.draw();
    observer.post(LEAGUE_TEAMS_EDITED);
  }
  /** Puts a goddess into the shown team, out of any other one, or takes her out if she is in it already. */
  private toggle(godId: number): void {
    if (this.isHere(godId)) return this.remove(godId);
    // The lowest free place is taken, so after place 2 is emptied the next goddess goes there.
    // With no place free the method ends before takeOut, and she keeps her place in another team.
    const place = numbers(PLACES).find((one) => !this.memberAt(one));
    if (!place) return ui.showMsg(lanTxt.k_396);
    this.takeOut(godId);
    // The team must be read again here: takeOut has replaced the arrays, and a push into one kept
    // from before would be lost.
    this.team.push({ godId, index: place });
    this.edited();
  }
  private remove(godId: number | undefined): void {
    if (!godId) return;
    this.takeOut(godId);
    this.edited();
  }
  private takeOut(godId: number): void {
    const teams = godMatchModel.tempTeamInfo;
    for (const id of Object.keys(teams).map(Number)) {
      teams[id] = teams[id]!.filter((member) => member.godId !== godId);
    }
  }

  /** Fills all teams with the strongest goddesses, beginning with the first team. */
  private fillTeams(): void {
    const ids = goddessModel.allActGodIds.toSorted((a, b) => powerOf(b) - powerOf(a));
    godMatchModel.tempTeamInfo = Object.fromEntries(
      numbers(TEAMS).map((team) => {
        // With 3 places, team 2 gets the entries at indexes 3 to 5 of the sorted ids; if there are
        // too few, later teams stay short or empty.
        const members = ids.slice((team - 1) * PLACES, team * PLACES);
        return [team, members.map((godId, i) => ({ godId, index: i + 1 }))];
      }),
    );
    this.edited();
  }
}

/** A place in a team, with its goddess. */
export class GodMatchGodInfoItemView extends View('GodMatchGodInfoItemSkin') {
  private shown = 0;

  show(godId = 0): void {
    // The editor calls this for its slots on every redraw, so an unchanged goddess is skipped and
    // her avatar isn't set again.
    if (godId === this.shown) return;
    this.shown = godId;
    this.imgNoGod.visible = !godId;
    showGodAvatar(this.boxGod, godId);
  }
  override destroy(): void {
    this.show();
  }
}

const BADGES = ['nsls_icn_bqh_png', 'nsls_icn_bql_png', 'nsls_icn_bqz_png'];

interface GoddessEntry {
  readonly cfg: GoddessRow;
  readonly data: GoddessRecord | undefined;
  readonly selected: boolean;
}

/** A goddess who can join a team. */
export class GodMatchGodRender extends Row('GodMatchGodRenderSkin')<GoddessEntry> {
  override onToStage(): void {
    this.clk(() => observer.post(LEAGUE_GODDESS_TAPPED, this.data.cfg.id), this);
    observer.on(LEAGUE_TEAMS_EDITED, this.updateTeamIndex, this);
  }
  protected override dataChanged(): void {
    const { cfg, data, selected } = this.data;
    this.imgInfo.visible = false;
    drawGodFighter(this, cfg, Number(data?.info?.power ?? 0), selected);
    this.updateTeamIndex();
  }
  private updateTeamIndex(): void {
    // An edit may be posted before the row has got its data.
    if (!this.data) return;
    // Looks in the draft, not in the saved teams, so the badge follows unsaved changes.
    const team = godMatchModel.getGodTeamId(this.data.cfg.id, godMatchModel.tempTeamInfo);
    this.teamGrp.visible = !!team;
    // Team 1 uses the first badge; a team number beyond the list uses the last one.
    this.teamDi.source = team ? (BADGES[team - 1] ?? BADGES.at(-1)!) : null;
    if (team) this.lblDW.textFlow = fill(lanTxt.k_2886, team);
  }
}
