/*
 * Shows the state of the invasion during the fight and finds its boss for the base class. News of
 * the buffs and of the wave arrive as separate events, and each redraws its own part from the
 * shared activity model. The wave number is the key to the rest: it selects the table row for the
 * rewards and, by a second table, the boss.
 */
import type { Img, Label } from '#engine';
import { fill, lanTxt, observer } from '#pub';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { INVASION_BUFFS_CHANGED, INVASION_CHANGED } from '#module/guild/events';
import { familyModel } from '#module/guild/FamilyModel';
import { UnitKind } from '#scene/roster/kinds';
import type { Role } from '#scene/unit/Role';
import { map } from '#scene/world';
import { GuildFightDisplay } from './GuildFightDisplay.ts';
import { FamilyBossBuffView } from './invasionBuffs.ts';

const { activity } = familyModel;

/** The display over the boss invasion: the wave with its rewards, the boss's hit points, and the buffs. */
export class FamilyBossInvadeFightView extends View('FamilyBossInvadeFightSkin', GuildFightDisplay) {
  protected override readonly layers = 5;

  override onOpen(): void {
    this.lstAddBuff.clk(() => ui.popup(FamilyBossBuffView), this);
    observer.on(INVASION_BUFFS_CHANGED, this.showBuffs, this, true);
    observer.on(INVASION_CHANGED, this.showWave, this, true);
  }

  private showBuffs(): void {
    this.lstAddBuff.setDataArr(activity.buffList);
  }

  private showWave(): void {
    const { wave, endTime } = activity;
    // A wave without a row gives an empty list, which clears the cells below.
    const rewards = config.guildInvade?.get(wave)?.reward ?? [];
    countDownTo(this.txtTime, endTime, lanTxt.k_945, () => {});
    this.txtWave.textFlow = fill(lanTxt.k_1266, wave);
    this.txtStart.textFlow = fill(lanTxt.k_1267, activity.getWaveBy(wave) ?? 1);
    const cells: readonly (readonly [Img, Label])[] = [
      [this.imgRwd1, this.txtRwd1],
      [this.imgRwd2, this.txtRwd2],
      [this.imgRwd3, this.txtRwd3],
    ];
    // The loop goes over the cells, not the rewards: with two rewards the third cell is emptied,
    // so nothing of the wave before stays visible.
    for (const [i, [icon, count]] of cells.entries()) {
      const reward = rewards[i];
      icon.source = reward ? ResNameUtil.getItemIconById(reward.key) : null;
      count.text = reward?.value ?? '';
    }
    // `findBoss` depends on the wave, so the bar is checked at once.
    if (this.stage) this.checkBoss();
  }

  /** The server doesn't send the unit of an invasion's boss, so it is found by its monster row. */
  protected override findBoss(): Role | undefined {
    const row = config.guildInvade?.get(activity.wave);
    // The way to the boss is wave, `guildInvade` row, `portMonster` row, boss id.
    const bossId = config.portMonster?.get(row?.portMonsterId)?.boss;
    const isBoss = (unit: Role): boolean => !unit.isDead && unit.roleInfo.basicInfo.id === bossId;
    // Without this guard a missing row would have the ids of the units compared with `undefined`.
    return bossId ? map.units.getUnits(UnitKind.monsters)?.find(isBoss) : undefined;
  }
}
