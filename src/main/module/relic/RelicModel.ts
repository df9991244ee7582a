import { WHOLE } from '#core/tables/rates';
import { coloured, fill, lanTxt, markup, observer } from '#pub';
import type { RelicHole, RelicInfo, RelicPartInfo } from '#protocol/relic';
import type { Msg } from '#protocol/wire';
import { ItemActView } from '#common/tips/item/ItemActView';
import { BaseModel } from '#core/BaseModel';
import { costs, type KVData } from '#core/items/costs';
import { itemModel } from '#core/items/ItemModel';
import { PropUtil } from '#core/player/PropUtil';
import { itemIdsOf } from '#core/red/redItems';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { skillModel } from '#module/skill/SkillModel';
import { FIGHTING_RELIC_CHANGED, RELIC_CHANGED, RELIC_PART_CHANGED, RELICS_LOADED } from './events.ts';
import { RelicChecks, RelicRed } from './RelicChecks.ts';
import {
  advanceRow,
  advanceRows,
  HOLES,
  isRare,
  levelCapAt,
  levelProps,
  partIdsOf,
  partRow,
  type RelicAdvanceRow,
  type RelicSkillRow,
  skillIdIn,
  skillLevelIn,
  skillRows,
  starRow,
} from './tables.ts';

export const RelicChange = { activated: 0, level: 1 } as const;
export const RareStatus = { locked: 0, ready: 1, active: 2 } as const;
export const PowerKind = { level: 0, star: 1, parts: 2 } as const;
export const TopKind = { part: 0, star: 1 } as const;
export const SkillType = { parts: 1, buff: 2, rare: 3 } as const;

export interface RelicSkill {
  readonly skillId: number;
  /** 0 while it isn't active. */
  readonly skillLvl: number;
  readonly partsId: readonly number[];
}
/** What the tip of a relic's skill is opened with. */
export interface RelicSkillInfo {
  readonly type: number;
  readonly skillId: number;
  readonly level: number;
  readonly isActive: boolean;
  readonly relicId?: number;
  /** How many parts have the level that the skill's next level needs. */
  readonly curNum?: number;
  /** How many parts the relic has. */
  readonly allNum?: number;
}
/** The skill of `relicId`, as it could go into a hole of the rare relic `id`. */
export interface HoleCandidate {
  readonly id: number;
  readonly relicId: number;
  readonly skillId: number;
  readonly level: number;
}
export interface RelicTotals {
  readonly num: number;
  readonly allPros: readonly KVData<string, number>[];
  readonly specialStr: readonly string[];
}

type Props = KVData<string, number>[];
const pairsOf = (source?: string): Props => ComUtil.convertFormulaKVData<string>(source);
const sum = (values: readonly number[]): number => values.reduce((all, one) => all + one, 0);

/** What the levels, stars and advance levels of relics cost. */
const STEP_COSTS = ['relicLevel_new.cost', 'relicStar_new.cost', 'relicAdvanced.cost'] as const;
/** The kind of item that the activation popup shows. */
const ACTIVATED_RELIC = 2;

/**
 * The player's relics. Normal ones grow by levels, stars and parts; rare ones by advance levels, which open holes for
 * the skills of the others. Skills and holes are always worked out from the records.
 */
export class RelicModel extends BaseModel {
  /** In the order in which they arrived. */
  relics: RelicInfo[] = [];
  fightId = 0;
  private parts: RelicPartInfo[] = [];
  private listed: number[] | undefined;

  override bindRedCheck(): void {
    new RelicChecks(this).bind();
  }

  // ---- messages ----

  n_2111({ relics, parts, fightId }: Msg<2111>): void {
    this.relics = (relics ?? []).filter(({ id }) => config.relic.get(id));
    this.parts = parts ?? [];
    this.fightId = fightId;
    observer.post(RELICS_LOADED);
    observer.post(FIGHTING_RELIC_CHANGED);
  }
  n_2102(msg: Msg<2102>): void {
    const { type, info } = msg;
    if (!info || !config.relic.get(info.id)) return;
    const known = this.getBaseData(info.id);
    this.compareReplaceSkill(known?.advanceSkills ?? [], info.advanceSkills ?? []);
    if (known) Object.assign(known, info);
    else this.relics.push(info);
    if (!known && type === RelicChange.activated)
      ui.popup(ItemActView, { params: [info, ACTIVATED_RELIC], hideCloseImg: true });
    observer.post(RELIC_CHANGED, msg);
  }
  n_2107({ type, part }: Msg<2107>): void {
    if (!part) return;
    const known = this.getPartData(part.relicId, part.partId);
    if (known) known.level = part.level;
    else this.parts.push(part);
    observer.post(RELIC_PART_CHANGED, type);
  }
  n_2116({ fightId }: Msg<2116>): void {
    this.fightId = fightId;
    observer.post(FIGHTING_RELIC_CHANGED);
  }

