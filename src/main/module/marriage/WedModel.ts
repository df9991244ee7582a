import { Module } from '#core/jumps/modules';
import { lanTxt, observer } from '#pub';
import type { WedBlessing, WedCouple, WedPartner, WedRing, WedWallEntry } from '#protocol/marriage';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { ITEMS_CHANGED, MAIN_VIEW_READY, PLAY_CHANGED, STAGE_PROGRESS } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { whenIdle } from '#core/play/whenIdle';
import { redMgr } from '#core/red/RedMgr';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { Surprise } from '#core/util/Surprise';
import { classNamed } from '#core/views/classes';
import { openNamed } from '#core/views/openNamed';
import { LAYER, ui } from '#core/views/UIMgr';
import {
  BLESSING_ARRIVED,
  BLESSING_HEARD,
  BLESSINGS_CHANGED,
  ENGAGED,
  MARRIAGE_CHANGED,
  MARRIAGE_ENDED,
  MARRIAGE_REDS_DUE,
  PROPOSAL_ANSWERED,
  RING_CHANGED,
  RING_GOES_ON,
  RING_RAISED,
  WALL_ARRIVED,
  WALL_ENTRY_CHANGED,
  WEDDING,
  WEDDING_HELD,
} from './events.ts';
import type { WedSendTipView } from './WedSendTipView.ts';

export type { RingLevelRow, RingRow } from './tables.ts';

export const WedRed = {
  /** Marriage in the menu of relations. */
  entry: 219,
  /** The button that opens this menu, which also has friends and masters. */
  relations: 340,
  friends: 222,
  teachers: 341,
  home: 239,
  house: 253,
  wedding: 221,
  ring: 220,
  vows: 371,
  wall: 238,
  blessings: 252,
} as const;

/** The state of the player's proposal to somebody on the wall. */
export const Apply = { none: 0, waits: 1, refused: 2 } as const;

/** A proposal to the player. */
export interface Proposal {
  readonly target: number;
  readonly targetName: string;
}
/** The wedding of two other players. */
export interface WeddingNews {
  readonly info: WedCouple;
}

/** The sign for man or woman beside a name. */
export const sexIcon = (sex: number): string => (sex ? 'la_icn_01nv_png' : 'la_icn_02nan_png');

const MAX_WEDDING_TIPS = 3;
const HUB = 'WedMainView';
/** The menu of relations, which leads to marriage, friends and masters. */
const SIDE_PANEL = 'RelationMainView';

/** Popups that make no sense without a partner. */
const COUPLE_POPUPS = [
  'WedShowZfView',
  'WedBreakView',
  'MarriageActiveView',
  'MarriageGiftView',
  'MarriageRegardView',
  'MarriageSendChangeView',
  'WedRingUpView',
];
const PANELS = [HUB, ...COUPLE_POPUPS, 'MarriageLoveInfoView', 'WedFuBenView'];
const closeAll = (views: readonly string[]): void => views.forEach((view) => ui.closeByName(view));

const free = {
  target: null,
  holdWedding: 0,
  marryTime: 0,
  ring: null,
  targetRing: null,
  sendRingIds: [],
} as const;

/**
 * The player's marriage, the wall of singles, proposals, and the weddings of others. A single player has no `target`.
 * An engaged one has a `target`, and `holdWedding` is 0. After the wedding `holdWedding` is 1.
 */
export class WedModel extends BaseModel {
  target: WedPartner | null = null;
  holdWedding = 0;
  marryTime = 0;
  ring: WedRing | null = null;
  targetRing: WedRing | null = null;
  /** Rings that the player has given to the partner. */
  sendRingIds: readonly number[] = [];

  /** The entries of the marriage wall; `null` until they have arrived. */
  infos: WedWallEntry[] | null = null;
  /** The player whose entry is recommended. */
  tuiJieTargetId = 0;
  /** The name of the player who has answered the last proposal. */
  targetName = '';
  /** Whether the last proposal was accepted. */
  select = false;
  /** The proposal to the player that is shown now and not yet answered. */
  popTargeInfo: Proposal | null = null;
  isApplyFriend = false;
  /**
   * After an accepted proposal the hub opens the wedding page by itself: a tap in that moment must not pay for a ring.
   */
  readonly engagement = new Surprise();
  /** Whether the wall shows its present entries once, without requesting them. */
  checkWedByChat = false;
  /** Whether the ring is being upgraded again and again. */
  isKey = false;

