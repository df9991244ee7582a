import { netSender } from '#pub';
import { playRecords } from '#battle/play/playRecords';
import { answerTips } from '#common/tips/tipFacts';
import { conditionValues } from '#core/conditions/conditionValues';
import { itemModel } from '#core/items/ItemModel';
import { Play } from '#core/play/playTypes';
import { answerScene } from '#scene/asks';
import { BagOption, bagSources } from '#module/bag/bagAsks';
import { answerSkillFamilies } from '#module/goddessTips/goddessTipsAsks';
import { petModel } from './PetModel.ts';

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

conditionValues.add('PETNUM', () => petModel.getPetCount());
itemModel.stores.add('petEquip', (id) => petModel.getCountById(id));
bagSources.add(BagOption.Equip_Pet, { list: () => petModel.items });

playRecords.add(Play.petChallenge, {
  enter: () => petModel.firstPet.setReminder(true),
  reportEnd: () => netSender.c_10370(),
  end: () => petModel.firstPet.setReminder(false),
});
