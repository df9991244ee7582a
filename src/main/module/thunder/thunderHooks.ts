/*
 * Offers the thunder equipment to the rest of the game: its counts, bag contents, worn pieces,
 * battle effect, skills and combat power. Loading the module makes the registrations, and the
 * functions handed over read `thunderModel` only when they are called.
 */
import { equipModel } from '#core/items/EquipModel';
import { itemModel } from '#core/items/ItemModel';
import { config } from '#core/tables/config';
import { answerScene } from '#scene/asks';
import { BagOption, bagSources } from '#module/bag/bagAsks';
import { answerSkillFamilies } from '#module/goddessTips/goddessTipsAsks';
import { PropUtil } from '#core/player/PropUtil';
import { Module } from '#core/jumps/modules';
import { powerSources } from '#module/role/roleAsks';
import { thunderModel } from './ThunderModel.ts';

itemModel.stores.add('thunderEquip', (id) => thunderModel.getEquipCountById(id));
bagSources.add(BagOption.Equip_thunder, { list: () => thunderModel.bag, resolveView: 'ThunderResolveView' });
// `has` compares by identity, so another object at the same index doesn't count as the box that
// was asked about.
equipModel.thunder = {
  isWorn: (type, part) => !!thunderModel.slot(type, part).row,
  has: (box) => thunderModel.getBagEquipByIndex(box.index) === box,
};

answerScene({
  thunderEffect() {
    const { battleEffect, isInBattlefield } = thunderModel;
    const shines = isInBattlefield && thunderModel.getSkillInfoByType(battleEffect).isAct;
    // An inactive skill, a missing row or a place outside the battlefield gives an empty string,
    // not undefined.
    return (shines && config.thunderEffect.get(battleEffect)?.effect) || '';
  },
});
answerSkillFamilies({
  thunderEffectName: (type) => thunderModel.getEffectName(type),
  thunderSkillStar: (type) => thunderModel.getEffectSkillStarByType(type),
  thunderSkillInfo: (type, level) => thunderModel.getSkillInfoByType(type, level),
  thunderExtractLv: () => thunderModel.getSumExtractLv(),
});
powerSources.add(Module.thunder, () =>
  PropUtil.getCombat([...thunderModel.getBaseSumProps(), ...thunderModel.getExtrationSumProps()]),
);
