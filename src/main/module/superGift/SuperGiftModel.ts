import type { DisplayObject } from '#engine';
import { AppConfig, FunctionVO, loopMgr, netSender, observer } from '#pub';
import type { SuperGiftInfo } from '#protocol/superGift';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { linkModel } from '#core/jumps/LinkModel';
import { SUPER_GIFT_KEY } from '#core/jumps/moduleLinks';
import {
  BUTTON_ADD,
  BUTTON_REMOVE,
  BUTTON_TIME,
  BUTTONS_CHANGED,
  buttonTraits,
  type TmInfo,
} from '#core/mainScreen/buttons';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import type { MenuRow } from '#core/tables/rows';
import { svrTmModel } from '#core/time/SvrTmModel';
import { SUPER_GIFTS_CHANGED } from './events.ts';
import { type SpecialGiftBagRow, UITypeSuperGift } from './tables.ts';

/** The end time of bags without a time limit. */
const ENDLESS = -1;
export const BagState = { onSale: 0, bought: 1, claimed: 2 } as const;
/** New bags with one of these conditions have a bubble beside their button. */
const WITH_TIP: readonly string[] = ['5', '6'];
const USUAL_EFFECT = 'main_btn1';

/** A gift bag that the player can see. */
export interface SuperGiftEntry {
  info: SuperGiftInfo;
  readonly cfg: SpecialGiftBagRow;
  /** The popup that sells it. */
  readonly typeGroup: number;
  readonly limit: number;
  readonly sort: number;
  readonly moduleId: number;
  readonly enterIcon: string;
  /** True for a bag without a time limit. */
  isTime: boolean;
  readonly isTips: boolean;
}

const groupOf = ({ UIType = UITypeSuperGift.zone }: SpecialGiftBagRow): number =>
  UIType === UITypeSuperGift.four ? UITypeSuperGift.three : UIType;

/** Whether the bag is sold in this build. */
const isInUse = ({ operatorId, rechargeId, switch: isOn }: SpecialGiftBagRow): boolean =>
  isOn === 1 &&
  (!operatorId || operatorId === Number(AppConfig.platform)) &&
  !(rechargeId && AppConfig.hideWxIosRmb);

/** Limited gift bags. Each bag has its own button on the main screen. */
export class SuperGiftModel extends BaseModel {
  /** The module of a bag is this number plus the bag's id. All other modules have lower numbers. */
  readonly MinID = 20_000;
  /** The ids of all bags that the server has sent, in the order of arrival. */
  readonly SuperActId: number[] = [];
  /** The modules whose buttons have a bubble. */
  readonly hasTipMap = new Set<number>();
  /** Whether the player has tapped the button of the popup that opened last. */
  clickAlert = false;
  /** The bubble beside a button. The bubble's view sets this function. */
  tipOf: (moduleId: number) => DisplayObject | null = () => null;
  private readonly _superDataMap = new Map<number, SuperGiftEntry>();
  private readonly _btnShowDic = new Map<number, { moduleId: number; id: number }>();
  private readonly _hasShowBtn = new Set<number>();
  /** New bags that may get a bubble. */
  private readonly announced = new Set<number>();
  /** Whether the list that comes with the login is here. Its bags aren't new to the player. */
  private hasFirstList = false;

  override bindRedCheck(): void {
    redMgr.bindCheck(
      SUPER_GIFT_KEY,
      [SUPER_GIFTS_CHANGED],
      (moduleId: number) => this.getDataByModule(moduleId)?.info.state === BagState.bought,
    );
  }

  // ---- look-ups ----

  isSuperGiftModule(moduleId: number): boolean {
    return moduleId > this.MinID && !!config.specialGiftBag?.get(moduleId - this.MinID);
  }
  getDataByModule(moduleId: number): SuperGiftEntry | undefined {
    return this.getDataById(moduleId - this.MinID);
  }
  getDataById(id: number): SuperGiftEntry | undefined {
    return this._superDataMap.get(id);
  }
  /** The bags that one popup sells, in order. */
  getDataByGroup(group: number): SuperGiftEntry[] {
    return [...this._superDataMap.values()]
      .filter(({ typeGroup }) => typeGroup === group)
      .sort((a, b) => a.sort - b.sort);
  }
  /** The bag of this popup whose button appeared last. */
  getLastShown(group: number): SuperGiftEntry | undefined {
    return this.getDataById(this._btnShowDic.get(group)?.id ?? 0);
  }

  /** Opens a bag by its id; false when the player doesn't have it. */
  openSuperView(id: number): boolean {
    return linkModel.doLinkTo(this.MinID + id);
  }

  // ---- messages ----

  n_6901({ gifts, announce }: Msg<6901>): void {
    this.updateInfoList(gifts, announce > 0);
    this.hasFirstList = true;
  }

