import type { ComponentProps, Group, KindOf, Label } from '#engine';
import type { BattleReport, ReportSide } from '#protocol/battle';
import type { SceneUnit } from '#protocol/scene';
import { fill, lanTxt } from '#pub';
import { FightDisplay } from '#battle/display/FightDisplay';
import { fitText } from '#common/controls/texts/fitText';
import { serverIdOf } from '#core/player/serverNames';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { wedFlowerModel } from './WedFlowerModel.ts';

declare module '#engine' {
  interface Kinds {
    WedGardenGodView: KindOf<WedGardenGodView, ComponentProps>;
  }
}

export interface GardenFight {
  readonly attackName: string;
  readonly defendName: string;
  readonly attackId: number;
  readonly defendId: number;
  /** Heads and frames: first the defender's, then the attacker's. */
  readonly heads: readonly number[];
  readonly headFrames: readonly number[];
  readonly report: readonly BattleReport[];
}
const NAME = { room: 150, sizes: [20, 18, 16] };

/** The head of a fighting goddess. */
export class WedGardenGodView extends View('WedGardenGodSkin') {
  /** Shows a unit of the report. Reports name a goddess by the monster row that represents her. */
  setData(unit: SceneUnit | undefined): void {
    const row = unit && config.goddess.getCfgByProp('mirrorId', unit.ownerId);
    this.visible = !!row;
    this.imgBg.source = row ? `ns_nsbg_${row.quality}_png` : null;
    this.imgGod.source = row ? `godHead_${row.id}_png` : null;
  }
}

const unitsOf = (side: ReportSide | null | undefined): readonly SceneUnit[] => side?.unitInfos ?? [];

/** Shows a fight for a flower: the attacker on the left and its present owner on the right, with their goddesses. */
export class WedGardenFightView extends View('WedGardenFightSkin', FightDisplay) {
  private get attackers(): readonly WedGardenGodView[] {
    return [this.godLeft0, this.godLeft1, this.godLeft2];
  }
  private get defenders(): readonly WedGardenGodView[] {
    return [this.godRight0, this.godRight1, this.godRight2];
  }

  override onOpen(fight?: GardenFight): void {
    if (!fight) return;
    const { heads, headFrames, report } = fight;
    this.boxFaceRight.setHeadInfo(heads[0] ?? 0, headFrames[0] ?? 0);
    this.boxFaceLeft.setHeadInfo(heads[1] ?? 0, headFrames[1] ?? 0);
    fitText(this.lblNameRight, fight.defendName, NAME.room, NAME.sizes);
    fitText(this.lblNameLeft, fight.attackName, NAME.room, NAME.sizes);
    showServer(this.lblSvrLeft, fight.attackId);
    showServer(this.lblSvrRight, fight.defendId);
    const [attack, defend] = [unitsOf(report[0]?.attacker), unitsOf(report[0]?.defender)];
    this.attackers.forEach((god, i) => god.setData(attack[i]));
    this.defenders.forEach((god, i) => god.setData(defend[i]));
    this.showSides(attack.length, defend.length);
  }
  /** Updates the number of goddesses for the next report of the same two players. */
  updateGardenData({ report }: Pick<GardenFight, 'report'>): void {
    const attack = unitsOf(report[0]?.attacker).length;
    this.attackers.forEach((god, i) => (god.visible = i < attack));
    this.showSides(attack, unitsOf(report[0]?.defender).length);
  }
  private showSides(attack: number, defend: number): void {
    const sides: readonly (readonly [Group, number])[] = [
      [this.grpLeft, attack],
      [this.grpRight, defend],
    ];
    for (const [side, count] of sides) side.visible = count > 0;
  }
}

function showServer(label: Label, playerId: number): void {
  label.textFlow = wedFlowerModel.isFlowerFightCross ? fill(lanTxt.k_1347, serverIdOf(playerId)) : '';
}