  /** Shows a toast with the skill that has come into a hole; of several, that of the lowest hole. */
  private compareReplaceSkill(before: readonly RelicHole[], after: readonly RelicHole[]): void {
    for (const hole of HOLES) {
      const [old, now] = [before, after].map((holes) => holes.find(({ key }) => key === hole));
      if (!now || now.value === old?.value) continue;
      const skill = this.getRelicSkill(now.value);
      const row = skill && skillModel.getSkillCfg(skill.skillId, skill.skillLvl || 1);
      if (row) ui.showMsg(lanTxt.k_2238, [row.name]);
      return;
    }
  }

  // ---- the list ----

  /** With `sorted` the list is sorted anew, with the player's rare relics in front; else it keeps its last order. */
  allRelicIds(sorted = false): readonly number[] {
    this.listed ??= config.relic.list.filter(({ position }) => position > 0).map(({ id }) => id);
    const leads = (id: number): number => Number(isRare(id) && !!this.getBaseData(id));
    const place = (id: number): number => config.relic.get(id)!.position;
    return sorted ? this.listed.sort((a, b) => leads(b) - leads(a) || place(a) - place(b)) : this.listed;
  }
  /** Where the screen opens: at the first relic with something to do, else at the one that fights. */
  get relicIndex(): number {
    const ids = this.allRelicIds();
    const red = ids.findIndex((id) => redMgr.getKeyState(RelicRed.relic, id));
    return red >= 0 ? red : Math.max(0, ids.indexOf(this.fightId));
  }
  getBtnArrowRed(from: number, to: number): boolean {
    return this.allRelicIds().some((id, i) => i >= from && i <= to && redMgr.getKeyState(RelicRed.relic, id));
  }

  // ---- levels, stars and parts ----

  getBaseData(relicId: number): RelicInfo | undefined {
    return this.relics.find(({ id }) => id === relicId);
  }
  /**
   * Whether more pieces of a relic's item would be of no use: the player has the relic or can activate it with those that
   * he has, and no later step costs the item. `waiting` pieces aren't in the bag yet.
   */
  hasEnoughPieces(itemId: number, waiting = 0): boolean {
    const row = config.relic.getCfgByProp('itemId', itemId);
    if (!row || STEP_COSTS.some((column) => itemIdsOf(column, this).includes(itemId))) return false;
    const activation = [...costs(row.cost), ...costs(row.condition)];
    const pieces = activation.find(({ key }) => key === itemId)?.value ?? 1;
    return !!this.getBaseData(row.id) || itemModel.getCountById(itemId) + waiting >= pieces;
  }
  getPartData(relicId: number, partId: number): RelicPartInfo | undefined {
    return this.parts.find((part) => part.relicId === relicId && part.partId === partId);
  }
  partLevel(relicId: number, partId: number): number {
    return this.getPartData(relicId, partId)?.level ?? 0;
  }
  getLvlCount(partIds: readonly number[], relicId: number, level: number): number {
    return partIds.filter((partId) => this.partLevel(relicId, partId) >= level).length;
  }
  getRelicLimitLev(star: number): number {
    return levelCapAt(star);
  }
  /** Whether the relic's stars allow another level. */
  getRelicMaxLev(relicId: number): boolean {
    const info = this.getBaseData(relicId);
    return !!info && info.level < levelCapAt(info.star);
  }
  /** Whether the relic can gain another star. */
  getRelicMaxStar(relicId: number): boolean {
    const info = this.getBaseData(relicId);
    return !!info && !!starRow(relicId, info.star + 1);
  }
  /** The highest level of a part, or the highest star of a relic. */
  getMaxLvl(kind: number, id: number): number {
    const steps =
      kind === TopKind.part
        ? config.relicParts.getCfgListByProp('relicPartsId', id)?.map(({ level }) => level)
        : config.relicStar_new.getCfgListByProp('relicId', id)?.map(({ star }) => star);
    return Math.max(0, ...(steps ?? []));
  }
  meetsConditions(relicId: number): boolean {
    return costs(config.relic.get(relicId)?.condition).every((one) => ComUtil.checkItemIsEnough(one, false));
  }

