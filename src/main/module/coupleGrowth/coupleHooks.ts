/*
 * Importing this registers the couple's answers for the main screen, the skill families and the
 * power sources. They are functions, so they read the models when asked.
 */
import { answerMain } from '#core/mainScreen/asks';
import { answerSkillFamilies } from '#module/goddessTips/goddessTipsAsks';
import { wedModel } from '#module/marriage/WedModel';
import { Module } from '#core/jumps/modules';
import { powerSources } from '#module/role/roleAsks';
import { marriagePledgeModel } from './MarriagePledgeModel.ts';
import { showRingBuff } from './WedRingBuffView.ts';

// Null without a wedding, so callers must check first.
answerMain({ wedBuff: () => (wedModel.holdWedding ? showRingBuff : null) });
answerSkillFamilies({ pledgeLevel: (id) => marriagePledgeModel.getLvlByPledgeId(id) });
powerSources.add(Module.vows, () => marriagePledgeModel.getTotalFight());
