/*
 * Registers how a notice that asks for help against a boss is worded, pictured and answered. Its
 * callbacks pick their values from one list by position: player, boss name, task, player id,
 * creation time. A changed order would break them without a type error.
 */
import { Module } from '#core/jumps/modules';
import { ColorUtil, fill, lanTxt, netSender } from '#pub';
import { BOUNTY_HELP_CHANGED } from './events.ts';
import { helpNotices } from '#common/notices/FamilyBossMsgView';
import { Play } from '#core/play/playTypes';
import { config } from '#core/tables/config';
import type { BountyBossRow } from './tables.ts';
import { xsTaskModel } from './XSTaskModel.ts';

/** The type of the row of `sysMSG` that asks for help. */
const ASKS_FOR_HELP = 11;
const TOP_QUALITY = 6;

/**
 * The notice carries only the boss's name, so the first row with that name counts.
 */
const rowOf = (name: string | undefined): BountyBossRow | undefined =>
  config.bountyBoss?.list.find((row) => row.name === name);

helpNotices.add(ASKS_FOR_HELP, {
  moduleId: Module.bounty,
  text([player, boss, task]) {
    const colour = ColorUtil.COLOR_STR[rowOf(boss)?.quality ?? TOP_QUALITY];
    return fill(lanTxt.k_574, player, task, colour, boss);
  },
  body: ([, boss]) => config.monster?.get(rowOf(boss)?.monsterId)?.res,
  go: ([, , , playerId, createTime]) => netSender.c_7908(Number(playerId), Number(createTime)),
  play: Play.bountyBoss,
  changed: BOUNTY_HELP_CHANGED,
  holds: ([, , , , createTime]) => !!xsTaskModel.getXSHelpInfoByTm(Number(createTime)),
});
