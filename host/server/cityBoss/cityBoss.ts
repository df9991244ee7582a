/*
 * Connects the city and its bosses with the server: it enters the city scene in the table of
 * plays, keeps clients informed about the siege and answers their requests. A change of the city's
 * limited play goes through `tellSiege`, which tells each entered player `siegeChanged`; that news
 * comes back to `hears` and sends him the siege's state.
 */
import { LimitType } from '#core/mainScreen/limitTypes';
import { Play } from '#core/play/playTypes';
import { HEALING } from '#module/cityBoss/ids';
import { attackRanks, cityOf } from './city.ts';
import { cityDropsOf } from './rewards.ts';
import { siegeInfo, tellSiege } from './siege.ts';
import type { Player } from '../../Player.ts';
import { sceneOf, scenesOfPlays } from '../../scene/livePlays.ts';
import type { ServerModule } from '../../Server.ts';
import { constant } from '../../world/tables.ts';
import { spend } from '../bag.ts';
import { limitWatchers } from '../limitPlay.ts';

scenesOfPlays[Play.city] = cityOf;

limitWatchers.push((world, { type }) => {
  if (type === LimitType.cityAttack) tellSiege(world);
});

const sendSiege = (player: Player): void => player.send(4363, siegeInfo(player.world));

export const entered: ServerModule['entered'] = sendSiege;
export const hears: ServerModule['hears'] = {
  siegeChanged: sendSiege,
  bossesChanged: sendSiege,
  newDay: sendSiege,
};

export const answers: ServerModule['answers'] = {
  c_4362: sendSiege,
  c_4364: (player) => player.send(4365, { ranks: attackRanks(player.world) }),
  c_4366: (player) => player.send(4367, { drops: cityDropsOf(player.world) }),
  c_4402(player) {
    const scene = sceneOf(player);
    const hero = scene?.fighterOf(player);
    if (!scene || scene.description.playType !== Play.city || !hero || hero.isDead) return;
    // `spend` stands last because it takes the price: a hero at full health is turned away before
    // he pays anything.
    if (hero.hp >= hero.maxHp || !spend(player, constant(HEALING))) return;
    scene.combat.heal(hero);
    player.send(4403, { type: 1 });
  },
};
