/*
 * Holds, by module id, the requests with which a test resident uses each module of the game. A
 * deed sends numbered client messages with `resident.request`, reads what the host has sent with
 * `resident.last`, and steps the shared `clock` where game time has to pass. Most deeds stand
 * alone, but some run other deeds or first go through `unlock`, which looks up deeds in the same
 * table. Requests are sent in a fixed order, because later ones build on the state that earlier
 * ones leave.
 */
import { Module } from '#core/jumps/modules';
import { Play } from '#core/play/playTypes';
import { VOW_BOX } from '#host/content/coupleGrowth';
import { clock, HOUR, MINUTE, SECOND } from '#host/world/clock';
import { rowsOf } from '#host/world/tables';
import type { Resident } from './resident.ts';

const PARTS = [1, 2, 3, 4, 5, 6, 7, 8];
/** The goddess that the resident has chosen in the opening story. */
export const FIRST_GODDESS = 7;
/** The plain wedding ring, which is free. */
const WEDDING_RING = 1000;
const RAW_GEM = 1300;
const SAND = 8001;
const TAROT_DUST = 3361;
const FIRST_GOODS = { shop: 1, row: 1001 };
const PERSONAL_GUILD_SKILL = 8401;

type Deed = (resident: Resident) => void;

/** Does the tasks that unlock a module, and opens it. */
function unlock(resident: Resident, moduleId: number): void {
  // Two columns differ just in case: `module` is the module to unlock, and `moduleID` is the one
  // in which the task is done.
  for (const { id, module, moduleID = 0 } of rowsOf('taskFunction')) {
    if (module !== moduleId) continue;
    resident.request('c_4012', id);
    // The module's own deed is left out, because deeds such as that of the bounty call `unlock`
    // themselves and would recurse without end. Other deeds run three times, so they must bear
    // repetition. A `moduleID` without a deed is skipped.
    if (moduleID !== moduleId) for (let i = 0; i < 3; i++) deeds[moduleID]?.(resident);
  }
  resident.request('c_4013', moduleId);
}

/** Fights in a shared scene and leaves it when the monsters are defeated. */
function fight(resident: Resident): void {
  resident.fight();
  // Going back to the stage is what leaves the shared scene, so callers can enter the next one
  // right after this function.
  resident.request('c_1051', Play.stage);
  clock.step(SECOND);
}

/**
 * What a player does in a module so that it counts as used, by the module's id. If he can't pay for it, nothing
 * happens.
 */
