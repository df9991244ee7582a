/*
 * Answers what can be made from the recipe table, with what chance and how often, and sends the
 * requests to make it. A request first passes the check for a skill and then the one for
 * materials; its answer is posted as an event for the open page. The red dots use the same two
 * checks, so a dot and a request agree on what is possible. Changes of items are narrowed to those
 * that a recipe uses before the marks are refreshed. Tarots, runes and inscriptions have checks of
 * their own.
 */
import { Module } from '#core/jumps/modules';
import { isWaiting, lanTxt, observer, purchase } from '#pub';
import type { Msg } from '#protocol/wire';
import { composing } from '#common/tips/getWay/jumpForItem';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, ITEMS_CHANGED, MODULE_CLAIMED, UNLOCK_TASK_PROGRESS } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { sumRewards } from '#core/items/sumRewards';
import { redMgr } from '#core/red/RedMgr';
import { config, type Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { abyssEquip } from '#module/abyss/AbyssEquipModel';
import { INSCRIPTION_COMPOSE_SEEN, INSCRIPTIONS_CHANGED } from '#module/abyss/events';
import { skillModel } from '#module/skill/SkillModel';
import { TAROTS_CHANGED } from '#module/tarot/events';
import { godTarotModel } from '#module/tarot/GodTarotModel';
import { COMPOSE_BONUS_CHANGED, COMPOSE_FAILED, COMPOSE_MARKS_CHANGED, COMPOSED } from './events.ts';
import { ComposeKind, ComposeRed, type ComposeRow } from './tables.ts';

export const CERTAIN = 100;
const MOST_AT_ONCE = 999;

export const isOpen = (moduleId: number): boolean => ModuleOpenUtil.checkModuleOpenById(moduleId);
/**
 * Only the first id of the comma-separated text counts: '12,3' gives 12. A missing row, an empty
 * text or one that isn't a number gives 0, which stands for no skill.
 */
const skillOf = (row: ComposeRow | undefined): number => Number(row?.skillId?.split(',')[0]) || 0;

function canFuseTarots(): boolean {
  const countOf = (quality: number) =>
    godTarotModel.myTarots.filter(({ tarotCfg }) => tarotCfg?.quality === quality).length;
  // One row is enough, but it must have both its number of tarots of one quality and its cost;
  // tarots of different qualities don't add up.
  return config.goddessTarotCompose.list.some(
    ({ quality, number, cost }) => countOf(quality) >= number && ComUtil.checkItemIsEnough(cost, false),
  );
}

/** The recipes: their groups, their chances, and which of them can be made. */
export class ComposeModel extends BaseModel {
  /** The bonus chances, by tag. */
  private bonuses = new Map<number, number>();
  /** The recipe of the last request. */
  private askedId = 0;

  constructor() {
    super();
    observer.on(ITEMS_CHANGED, this.itemsChanged, this);
    // Gives the item tips access to the private check below, without an import of this model
    // there.
    composing.missingSkill = (id) => this.missingSkill(id);
  }

  // ---- recipes ----

  getRecipes(kind: number): readonly ComposeRow[] {
    // Before the tables are loaded there are simply no recipes, so callers need no check of their
    // own.
    return config.compose?.getCfgListByProp('type', kind) ?? [];
  }
  getTagListByType(kind: number): number[] {
    // A set keeps the order of insertion, so the tags stand in the order in which the table first
    // names them.
    return [...new Set(this.getRecipes(kind).map(({ tag }) => tag))];
  }
  getItemListByType(kind: number, tag: number | undefined): ComposeRow[] {
    return this.getRecipes(kind).filter((row) => row.tag === tag);
  }
  /** The recipe with its variants; empty for a recipe without any. */
  getVariants({ type, tag, tagSmall }: ComposeRow): ComposeRow[] {
    return tagSmall ? this.getItemListByType(type, tag).filter((row) => row.tagSmall === tagSmall) : [];
  }

  getProbilityByType(tag: number): number {
    return this.bonuses.get(tag) ?? 0;
  }
  rateOf({ probability, tag }: ComposeRow): number {
    // A base of 95 with a bonus of 10 gives 100, not 105.
    return Math.min(CERTAIN, probability + this.getProbilityByType(tag));
  }

  getComposeSkillLvl(id: number): number {
    return skillModel.getSkillById(skillOf(config.compose.get(id)))?.level ?? 0;
  }
  /** The name of the skill that the recipe requires; `undefined` if the player has learnt it or none is required. */
  private missingSkill(id: number): string | undefined {
    const skillId = skillOf(config.compose.get(id));
    if (!skillId || this.getComposeSkillLvl(id)) return undefined;
    return skillModel.getSkillCfg(skillId)?.name ?? String(skillId);
  }

  // ---- making ----

  /** Whether the player has the materials. An item that is listed twice is needed twice. */
  checkItemIsEnough(
    id: number,
    materials = config.compose.get(id)?.compose,
    count = 1,
    prompt = false,
  ): boolean {
    // Entries of the same item are added up before the comparison. Two entries of 2 each with a
    // count of 3 become one need of 12; checked singly, each would pass with only 6 in the bag.
    const needs = sumRewards([materials ?? []]).map(({ key, value }): Pair => ({
      key,
      value: value * count,
    }));
    // An unknown recipe or an empty list of materials counts as not makeable, although nothing
    // would be lacking.
    return needs.length > 0 && ComUtil.checkItemIsEnough(needs, prompt);
  }
  maxCountOf({ compose }: ComposeRow): number {
    // With 7 held and 2 needed the item allows 3 times. The scarcest item decides, and 999 is the
    // limit even when the bag would allow more.
    const times = sumRewards([compose]).map(({ key, value }) =>
      Math.floor(itemModel.getCountById(key) / value),
    );
    return Math.min(MOST_AT_ONCE, ...times);
  }

  /** Asks the server, or tells the player what he lacks. */
  compose({ id, compose }: ComposeRow, count: number): void {
    const skill = this.missingSkill(id);
    // A missing skill is reported alone, without a message about materials. The check for a
    // pending request comes last, so a second tap can still tell of missing materials but sends
    // nothing.
    if (skill) ui.showMsg(lanTxt.k_1605, skill);
    else if (this.checkItemIsEnough(id, compose, count, true) && !isWaiting('c_7603')) {
      // The answer says only whether it succeeded, so the id is kept here for the event that
      // n_7604 posts.
      this.askedId = id;
      purchase(7604).c_7603(id, count);
    }
  }

  n_7602({ bonuses }: Msg<7602>): void {
    // The map is replaced as a whole: a tag that the message leaves out loses its bonus, and a
    // message without a list clears them all.
    this.bonuses = new Map(bonuses?.map(({ tag, rate }) => [tag, rate]));
    observer.post(COMPOSE_BONUS_CHANGED);
  }
  n_7604({ success }: Msg<7604>): void {
    observer.post(success ? COMPOSED : COMPOSE_FAILED, this.askedId);
  }

  // ---- red dots ----

  override bindRedCheck(): void {
    // Materials of ordinary recipes arrive through COMPOSE_MARKS_CHANGED, which itemsChanged
    // posts; the cost of fusing tarots isn't in that table and needs its own entry.
    const triggers = [
      [ITEMS_CHANGED, 'goddessTarotCompose.cost'] as const,
      COMPOSE_MARKS_CHANGED,
      CONDITIONS_CHANGED,
      UNLOCK_TASK_PROGRESS,
      MODULE_CLAIMED,
      TAROTS_CHANGED,
      INSCRIPTIONS_CHANGED,
      INSCRIPTION_COMPOSE_SEEN,
    ];
    redMgr.bindCheck(ComposeRed.kind, triggers, this.getKindRed, this);
    // This key has no check of its own and follows the two others, of which CombineModel binds the
    // second.
    redMgr.bindCheck(ComposeRed.all, [ComposeRed.kind, ComposeRed.combine]);
  }

  private itemsChanged(ids: readonly number[]): void {
    const isUsed = config.compose?.list.some(({ compose }) => compose.some(({ key }) => ids.includes(key)));
    if (isUsed) observer.post(COMPOSE_MARKS_CHANGED);
  }

  getItemRed(id: number): boolean {
    return this.checkItemIsEnough(id) && !this.missingSkill(id);
  }
  getTagRed(kind: number, tag: number): boolean {
    return this.getItemListByType(kind, tag).some(({ id }) => this.getItemRed(id));
  }

  /** Whether something of this kind can be made; without a kind, whether anything can. */
  private getKindRed(kind?: number): boolean {
    const anyOf = (own: number) => this.getRecipes(own).some(({ id }) => this.getItemRed(id));
    // The checks are functions so that only those needed run: one for a given kind, or without a
    // kind one after another until the first that holds.
    const checks: Record<number, () => boolean> = {
      [ComposeKind.jewelry]: () => isOpen(Module.jewelryCompose) && anyOf(ComposeKind.jewelry),
      [ComposeKind.item]: () => anyOf(ComposeKind.item),
      [ComposeKind.rune]: () => redMgr.getKeyState(ComposeRed.runes),
      [ComposeKind.tarot]: () => isOpen(Module.tarotCompose) && canFuseTarots(),
      [ComposeKind.inscription]: () => abyssEquip.checkComposeRed(),
    };
    // The compose module must be open for any dot, even where a kind also has a module of its own.
    // A kind without an entry finds no check and gives false.
    return (
      isOpen(Module.compose) && (kind ? [checks[kind]] : Object.values(checks)).some((check) => check?.())
    );
  }
}

/**
 * Creating the model at import also registers its item listener and the skill check for the tips.
 */
export const composeModel = new ComposeModel();
