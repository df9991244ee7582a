import type { BattleReport, ReportRound } from '#protocol/battle';
import type { SceneTeam, SceneUnit } from '#protocol/scene';
import { config } from '#core/tables/config';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { battleAsks } from '../asks.ts';
import type { FighterStats } from './shares.ts';

const Kind = { player: 1, goddess: 2, boss: 3, other: 4 } as const;
const PET_UNIT = 6;
/** The player's part in a match of goddesses. */
const DEFENDER = 2;
const BOSS_TYPES = [2, 4, 6];

/** Damage and healing of all fighters in the last report. */
export class BattlePoropModel {
  /** 0 damage, 1 healing. */
  tabIdx = 0;
  reports: readonly BattleReport[] = [];
  /** The last fight's result hasn't been shown yet. */
  private awaitsResult = false;

  /** A fight has come that the player sees, or skips. */
  fightCame(reports: readonly BattleReport[]): void {
    this.reports = reports;
    this.awaitsResult = true;
  }

  private get isMatch(): boolean {
    return this.reports[0]?.type === Play.goddessMatch;
  }
  /** The player is on the side of the attackers, unless he was attacked. */
  private get isDefender(): boolean {
    // The report of a match of goddesses doesn't name the players.
    if (this.isMatch) return battleAsks.matchSide() === DEFENDER;
    return this.reports[0]?.defender?.player?.playerInfo?.playerId === userModel.playerid;
  }
  get hasWon(): boolean {
    const result = this.reports.at(-1)?.battleResult;
    return result !== undefined && (result === 0) !== this.isDefender;
  }
  /** Whether a result that opens belongs to the last fight. Sweeps have results without a fight. */
  checkShowPropBtn(playType: number): boolean {
    return this.awaitsResult && this.reports[0]?.type === playType;
  }
  resultShown(): void {
    this.awaitsResult = false;
  }

  getMyBattleProp(mine = true): FighterStats[] {
    const { reports } = this;
    if (!reports.length) return [];
    const isAttacker = mine !== this.isDefender;
    // The attackers go on from wave to wave; defenders are others each time.
    const sides = isAttacker ? [reports[0]!.attacker] : reports.map(({ defender }) => defender);
    const teams = sides.flatMap((side) => [side?.player, ...(side?.otherPlayers ?? [])]);
    const units = [...sides.flatMap((side) => side?.unitInfos ?? []), ...this.joined(isAttacker)];
    const done = this.sumUp();
    return units.map((unit) => ({
      ...whoIs(unit, teams),
      isMy: mine,
      hurt: 0,
      cure: 0,
      ...done.get(unit.id),
    }));
  }

  private get rounds(): ReportRound[] {
    return this.reports.flatMap(({ rounds }) => rounds ?? []);
  }
  /** Units that have joined during the fight. Only a match of goddesses has them on the defender's side, too. */
  private joined(isAttacker: boolean): SceneUnit[] {
    const defender = this.isMatch ? this.reports[0]!.defender?.unitInfos?.[0]?.hostId : undefined;
    const units = this.rounds.flatMap(({ addUnitInfos }) => addUnitInfos ?? []);
    return units.filter(({ hostId }) => isAttacker !== (this.isMatch && hostId === defender));
  }

  private sumUp(): Map<number, { hurt: number; cure: number }> {
    const done = new Map<number, { hurt: number; cure: number }>();
    for (const { actor, skillInfo } of this.rounds.flatMap(({ actions }) => actions ?? [])) {
      const sum = done.get(actor) ?? { hurt: 0, cure: 0 };
      done.set(actor, sum);
      for (const { hurt, attributeHurt } of skillInfo ?? []) {
        const change = hurt + attributeHurt;
        if (change < 0) sum.hurt -= change;
        else sum.cure += change;
      }
    }
    return done;
  }
}

function whoIs(
  { id, ownerId, type }: SceneUnit,
  teams: readonly (SceneTeam | null | undefined)[],
): Omit<FighterStats, 'isMy' | 'hurt' | 'cure'> {
  const player = teams.find((team) => team?.playerInfo?.playerId === id)?.playerInfo;
  if (player) {
    const { name, head, headFrame } = player;
    return { type: Kind.player, name, heard: head, headFrame };
  }
  const companion = teams.flatMap((team) => team?.goddess ?? []).find((entry) => entry.id === id);
  if (companion) {
    const { goddessId } = companion;
    if (companion.type === 0) return { type: Kind.goddess, godId: goddessId };
    return { type: Kind.other, [type === PET_UNIT ? 'petId' : 'godId']: goddessId };
  }
  const godId = battleAsks.goddessOfMonster(ownerId);
  if (godId) return { type: Kind.goddess, godId };
  const isBoss = BOSS_TYPES.includes(config.monster?.get(ownerId)?.type ?? 0);
  return { type: isBoss ? Kind.boss : Kind.other, bossId: ownerId };
}

export const battlePoropModel = new BattlePoropModel();
