import { UNIT_ADDED } from '#scene/events';
import { Play } from '#core/play/playTypes';
import { resources } from '#engine';
import { FunctionVO, loopMgr, observer } from '#pub';
import type { BattleReport } from '#protocol/battle';
import { SceneSayView } from '#common/battle/SceneSayView';
import { config } from '#core/tables/config';
import type { Row } from '#core/tables/Table';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { MoveUtil } from '#scene/move/MoveUtil';
import type { Role } from '#scene/unit/Role';
import { map } from '#scene/world';
import { battleAsks } from '../asks.ts';
import type { Battle } from '../Battle.ts';
import { UnitLocation } from '../UnitLocation.ts';

/** When a boss speaks. */
export const Moment = { comes: 1, attacks: 2, stands: 3, ends: 4 } as const;

/** What a boss says in its fight: up to three lines, each with its moment. */
export interface CombatantsRow extends Row {
  /** 1 for the boss of a stage, 2 for a personal boss. */
  readonly combatantsType: number;
  /** The number of the stage, or the row of `portMonster` that has the personal boss. */
  readonly combatantsParam: number;
  readonly monsterId: number;
  /** The goddess who joins the fight as this monster. */
  readonly goddessId?: number;
  readonly image?: string;
  readonly bubbleType1?: number;
  readonly bubbleDes1?: string;
  readonly bubbleType2?: number;
  readonly bubbleDes2?: string;
  readonly bubbleType3?: number;
  readonly bubbleDes3?: string;
}
/** A wave of a stage: monsters, or a boss alone. */
export interface PortMonsterRow extends Row {
  readonly monster?: number;
  /** Beside monsters it is the boss whose defeat opens the next stage. */
  readonly boss?: number;
  /** Kills that complete the wave, and how many monsters stand on the field at once. */
  readonly count: number;
  readonly limit: number;
  /** 1: fallen monsters come back one by one. */
  readonly refresh?: number;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    combatants: CombatantsRow;
    portMonster: PortMonsterRow;
  }
}

const Type = { stage: 1, personal: 2 } as const;
/** Pixels from its place to which a boss comes after its first words. */
const STEP = 150;

/** The words of a boss; the fight waits for them. */
export class BattleSay {
  private row: CombatantsRow | undefined;
  private speakerId = 0;
  private readonly said = new Set<number>();

  constructor(private readonly battle: Pick<Battle, 'pause' | 'resume'>) {}

  start(reports: readonly BattleReport[]): void {
    this.end();
    this.row = rowOf(reports);
    if (!this.row) return;
    // The portrait should be there when it is first seen.
    resources.load(this.picture).catch(() => {});
    observer.on(UNIT_ADDED, this.unitAdded, this);
  }
  private get picture(): string {
    return `${this.row?.image}_png`;
  }

  private unitAdded(id: number): void {
    const unit = map.units.getRole(id);
    if (unit?.roleInfo?.basicInfo.id !== this.row?.monsterId) return;
    observer.off(UNIT_ADDED, this.unitAdded, this);
    this.speakerId = id;
    loopMgr.doNextFrame(this.enter, this);
  }
  private enter(): void {
    this.speaker?.stopMove();
    this.checkSay(Moment.comes, this.speakerId);
  }
  private get speaker(): Role | undefined {
    return map.units.getRole(this.speakerId || null);
  }

  /** Says the line for a moment, if this unit has one; tells whether it does. */
  checkSay(moment: number, unitId = this.speakerId): boolean {
    if (!this.row || !this.speakerId || (unitId !== this.speakerId && moment !== Moment.ends)) return false;
    const once = moment === Moment.attacks || moment === Moment.stands;
    if (once && this.said.has(moment)) return false;
    this.said.add(moment);
    return this.showSay(moment);
  }
  private showSay(moment: number): boolean {
    const { row } = this;
    const lines = [
      [row?.bubbleType1, row?.bubbleDes1],
      [row?.bubbleType2, row?.bubbleDes2],
      [row?.bubbleType3, row?.bubbleDes3],
    ] as const;
    const text = this.speaker && lines.find(([type, line]) => type === moment && line)?.[1];
    if (!text) {
      this.battle.resume();
      return false;
    }
    this.battle.pause();
    // The banner would lie over the screen that the player has opened meanwhile, and take his taps.
    if (!ui.isAllPnlClose()) {
      this.lineEnds(moment);
      return false;
    }
    SceneSayView.show(this.picture, text, () => this.lineEnds(moment));
    return true;
  }

  private lineEnds(moment: number): void {
    // The fight may have ended meanwhile.
    if (!this.row) return;
    if (moment === Moment.comes) this.comeNearer();
    else this.battle.resume();
  }
  private comeNearer(): void {
    const { speaker } = this;
    const isStage = userModel.playsType === Play.stageBoss;
    const home = isStage ? UnitLocation.getPortBossPos() : UnitLocation.getBossPos();
    const place = speaker && home && MoveUtil.getTargetAroundPoint(speaker, home, STEP);
    const stands = new FunctionVO(() => this.checkSay(Moment.stands));
    // If the boss has no way there, the fight must not wait for it.
    if (!place || !speaker.search(place, stands)) this.battle.resume();
  }

  end(): void {
    observer.off(UNIT_ADDED, this.unitAdded, this);
    loopMgr.clearAll(this);
    this.row = undefined;
    this.speakerId = 0;
    this.said.clear();
  }
}

function rowOf(reports: readonly BattleReport[]): CombatantsRow | undefined {
  const find = (type: number, param: number): CombatantsRow | undefined =>
    config.combatants?.getCfgByProp(['combatantsType', 'combatantsParam'], [type, param]);
  const { playsType } = userModel;
  if (playsType === Play.stageBoss) return find(Type.stage, battleAsks.stage());
  if (playsType !== Play.personalBoss) return undefined;
  const rows = config.combatants?.list.filter(({ combatantsType }) => combatantsType === Type.personal) ?? [];
  const rowOfBoss = (monsterId: number): CombatantsRow | undefined =>
    rows.find(({ combatantsParam }) => config.portMonster?.get(combatantsParam)?.boss === monsterId);
  // If there are several waves, the boss of the last one speaks.
  return reports
    .flatMap(
      ({ defender }) =>
        (defender?.unitInfos ?? []).flatMap(({ ownerId }) => rowOfBoss(ownerId) ?? [])[0] ?? [],
    )
    .at(-1);
}
