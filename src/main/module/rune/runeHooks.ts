/*
 * Connects runes to the rest of the game by registering callbacks when the module is imported; it
 * exports nothing. Conditions, item counts, equipment ratios, the bag, tips and skill families ask
 * through these callbacks, which read runeModel and runeStarModel at the time of the call.
 */
import { observer } from '#pub';
import { answerTips } from '#common/tips/tipFacts';
import { conditionValues } from '#core/conditions/conditionValues';
import { CONDITIONS_CHANGED } from '#core/events';
import { equipModel } from '#core/items/EquipModel';
import { itemModel } from '#core/items/ItemModel';
import { BagOption, bagSources } from '#module/bag/bagAsks';
import { answerSkillFamilies } from '#module/goddessTips/goddessTipsAsks';
import { RUNE_CORE_CHANGED, RUNE_SOURCES_CHANGED } from './events.ts';
import { runeModel } from './RuneModel.ts';
import { runeStarModel } from './RuneStarModel.ts';
import type { RuneCfg } from './tables.ts';

conditionValues.add('RUNEPOWER', () => runeModel.runeTotalPower);
// Passes rune changes on as a change of conditions. Without this, conditions that depend on runes
// would not be tested again when the core rises.
for (const event of [RUNE_CORE_CHANGED, RUNE_SOURCES_CHANGED])
  observer.on(event, () => observer.post(CONDITIONS_CHANGED), runeStarModel);

itemModel.stores.add('rune', (id) => runeModel.getRuneCountById(id));
equipModel.ratios.add('rune', (part) => runeModel.getRuneCombatAddByPos(part));
bagSources.add(BagOption.Treasure_Rune, {
  list: () => runeModel.getRuneList(),
  resolveView: 'RuneResolveView',
});

answerTips({
  runeProps: (row, level) => runeModel.getRunePropsByPos(row as RuneCfg, level),
  runeMaxLevel: (maxLevel) => runeModel.getRuneMaxLvl(maxLevel),
});
answerSkillFamilies({
  heartLv: () => runeStarModel.heartLv,
  runeSkillActLevel: (skillId) => runeStarModel.getSkillActLevel(skillId),
  runeNxtSkillAct: (skillId, level) => runeStarModel.getNxtSkillAct(skillId, level),
});
