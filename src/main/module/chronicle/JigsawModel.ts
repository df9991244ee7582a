import { observer, request } from '#pub';
import type { Msg } from '#protocol/wire';
import { pairOf, skillRow } from '#battle/skill/rows';
import { BaseModel } from '#core/BaseModel';
import { config } from '#core/tables/config';
import { portModel } from '#module/stage/PortModel';
import { answerStage } from '#module/stage/stageAsks';
import { BIOGRAPHY_RANKS_ARRIVED, CHRONICLE_CHANGED } from './events.ts';
import type { JigsawRow } from './tables.ts';

/** `locked` until its stage is reached, then `ready` to be activated. */
export const ChronicleState = { locked: 0, ready: 1, active: 2 } as const;
/** Numbers of activated chronicles at which a player still counts as new to the book. */
export const bnsType = { zero: 0, one: 1 } as const;

interface ChronicleSkill {
  readonly skillId: number;
  readonly skillLevel: number;
  readonly name: string;
}

/** The stage that unlocks a chronicle. */
export const stageOf = ({ condition }: JigsawRow): number => Number(condition[0]?.value ?? 0);

/** The book of chronicles. Each chronicle has a skill and a dungeon. Reaching a stage unlocks it. */
export class JigsawModel extends BaseModel {
  /** Ids of the collected chips. A chronicle is active if one of its chips is among them. */
  chips: readonly number[] = [];
  /** Groups of the chronicles whose dungeon has been won. */
  cleared: readonly number[] = [];
  /** The dungeon that the player entered last. */
  curZjFbCfg: JigsawRow | null = null;
  /** The chronicle that the book last showed. The tip about its skill uses it. */
  tipsVO: { readonly curCfg: JigsawRow; readonly isYjh: boolean } | null = null;

  n_5201({ chips }: Msg<5201>): void {
    this.chips = chips;
    observer.post(CHRONICLE_CHANGED);
  }
  n_5205(ranks: Msg<5205>): void {
    observer.post(BIOGRAPHY_RANKS_ARRIVED, ranks);
  }
  n_5209({ groups }: Msg<5209>): void {
    this.cleared = groups;
    observer.post(CHRONICLE_CHANGED);
  }

  // ---- the book ----

  getGroupIds(): number[] {
    return [...new Set(config.jigsaw?.list.map(({ group }) => group))];
  }
  getOneGroup(groupId: number | undefined): JigsawRow[] {
    return config.jigsaw?.list.filter(({ group }) => group === groupId) ?? [];
  }
  /** The row with the chronicle's dungeon. */
  dungeonOf(groupId: number | undefined): JigsawRow | undefined {
    return this.getOneGroup(groupId).find(({ portGroupId }) => portGroupId);
  }
  /** The page of a chronicle in the book, or the first page if there is no such chronicle. */
  puzzleIndex(groupId: number): number {
    return Math.max(0, this.getGroupIds().indexOf(groupId));
  }
  /** The page that the book opens at by default: the next chronicle to activate, or the last page if all are active. */
  get otherIdx(): number {
    const ids = this.getGroupIds();
    const next = ids.indexOf(this.firstGrpId);
    return next < 0 ? ids.length - 1 : next;
  }

  // ---- states ----

  getStatus(groupId: number): number {
    const rows = this.getOneGroup(groupId);
    if (rows.some(({ id }) => this.chips.includes(id))) return ChronicleState.active;
    const isReached = !!rows[0] && portModel.curWavePass >= stageOf(rows[0]);
    return isReached ? ChronicleState.ready : ChronicleState.locked;
  }
  canGrpAct(groupId: number): boolean {
    return this.getStatus(groupId) === ChronicleState.ready;
  }
  private get inactiveIds(): number[] {
    return this.getGroupIds().filter((id) => this.getStatus(id) !== ChronicleState.active);
  }
  /** The next chronicle to activate, as the order is fixed; 0 if all are active. */
  get firstGrpId(): number {
    return this.inactiveIds[0] ?? 0;
  }
  /** How many chronicles are active. */
  get changeNum(): number {
    return this.getGroupIds().length - this.inactiveIds.length;
  }
  isAllAct(): boolean {
    return !this.inactiveIds.length;
  }

  /** The skill in `key`, which has the form "skill:level". */
  nowSkillCfg(key: string): ChronicleSkill {
    const [skillId, skillLevel] = pairOf(key);
    return { skillId, skillLevel, name: skillRow(skillId, skillLevel || 1)?.name ?? '' };
  }

  // ---- the dungeon ----

  /** The dialog to show before the fight, or 0. */
  get curDialogId(): number {
    return this.curZjFbCfg?.dialogId ?? 0;
  }
  pkZjFb(dungeon: JigsawRow): void {
    const { curZjFbCfg } = this;
    this.curZjFbCfg = dungeon;
    // The request is not sent while one for another dungeon is unanswered.
    if (!request(1206).c_5206(dungeon.group)) this.curZjFbCfg = curZjFbCfg;
  }
}

export const jigsawModel = new JigsawModel();

answerStage({ chips: () => jigsawModel.chips, puzzleIndex: (groupId) => jigsawModel.puzzleIndex(groupId) });