  // ---- advance levels ----

  advanceOf(relicId: number): number {
    return this.getBaseData(relicId)?.advanceLevel ?? 0;
  }
  getMaxJie(relicId: number): number {
    return advanceRows(relicId).at(-1)?.advanced ?? 0;
  }
  isFull(relicId: number): boolean {
    return this.advanceOf(relicId) >= this.getMaxJie(relicId);
  }
  getRareStatue(relicId: number): number {
    if (this.getBaseData(relicId)) return RareStatus.active;
    return this.meetsConditions(relicId) ? RareStatus.ready : RareStatus.locked;
  }
  /** The advance levels at which the boosts or the holes step up. */
  getSuitExtraList(relicId: number): RelicAdvanceRow[] {
    const rows = advanceRows(relicId);
    const effect = (row?: RelicAdvanceRow): string => `${row?.hole ?? 0} ${row?.extraProp ?? ''}`;
    return rows.filter((row, i) => effect(row) !== effect(rows[i - 1]));
  }

  // ---- skills ----

  /** The relic's own skill; undefined for a relic that isn't listed. */
  getRelicSkill(relicId: number): RelicSkill | undefined {
    if (!this.allRelicIds().includes(relicId)) return undefined;
    if (isRare(relicId)) {
      const [first] = advanceRows(relicId);
      const skillLvl = advanceRow(relicId, this.advanceOf(relicId))?.skillLevel ?? 0;
      return first && { skillId: first.skillId, skillLvl, partsId: [] };
    }
    const [rows, partsId] = [skillRows(relicId), partIdsOf(relicId)];
    const lowest = partsId.length && Math.min(...partsId.map((partId) => this.partLevel(relicId, partId)));
    const reached = rows.findLast(({ relicLevel }) => relicLevel <= lowest);
    return { skillId: skillIdIn(reached ?? rows[0]), skillLvl: skillLevelIn(reached), partsId };
  }
  getSkillInfo(relicId: number): RelicSkillInfo {
    const { skillId = 0, skillLvl: level = 0, partsId = [] } = this.getRelicSkill(relicId) ?? {};
    const skill = { skillId, level, isActive: level > 0 };
    if (isRare(relicId)) return { ...skill, relicId, type: SkillType.rare };
    const needed = skillRows(relicId).find((row) => skillLevelIn(row) === level + 1)?.relicLevel ?? 0;
    const curNum = level < this.getRelicMaxLevel(relicId) ? this.getLvlCount(partsId, relicId, needed) : 0;
    return { ...skill, curNum, allNum: partsId.length, type: SkillType.parts };
  }
  /** The row that gives a skill of parts the level after this one. */
  getskillnextCfg(skillId: number, level: number): RelicSkillRow | undefined {
    return config.relicPartsSkill.list.find(
      (row) => skillIdIn(row) === skillId && skillLevelIn(row) === level + 1,
    );
  }
  /** The highest level of the skill of its parts. */
  getRelicMaxLevel(relicId: number): number {
    return Math.max(0, ...skillRows(relicId).map(skillLevelIn));
  }

  // ---- holes ----

