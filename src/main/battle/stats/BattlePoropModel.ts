import type { BattleReport, ReportSide } from '#protocol/battle';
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

/** Who has done how much in the last fight that was replayed. */
export class BattlePoropModel {
  /** 0 damage, 1 healing. */
  tabIdx = 0;
  reports: readonly BattleReport[] = [];

  /** The player is on the side of the attackers, unless he was attacked. */
  private get isDefender(): boolean {
    const [first] = this.reports;
    // In the match of goddesses nobody stands with them.
    if (first?.type === Play.goddessMatch) return battleAsks.matchSide() === DEFENDER;
    return first?.defender?.player?.playerInfo?.playerId === userModel.playerid;
  }
  get hasWon(): boolean {
    const result = this.reports.at(-1)?.battleResult;
    return result !== undefined && (result === 0) !== this.isDefender;
  }
  /** Only what was fought as a report can be counted. */
  checkShowPropBtn(playType: number): boolean {
    return this.reports[0]?.type === playType;
  }

  getMyBattleProp(mine = true): FighterStats[] {
    const [first] = this.reports;
    if (!first) return [];
    const isAttacker = mine !== this.isDefender;
    const done = this.sumUp();
    // The attackers go on from wave to wave; defenders are others each time.
    const sides = isAttacker ? [first.attacker] : this.reports.map(({ defender }) => defender);
    return sides.flatMap((side) => (side ? fightersOf(side, mine, done) : []));
  }

  private sumUp(): Map<number, { hurt: number; cure: number }> {
    const done = new Map<number, { hurt: number; cure: number }>();
    const rounds = this.reports.flatMap((report) => report.rounds ?? []);
    for (const { actor, skillInfo } of rounds.flatMap(({ actions }) => actions ?? [])) {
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

function fightersOf(
  side: ReportSide,
  isMy: boolean,
  done: ReadonlyMap<number, { hurt: number; cure: number }>,
): FighterStats[] {
  const teams = [side.player, ...(side.otherPlayers ?? [])];
  return (side.unitInfos ?? []).map(({ id, ownerId, type }): FighterStats => {
    const sum = { isMy, hurt: 0, cure: 0, ...done.get(id) };
    const player = teams.find((team) => team?.playerInfo?.playerId === id)?.playerInfo;
    if (player) {
      return {
        ...sum,
        type: Kind.player,
        name: player.name,
        heard: player.head,
        headFrame: player.headFrame,
      };
    }
    const goddess = teams.flatMap((team) => team?.goddess ?? []).find((entry) => entry.id === id);
    if (goddess) {
      if (goddess.type === 0) return { ...sum, type: Kind.goddess, godId: goddess.goddessId };
      return { ...sum, type: Kind.other, [type === PET_UNIT ? 'petId' : 'godId']: goddess.goddessId };
    }
    const godId = battleAsks.goddessOfMonster(ownerId);
    if (godId) return { ...sum, type: Kind.goddess, godId };
    const isBoss = BOSS_TYPES.includes(config.monster?.get(ownerId)?.type ?? 0);
    return { ...sum, type: isBoss ? Kind.boss : Kind.other, bossId: ownerId };
  });
}

export const battlePoropModel = new BattlePoropModel();
