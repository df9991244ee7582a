import type { FlowerHolder, GardenInfo } from '#protocol/garden';
import type { Msg } from '#protocol/wire';
import { observer } from '#pub';
import { fightModel } from '#battle/FightModel';
import { BaseModel } from '#core/BaseModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { openNamed } from '#core/views/openNamed';
import { gfKfModel } from '#module/friend/GoodFriendKfModel';
import { goddessAsks } from '#module/goddess/goddessAsks';
import { goddessModel, type GoddessRow } from '#module/goddess/GoddessModel';
import { wedRoom } from '#module/house/WedRoomModel';
import { LITTLE_TIP_ADD, LITTLE_TIP_REMOVE } from '#module/main/events';
import { GARDEN_CHANGED, HARVESTS_CHANGED, PICKERS_CHANGED, PICKERS_FREED } from './events.ts';
import { wedFlowerInfoModel } from './WedFlowerInfoModel.ts';

export const MAX_PICKERS = 3;
/** The id of the tip on the main screen about a free flower in the player's own garden. */
export const RIPE_TIP = 23;

type GardenFight = Msg<11103>;

/** The garden of the shown house, and the goddesses who pick flowers. */
export class WedFlowerModel extends BaseModel {
  /** The character who shows newcomers the garden. */
  readonly wedRoomNpcId = 91;
  isFlowerOpen = false;
  /** The present flower, a row of `marriageFlower`; 0 for none. */
  state = 0;
  /** The server time at which the flower withers or the next one grows. */
  recordTime = 0;
  holderInfo: FlowerHolder | null = null;

  /** The goddesses chosen to pick the flower. */
  fightGodInfo: readonly GoddessRow[] = [];
  /** The player's goddesses who are picking flowers now. */
  gods: readonly number[] = [];
  /** The player's own garden, as the server has sent it last. */
  private own: GardenInfo = { openFlower: 0, state: 0, recordTime: 0, holderInfo: null };
  /** The last fight for a flower. */
  fight: GardenFight | null = null;
  /** Whether the result of that fight hasn't been shown yet. */
  private isResultDue = false;

  constructor() {
    super();
    observer.on(HARVESTS_CHANGED, this.harvestsChanged, this);
  }
  /** The day's last flower may come from another garden. Then the player can't pick his own any more. */
  private harvestsChanged(): void {
    if (!wedFlowerInfoModel.canHarvest) observer.post(LITTLE_TIP_REMOVE, RIPE_TIP, { type: RIPE_TIP });
  }

  /** The friend whose house is visited; 0 for none. */
  get visitPlayerId(): number {
    return wedRoom.travel.visitPlayerId;
  }
  /** The name of the last fight's defender. */
  get defsName(): string {
    return this.fight?.defendName ?? '';
  }
  get isFlowerFightCross(): boolean {
    return this.fight?.isCross === 1;
  }

  // ---- the goddesses ----

  /** Goddesses in the hero's line-up. */
  getGodOutIds(): number[] {
    return goddessModel.getFightGodess().flatMap((place) => place?.godId || []);
  }
  /** Goddesses who are picking a flower already. */
  getOtherGodInfo(): readonly number[] {
    return this.gods;
  }
  /** The default choice for a free flower: the first goddesses who aren't busy. */
  getMyFightGodInfo(): GoddessRow[] {
    const busy = [...this.getGodOutIds(), ...this.gods];
    const free = goddessModel
      .getSortGodCfgs(1)
      .filter(
        ({ id }) => goddessModel.getGoddessByID(id) && !busy.includes(id) && !goddessAsks.journeyEnd(id),
      );
    return free.slice(0, MAX_PICKERS);
  }
  changeGodFightState(row: GoddessRow, isChosen: number): void {
    const others = this.fightGodInfo.filter(({ id }) => id !== row.id);
    this.choose(isChosen ? [...others, row] : others);
  }
  choose(rows: readonly GoddessRow[]): void {
    this.fightGodInfo = rows;
    observer.post(PICKERS_CHANGED);
  }

  // ---- after a fight ----

  /** Shows the result of the last fight, once. */
  showGardenResult(): void {
    if (!this.isResultDue || !this.fight) return;
    this.isResultDue = false;
    const { win, defendName: name } = this.fight;
    if (win) openNamed('WedPickSuccessView', { hideCloseImg: true });
    else void fightModel.showResult(false, { playsType: Play.garden, data: { name } });
  }
  /** Returns to the house where the fight was. */
  enterRoom(): void {
    const { fight } = this;
    if (userModel.playsType === Play.house || !fight) return;
    // Cleared first: the change of play closes the result's popup, which calls this method again.
    this.fight = null;
    // `fight.isCross` doesn't help here: the opponent may be from another server, but the garden the player's own.
    const isCross = gfKfModel.checkIsKfFriend(fight.ownerId);
    wedRoom.travel.visit(fight.ownerId, isCross ? 'crossDetails' : 'direct');
  }

  // ---- the garden ----

  show(info: GardenInfo): void {
    this.take(info);
    observer.post(GARDEN_CHANGED);
  }
  private take({ openFlower, state, recordTime, holderInfo }: GardenInfo): void {
    this.isFlowerOpen = openFlower === 1;
    Object.assign(this, { state, recordTime, holderInfo });
  }
  /** On the way home, shows the last known state of the own garden until the server has sent the present one. */
  setFlowerInfo(): void {
    this.take(this.own);
  }

  n_9102({ openFlower }: Msg<9102>): void {
    this.own = { ...this.own, openFlower };
    this.isFlowerOpen = openFlower === 1;
  }
  n_11100({ ownerId, flowerInfo }: Msg<11100>): void {
    if (!flowerInfo) return;
    const isInHouse = userModel.playsType === Play.house;
    const isOwn = ownerId === userModel.playerid;
    if (isOwn) {
      this.own = flowerInfo;
      const isFree = !!flowerInfo.openFlower && !!flowerInfo.state && !flowerInfo.holderInfo;
      const isNews = isFree && !isInHouse && wedFlowerInfoModel.canHarvest;
      observer.post(isNews ? LITTLE_TIP_ADD : LITTLE_TIP_REMOVE, RIPE_TIP, { type: RIPE_TIP });
    }
    // Another house may be shown by now.
    if (!isInHouse || ownerId === wedRoom.visitInfo?.playerId) this.show(flowerInfo);
  }
  n_11102(): void {
    // The flower was free, so the popup has no fight to return from.
    this.fight = null;
    openNamed('WedPickSuccessView', { hideCloseImg: true });
  }
  n_11103(fight: GardenFight): void {
    this.fight = fight;
    this.isResultDue = true;
  }
  n_11104({ gods }: Msg<11104>): void {
    this.gods = gods;
    observer.post(PICKERS_FREED);
  }
}

export const wedFlowerModel = new WedFlowerModel();