  /** The holes that hold a skill. */
  putList(relicId: number): RelicHole[] {
    return (this.getBaseData(relicId)?.advanceSkills ?? []).filter(({ key, value }) => key && value);
  }
  /** The index of the source's skill in `putList` of the host; negative if it sits in none of its holes. */
  getSkillFightIndex(hostId: number, sourceId: number): number {
    return this.putList(hostId).findIndex(({ value }) => value === sourceId);
  }
  getGridIndexRelic(hostId: number, hole: number): RelicHole | undefined {
    return this.putList(hostId).find(({ key }) => key === hole);
  }
  getSubRelicId(hostId: number, hole: number): number | undefined {
    return this.getGridIndexRelic(hostId, hole)?.value;
  }
  /** The skills of all other relics, first those that the host holds. */
  getSkillList(hostId: number): HoleCandidate[] {
    const isPut = ({ relicId }: HoleCandidate): number =>
      Number(this.getSkillFightIndex(hostId, relicId) >= 0);
    return this.allRelicIds()
      .flatMap((relicId) => {
        const skill = relicId === hostId ? undefined : this.getRelicSkill(relicId);
        return skill?.skillId ? [{ id: hostId, relicId, skillId: skill.skillId, level: skill.skillLvl }] : [];
      })
      .sort((a, b) => isPut(b) - isPut(a) || a.relicId - b.relicId);
  }
  /** The skills that can be put into a hole: first the one that it holds, then all that sit in no hole of the host. */
  getSubNoneSkills(hostId: number, heldId?: number): HoleCandidate[] {
    if (!this.getBaseData(hostId)) return [];
    const isFree = (id: number): boolean =>
      this.getSkillFightIndex(hostId, id) < 0 && !!this.getBaseData(id)?.level;
    return this.getSkillList(hostId).filter(({ relicId }) => relicId === heldId || isFree(relicId));
  }

  // ---- combat power and attributes ----

  getPartTotalPros(relicId: number): Props {
    return partIdsOf(relicId).flatMap((id) => pairsOf(partRow(id, this.partLevel(relicId, id))?.prop));
  }
  getSkillPower(relicId: number): number {
    const skill = this.getRelicSkill(relicId);
    if (!skill?.skillLvl) return 0;
    return PropUtil.getSkillCombat({ power: skillModel.getSkillPowerBuyCfg(skill.skillId, skill.skillLvl) });
  }
  private propsOf(relicId: number, kind: number): Props {
    if (kind === PowerKind.parts) return this.getPartTotalPros(relicId);
    const info = this.getBaseData(relicId);
    if (!info) return [];
    if (kind === PowerKind.star) return info.star ? pairsOf(starRow(relicId, info.star)?.prop) : [];
    if (isRare(relicId)) return pairsOf(advanceRow(relicId, info.advanceLevel)?.prop);
    return levelProps(relicId, info.level);
  }
  getFightNum(relicId: number, kind: number): number {
    return PropUtil.getCombat(this.propsOf(relicId, kind));
  }
  getFightTotalNum(relicId: number): number {
    if (!this.getBaseData(relicId)) return 0;
    const base = PropUtil.getCombat(config.relic.get(relicId)?.prop1);
    if (isRare(relicId) && !this.advanceOf(relicId)) return base;
    const withSkill = [relicId, ...this.putList(relicId).map(({ value }) => value)];
    const ofKinds = Object.values(PowerKind).map((kind) => this.getFightNum(relicId, kind));
    return base + sum(ofKinds) + sum(withSkill.map((id) => this.getSkillPower(id)));
  }
  getTotalPower(): number {
    return sum(this.relics.map(({ id }) => this.getFightTotalNum(id)));
  }

  relicTotalPros(): RelicTotals {
    const { relics } = this;
    const pairs = Object.values(PowerKind).flatMap((kind) =>
      relics.flatMap(({ id }) => this.propsOf(id, kind)),
    );
    const specialStr = relics.map(({ id }) => {
      const { name, describe } = config.relic.get(id)!;
      return String(fill('{0}{1}', coloured(`${name}：`, '#fce09d'), coloured(markup(describe), '#ffb933')));
    });
    return { num: relics.length, allPros: PropUtil.getPropKvDatas(this.calSuitAdd(pairs)), specialStr };
  }
  /** Only the boosts of the last rare relic count; each pair is rounded down by itself. */
  private calSuitAdd(pairs: Props): Props {
    const reached = this.relics.flatMap(({ id, advanceLevel }) =>
      advanceRows(id).filter(({ advanced }) => advanceLevel > 0 && advanced <= advanceLevel),
    );
    const boosts = pairsOf(reached.at(-1)?.extraProp);
    return pairs.map(({ key, value }) => {
      const boost = boosts.find((one) => one.key === key)?.value ?? 0;
      return { key, value: Math.floor(value + (value * boost) / WHOLE) };
    });
  }
}

export const relicModel = new RelicModel();