  congratulations: readonly WedBlessing[] = [];
  /** The couple for which the player is choosing a gift. */
  sendMarryId = 0;
  /** The couple that has got the player's last gift. */
  marryIdSucc = 0;
  isWallRed = false;
  zhufuRed = false;

  /** The shown tips about weddings, by marriage. */
  readonly wedViewTips = new Map<number, WedSendTipView>();
  /** The indexes of the places that these tips take. */
  hasPoint: number[] = [];
  /** Places for the tips: distance from the left of the middle column, and from the bottom of the stage. */
  readonly sixPoint = [
    [100, 350],
    [400, 450],
    [80, 450],
    [450, 350],
    [270, 350],
    [200, 450],
  ] as const;

  constructor() {
    super();
    observer.once(MAIN_VIEW_READY, this.checkMainBtnState, this);
    observer.on(STAGE_PROGRESS, this.checkMainBtnState, this);
    observer.on(PLAY_CHANGED, this.closeWedPanelView, this);
  }

  // ---- red dots ----

  override bindRedCheck(): void {
    const changes = [MARRIAGE_CHANGED, MARRIAGE_ENDED, MARRIAGE_REDS_DUE];
    redMgr.bindCheck(WedRed.wedding, changes, () => this.getMarrayInfoRed());
    redMgr.bindCheck(WedRed.wall, changes, () => this.getWallRed());
    const ringItems = [ITEMS_CHANGED, 'marriageringLevel.item'] as const;
    redMgr.bindCheck(WedRed.ring, [ringItems, RING_CHANGED, MARRIAGE_ENDED], () => this.getRingRed());
    redMgr.bindCheck(WedRed.blessings, [BLESSING_ARRIVED], () => this.getZhuFuRed());
    redMgr.bindCheck(WedRed.entry, [WedRed.wall, WedRed.ring, WedRed.vows, WedRed.wedding]);
    redMgr.bindCheck(WedRed.home, [WedRed.house, WedRed.ring, WedRed.wall]);
    redMgr.bindCheck(WedRed.relations, [WedRed.entry, WedRed.friends, WedRed.teachers]);
  }
  private get isOpen(): boolean {
    return ModuleOpenUtil.checkModuleOpenById(Module.marriage);
  }
  /** Whether the player is engaged, so that he can marry. */
  getMarrayInfoRed(): boolean {
    return this.isOpen && !!this.target && !this.holdWedding;
  }
  getWallRed(): boolean {
    return this.isOpen && !this.target && this.isWallRed;
  }
  getZhuFuRed(): boolean {
    return this.zhufuRed;
  }
  /** The combat power that the wedding ring adds. */
  getRingFight(): number {
    const { ring, holdWedding } = this;
    if (!ring || !holdWedding) return 0;
    const rows = [
      config.marriageRing.get(ring.ringId),
      config.marriageringLevel.getCfgByProp('level', ring.ringLevel),
    ];
    return rows.reduce((sum, row) => sum + PropUtil.getCombat(row?.prop), 0);
  }
  getRingRed(): boolean {
    if (!this.isOpen || !this.holdWedding) return false;
    const level = this.ring?.ringLevel ?? 0;
    const { marriageringLevel: levels } = config;
    const row = levels.getCfgByProp('level', level);
    if (!row?.cost || !levels.getCfgByProp('level', level + 1)) return false;
    return ComUtil.checkItemIsEnough(row.item, 1, false);
  }
  clearWallRed(): void {
    this.isWallRed = false;
    redMgr.resetRed(WedRed.wall);
  }
  clearBlessingRed(): void {
    this.zhufuRed = false;
    redMgr.resetRed(WedRed.blessings);
  }

  // ---- the main screen ----

  /** Checks the red dots again, since marriage may just have been unlocked. */
  checkMainBtnState(): void {
    observer.post(MARRIAGE_REDS_DUE);
  }
  closeWedPanelView(): void {
    ui.closeByName(SIDE_PANEL);
  }
  /** Closes the screens of marriage before the player visits another house. */
  goOtherClosePanel(): void {
    closeAll(PANELS);
  }

  /** Shows or removes the tip about a wedding. Only a few tips are shown at the same time. */
  updateRedPacketTip(shows: boolean, news: WeddingNews): void {
    const { wedViewTips } = this;
    const tip = wedViewTips.get(news.info.marriageId);
    if (!shows) return tip?.close();
    if (wedViewTips.size >= MAX_WEDDING_TIPS) return;
    if (tip) tip.data = news;
    else
      wedViewTips.set(
        news.info.marriageId,
        ui.addTo(classNamed('WedSendTipView'), { params: [news] }, LAYER.mainTip),
      );
  }

