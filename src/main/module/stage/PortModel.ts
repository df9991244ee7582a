import { Module } from '#core/jumps/modules';
import { callPlt, lanTxt, netSender, observer, request, StringUtil } from '#pub';
import type { Msg } from '#protocol/wire';
import type { Wave } from '#battle/asks';
import { pairOf } from '#battle/skill/rows';
import { SkillVO } from '#battle/skill/SkillVO';
import { conditionValue } from '#core/conditions/conditionValues';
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
import { Currency } from '#core/items/currencies';
import { type ChapterRow, holds, type PortChapterRow, type PortMonsterRow } from './tables.ts';
import { CHAPTER_OPENED, CHAPTER_REACHED, ENERGY_CHANGED, STAGE_UPDATED } from './events.ts';
import { PortGuide } from './PortGuide.ts';
import { PortMapLink } from './PortMapLink.ts';
import { stageAsks } from './stageAsks.ts';
import { WaveNumbers } from './WaveNumbers.ts';

/**
 * In these plays the player is already fighting for the stages. From any other one, a new chapter leads him to the
 * field.
 */
const STAGE_PLAYS: readonly number[] = [Play.stage, Play.stageBoss];
/** Up to this stage, the automatic challenge stops while the boss is stronger than the player. */
const BEGINNER_STAGES = 20;
/** Players who pass this stage from this level on are asked to rate the game. */
const RATING = { stage: 9, level: 35 } as const;
const WAVES = 5;
/** The kind of task that names a stage's boss. */
const BOSS_TASK = 2;
/** In `jigsaw`, the row with a chronicle's skill comes this many rows before the row of its last chip. */
const LATER_CHIPS = 3;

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
  /** Whether the game challenges each boss by itself as soon as that is possible. */
  autoFightBoss = false;
  /** Points that the bonus skill has gathered. */
  energy = 0;
  /** Progress in the run of stages that earns the next chip, and this chip. */
  curRwd = { total: 0, progress: 0, jigsawId: 0 };
  /** The chip of the run before. */
  lastJigsawId = 0;
  readonly nameN: readonly string[] = ['①', '②', '③', '④'];
  readonly portMapLink = new PortMapLink(() => this.waveCount);
  private bnsSkill: SkillVO | null = null;
  private guide: PortGuide | null = null;
  private waveNumbers: WaveNumbers | null = null;

  n_1202({ info }: Msg<1202>): void {
    if (!info) return;
    const old = this.wavePass;
    const { portId, waveCount, killCount, wavePass, lastRewardedPass } = info;
    Object.assign(this, { portId, waveCount, killCount, wavePass, lastRewardedPass });
    this.updateLastRwdInfo();
    this.updateChapter(true);
    this.spareBeginner();
    if (old !== wavePass && wavePass === RATING.stage && userModel.level >= RATING.level)
      callPlt('showShopComment');
    observer.post(STAGE_PROGRESS);
    observer.post(STAGE_UPDATED);
    this.checkGuide();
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
  /** Stages beyond the tables use the last row. */
  private portChapterOf(stage: number): PortChapterRow | undefined {
    const rows = config.portChapter?.list ?? [];
    return rows.find(({ chapter }) => holds(chapter, stage)) ?? rows.at(-1);
  }
  getChapterId(): number {
    return this.portChapter?.id ?? 0;
  }
  /** The group of waves that a stage uses. Consecutive stages take turns on the groups of their row. */
  groupOf(stage: number): number {
    const row = this.portChapterOf(stage);
    if (!row) return 0;
    const [first, last] = row.portGroupId;
    return first + ((stage - row.chapter[0]) % (last - first + 1));
  }

  /** Some stages wait for the main quest; `desc` then says for what. */
  canTaskPassNext(): { ret: boolean; desc: string } {
    const lock = config.taskPort?.getCfgByProp('chapter', this.curWavePass);
    if (!lock || conditionValue('TASK') > lock.task) return { ret: true, desc: '' };
    const task = config.task?.get(lock.task);
    const boss = task?.type === BOSS_TASK ? this.getPortBoss(task.target ?? 0) : undefined;
    const name = task?.name.replace(/\\n|\n/g, ' ') ?? '';
    const text = boss ? StringUtil.substitute(name, boss.name) : name;
    return { ret: false, desc: StringUtil.substitute(lanTxt.k_2522, text) };
  }

  updateLastRwdInfo(): void {
    const rows = config.portReward?.list ?? [];
    const stage = this.curWavePass;
    const found = rows.findLast(({ chapter }) => holds(chapter, stage));
    const row = found ?? rows[0];
    if (!row) return;
    const old = this.curRwd.jigsawId;
    const { interval: total, jigsawId, chapter } = row;
    this.curRwd = { total, jigsawId, progress: found ? stage - chapter[0] : 0 };
    if (old !== jigsawId) this.lastJigsawId = old || jigsawId;
  }

  // ---- chapters ----

  /** The chapter of a stage, and the next one. `end` is true once the chapter's last stage was passed and rewarded. */
  getChapter(stage: number): { now?: ChapterRow; next?: ChapterRow; end: boolean } {
    const rows = config.chapter?.list ?? [];
    const at = rows.findIndex(({ chapter }) => holds(chapter, stage));
    const now = rows.at(at);
    const end = !!now && Math.min(this.wavePass, this.lastRewardedPass) >= now.chapter[1];
    return { now, next: at < 0 ? undefined : rows[at + 1], end };
  }
  updateChapter(fromServer = false): void {
    const { now, next, end } = this.getChapter(this.wavePass || 1);
    const { id = 0 } = (end && next) || now || {};
    if (id <= this.chapterId) return;
    // The first message after the login only says where the player already is: that is no new chapter.
    const isNew = fromServer && this.chapterId > 0;
    this.chapterId = id;
    observer.post(CHAPTER_REACHED, id);
    const isAway = userModel.clientIsReady && !STAGE_PLAYS.includes(userModel.playsType);
    if (fromServer && isAway && ModuleOpenUtil.checkModuleOpenById(Module.idleStage, false))
      netSender.c_1051(Play.stage);
    if (isNew) observer.post(CHAPTER_OPENED, id);
  }
  /** Whether the player can open the next chapter now. */
  get nextChapterWaits(): boolean {
    const next = config.chapter?.get(this.chapterId + 1);
    return !!next && next.chapter[0] <= (this.wavePass || 1) + 1;
  }

  /** Shows arrows to the next chapter while the player can open it. Returns false while the world map is locked. */
  checkGuide(): boolean {
    if (!ModuleOpenUtil.checkModuleOpenById(Module.worldMap, false)) return false;
    if (!this.nextChapterWaits) {
      this.guide?.dispose();
      this.guide = null;
    } else if (!this.guide?.isRun) (this.guide ??= new PortGuide()).guide();
    return true;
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
  getPortBoss(stage: number): MonsterRow | undefined {
    return this.getBossCfgByGrp(this.groupOf(stage));
  }
  /** The monsters killed so far in this stage, and the number that it takes until the boss can be challenged. */
  get kills(): { readonly progress: number; readonly total: number } {
    const waves = config.portGroup?.get(this.groupOf(this.curWavePass))?.portMonster ?? [];
    const counts = waves.map((id) => config.portMonster?.get(id)?.count ?? 0);
    const sum = (list: readonly number[]): number => list.reduce((all, count) => all + count, 0);
    const present = Math.min(this.killCount, counts[this.waveCount] ?? 0);
    return { progress: sum(counts.slice(0, this.waveCount)) + present, total: sum(counts) };
  }
  /** Whether enough monsters were killed to challenge the boss. */
  canPassNext(): boolean {
    const { progress, total } = this.kills;
    return total > 0 && progress >= total;
  }
  pkGkBoss(monsterId: number): void {
    request(1206).c_1205(monsterId);
  }

  /** Numbers the waves of all stages, once. */
  initM2P(): WaveNumbers {
    return (this.waveNumbers ??= new WaveNumbers());
  }
  /** The stage that holds the wave of this number. */
  getDGByXG(wave: number): number {
    return this.initM2P().stageOf(wave);
  }

  // ---- the bonus skill ----

  /** The skill of the latest chronicle; at level 0 before the first one. */
  getPortSkill(): SkillVO {
    const chips = stageAsks.chips();
    const row = config.jigsaw?.get(chips.length ? Math.max(...chips) - LATER_CHIPS : 1);
    const [id, level] = pairOf(row?.skillId);
    // Without a skill in the table, return the last one or an empty one, and don't keep it.
    const skill = id ? (this.bnsSkill ??= SkillVO.create(id, 0)) : (this.bnsSkill ?? new SkillVO());
    skill.level = chips.length ? level : 0;
    return skill;
  }
  n_1222({ energy }: Msg<1222>): void {
    this.energy = energy;
    observer.post(ENERGY_CHANGED);
  }
  /** Call this when the hero has cast the skill. */
  clearEneygy(): void {
    this.energy = 0;
    observer.post(ENERGY_CHANGED, true);
  }

  // ---- gains ----

  /** What a player of this level gains per hour with the present waves. `key` is the currency. */
  getPortExp(level: number, key: number | string): number | undefined {
    return this.gain(this.portId + (this.waveCount + 1 === WAVES ? 1 : 0), level, key);
  }
  /** What a player gains per hour in a stage: experience, or the currency `key`. */
  getHangUpNum(stage: number, key: number | string = Currency.exp): number {
    return this.gain(this.groupOf(stage), stage, key) ?? 0;
  }
  /** The gain per hour in a stage as text, with its unit. */
  hourlyText(stage: number, key?: number): string {
    return StringUtil.substitute(lanTxt.k_185, StringUtil.getDigitString(this.getHangUpNum(stage, key)));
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
