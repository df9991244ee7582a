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
import { GARDEN_CHANGED, PICKERS_CHANGED, PICKERS_FREED } from './events.ts';

export const MOST_PICKERS = 3;
/** A small tip on the main screen: a flower stands in the own garden. */
export const RIPE_TIP = 23;

type GardenFight = Msg<11103>;

/** The garden of the house that is shown, and the goddesses who go there. */
export class WedFlowerModel extends BaseModel {
  /** The character who shows newcomers the garden. */
  readonly wedRoomNpcId = 91;
  isFlowerOpen = false;
  /** The flower that stands there, a row of `marriageFlower`; 0 for none. */
  state = 0;
  /** Server time at which the flower goes or the next one comes. */
  recordTime = 0;
  holderInfo: FlowerHolder | null = null;

  /** The goddesses chosen to pick the flower. */
  fightGodInfo: readonly GoddessRow[] = [];
  /** The player's goddesses who are in gardens. */
  gods: readonly number[] = [];
  /** What the server has last told of the own garden. */
  private own: GardenInfo = { openFlower: 0, state: 0, recordTime: 0, holderInfo: null };
  /** The last fight for a flower, and whether the player has still to be told how it has ended. */
  fight: GardenFight | null = null;
  private isResultDue = false;

  /** The friend whose house is visited; 0 for none. */
  get visitPlayerId(): number {
    return wedRoom.travel.visitPlayerId;
  }
  /** The name over the defenders. */
  get defsName(): string {
    return this.fight?.defendName ?? '';
  }
  get isFlowerFightCross(): boolean {
    return this.fight?.isCross === 1;
  }

  // ---- who goes ----

  /** Goddesses who fight beside the hero. */
  getGodOutIds(): number[] {
    return goddessModel.getFightGodess().flatMap((place) => place?.godId || []);
  }
  /** Goddesses who are in a garden already. */
  getOtherGodInfo(): readonly number[] {
    return this.gods;
  }
  /** The default pickers of a free flower: the first goddesses who have nothing else to do. */
  getMyFightGodInfo(): GoddessRow[] {
    const busy = [...this.getGodOutIds(), ...this.gods];
    const free = goddessModel
      .getSortGodCfgs(1)
      .filter(
        ({ id }) => goddessModel.getGoddessByID(id) && !busy.includes(id) && !goddessAsks.journeyEnd(id),
      );
    return free.slice(0, MOST_PICKERS);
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

  /** Tells how the fight for a flower has ended, once. */
  showGardenResult(): void {
    if (!this.isResultDue || !this.fight) return;
    this.isResultDue = false;
    const { win, defendName: name } = this.fight;
    if (win) openNamed('WedPickSuccessView', { hideCloseImg: true });
    else void fightModel.showResult(false, { playsType: Play.garden, data: { name } });
  }
  /** Back into the house where the flower stands. */
  enterRoom(): void {
    const { fight } = this;
    if (userModel.playsType === Play.house || !fight) return;
    // The change of play closes the popup that has asked for it once more.
    this.fight = null;
    // A fight between servers may have been for a flower at home.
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
  /** On the way home: the own garden again, until the server tells what has become of it. */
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
      const isNews = isFree && !isInHouse;
      observer.post(isNews ? LITTLE_TIP_ADD : LITTLE_TIP_REMOVE, RIPE_TIP, { type: RIPE_TIP });
    }
    // Another house may be shown by now.
    if (!isInHouse || ownerId === wedRoom.visitInfo?.playerId) this.show(flowerInfo);
  }
  n_11102(): void {
    // It was free: there is no fight from which the popup would lead back.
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
