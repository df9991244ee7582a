import { Module } from '#core/jumps/modules';
import { lanTxt, netSender, observer, purchase } from '#pub';
import type { Msg } from '#protocol/wire';
import { skillFacts } from '#common/tips/skill/skillFacts';
import { BaseModel } from '#core/BaseModel';
import { CONDITIONS_CHANGED, ITEMS_CHANGED, NEXT_DAY } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { PropUtil, type PropVo } from '#core/player/PropUtil';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { classNamed } from '#core/views/classes';
import { LAYER, ui } from '#core/views/UIMgr';
import { BOOK_CHANGED, SECRET_CHANGED, SECRET_COUNT_CHANGED, SecretChange } from './events.ts';
import { godBookModel } from './GodBookModel.ts';
import { BookRed, type GodBookUpRow, type GodBookUpTypeRow } from './tables.ts';

/** The book of a successful upgrade appears in the middle of the popup. */
const ABOVE_POPUP = { horizontalCenter: 0, verticalCenter: -68 };

/**
 * Secret upgrades, for players who have all books. Each upgrade uses an item and gives points to one of three types;
 * with enough points a type gives its skill. The number of upgrades per day is limited.
 */
export class GodBookSecretModel extends BaseModel {
  /** The upgrades that are left today. */
  dailyUpCount = 0;
  /** The row of the latest upgrade. */
  bookUpId = 0;
  private points: readonly number[] = [];

  constructor() {
    super();
    observer.on(NEXT_DAY, this.askForCount, this);
  }

  override bindRedCheck(): void {
    const events = [BOOK_CHANGED, SECRET_COUNT_CHANGED, CONDITIONS_CHANGED];
    redMgr.bindCheck(BookRed.secret, [...events, [ITEMS_CHANGED, 'godBookUp.itemId']], () =>
      config.godBookUp.list.some((row) => this.canUse(row)),
    );
  }

  /** Asks for the upgrades that are left today, if the player can make any. */
  askForCount(): void {
    if (godBookModel.getBookAllOpen(Module.godBookSecrets, false)) netSender.c_6317();
  }
  n_6318({ dailyUpCount, points }: Msg<6318>): void {
    this.update(dailyUpCount, points);
    observer.post(SECRET_CHANGED);
  }
  n_6320({ rowId, dailyUpCount, points }: Msg<6320>): void {
    const skillsBefore = this.typesWithSkill.length;
    this.bookUpId = rowId;
    this.update(dailyUpCount, points);
    const hasNewSkill = this.typesWithSkill.length > skillsBefore;
    observer.post(SECRET_CHANGED, hasNewSkill ? SecretChange.skill : SecretChange.points);
    ui.addTo(classNamed('GodBookSucView'), { layoutOffset: ABOVE_POPUP }, LAYER.tip);
  }
  private update(dailyUpCount: number, points: readonly number[]): void {
    this.dailyUpCount = dailyUpCount;
    this.points = points;
    observer.post(SECRET_COUNT_CHANGED);
  }

  // ---- types ----

  getBookBtnArrType(): number[] {
    return config.godBookUpType.list.map(({ id }) => id);
  }
  getPoints(type: number): number {
    return this.points[type - 1] ?? 0;
  }
  private get typesWithSkill(): GodBookUpTypeRow[] {
    return config.godBookUpType.list.filter(({ id, need = 1 }) => this.getPoints(id) >= need);
  }

  /** The attributes of points and skills; those without points are listed with 0. */
  get allProp(): PropVo[] {
    const ofPoints = config.godBookUpType.list.map(({ id, prop }) =>
      PropUtil.multPropNum(prop, this.getPoints(id)),
    );
    const ofSkills = this.typesWithSkill.map(({ skillId }) => skillFacts.row(skillId)?.attribute);
    return PropUtil.getPropVos([...ofPoints, ...ofSkills].flatMap((props) => PropUtil.getPropKvDatas(props)));
  }
  get combat(): number {
    return PropUtil.getCombat(this.allProp);
  }

  // ---- upgrading ----

  canUse({ itemId }: GodBookUpRow): boolean {
    const isAllowed = this.dailyUpCount > 0 && godBookModel.getBookAllOpen(Module.godBookSecrets, false);
    return isAllowed && itemModel.getCountById(itemId) > 0;
  }
  /** Requests the upgrade, or shows what the player lacks. */
  use({ id, itemId }: GodBookUpRow): void {
    if (!godBookModel.getBookAllOpen(Module.godBookSecrets, true)) return;
    if (this.dailyUpCount <= 0) ui.showMsg(lanTxt.godbookNoneLeft);
    else if (ComUtil.checkItemIsEnough(itemId, 1)) purchase(6320).c_6319(id);
  }
}

export const godBookSecretModel = new GodBookSecretModel();
