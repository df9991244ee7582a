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
import { typeOfRoles } from './types.ts';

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
/** The global constant with the contract levels that open the presets. */
const PRESET_LEVELS = 1318;
/** The saved line-ups (presets), and the effects that three goddesses with the same role have together. */
export class GodZhenRongModel extends BaseModel {
  /** By the type of a line-up, the global constant with its passive skill. */
  readonly zhenRongType2SkillId: ReadonlyMap<number, number> = new Map([
    [1, 1309],
    [2, 1310],
    [3, 1311],
  ]);
  /** The index of the preset that the player edits. */
  curZhenRongIndex = 0;
  /** The goddesses of this preset with the changes that aren't saved yet. */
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

  /** For each preset, the contract level that opens it. */
  get zhenRongOpenQiYueLv(): readonly number[] {
    return this.levels;
  }
  /** The goddesses of the team by place; 0 for an empty one. */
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
    const roles = godIds.flatMap((id) => config.goddess?.get(id)?.godType ?? []);
    return roles.length < goddessModel.getCanFightNum() ? 0 : typeOfRoles(roles);
  }
  /** The passive skill that a type of line-up gives. */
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

  /** Celebrates the effect of the team if the previous team didn't have it. */
  checkGodOutComposeChange(): void {
    const type = this.getZhenRongType(this.teamIds);
    if (type && type !== this.typeOut) openNamed('GodOutComposeSuccessView', { params: [type] });
    this.typeOut = type;
  }
}

export const godZhenRongModel = new GodZhenRongModel();

answerGoddess({ checkGodOutComposeChange: () => godZhenRongModel.checkGodOutComposeChange() });
