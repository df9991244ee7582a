/*
 * Registers answers about goddesses with the tips, scene, battle and main screen layers, which
 * therefore needn't import these models. Registration is a side effect of loading the module, so
 * it must be loaded before anyone asks. The answers are functions that look up records and table
 * rows at the time of the call, so they follow the current state. Where a row is missing, the
 * numeric answers fall back to 0.
 */
import { answerGoddessTips } from '#common/goddess/goddessFacts';
import { speaker } from '#common/notices/RevengeTipsView';
import { answerTips } from '#common/tips/tipFacts';
import { config } from '#core/tables/config';
import { conditionValues } from '#core/conditions/conditionValues';
import { heroModel } from '#core/player/HeroModel';
import { itemModel } from '#core/items/ItemModel';
import { answerBattle } from '#battle/asks';
import { playOf } from '#battle/play/playRecords';
import { answerScene } from '#scene/asks';
import { answerMain } from '#core/mainScreen/asks';
import { goddessModel } from './GoddessModel.ts';
import { goddessUpModel } from './GoddessUpModel.ts';

/** Added to the resource of a body, this gives the larger figure that screens show. */
const LARGE_FIGURE = 10_000;
/**
 * The key under which `goddessAttack` finds the attack in the result of `getFightPropsById`.
 */
const ATTACK = 1;

// Answers to the questions of lower layers about goddesses.

answerGoddessTips({
  record: (id) => goddessModel.getGoddessByID(id),
  attire: (id) => config.goddessAttire?.get(goddessModel.getGoddessByID(id)?.skin),
  body(id) {
    const row = config.goddess?.get(id);
    return row ? goddessModel.getGodShowRes(row, goddessModel.getGoddessByID(id)) : 0;
  },
  skills: (id) => goddessUpModel.getSkillInfos(id, 2, goddessModel.getGoddessByID(id)),
  // Undefined means that the place is open; otherwise the answer is what the team says the place
  // needs.
  placeLock: (place) =>
    goddessModel.getGodFightPosIsOpen(place) ? undefined : goddessModel.team.needOf(place),
  attack(id, level) {
    const row = config.goddess?.get(id);
    // Uses the level that is asked for, not the one in the goddess's record, so levels she hasn't
    // reached can be shown too.
    return (row && goddessModel.getGoddessPropAtt(row, config.goddessLevel.get(level))[0]?.value) ?? 0;
  },
});
answerTips({ goddessTypeName: (godType) => goddessModel.getGoddessTypeName({ godType }) });
itemModel.hasGoddess = (id) => !!goddessModel.getGoddessByID(id);
itemModel.hasGoddessDress = (id) => goddessModel.getAllGoddess().some(({ skins }) => skins?.includes(id));

/** The first goddess in the team reports a robbery; without a team, the first one of the lists. */
speaker.halfPng = () => {
  // Places may be empty: with the team 0, 7, 1 the reporter is goddess 7.
  const first = goddessModel.getFightGodess().find((slot) => slot?.godId);
  return (config.goddess?.get(first?.godId) ?? goddessModel.getSortGodCfgs(1)[0])?.halfPng;
};

conditionValues.add('GODPOWER', () => goddessModel.getAllGodFight());
conditionValues.add('REDGOD', () => goddessModel.redGoddesses);

answerScene({
  fightGoddesses: () => {
    // A running play may name its own companions, who replace the team. An empty place becomes 0
    // instead of being dropped, so that an index in the list still means a place.
    const ids = playOf().companions?.() ?? goddessModel.getFightGodess().map((slot) => slot?.godId ?? 0);
    return ids.map((godId) => ({ godId }));
  },
  goddessSkin: (id) => goddessModel.getGoddessByID(id)?.skin ?? 0,
  goddessBody: (id, skin) => {
    const row = config.goddess?.get(id);
    // The remainder takes off the offset of the large figure: 10,201 becomes 201, and 201 stays as
    // it is.
    return row ? goddessModel.getGodShowRes(row, { skin }) % LARGE_FIGURE : 0;
  },
});

answerBattle({
  goddessOfMonster: (monsterId) => goddessModel.getGodIdByMonsterId(monsterId),
  goddessAttack(id) {
    const row = config.goddess?.get(id);
    return (row && goddessModel.getFightPropsById(row, heroModel)[ATTACK]) ?? 0;
  },
  /** The open skills of a goddess. The fight leaves out passive ones, which have no row in the table `skill`. */
  goddessSkills(id) {
    const record = goddessModel.getGoddessByID(id);
    // Without a record no skill counts as open, so the filter lets all of them through, with level
    // 0. With a record only the skills she has opened remain.
    return goddessUpModel
      .getSkillInfos(id, 2, record)
      .filter(({ isSkillOpen }) => isSkillOpen || !record)
      .map(({ skillId, level }) => ({ id: skillId, level }));
  },
});

answerMain({
  goddessSlots: () => goddessModel.getCanFightNum(),
  slotIsOpen: (place) => goddessModel.getGodFightPosIsOpen(place),
});
