import { callPlt, lanTxt, netSender, observer } from '#pub';
import type { Msg } from '#protocol/wire';
import type { Wave } from '#battle/asks';
import { BaseModel } from '#core/BaseModel';
import { config } from '#core/tables/config';
import { Formula } from '#core/tables/Formula';
import { MathUtil } from '#core/util/MathUtil';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import type { MonsterRow } from '#scene/unit/rows';
import { Play } from '#core/play/playTypes';
import { STAGE_PROGRESS } from '#core/events';
import { type ChapterRow, holds, type PortChapterRow, type PortMonsterRow } from './tables.ts';
import { STAGE_UPDATED } from './events.ts';

/** With the chapter that was reached. */
export const CHAPTER_REACHED = 114;

/** Plays that go on with the stages by themselves: the field, and the fight with its boss. */
const STAGE_PLAYS: readonly number[] = [Play.stage, Play.stageBoss];
const IDLE_MODULE = 46;
/** Beginners are kept from losing again and again. */
const BEGINNER_STAGES = 20;
/** A good moment to ask for a rating. */
const PROUD = { stage: 9, level: 35 } as const;
const WAVES = 5;
const EXP = 3;

/** How far the player has come in the stages, and what their tables say. */
export class PortModel extends BaseModel {
  portId = 0;
  waveCount = 0;
  killCount = 0;
  /** The last stage that was passed. */
  wavePass = 0;
  lastRewardedPass = 0;
  /** The highest chapter that was reached. */
  chapterId = 0;
  /** The boss is challenged as soon as it can be. */
  autoFightBoss = false;

  n_1202({ info }: Msg<1202>): void {
    if (!info) return;
    const old = this.wavePass;
    const { portId, waveCount, killCount, wavePass, lastRewardedPass } = info;
    Object.assign(this, { portId, waveCount, killCount, wavePass, lastRewardedPass });
    this.updateChapter(true);
    this.spareBeginner();
    if (old !== wavePass && wavePass === PROUD.stage && userModel.level >= PROUD.level)
      callPlt('showShopComment');
    observer.post(STAGE_PROGRESS);
    observer.post(STAGE_UPDATED);
  }

  private spareBeginner(): void {
    const { power = 0 } = this.portChapter ?? {};
    if (!this.autoFightBoss || this.wavePass >= BEGINNER_STAGES || power <= userModel.combat) return;
    this.autoFightBoss = false;
    ui.showMsg(lanTxt.k_758);
  }

  // ---- stages ----

  /** The stage that is being played. */
  get curWavePass(): number {
    return this.wavePass + 1;
  }
  private get portChapter(): PortChapterRow | undefined {
    return this.portChapterOf(this.curWavePass);
  }
  /** Behind the last stage of the tables the last ones go on. */
  private portChapterOf(stage: number): PortChapterRow | undefined {
    const rows = config.portChapter?.list ?? [];
    return rows.find(({ chapter }) => holds(chapter, stage)) ?? rows.at(-1);
  }
  getChapterId(): number {
    return this.portChapter?.id ?? 0;
  }
  /** The group of waves of a stage: those of its chapter take turns. */
  groupOf(stage: number): number {
    const row = this.portChapterOf(stage);
    if (!row) return 0;
    const [first, last] = row.portGroupId;
    return first + ((stage - row.chapter[0]) % (last - first + 1));
  }

  // ---- chapters ----

  getChapter(stage: number): { now?: ChapterRow; next?: ChapterRow; end: boolean } {
    const rows = config.chapter?.list ?? [];
    const at = rows.findIndex(({ chapter }) => holds(chapter, stage));
    const now = rows.at(at);
    return { now, next: at < 0 ? undefined : rows[at + 1], end: !!now && this.wavePass >= now.chapter[1] };
  }
  updateChapter(fromServer = false): void {
    const { now, next, end } = this.getChapter(this.wavePass || 1);
    const { id = 0 } = (end && next) || now || {};
    if (id <= this.chapterId) return;
    this.chapterId = id;
    observer.post(CHAPTER_REACHED, id);
    const isAway = userModel.clientIsReady && !STAGE_PLAYS.includes(userModel.playsType);
    if (fromServer && isAway && ModuleOpenUtil.checkModuleOpenById(IDLE_MODULE, false))
      netSender.c_1051(Play.stage);
  }

  // ---- waves ----

  getPortMonsterCfg(): PortMonsterRow | undefined {
    return this.waveRow(this.groupOf(this.curWavePass), this.waveCount);
  }
  private waveRow(groupId: number, wave: number): PortMonsterRow | undefined {
    return config.portMonster?.get(config.portGroup?.get(groupId)?.portMonster?.[wave]);
  }
  getPortMonster(): Wave | null {
    return this.getPortGroupMonster(this.groupOf(this.curWavePass));
  }
  getPortGroupMonster(groupId: number, wave = this.waveCount): Wave | null {
    const row = this.waveRow(groupId, wave);
    const monsterCfg = config.monster?.get(row?.monster || row?.boss);
    if (!row || !monsterCfg) return null;
    const { monster, count, limit, refresh } = row;
    return { isBoss: !monster, monsterCfg, count, limit, refresh: refresh === 1 };
  }

  getBossCfgByGrp(groupId: number): MonsterRow | undefined {
    const waves = config.portGroup?.get(groupId)?.portMonster ?? [];
    return config.monster?.get(this.waveRow(groupId, waves.length - 1)?.boss);
  }
  /** Kills that lie behind the player in this stage, and all that it takes until the boss can be challenged. */
  get kills(): { readonly progress: number; readonly total: number } {
    const waves = config.portGroup?.get(this.groupOf(this.curWavePass))?.portMonster ?? [];
    const counts = waves.map((id) => config.portMonster?.get(id)?.count ?? 0);
    const sum = (list: readonly number[]): number => list.reduce((all, count) => all + count, 0);
    const present = Math.min(this.killCount, counts[this.waveCount] ?? 0);
    return { progress: sum(counts.slice(0, this.waveCount)) + present, total: sum(counts) };
  }
  /** The boss can be challenged. */
  canPassNext(): boolean {
    const { progress, total } = this.kills;
    return total > 0 && progress >= total;
  }
  pkGkBoss(monsterId: number): void {
    netSender.c_1205(monsterId);
  }

  // ---- gains ----

  /** What a player of that level gains in an hour on the present waves. */
  getPortExp(level: number, key: number | string): number | undefined {
    return this.gain(this.portId + (this.waveCount + 1 === WAVES ? 1 : 0), level, key);
  }
  /** What an hour in a stage gives: experience, or another currency. */
  getHangUpNum(stage: number, key: number | string = EXP): number {
    return this.gain(this.groupOf(stage), stage, key) ?? 0;
  }
  private gain(portId: number, level: number, key: number | string): number | undefined {
    const row = config.portChapterReward?.list.find(({ portChapter }) => holds(portChapter, portId));
    const entry = row?.inactive.find((pair) => String(pair.key) === String(key) && pair.value);
    if (!entry) return undefined;
    Formula.TempFormulaParams.CHAPTER_LEVEL = level;
    return MathUtil.getFormulaValue(entry.value);
  }
}

export const portModel = new PortModel();