export const deeds: Readonly<Record<number, Deed>> = {
  [Module.role]: (resident) => resident.request('c_1113'),
  [Module.redForge]: (resident) => PARTS.forEach((pos) => resident.request('c_1128', pos)),
  [Module.blessing]: (resident) => PARTS.forEach((pos) => resident.request('c_9514', pos)),
  [Module.rune](resident) {
    const { runes } = resident.last(2022);
    for (const { runeId, runeLv } of runes ?? []) resident.request('c_2004', runeId, runeLv, 1);
    resident.request('c_2007', 1);
  },
  [Module.lifeTree](resident) {
    // Alternates between the two potions, which makes ten requests before the final one.
    for (let i = 0; i < 5; i++) for (const potion of [1071, 1072]) resident.request('c_5307', potion, 1);
    resident.request('c_5305');
  },
  [Module.stage]: (resident) => void resident.beatStageBoss(),
  [Module.skill]: (resident) =>
    [1000, 1001, 1002, 1003, 1004].forEach((id) => resident.request('c_1702', id)),
  [Module.relic](resident) {
    resident.request('c_2103', 1);
    resident.request('c_2104', 1);
  },
  [Module.scripture]: (resident) =>
    rowsOf('passive').forEach(({ itemID }) => resident.request('c_1706', 1, itemID)),
  [Module.goddess]: (resident) => resident.goddesses.forEach((id) => resident.request('c_1407', id, 0, 1)),
  [Module.jewelry](resident) {
    // Sends a request just for jewelry that the resident owns. The position and the item go as
    // lists of one element each.
    for (const { id, pos } of rowsOf('goddessJewelry'))
      if (resident.has(id)) resident.request('c_1411', FIRST_GODDESS, [pos], [id]);
  },
  [Module.wing]: (resident) => resident.request('c_1807', 0),
  [Module.goddesses]: (resident) => rowsOf('goddess').forEach(({ id }) => resident.request('c_1406', id)),
  [Module.guild](resident) {
    resident.request('c_3211');
    // The list of guilds is read from the host's message, so the request above must come first.
    // Without any guilds the loop does nothing, and the minute still passes.
    for (const { id } of resident.last(3212).familys ?? []) resident.request('c_3202', id);
    clock.step(MINUTE);
  },
  [Module.strengthen]: (resident) => resident.request('c_1151', 1, 1, 1),
  [Module.gem](resident) {
    // The index counts from 0 and picks the gem in the box, while the type counts from 1. Type 1
    // gives index 0 and item 7101, and type 5 gives index 4 and item 7141.
    for (const [i, type] of [1, 2, 3, 4, 5].entries()) {
      if (resident.has(RAW_GEM)) resident.request('c_1111', RAW_GEM, 1, [i], [1]);
      resident.request('c_1155', 1, type, 7091 + 10 * type);
    }
  },
  [Module.soul]: (resident) => resident.request('c_1151', 2, 1, 0),
  [Module.grace]: (resident) => PARTS.forEach((pos) => resident.request('c_3703', pos)),
  [Module.ring]: (resident) => resident.request('c_4602', 0, 0),
  [Module.trial](resident) {
    for (const { id } of rowsOf('portDungeonType')) {
      resident.request('c_2204', id);
      resident.request('c_2206', id);
    }
    resident.request('c_2213');
  },
  [Module.prayer]: (resident) => resident.request('c_4317'),
  [Module.godBook]: (resident) => resident.request('c_6306', 1, 1),
  [Module.growthGoals](resident) {
    for (const { id } of rowsOf('growUpTask')) resident.request('c_6803', id);
    for (const { level } of rowsOf('growUp')) resident.request('c_6804', level);
  },
  // Sends the first two goddesses and a 0 after them. A resident with a single goddess sends a
  // list of two, her id and 0.
  [Module.lineUp]: (resident) => resident.request('c_1469', [...resident.goddesses.slice(0, 2), 0]),
  [Module.compose]: (resident) => resident.request('c_7603', 1002, 1),
  [Module.codex]: (resident) => rowsOf('card').forEach(({ cardId }) => resident.request('c_7202', 1, cardId)),
  [Module.tarot](resident) {
    for (const { id, level, exp } of resident.tarots)
      resident.request('c_1417', FIRST_GODDESS, id, level, exp);
    for (const pos of [1, 2, 3, 4])
      resident.request('c_1419', FIRST_GODDESS, pos, [], [], [], [TAROT_DUST], [1]);
  },
  [Module.abyssEquipment](resident) {
    unlock(resident, Module.abyssEquipment);
    resident.request('c_11551');
  },
  [Module.abyssStars]: (resident) =>
    PARTS.forEach((pos) => resident.request('c_11553', pos, [], [], [SAND], [1])),
  [Module.inscriptionWashing]: (resident) => PARTS.forEach((index) => resident.request('c_11562', index)),
  [Module.marriage](resident) {
    // `unlock` may run this deed several times, so it ends early once the module counts as done.
    if (resident.done(Module.marriage)) return;
    for (const { id } of resident.player.world.locals.slice(0, 9)) resident.request('c_8506', id);
    clock.step(HOUR);
    resident.request('c_8519', WEDDING_RING);
  },
  [Module.coupleDungeon](resident) {
    // Each run enters anew, since `fight` leaves the scene at its end.
    for (let run = 0; run < 2; run++) {
      resident.request('c_8541');
      fight(resident);
    }
  },
  [Module.formation](resident) {
    unlock(resident, Module.formation);
    for (const { id } of rowsOf('formation')) resident.request('c_9304', 0, id);
  },
  [Module.house](resident) {
    unlock(resident, Module.house);
    for (const { id } of rowsOf('marriageHome').slice(0, 5)) resident.request('c_9114', 0, id);
  },
  [Module.refine](resident) {
    resident.request('c_9502', 1, 1);
    resident.request('c_9504', 1, 1);
  },
  [Module.thunder]: (resident) =>
    rowsOf('thunderEquip').forEach(({ id }) => resident.request('c_9803', [], [id], [0])),
  [Module.shop]: (resident) => resident.request('c_3506', FIRST_GOODS.shop, FIRST_GOODS.row, 1, 0),
  [Module.encounter](resident) {
    resident.request('c_3406');
    // The opponent comes from the message with the players met. If there are none, the fight is
    // skipped, but the last request is still sent.
    const [opponent] = resident.last(3401).meetPlayers ?? [];
    if (opponent) resident.request('c_3403', opponent.id);
    resident.request('c_3404');
  },
  [Module.revenge](resident) {
    // The first opponent whom the player beats on a day robs him a little later.
    deeds[Module.encounter]!(resident);
    clock.step(HOUR);
    // The logs are grouped by kind, and a single robbery is named by its kind, id and time
    // together. Each one is followed by its own closing request before the next begins.
    for (const { kind, revengeLogs } of resident.last(3450).kinds ?? [])
      for (const { id, time } of revengeLogs ?? []) {
        resident.request('c_3453', kind, id, time, 0);
        resident.request('c_3455');
      }
  },
  [Module.arena](resident) {
    resident.request('c_3302');
    resident.request('c_3306');
    resident.request('c_3310');
  },
  [Module.goddessTrial](resident) {
    resident.request('c_2502');
    resident.request('c_2503');
    resident.request('c_2505');
    resident.request('c_2510');
  },
  [Module.runeTower](resident) {
    resident.request('c_2715');
    fight(resident);
    resident.request('c_2707');
    resident.request('c_2703', 0);
  },
  [Module.treasureHunt](resident) {
    if (resident.has(1110)) resident.request('c_3800', 2, 1);
    resident.request('c_3803');
  },
  [Module.worldBoss](resident) {
    // Takes the bosses up to the resident's level, including it: at level 50 a limit of 50 passes
    // and 51 doesn't. All are requested first, then a single fight follows.
    const bosses = rowsOf('portBossReward').filter(
      ({ type, limit }) => type === Play.worldBoss && limit <= resident.level,
    );
    for (const { id } of bosses) resident.request('c_2411', id);
    fight(resident);
  },
  [Module.abyssBoss](resident) {
    resident.request('c_8003');
    // Unlike the world bosses, these are fought one by one, because `fight` stands inside the
    // loop.
    for (const { id } of rowsOf('portBossReward').filter(({ type }) => type === Play.abyss)) {
      resident.request('c_8011', id, 0);
      resident.request('c_8021');
      fight(resident);
    }
  },
  [Module.holyLand](resident) {
    // Picks the first land that the resident doesn't have yet, so at least one must be left.
    const land = rowsOf('zodiac').find(({ id }) => !resident.lands.has(id));
    resident.request('c_5008', land!.id, 1);
    clock.step(SECOND);
    resident.request('c_5010');
  },
  [Module.guildSkills]: (resident) => [1, 2, 3].forEach((id) => resident.request('c_3254', id, 1)),
  // Rows of type 1 or lower are skipped.
  [Module.guildActivities]: (resident) =>
    rowsOf('guildTask').forEach(({ id, type }) => type > 1 && resident.request('c_5705', id)),
  [Module.guildTasks](resident) {
    // The activities are done three times before the quests are requested.
    for (let i = 0; i < 3; i++) deeds[Module.guildActivities]!(resident);
    for (const { id } of rowsOf('guildQuest')) resident.request('c_3277', id);
  },
  [Module.personalGuildSkills]: (resident) => resident.request('c_3259', PERSONAL_GUILD_SKILL),
  [Module.guildBoss](resident) {
    resident.request('c_6200', 1);
    resident.request('c_6201');
    fight(resident);
  },
  [Module.guildTrial](resident) {
    resident.request('c_5900');
    fight(resident);
  },
  [Module.guildWar](resident) {
    // No fight takes place here: the resident goes back to the stage at once.
    resident.request('c_4706');
    resident.request('c_1051', Play.stage);
  },
  [Module.blackDragon](resident) {
    // The resident goes to the city first, and `fight` then brings him back to the stage.
    resident.request('c_1051', Play.city);
    fight(resident);
  },
  [Module.crossBoss](resident) {
    resident.request('c_8850');
    resident.request('c_1051', Play.stage);
  },
  [Module.bounty](resident) {
    unlock(resident, Module.bounty);
    resident.request('c_7900');
    // Every boss on the list is requested, but there is just one fight after the loop.
    for (const { bossId } of resident.last(7901).bossList ?? []) resident.request('c_7902', bossId);
    fight(resident);
  },
  [Module.constellation]: (resident) => resident.request('c_15102'),
  [Module.saintCloth]: (resident) => resident.request('c_15103', 1),
  [Module.summon]: (resident) => [1, 2].forEach((pool) => resident.request('c_9952', pool, 1, 1)),
  [Module.pet](resident) {
    resident.request('c_10369');
    resident.request('c_10370');
    clock.step(MINUTE);
    // Sends the opening request directly instead of calling `unlock`, so the tasks in the table
    // aren't done here.
    resident.request('c_4013', Module.pet);
    resident.request('c_10374');
    resident.request('c_10362', 7001);
  },
  [Module.vows](resident) {
    // The first book in each box is that of the first vow.
    for (let i = 0; i < 10 && resident.has(VOW_BOX); i++) resident.request('c_1111', VOW_BOX, 1, [0], [1]);
    for (const { id } of rowsOf('marriagePledge')) resident.request('c_8571', id);
  },
  [Module.tarotRealm](resident) {
    for (const { type, level } of resident.last(11350).modes ?? []) {
      // The type and the level are packed into one number: type 2 at level 3 becomes 2003.
      resident.request('c_11355', type * 1000 + level, [FIRST_GODDESS]);
      resident.request('c_11357');
    }
    for (const { id } of rowsOf('tarotReward')) resident.request('c_11353', id);
  },
  [Module.awakenSkills](resident) {
    resident.request('c_1710', 1);
    for (const { id } of rowsOf('awakeSkill')) resident.request('c_1721', id);
  },
  [Module.forge]: (resident) => PARTS.forEach((pos) => resident.request('c_1127', pos)),
  [Module.manor](resident) {
    clock.step(HOUR);
    resident.request('c_11656');
  },
  [Module.casting]: (resident) => rowsOf('goddessEquip').forEach(({ id }) => resident.request('c_1527', id)),
  [Module.teamDungeon](resident) {
    resident.request('c_11200');
    resident.request('c_11213');
    clock.step(10 * SECOND);
    resident.request('c_11205');
    clock.step(10 * SECOND);
    // Just the number of rows matters: one request goes out for each floor.
    for (const _floor of rowsOf('teamFbLayer')) resident.request('c_11214');
    resident.request('c_11210');
  },
  [Module.thunderEnergy]: (resident) => PARTS.forEach((pos) => resident.request('c_9809', pos, 1)),
  [Module.personalBoss](resident) {
    for (const { id } of rowsOf('portBossReward').filter(({ type }) => type === Play.personalBoss)) {
      resident.request('c_3005', id);
      resident.request('c_3004');
    }
  },
};
