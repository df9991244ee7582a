import { isWaiting, netSender, observer, request } from '#pub';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { wedModel } from '#module/marriage/WedModel';
import { FRIEND_VISIT_BEGAN } from './events.ts';

/**
 * The requests that take the player into a house: `enter` loads the map, `show` and `showCross` request the house (on
 * this or another server), `state` its boss and garden, `leaveOwn` and `leaveShown` leave the house before.
 */
type Step = 'enter' | 'show' | 'showCross' | 'state' | 'leaveOwn' | 'leaveShown';
interface Way {
  readonly steps: readonly Step[];
  /** Whether the visit begins at a list of friends: then the strip with friends' houses is shown. */
  readonly isToFriend?: boolean;
}

/** The requests by the place where the visit begins. Their order matters to the server. */
const ways = {
  /** From anywhere: the gate, notices, the log. */
  direct: { steps: ['enter', 'show', 'state'] },
  /** From lists that only open in the own house. */
  fromHome: { steps: ['show', 'leaveOwn', 'state'] },
  friends: { steps: ['show', 'leaveOwn', 'state'], isToFriend: true },
  /** From lists that also open elsewhere. */
  fromRecords: { steps: ['enter', 'show', 'leaveOwn', 'state'] },
  /** From one friend to the next. */
  next: { steps: ['show', 'leaveShown', 'state'], isToFriend: true },
  /** From a friend's details, wherever they are open. */
  details: { steps: ['enter', 'state', 'show', 'leaveShown'], isToFriend: true },
  crossDetails: { steps: ['enter', 'showCross', 'leaveShown'], isToFriend: true },
  /** To a banquet, from another house or from elsewhere. */
  invited: { steps: ['show', 'leaveShown'] },
  invitedFromAfar: { steps: ['enter', 'show'] },
  home: { steps: ['leaveShown', 'show', 'state'] },
} satisfies Record<string, Way>;
export type WayIn = keyof typeof ways;

/** Takes the player from house to house. */
export class HouseTravel {
  /** Whether the player has requested a house that hasn't arrived yet. */
  isOnTheWay = false;
  /** The owner of the visited house; 0 at home. */
  visitPlayerId = 0;
  /** Whether the present visit, or the one before it, began at a list of friends. */
  isVisitFriend = false;

  /** `shownOwner` gives the owner of the house that the map shows. */
  constructor(private readonly shownOwner: () => number | undefined) {}

  /**
   * Visits a house. `shown` is the owner of the house that is left; it is only given where that house may not have
   * arrived yet.
   */
  visit(ownerId: number, way: WayIn = 'direct', shown = this.shownOwner()): void {
    const { playerid } = userModel;
    const requests: Readonly<Record<Step, () => void>> = {
      enter: () => netSender.c_9101(ownerId),
      show: () => netSender.c_9108(ownerId),
      showCross: () => netSender.c_11120(ownerId),
      state: () => netSender.c_9166(ownerId),
      leaveOwn: () => ownerId !== playerid && netSender.c_9154(playerid),
      leaveShown: () => shown && shown !== ownerId && netSender.c_9154(shown),
    };
    const { steps, isToFriend = false }: Way = ways[way];
    // From house to house the map stays the same, so screens of the old house wouldn't close by themselves.
    if (userModel.playsType === Play.house) this.closeScreens();
    this.isOnTheWay = true;
    this.visitPlayerId = ownerId === playerid ? 0 : ownerId;
    this.isVisitFriend = ownerId !== playerid && (isToFriend || this.isVisitFriend);
    for (const step of steps) requests[step]();
    wedModel.goOtherClosePanel();
    if (isToFriend) observer.post(FRIEND_VISIT_BEGAN);
  }
  /** Closes all screens over the house. */
  closeScreens(): void {
    ui.closeAllPopup();
    ui.closeAllModule();
  }
  /** Returns from another house to the player's own. */
  goHome(): void {
    this.visit(userModel.playerid, 'home');
  }
  /** Leaves the shown house and the map of houses. */
  leave(): void {
    if (isWaiting('c_1053')) return;
    netSender.c_9154(this.shownOwner() ?? userModel.playerid);
    request(1052).c_1053();
  }
}
