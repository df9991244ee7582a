import type { FriendInfo } from '#protocol/friend';
import { lanTxt, observer } from '#pub';
import { ui } from '#core/views/UIMgr';
import { wedRoom } from '#module/house/WedRoomModel';
import { GUEST_CHOSEN, GUESTS_FILLED } from './events.ts';

/** A guest of a banquet, or a friend who can become one. */
export interface Guest {
  readonly playerId: number;
  /** The seat that the friend gets when he is chosen. */
  visitorIdx: number;
  isSelect: boolean;
  readonly friedVo: Pick<FriendInfo, 'name' | 'head' | 'headFrame'>;
}
/** A friend who can be invited. */
export interface Candidate extends Guest {
  readonly friedVo: FriendInfo;
}

const FREE_SEAT = -1;

/** The special guests whom the player chooses for his banquet. */
export class GuestSeats {
  /** The guests' ids by seat; -1 for a free one. */
  ids: number[] = [];
  /** Whether the seats are filled with the first friends when the list is made next. */
  fillsAtFirst = true;
  private candidates: Candidate[] = [];

  /** `seats` gives the number of seats that the house allows. */
  constructor(private readonly seats: () => number) {}

  /** Makes the list of friends to choose from. Free seats between taken ones disappear. */
  list(): readonly Candidate[] {
    const seats = this.seats();
    this.candidates = wedRoom.friends.map((friedVo, visitorIdx) => {
      const isSelect = this.fillsAtFirst ? visitorIdx < seats : this.ids.includes(friedVo.id);
      return { friedVo, playerId: friedVo.id, visitorIdx, isSelect };
    });
    this.ids = this.candidates.filter(({ isSelect }) => isSelect).map(({ playerId }) => playerId);
    this.fillsAtFirst = false;
    return this.candidates;
  }
  candidateOf(playerId: number): Candidate | null {
    return this.candidates.find((one) => one.playerId === playerId) ?? null;
  }
  get count(): number {
    return this.ids.filter((id) => id > 0).length;
  }

  choose(playerId: number, isSelected: boolean, seat: number): void {
    if (!playerId) return;
    const candidate = this.candidateOf(playerId);
    if (candidate) candidate.isSelect = isSelected;
    const at = this.ids.indexOf(playerId);
    if (isSelected && at < 0) this.seat(playerId, seat);
    if (!isSelected && at >= 0) this.ids[at] = FREE_SEAT;
    observer.post(GUEST_CHOSEN, seat);
  }
  /** Gives a guest the wanted seat, or the first free one if that is taken or doesn't exist. */
  private seat(playerId: number, wanted: number): void {
    const seats = Array.from({ length: this.seats() }, (_, seat) => seat);
    const free = seats.filter((seat) => !((this.ids[seat] ?? FREE_SEAT) > 0));
    const seat = free.includes(wanted) ? wanted : free[0];
    if (seat === undefined) return;
    while (this.ids.length < seat) this.ids.push(FREE_SEAT);
    this.ids[seat] = playerId;
  }
  /** Fills all seats with the first friends. */
  fill(): void {
    const { candidates } = this;
    const seats = this.seats();
    if (!candidates.length) return ui.showMsg(lanTxt.k_2046);
    candidates.forEach((candidate, i) => (candidate.isSelect = i < seats));
    this.ids = candidates.slice(0, seats).map(({ playerId }) => playerId);
    observer.post(GUESTS_FILLED);
  }
}
