/*
 * Keeps the fashions that a player owns, each with its star and the time he got it, and lets him
 * buy, raise and show them. Buying and rewards both go through giveFashion, which also sets the
 * timer for fashions that run out. Each change ends in tell, which sends the one changed fashion
 * and then the attributes, since these depend on the stars.
 */
import type { FashionInfo } from '#protocol/dress';
import { tables } from '../../content/dress.ts';
import { SEX_CHANGED } from '../../content/tips.ts';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { clock, DAY, SECOND } from '../../world/clock.ts';
import { sumProps } from '../../world/props.ts';
import { namedRewards, spend, stock } from '../bag.ts';
import { refuse } from '../chat.ts';
import { roleOf } from '../login.ts';
import { mailEndOfLook } from '../mail.ts';
import { hideLook, LookKind, lookOwners, LookPart, showLook } from '../look.ts';
import { powerParts, sendAttributes } from '../player.ts';

const rows = new Map(tables.fashion.map((row) => [row.id, row]));
const stars = new Map(tables.fashionStar.map((row) => [row.fashionId, row]));
const Change = { gained: 1, ranOut: 2, raised: 3, renewed: 4 } as const;
const BODY = 1;
/** The late-game player's fashions with their stars: one at the top star, two that can be raised, and a timed one. */
const LATE = { 3: 5, 4: 2, 5: 1, 8: 1 };

const fashionsOf = (player: Player): Map<number, FashionInfo> =>
  player.part('fashions', (isLateGame) => {
    stock(player, isLateGame ? '3201:1,3202:1,3204:3,3208:2' : '3203:3,3207:1');
    const infos = Object.entries(isLateGame ? LATE : {}).map(([id, fashionLv]) => ({
      fashionId: Number(id),
      fashionLv,
      getTime: clock.now - 2 * DAY,
    }));
    // The part is still being made here, so endInTime must not read fashionsOf at once; it does so
    // only in its timer. With getTime two days back, a timed fashion has that much less left.
    for (const info of infos) endInTime(player, info);
    return new Map(infos.map((info) => [info.fashionId, info]));
  });

/**
 * An id without a row counts as a weapon.
 */
const partOf = (id: number): number => (rows.get(id)?.type === BODY ? LookPart.body : LookPart.weapon);

function endInTime(player: Player, info: FashionInfo): void {
  const { fashionId, getTime } = info;
  const { duration } = rows.get(fashionId)!;
  // Without a duration the fashion stays for good.
  if (!duration) return;
  clock.at(getTime + duration * SECOND, () => {
    // Compares the object, not just the id, because a renewal puts a new one in the map. With a
    // duration of 100 s, a fashion gained at 0 and renewed at 60 ignores the timer at 100 and ends
    // at 160.
    if (fashionsOf(player).get(fashionId) === info) endFashion(player, fashionId);
  });
}
/** Takes a fashion away because its time is over, if the player has it. */
export function endFashion(player: Player, fashionId: number): void {
  const info = fashionsOf(player).get(fashionId);
  if (!info) return;
  // Removed before tell, so that the attributes sent there no longer count it.
  fashionsOf(player).delete(fashionId);
  hideLook(player, partOf(fashionId), LookKind.fashion, fashionId);
  tell(player, Change.ranOut, info);
  mailEndOfLook(player, '时装', rows.get(fashionId)!.name);
}
/** Gives the player a fashion. Other features use it for their rewards. */
export function giveFashion(player: Player, fashionId: number): void {
  const fashions = fashionsOf(player);
  const change = fashions.has(fashionId) ? Change.renewed : Change.gained;
  // A renewal replaces the entry as well, so it begins again at star 1 with its full time.
  const info = { fashionId, fashionLv: 1, getTime: clock.now };
  fashions.set(fashionId, info);
  endInTime(player, info);
  tell(player, change, info);
}

function tell(player: Player, changeType: number, info: FashionInfo): void {
  player.send(1609, { changeType, fashions: [info] });
  sendAttributes(player);
}

/** Pays for a star, which costs as many items as its number. */
function payFor(player: Player, id: number, star: number): boolean {
  const itemId = rows.get(id)?.itemId;
  return !!itemId && spend(player, itemId, star);
}

lookOwners[LookKind.fashion] = (player, part, id) => fashionsOf(player).has(id) && part === partOf(id);

// Changes the hero's sex. The player sees it after the next login.
namedRewards['SEX'] = (player) => {
  const role = roleOf(player);
  role.sex = 1 - role.sex;
  refuse(player, SEX_CHANGED);
};

powerParts.fashionPower.attributes.push((player) =>
  sumProps(
    [...fashionsOf(player).values()].map(({ fashionId, fashionLv }) => [
      stars.get(fashionId)?.prop,
      fashionLv,
    ]),
  ),
);

export const entered: ServerModule['entered'] = (player) => {
  player.send(1612, { fashions: [...fashionsOf(player).values()] });
};

export const answers: ServerModule['answers'] = {
  c_1608(player, fashionId) {
    // Payment comes last in the condition, so nothing is spent on a fashion that the player
    // already has.
    if (!fashionsOf(player).has(fashionId) && payFor(player, fashionId, 1)) giveFashion(player, fashionId);
  },
  c_1610(player, id) {
    const info = fashionsOf(player).get(id);
    if (!info || info.fashionLv >= stars.get(id)!.maxStar || !payFor(player, id, info.fashionLv + 1)) return;
    // Changes the entry in place: a copy would no longer match the object that its timer holds,
    // and the fashion would never run out. Going from star 2 to 3 has cost 3 items.
    info.fashionLv++;
    tell(player, Change.raised, info);
  },
  c_1611: (player, id) => showLook(player, partOf(id), LookKind.fashion, id),
};