  updateInfoList(list: readonly SuperGiftInfo[] | null, flag = false): void {
    if (!list) return;
    this.actTipsList(list, flag);
    for (const info of list) {
      const cfg = config.specialGiftBag.get(info.id);
      if (cfg && isInUse(cfg)) this.take(info, cfg);
    }
    this.checkShowTips();
    this.checkShowData();
    observer.post(SUPER_GIFTS_CHANGED);
  }
  private take(info: SuperGiftInfo, cfg: SpecialGiftBagRow): void {
    const { id } = info;
    if (!this.SuperActId.includes(id)) this.SuperActId.push(id);
    const isTime = info.time === ENDLESS;
    const known = this._superDataMap.get(id);
    if (known) {
      Object.assign(known, { info, isTime });
      return;
    }
    const conditions = String(cfg.conditionType ?? '').split(',');
    this._superDataMap.set(id, {
      info,
      cfg,
      typeGroup: groupOf(cfg),
      limit: cfg.limit || 1,
      sort: cfg.sort ?? 0,
      moduleId: this.MinID + id,
      enterIcon: cfg.icon ? `${cfg.icon}_png` : '',
      isTime,
      isTips: conditions.some((condition) => WITH_TIP.includes(condition.trim())),
    });
  }

  // ---- their ends ----

  private secondsLeft({ info }: SuperGiftEntry): number {
    return Math.max(0, Math.floor((info.time - svrTmModel.serverTime) / 1000));
  }

  /** Removes claimed and ended bags. Claims ended bags that the player has bought, and reports the others. */
  checkShowAct(): void {
    for (const id of this.SuperActId.slice()) {
      const entry = this.getDataById(id);
      if (!entry) {
        this.SuperActId.splice(this.SuperActId.indexOf(id), 1);
        continue;
      }
      const { state } = entry.info;
      const isOver = !entry.isTime && !this.secondsLeft(entry);
      if (state !== BagState.claimed && !isOver) continue;
      this._superDataMap.delete(id);
      if (isOver && state === BagState.bought) {
        // An open popup must not offer to claim the bag again.
        entry.info = { ...entry.info, state: BagState.claimed };
        netSender.c_6902(id, 1);
      }
      if (isOver && state === BagState.onSale) netSender.c_6904(id);
    }
  }

  /** Removes ended bags and updates open popups. */
  private endBags(): void {
    this.checkShowData();
    observer.post(SUPER_GIFTS_CHANGED);
  }
  /** Removes ended bags with their buttons. Runs after each change and when a bag ends. */
  checkShowData(): void {
    this.checkShowAct();
    for (const moduleId of this._hasShowBtn) {
      if (this.getDataByModule(moduleId)) continue;
      this._hasShowBtn.delete(moduleId);
      this.hasTipMap.delete(moduleId);
      observer.post(BUTTON_REMOVE, moduleId);
    }
    const entries = [...this._superDataMap.values()];
    for (const entry of entries) this.addOneBtn(entry);
    const ends = entries.filter(({ isTime }) => !isTime).map(({ info }) => info.time);
    loopMgr.clear(this.endBags, this);
    if (ends.length) loopMgr.once(this.endBags, this, Math.max(0, Math.min(...ends) - svrTmModel.serverTime));
  }

  // ---- buttons ----

  addOneBtn(entry: SuperGiftEntry): void {
    const { moduleId, cfg, typeGroup, isTime } = entry;
    if (!this._hasShowBtn.has(moduleId)) {
      this._hasShowBtn.add(moduleId);
      this._btnShowDic.set(typeGroup, { moduleId, id: cfg.id });
      this.addButtonTraits(moduleId);
      const row: MenuRow = {
        id: moduleId,
        name: cfg.name,
        areaType: cfg.areaType,
        areaList: moduleId,
        resIcon: cfg.icon,
      };
      observer.post(BUTTON_ADD, moduleId, row);
    }
    if (isTime) return;
    const info: TmInfo = {
      tm: this.secondsLeft(entry),
      endStr: '',
      callBack: FunctionVO.create(this.endBags, this),
    };
    observer.post(BUTTON_TIME, moduleId, info);
  }
  private addButtonTraits(moduleId: number): void {
    if (buttonTraits.get(moduleId)) return;
    const bag = (): SuperGiftEntry | undefined => this.getDataByModule(moduleId);
    buttonTraits.add(moduleId, {
      get effect() {
        return bag()?.cfg.mainEffect || USUAL_EFFECT;
      },
      icon: () => (bag()?.cfg.mainEffect ? '' : bag()?.enterIcon),
      tip: () => (this.hasTipMap.has(moduleId) ? this.tipOf(moduleId) : null),
    });
  }

  // ---- bubbles ----

  /** Collects the new bags for bubbles, or with `flag` all bags in the list. */
  private actTipsList(list: readonly SuperGiftInfo[], flag: boolean): void {
    for (const { id } of list)
      if (flag || (this.hasFirstList && !this.SuperActId.includes(id))) this.announced.add(id);
  }
  private checkShowTips(): void {
    for (const id of this.announced) {
      const entry = this.getDataById(id);
      if (entry?.isTips && entry.info.state === BagState.onSale) this.hasTipMap.add(entry.moduleId);
    }
    this.announced.clear();
  }
  /** Removes the bubbles of a popup's bags, because the player has seen them. */
  hideTips(group: number): void {
    let changed = false;
    for (const { moduleId } of this.getDataByGroup(group))
      changed = this.hasTipMap.delete(moduleId) || changed;
    if (changed) observer.post(BUTTONS_CHANGED);
  }
}

export const superGiftModel = new SuperGiftModel();
