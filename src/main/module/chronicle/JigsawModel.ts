import { observer, request } from '#pub';
import type { Msg } from '#protocol/wire';
import { pairOf, skillRow } from '#battle/skill/rows';
import { BaseModel } from '#core/BaseModel';
import { config } from '#core/tables/config';
import { portModel } from '#module/stage/PortModel';
import { answerStage } from '#module/stage/stageAsks';
import { BIOGRAPHY_RANKS_ARRIVED, CHRONICLE_CHANGED } from './events.ts';
import type { JigsawRow } from './tables.ts';

export const ChronicleState = { locked: 0, ready: 1, active: 2 } as const;
/** So many activated chronicles: whoever has no more is shown what to do. */
export const bnsType = { zero: 0, one: 1 } as const;

interface ChronicleSkill {
  readonly skillId: number;
  readonly skillLevel: number;
  readonly name: string;
}

/** The stage that unlocks a chronicle. */
export const stageOf = ({ condition }: JigsawRow): number => Number(condition[0]?.value ?? 0);

/** The chronicles of the chapters, each with its skill and its dungeon. */
export class JigsawModel extends BaseModel {
  /** The ids of the collected chips. */
  chips: readonly number[] = [];
  /** The chronicles whose dungeon was won. */
  cleared: readonly number[] = [];
  /** The dungeon that the player went into last. */
  curZjFbCfg: JigsawRow | null = null;
  /** The chronicle that the book has shown last, for the tip of its skill. */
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
  /** The page of a chronicle in the book; 0 for none. */
  puzzleIndex(groupId: number): number {
    return Math.max(0, this.getGroupIds().indexOf(groupId));
  }
  /** The page that is shown unless somebody asks for another one: what is to be activated next, else the last. */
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
  private get waiting(): number[] {
    return this.getGroupIds().filter((id) => this.getStatus(id) !== ChronicleState.active);
  }
  /** Chronicles are activated in their order: the one whose turn it is, 0 behind the last. */
  get firstGrpId(): number {
    return this.waiting[0] ?? 0;
  }
  get changeNum(): number {
    return this.getGroupIds().length - this.waiting.length;
  }
  isAllAct(): boolean {
    return !this.waiting.length;
  }

  /** The skill at the level that a chronicle gives it. */
  nowSkillCfg(key: string): ChronicleSkill {
    const [skillId, skillLevel] = pairOf(key);
    return { skillId, skillLevel, name: skillRow(skillId, skillLevel || 1)?.name ?? '' };
  }

  // ---- the dungeon ----

  /** The story before the fight; 0 for none. */
  get curDialogId(): number {
    return this.curZjFbCfg?.dialogId ?? 0;
  }
  pkZjFb(dungeon: JigsawRow): void {
    const { curZjFbCfg } = this;
    this.curZjFbCfg = dungeon;
    // The fight that the player still waits for is another dungeon's.
    if (!request(1206).c_5206(dungeon.group)) this.curZjFbCfg = curZjFbCfg;
  }
}

export const jigsawModel = new JigsawModel();

answerStage({ chips: () => jigsawModel.chips, puzzleIndex: (groupId) => jigsawModel.puzzleIndex(groupId) });
