import { ColorUtil } from '#pub';
import type { CrossBossInfo } from '#protocol/crossBoss';
import { DotKind, Radar } from '#battle/display/Radar';
import { config } from '#core/tables/config';
import { crossBossModel } from './CrossBossModel.ts';
import { Mode } from './ids.ts';

const BOSS_TYPES: readonly (number | undefined)[] = [2, 4, 6];
const [OWN, NEUTRAL] = [0x43a4f6, 0xffb739];

function colourOf({ boosId, campId }: CrossBossInfo): number {
  const { activityType, curCampId } = crossBossModel.crossPk;
  if (activityType === Mode.great)
    return BOSS_TYPES.includes(config.monster.get(boosId)?.type) ? ColorUtil.RED : NEUTRAL;
  if (!campId) return NEUTRAL;
  return campId === curCampId ? OWN : ColorUtil.RED;
}

/** The battlefield as a radar: its living bosses and the hero. */
export class CrossMapRadarGroup extends Radar {
  setMonsterUnits(infos: readonly CrossBossInfo[]): void {
    this.clear(DotKind.boss);
    for (const info of infos) this.put(info.id, info, colourOf(info));
    this.setDianState();
  }
  /** The dead aren't seen. */
  setDianState(): void {
    for (const { id, status } of crossBossModel.crossPk.infos ?? []) {
      const dot = this.get(id);
      if (dot) dot.visible = !status;
    }
  }
}
