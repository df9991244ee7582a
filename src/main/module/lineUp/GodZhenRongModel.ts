import { HtmlUtil, observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { skillFacts, type SkillRow } from '#common/tips/skill/skillFacts';
import { BaseModel } from '#core/BaseModel';
import { common, commonNum, config, CONFIG_READY, tableOf } from '#core/tables/config';
import type { Row } from '#core/tables/Table';
import { openNamed } from '#core/views/openNamed';
import { GODDESSES_RECEIVED } from '#module/goddess/events';
import { answerGoddess } from '#module/goddess/goddessAsks';
import { goddessModel } from '#module/goddess/GoddessModel';
import { PRESETS_CHANGED } from './events.ts';

/** A line-up that the game recommends. */
export interface RecommendedRow extends Row {
  readonly goddessId1: number;
  readonly goddessId2: number;
  readonly goddessId3: number;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    goddessLineup: RecommendedRow;
  }
}

export const PLACES = [0, 1, 2] as const;
const PRESET_LEVELS = 1318;
/** The type of a line-up, by the one part in fights that all its goddesses have. */
const TYPE_OF_PART: Readonly<Record<number, number>> = { 1: 1, 3: 2, 2: 3 };

/** The saved line-ups, and the effects that goddesses of one kind have together. */
export class GodZhenRongModel extends BaseModel {
  /** By the type of a line-up, the constant that names its passive skill. */
  readonly zhenRongType2SkillId: ReadonlyMap<number, number> = new Map([
    [1, 1309],
    [2, 1310],
    [3, 1311],
  ]);
  /** The preset that is being edited, and its places as they aren't saved yet. */
  curZhenRongIndex = 0;
  curZhenRongTempSave: number[] | undefined;
  private presets: readonly number[] = [];
  private levels: readonly number[] = [];
  private typeOut = 0;

  constructor() {
    super();
    observer.once(
      CONFIG_READY,
      () => (this.levels = common(PRESET_LEVELS).split(',').filter(Boolean).map(Number)),
      this,
    );
    observer.on(GODDESSES_RECEIVED, () => (this.typeOut = this.getZhenRongType(this.teamIds)), this);
  }

  n_1464({ preGods }: Msg<1464>): void {
    this.presets = preGods ?? [];
    observer.post(PRESETS_CHANGED);
  }

  /** The level of the contract that opens each preset. */
  get zhenRongOpenQiYueLv(): readonly number[] {
    return this.levels;
  }
  /** Who is out now, by place; 0 for nobody. */
  get teamIds(): number[] {
    return PLACES.map((place) => goddessModel.getFightGodess()[place]?.godId ?? 0);
  }

  getGodZhenRong(index: number): number[] {
    return PLACES.map((place) => this.presets[index * PLACES.length + place] ?? 0);
  }
  hasInZhenRong(index: number, godId: number): boolean {
    return this.presets.length > 0 && this.getGodZhenRong(index).includes(godId);
  }

  getZhenRongType(godIds: readonly number[]): number {
    const parts = godIds.flatMap((id) => config.goddess?.get(id)?.godType ?? []);
    if (parts.length < goddessModel.getCanFightNum() || new Set(parts).size !== 1) return 0;
    return TYPE_OF_PART[parts[0]!] ?? 0;
  }
  /** The passive skill that a type of line-up grants. */
  getEffect(type: number): SkillRow | undefined {
    const constant = this.zhenRongType2SkillId.get(type);
    return constant
      ? (tableOf('passiveskill')?.getCfgByProp('skillId', commonNum(constant)) as SkillRow | undefined)
      : undefined;
  }
  getZhenRongDes(type: number): ReturnType<typeof HtmlUtil.getHtmlStr> | undefined {
    const effect = this.getEffect(type);
    return effect && HtmlUtil.getHtmlStr(skillFacts.text(effect.skillId));
  }

  /** An effect that the team before didn't have is celebrated. */
  checkGodOutComposeChange(): void {
    const type = this.getZhenRongType(this.teamIds);
    if (type && type !== this.typeOut) openNamed('GodOutComposeSuccessView', { params: [type] });
    this.typeOut = type;
  }
}

export const godZhenRongModel = new GodZhenRongModel();

answerGoddess({ checkGodOutComposeChange: () => godZhenRongModel.checkGodOutComposeChange() });
