/*
 * Puts a coloured dot on the radar for each boss it is given, then shows or hides the dots by the
 * status kept in crossPk.
 */
import { ColorUtil } from '#pub';
import type { CrossBossInfo } from '#protocol/crossBoss';
import { DotKind, Radar } from '#battle/display/Radar';
import { crossBossModel } from './CrossBossModel.ts';
import { Mode } from './ids.ts';
import { isGreatBoss } from './tables.ts';

const [OWN, NEUTRAL] = [0x43a4f6, 0xffb739];

function colourOf(info: CrossBossInfo): number {
  const { campId } = info;
  const { activityType, curCampId } = crossBossModel.crossPk;
  // The mode decides before the camp does. Elsewhere, for a player of camp 1, campId 0 is neutral,
  // 1 his own and 2 red.
  if (activityType === Mode.great) return isGreatBoss(info) ? ColorUtil.RED : NEUTRAL;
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
  /** Hides the dots of dead bosses. */
  setDianState(): void {
    for (const { id, status } of crossBossModel.crossPk.infos ?? []) {
      const dot = this.get(id);
      // A status of 0 means alive; bosses without a dot are skipped.
      if (dot) dot.visible = !status;
    }
  }
}
