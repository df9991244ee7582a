import { netSender } from '#pub';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { bossModel } from '#module/boss/BossModel';
import { monthCardModel } from '#module/vip/MonthCardModel';
import { assistantAsks, type TrialDungeon } from '../assistantAsks.ts';
import { checkAssistantIsEquipBag, type Ticked } from './AssistedPlay.ts';

const SUPREME = 5000;
const NOT_DAILY: readonly number[] = [SUPREME, 5004];
const ONE_TOUCH_SWEEP = 6;
const Option = { repeat: 0, supreme: 1, personalBoss: 2 } as const;

const dailyDungeons = (): TrialDungeon[] =>
  assistantAsks.trialDungeons().filter(({ id }) => !NOT_DAILY.includes(id));
const isPlayable = ({ moduleId, attempts }: TrialDungeon): boolean =>
  attempts > 0 && ModuleOpenUtil.checkModuleOpenById(moduleId);

function checkMaterialCopyPlay(ticked: Ticked): boolean {
  const first = dailyDungeons().find(isPlayable);
  return !!first && (!first.record?.fightTimes || ticked(Option.repeat));
}

/** Whether all dungeons that the player has fought in before can be swept at once. */
export function materialCopyIsSweep(): boolean {
  if (!ModuleOpenUtil.checkOpenByCondition(config.onetouch?.get(ONE_TOUCH_SWEEP)?.openParam)) return false;
  return dailyDungeons().some(
    ({ record, attempts }) => attempts > 0 && !!record && record.starProgress + record.star > 0,
  );
}

const supremeIsReady = (): boolean =>
  monthCardModel.isSuperCard &&
  assistantAsks.trialDungeons().some((dungeon) => dungeon.id === SUPREME && isPlayable(dungeon));

/** The supreme dungeon and the personal boss count even when no daily trial is left. */
export const checkTrialsPlay = (ticked: Ticked): boolean =>
  checkMaterialCopyPlay(ticked) ||
  (ticked(Option.supreme) && supremeIsReady()) ||
  (ticked(Option.personalBoss) && !!bossModel.readyPersonBoss && !ComUtil.checkBagFull(false));

// Each of the next three gives false where it finds nothing to fight.

/** A dungeon that the player has never been in may have no record. */
export function materialCopyFight(): boolean {
  const fresh = dailyDungeons().find((dungeon) => isPlayable(dungeon) && !dungeon.record?.fightTimes);
  if (fresh) netSender.c_2204(fresh.id);
  return !!fresh;
}

export function enterSupremeCopy(): boolean {
  if (!supremeIsReady()) return false;
  netSender.c_2204(SUPREME);
  return true;
}

export function enterPersonalBoss(): boolean {
  const id = bossModel.readyPersonBoss;
  if (!id || !checkAssistantIsEquipBag()) return false;
  bossModel.startPersonBossFight(id);
  return true;
}

export function enterMaterialCopy(ticked: Ticked): void {
  if (ticked(Option.supreme) && enterSupremeCopy()) return;
  if (ticked(Option.personalBoss) && enterPersonalBoss()) return;
  if (materialCopyFight() || !ticked(Option.repeat)) return;
  // The couple's dungeon has an entry of its own, which may be switched off.
  const sweepsAll = materialCopyIsSweep() && !assistantAsks.sweepTakesTickets();
  assistantAsks.sweepTrials(sweepsAll ? undefined : dailyDungeons().find(isPlayable)?.id);
}
