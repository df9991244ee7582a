import { Module } from '#core/jumps/modules';
import { AssistPlace, InviteKind } from '#module/assistant/tables';
import type { AssistGodInfo } from '#protocol/assistant';
import { ASSIST, Refusal } from '../../content/assistant.ts';
import type { Player } from '../../Player.ts';
import { type Combatant, combatantOf, companionOf } from '../../scene/combatants.ts';
import type { ServerModule } from '../../Server.ts';
import type { Person } from '../../world/Person.ts';
import { clock, HOUR, MINUTE } from '../../world/clock.ts';
import { everyone } from '../../world/people.ts';
import { countTask } from '../../world/tasks.ts';
import { spend } from '../bag.ts';
import { refuse } from '../chat.ts';
import { roleOf } from '../login.ts';

const PLACES: readonly number[] = Object.values(AssistPlace);
const REST = 30 * MINUTE;

interface Loan {
  readonly place: number;
  readonly kind: number;
  /** The goddess stays, even if her owner changes his team. */
  readonly godId: number;
  used: number;
  /** When the goddess leaves and begins to rest. */
  endTime: number;
}

/** The player's loans, by the id of the goddess's owner. */
const loansOf = (player: Player) => player.part('assist', () => new Map<number, Loan>());
/** How many goddesses the player has invited for coins today, by place. */
const paidOf = (player: Player) => player.daily('assist', () => new Map<number, number>());
const battlesOf = (kind: number): number =>
  kind === InviteKind.coins ? ASSIST.coinBattles : ASSIST.diamondBattles;

function runningLoanOf(player: Player, lenderId: number): Loan | undefined {
  const loan = loansOf(player).get(lenderId);
  return loan && clock.now < loan.endTime ? loan : undefined;
}

/**
 * The other members of the guild who have a goddess, and those whose goddess the player has borrowed: she stays, even
 * if her owner or the player leaves the guild.
 */
function lendersOf(player: Player): Person[] {
  const { id: ownId, guild: ownGuild } = roleOf(player);
  return everyone(player).filter(({ id, guild, team }) => {
    const offers = !!ownGuild && guild === ownGuild && team.length > 0;
    return id !== ownId && (offers || runningLoanOf(player, id));
  });
}
/** A lender offers the first goddess of his team. */
function offerOf(player: Player, { id, name, team, power }: Person): AssistGodInfo {
  const loan = loansOf(player).get(id);
  const running = runningLoanOf(player, id);
  return {
    id,
    godId: running?.godId ?? team[0]!,
    name,
    power: Math.floor(power / 4),
    type: running?.kind ?? 0,
    cnt: running?.used ?? 0,
    totalCnt: ASSIST.coinBattles,
    zsNum: running?.used ?? 0,
    zstotalNum: ASSIST.diamondBattles,
    inviteTm: loan ? loan.endTime + REST : 0,
    stage: running?.place ?? 0,
    endTm: running?.endTime ?? 0,
  };
}
const offersOf = (player: Player): AssistGodInfo[] =>
  lendersOf(player).map((lender) => offerOf(player, lender));

function send(player: Player): void {
  const zsOpen = Number(roleOf(player).vipLv >= ASSIST.vip);
  for (const stage of PLACES) {
    const inviteTimes = paidOf(player).get(stage) ?? 0;
    player.send(7002, { stage, gods: offersOf(player), inviteTimes, zsOpen, zsTimes: ASSIST.diamondBattles });
  }
}

/** The lent goddesses who join a challenge at this place. */
export function assistsOf(player: Player, place: number): Combatant[] {
  return lendersOf(player).flatMap((lender) => {
    const { stage, godId } = offerOf(player, lender);
    return stage === place ? { ...companionOf(combatantOf(lender), godId), lenderId: lender.id } : [];
  });
}
/**
 * Called when a challenge is over: counts it for the goddesses who joined. Those without further battles leave and
 * rest.
 */
export function countAssists(player: Player, assists: readonly Combatant[]): void {
  for (const { lenderId } of assists) {
    const loan = loansOf(player).get(lenderId!)!;
    if (++loan.used >= battlesOf(loan.kind)) loan.endTime = Math.min(loan.endTime, clock.now);
  }
  if (assists.length) send(player);
}

export const entered: ServerModule['entered'] = send;
export const hears: ServerModule['hears'] = {
  newDay: send,
  guildChanged: send,
  membersChanged: send,
  vipRaised: send,
};

export const answers: ServerModule['answers'] = {
  c_7003(player, offerId, godId, place, kind) {
    const offers = offersOf(player);
    const offer = offers.find(({ id }) => id === offerId);
    const mayInvite =
      kind === InviteKind.coins || (kind === InviteKind.diamonds && roleOf(player).vipLv >= ASSIST.vip);
    // The lender may have changed his team since the player saw the offer.
    if (offer?.godId !== godId) refuse(player, Refusal.withdrawn);
    if (offer?.godId !== godId || !mayInvite || !PLACES.includes(place)) return send(player);
    if (clock.now < offer.inviteTm) return refuse(player, Refusal.resting);
    if (offers.filter(({ stage }) => stage === place).length >= ASSIST.most)
      return refuse(player, Refusal.full);
    const paid = paidOf(player).get(place) ?? 0;
    if (!spend(player, kind === InviteKind.coins ? `2:${paid * ASSIST.coins}` : `1:${ASSIST.diamonds}`))
      return;
    if (kind === InviteKind.coins) paidOf(player).set(place, paid + 1);
    loansOf(player).set(offerId, { place, kind, godId, used: 0, endTime: clock.now + HOUR });
    clock.after(HOUR, () => send(player));
    send(player);
    countTask(player, Module.borrowedGoddess);
  },
};
