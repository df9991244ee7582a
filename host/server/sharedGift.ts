import type { SharedGift } from '#protocol/sharedGift';
import { GiftRefusal, GiftType, Operate, type SpecialGiftRow } from '#module/sharedGift/tables';
import { guildRecordOf, membersOf, playersIn } from './guild/records.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { type Person, totalLevel } from '../world/Person.ts';
import { type Cancel, clock, HOUR, MINUTE, SECOND } from '../world/clock.ts';
import { personOf, playerOf } from '../world/people.ts';
import { rowsOf } from '../world/tables.ts';
import { bonusOf, grant } from './bag.ts';
import { refuse } from './chat.ts';
import { roleOf } from './login.ts';
import { testSetters } from './player.ts';

type GuildRecord = NonNullable<ReturnType<typeof guildRecordOf>>;
interface Shared {
  readonly row: SpecialGiftRow;
  readonly gift: SharedGift;
}

/** Time from a login to the first gift of a guild member, and from one gift to the next. */
const [FIRST_AFTER, PAUSE] = [75 * SECOND, 20 * MINUTE];
/** A gift stays in the lists for this long after its time. */
const KEPT = HOUR;
/** A payment of at least this many cents is shared with the guild. */
const GENEROUS = 19_800;
/** What the robots' gifts are given for. */
const SUBJECTS: Record<number, number> = {
  [GiftType.amount]: 648,
  [GiftType.goddess]: 5,
  [GiftType.item]: 1005,
  [GiftType.rareGoddess]: 10,
};

const rows = (): readonly SpecialGiftRow[] => rowsOf('specialGift');
const giftsOf = ({ world, guild }: GuildRecord): Set<Shared> =>
  world.part(`sharedGifts ${guild.id}`, () => new Set<Shared>());
const claimsOf = (player: Player) => player.daily('sharedGift', () => new Map<number, number>());
const matesOf = (record: GuildRecord): Person[] =>
  membersOf(record).filter(({ id }) => !playerOf(record.world, id));

function sendToGuild(record: GuildRecord, operate: number, { row, gift }: Shared): void {
  for (const player of playersIn(record)) player.send(11_601, { operate, type: row.type, giftVo: gift });
}

function send(player: Player): void {
  const [record, claims] = [guildRecordOf(player), claimsOf(player)];
  player.send(11_600, {
    rewardTimes: rows().map(({ type }) => ({ type, times: claims.get(type) ?? 0 })),
    giftInfo: record
      ? [...giftsOf(record)].map(({ row, gift }) => ({ type: row.type, giftVo: [gift] }))
      : null,
  });
}

/** Shares differ: each is between a half of the row's reward and all of it. */
function takeShare({ row, gift }: Shared, { id, name }: Pick<Person, 'id' | 'name'>) {
  const part = 1 - ((gift.rewardInfo!.length * 3) % 6) / 10 - (id % 3) / 10;
  const rewards = bonusOf(row.reward.map(({ key, value }) => ({ key, value: Math.ceil(value * part) })));
  gift.rewardInfo!.push({ id, name, rewards });
  return rewards;
}

/** Announces a gift to a guild. Another member takes the first share at once. */
function share(
  record: GuildRecord,
  sender: Person,
  row: SpecialGiftRow,
  param1 = SUBJECTS[row.type] ?? row.id,
): void {
  const { id, name, vipLv, sex, vipCard, head, headFrame, chatFrame, post } = sender;
  const look = { id, name, level: totalLevel(sender), vipLv, sex, vipCard, head, headFrame, chatFrame };
  const gift = {
    ...look,
    time: clock.now,
    familyId: record.guild.id,
    familyOrder: post,
    param1,
    param2: 0,
    rewardInfo: [],
  };
  const shared = { row, gift };
  const quickest = matesOf(record).find((mate) => mate.id !== id);
  if (quickest) takeShare(shared, quickest);
  giftsOf(record).add(shared);
  sendToGuild(record, Operate.added, shared);
  clock.after(row.times * MINUTE + KEPT, () => {
    giftsOf(record).delete(shared);
    sendToGuild(record, Operate.withdrawn, shared);
  });
}

const visitOf = (player: Player) =>
  player.part<{ turn: number; stop?: Cancel }>('sharedGiftMates', () => ({ turn: 0 }));

/** Lets a robot of the guild share a gift. Members and types of gifts take turns. */
function mateShares(player: Player, type?: number): void {
  const record = guildRecordOf(player);
  if (!record) return;
  const turn = visitOf(player).turn++;
  const row = rows().find((one) => one.type === type) ?? rows()[turn % rows().length]!;
  // A beginner has no job stage to celebrate.
  const mates = matesOf(record).filter(({ reinStage }) => row.type !== GiftType.stage || reinStage > 0);
  if (mates.length) share(record, mates[turn % mates.length]!, row);
}

/** `test/player?account=ann&sharedGift=4` lets a mate share a gift of that type. */
testSetters['sharedGift'] = mateShares;

export const entered: ServerModule['entered'] = (player) => {
  const visit = visitOf(player);
  send(player);
  visit.stop?.();
  visit.stop = clock.after(FIRST_AFTER, () => {
    mateShares(player);
    visit.stop = clock.every(PAUSE, () => mateShares(player));
  });
};

export const hears: ServerModule['hears'] = {
  newDay: send,
  guildChanged: send,
  left: (player) => visitOf(player).stop?.(),
  paid(player, { price }) {
    const [record, row] = [guildRecordOf(player), rows().find(({ type }) => type === GiftType.amount)!];
    if (record && price >= GENEROUS) share(record, personOf(player), row, Math.floor(price / 100));
  },
};

export const answers: ServerModule['answers'] = {
  c_11602(player, type, senderId, time) {
    const [record, claims, role] = [guildRecordOf(player), claimsOf(player), roleOf(player)];
    const isMeant = ({ row, gift }: Shared) =>
      row.type === type && gift.id === senderId && gift.time === time;
    const shared = record && [...giftsOf(record)].find(isMeant);
    if (!shared) return refuse(player, GiftRefusal.over);
    const { row } = shared;
    const [taken, had] = [shared.gift.rewardInfo!, claims.get(type) ?? 0];
    if (taken.some(({ id }) => id === role.id)) return refuse(player, GiftRefusal.claimed);
    if (time + row.times * MINUTE < clock.now) return refuse(player, GiftRefusal.over);
    if (taken.length >= row.giftNum) return refuse(player, GiftRefusal.empty);
    if (had >= row.limit) return refuse(player, GiftRefusal.limit, row.name);
    claims.set(type, had + 1);
    grant(player, takeShare(shared, role));
    sendToGuild(record, Operate.updated, shared);
    send(player);
  },
};