  // ---- messages ----

  n_8502({ target, holdWedding, marryTime, ring, targetRing, sendRingIds }: Msg<8502>): void {
    const { target: before, holdWedding: wasMarried } = this;
    Object.assign(this, { target, holdWedding, marryTime, ring, targetRing, sendRingIds });
    // The partner may have ended the marriage while the connection was lost.
    if (before && before.playerId !== target?.playerId) {
      this.clearBlessingRed();
      closeAll(COUPLE_POPUPS);
      observer.post(MARRIAGE_ENDED);
    }
    if (!before && target) this.engagement.happens();
    observer.post(MARRIAGE_CHANGED);
    observer.post(RING_CHANGED);
    if (holdWedding !== wasMarried) observer.post(WEDDING);
    if (!before && target && !holdWedding) observer.post(ENGAGED, true);
  }
  n_8513(): void {
    Object.assign(this, free, { congratulations: [] });
    this.clearBlessingRed();
    // The partner may have ended the marriage while the player had one of these open.
    closeAll(COUPLE_POPUPS);
    observer.post(MARRIAGE_ENDED);
    observer.post(WEDDING);
  }

  n_8524({ ring }: Msg<8524>): void {
    this.ring = ring;
    observer.post(RING_RAISED);
    if (this.isKey) observer.post(RING_GOES_ON);
  }
  n_8529({ ring, targetRing, sendRingIds }: Msg<8529>): void {
    Object.assign(this, { ring, targetRing, sendRingIds });
    observer.post(RING_CHANGED);
  }

  n_8507({ playerId, endTime }: Msg<8507>): void {
    // The wall shows the proposal on its button. Proposals from the friend list need a toast.
    if (!ui.getViewByName(HUB)?.stage) ui.showMsg(lanTxt.k_1276);
    const entry = this.entryOf(playerId);
    if (!entry) return;
    Object.assign(entry, { apply: Apply.waits, endTime });
    observer.post(WALL_ENTRY_CHANGED);
  }
  n_8508({ target, targetName }: Msg<8508>): void {
    const layoutOffset = { horizontalCenter: 0, verticalCenter: 0 };
    whenIdle(() =>
      ui.addTo(classNamed('MakeMargeView'), { params: [{ target, targetName }], layoutOffset }, LAYER.tip),
    );
  }
  n_8511({ target, targetName, select }: Msg<8511>): void {
    this.targetName = targetName;
    this.select = select === 1;
    if (!this.select) {
      ui.showMsg(lanTxt.k_1277, [targetName]);
      const entry = this.entryOf(target);
      if (entry) entry.apply = Apply.refused;
    }
    observer.post(PROPOSAL_ANSWERED, this.select);
    if (this.select) whenIdle(() => this.showHub());
  }
  private showHub(): void {
    if (!ui.getViewByName(HUB)?.stage) linkModel.doLinkTo(Module.marriage);
  }
  private entryOf(playerId: number): WedWallEntry | undefined {
    return this.infos?.find(({ id }) => id === playerId);
  }

  n_8514(): void {
    this.isWallRed = true;
    observer.post(MARRIAGE_REDS_DUE);
  }
  n_8516({ infos, recommended }: Msg<8516>): void {
    this.infos = infos ?? [];
    this.tuiJieTargetId = recommended;
    observer.post(WALL_ARRIVED);
  }

  n_8520(): void {
    observer.post(WEDDING_HELD);
    whenIdle(() => openNamed('WedSuccessView'));
  }
  n_8525({ blessings, isNew }: Msg<8525>): void {
    this.congratulations = blessings ?? [];
    observer.post(BLESSINGS_CHANGED);
    if (!isNew) return;
    this.zhufuRed = true;
    observer.post(BLESSING_ARRIVED);
  }

  n_8526({ info }: Msg<8526>): void {
    if (info) this.updateRedPacketTip(true, { info });
  }
  n_8552({ info }: Msg<8552>): void {
    observer.post(BLESSING_HEARD, info);
  }
  n_8528({ marriageId }: Msg<8528>): void {
    this.marryIdSucc = marriageId;
  }
}

export const wedModel = new WedModel();
