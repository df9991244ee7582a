import { isWaiting, netSender, observer, request } from '#pub';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { wedModel } from '#module/marriage/WedModel';
import { FRIEND_VISIT_BEGAN } from './events.ts';

/**
 * What the server is asked on the way into a house, in this order: to enter the map, to show the house (`show`), its
 * boss and garden (`state`), and to leave the own house or the one that was shown.
 */
type Step = 'enter' | 'show' | 'showCross' | 'state' | 'leaveOwn' | 'leaveShown';
interface Way {
  readonly steps: readonly Step[];
  /** The visit begins at a list of friends: the strip of friends' houses shows then. */
  readonly isToFriend?: boolean;
}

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
  /** The player has asked for a house, and it isn't there yet. */
  isOnTheWay = false;
  /** The owner of the house to which the player has gone; 0 at home. */
  visitPlayerId = 0;
  /** The visits began at a list of friends. */
  isVisitFriend = false;

  /** `shownOwner` tells whose house the map shows, if any. */
  constructor(private readonly shownOwner: () => number | undefined) {}

  /** Goes to a house. `shown` is the owner of the one that is left, where the answer for it may still be on its way. */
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
    // On the same map nothing else closes what was opened over the house that he leaves.
    if (userModel.playsType === Play.house) this.closeScreens();
    this.isOnTheWay = true;
    this.visitPlayerId = ownerId === playerid ? 0 : ownerId;
    this.isVisitFriend = ownerId !== playerid && (isToFriend || this.isVisitFriend);
    for (const step of steps) requests[step]();
    wedModel.goOtherClosePanel();
    if (isToFriend) observer.post(FRIEND_VISIT_BEGAN);
  }
  /** Closes what lies over the house: it belongs to that house, or takes the place of its buttons. */
  closeScreens(): void {
    ui.closeAllPopup();
    ui.closeAllModule();
  }
  /** Leads from another's house to the own one. */
  goHome(): void {
    this.visit(userModel.playerid, 'home');
  }
  /** Leaves the own house, and the map with it. */
  leave(): void {
    if (isWaiting('c_1053')) return;
    netSender.c_9154(userModel.playerid);
    request(1052).c_1053();
  }
}
