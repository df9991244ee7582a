/*
 * Registers what other features may ask about pets, so they need no import of `petModel`.
 * Everything happens when the module loads, and it exports nothing, so it has to be imported for
 * its effect. Most answers are functions that read the model when called and therefore follow its
 * present state.
 */
import { netSender } from '#pub';
import { passiveBuffModel } from '#battle/passive/PassiveBuffModel';
import { playRecords } from '#battle/play/playRecords';
import { answerTips } from '#common/tips/tipFacts';
import { conditionValues } from '#core/conditions/conditionValues';
import { itemModel } from '#core/items/ItemModel';
import { Play } from '#core/play/playTypes';
import { answerScene } from '#scene/asks';
import { BagOption, bagSources } from '#module/bag/bagAsks';
import { answerSkillFamilies } from '#module/goddessTips/goddessTipsAsks';
import { PET_POSTS_CHANGED, PET_UPDATED } from './events.ts';
import { petModel } from './PetModel.ts';
import { ownSkillOf } from './petSkill.ts';

// Answers to the questions of lower layers and other features about pets.

answerScene({
  shownPet: () => petModel.showCfgId,
  petLevel: (id) => petModel.getCurLvl(id),
  petBody: (id, level) => petModel.getPetPlayRes(id, level),
});
answerTips({
  petLook: (id) => petModel.getPetShowRes(id, 1),
  petBody: (id) => petModel.getPetShowRes(id),
  petProps: (id) => petModel.getRoleGradeAddProps(id, 1),
});
answerSkillFamilies({ allPetLv: () => petModel.getAllPetLv() });

// The two events tell when the pet's passive skill may have changed. Level 0 gives an empty list,
// so an inactive skill has no effect in fights.
passiveBuffModel.addSource('pet', [PET_POSTS_CHANGED, PET_UPDATED], () => {
  const { skillId, level } = ownSkillOf(petModel.showCfgId);
  return level ? [{ skillId, level }] : [];
});

conditionValues.add('PETNUM', () => petModel.getPetCount());
itemModel.stores.add('petEquip', (id) => petModel.getCountById(id));
bagSources.add(BagOption.Equip_Pet, { list: () => petModel.items });

// The reminder is on from entering the challenge until its end.
playRecords.add(Play.petChallenge, {
  enter: () => petModel.firstPet.setReminder(true),
  reportEnd: () => netSender.c_10370(),
  end: () => petModel.firstPet.setReminder(false),
});
