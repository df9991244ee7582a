import type { PlayerEquipInfo } from '#protocol/equip';
import type { GoddessInfo } from '#protocol/goddess';
import type { PlayerDetails, PowerParts } from '#protocol/rank';
import { Refusal } from '../../content/rank.ts';
import { attributesAt } from '../../content/role.ts';
import type { Player } from '../../Player.ts';
import { standOf } from '../../scene/combatants.ts';
import type { ServerModule } from '../../Server.ts';
import { type Person, totalLevel } from '../../world/Person.ts';
import { findPerson, personOf, playerAnywhere } from '../../world/people.ts';
import { refuse } from '../chat.ts';
import { equipsOf } from '../equip/equip.ts';
import { goddessesOf } from '../goddess.ts';
import { attributesOf, partPowerOf, type PowerPart } from '../player.ts';

const EQUIPMENT_PIECES = 8;
/** Lower ids belong to invented speakers. */
const FIRST_REAL_ID = 10_000;
/** The index of the robot whose looks invented speakers get. */
const SPEAKER_MODEL = 30;

/**
 * The share of each part in a robot's power, as far-advanced players have it. Most power comes from the parts together:
 * each raises what the others give.
 */
const SHARES: Record<PowerPart, number> = {
  godPower: 0.1,
  equipPower: 0.1,
  wingPower: 0.025,
  fashionPower: 0.018,
  skillPower: 0.005,
  skyBookPower: 0.02,
  runePower: 0.009,
  heartPower: 0.003,
  relicPower: 0.035,
};

/** The invented speakers whose details somebody has asked for. Their ids are 1, 2, ... */
const inventedOf = ({ world }: Player): Person[] => world.part('invented', () => []);

/**
 * The equipment of a player or robot. As on a player's own page, a red piece hides the ordinary one of its part. A robot
 * wears the whole set to which its weapon belongs.
 */
function equipmentOf(viewer: Player, { id, weapon }: Person): PlayerEquipInfo[] {
  const played = playerAnywhere(id);
  if (played) {
    const [ordinary, red] = equipsOf(played).worn;
    const redPieces = [...red].filter(([, { equipId }]) => equipId);
    return [...new Map([...ordinary, ...redPieces]).values()];
  }
  return Array.from({ length: EQUIPMENT_PIECES }, (_, i) => ({
    pos: i + 1,
    equipId: weapon + i,
    plus: 0,
    score: 0,
    blessLv: 0,
    isBless: 0,
  }));
}

export function goddessesOfPerson(viewer: Player, person: Person): GoddessInfo[] {
  const played = playerAnywhere(person.id);
  if (played) return [...goddessesOf(played).values()];
  const bare = { skins: [], skin: 0, wearTarots: null, equipInfo: null, godEquipInfo: null, isPlayer: 1 };
  return person.team.map((configId, i) => {
    const power = Math.round(person.power / (40 + i * 10));
    const level = Math.max(1, Math.floor(person.level / 2) - i * 5);
    return {
      ...bare,
      configId,
      level,
      star: Math.min(5, person.reinStage),
      info: { godAtt: 0, power, powerOrigin: power },
    };
  });
}

function detailsOf(viewer: Player, person: Person): PlayerDetails {
  const { id, name, sex, level, reinStage, power, vipLv, vipCard, guild } = person;
  const played = playerAnywhere(id);
  return {
    playerId: id,
    name,
    sex,
    level: totalLevel(person),
    power,
    vipLv,
    vipCard,
    guildName: guild?.name ?? '',
    showStand: standOf(person),
    wingId: person.wingId ?? 0,
    propInfo: played ? attributesOf(played) : attributesAt(level, reinStage),
    equips: equipmentOf(viewer, person),
  };
}

/** What a player's goddesses add to his power. Both screens that show it add up the same values. */
const goddessPowerOf = (player: Player): number =>
  [...goddessesOf(player).values()].reduce((sum, { info }) => sum + Number(info?.powerOrigin ?? 0), 0);

/** The parts of a player's or robot's power. Robots differ a little in their shares. */
export function powerPartsOf(viewer: Player, { id, name, head, headFrame, power }: Person): PowerParts {
  const played = playerAnywhere(id);
  const powers = (Object.keys(SHARES) as PowerPart[]).map((part, i) => {
    const variation = 0.85 + ((id + i * i) % 4) / 10;
    return [part, played ? partPowerOf(played, part) : Math.round(power * SHARES[part] * variation)];
  });
  return {
    playerId: id,
    name,
    head,
    headFrame,
    ...(Object.fromEntries(powers) as Record<PowerPart, number>),
    ...(played && { godPower: goddessPowerOf(played) }),
  };
}

/** Makes a handler for requests about the person with this id. */
const about = (tell: (player: Player, person: Person) => void) => (player: Player, id: number) => {
  const played = playerAnywhere(id);
  const other = id < FIRST_REAL_ID ? inventedOf(player)[id - 1] : findPerson(player, id);
  const person = played ? personOf(played) : other;
  if (person) tell(player, person);
  else refuse(player, Refusal.unknown);
};
const sendDetails = about((player, person) => player.send(6602, detailsOf(player, person)));

export const answers: ServerModule['answers'] = {
  c_6601: sendDetails,
  c_6603(player, sex, name) {
    const invented = inventedOf(player);
    const known = invented.find((person) => person.name === name);
    const id = known?.id ?? invented.length + 1;
    if (!known && id < FIRST_REAL_ID)
      invented.push({ ...player.world.robots[SPEAKER_MODEL]!, id, name, sex, guild: undefined });
    sendDetails(player, id);
  },
  c_6605: about((player, person) =>
    player.send(6606, { own: powerPartsOf(player, personOf(player)), other: powerPartsOf(player, person) }),
  ),
  c_6607: about((player, person) =>
    player.send(6604, { playerId: person.id, goddesses: goddessesOfPerson(player, person) }),
  ),
};
