/*
 * Draws one level on the path of the goddess trial. The parent calls `setData` again on every
 * redraw, so the same cell shows other levels as the player advances, and each part has to be set
 * for packs and bosses alike. The level's place relative to the player's highest cleared one
 * decides on the mark and on the recommended power.
 */
import type { ComponentProps, KindOf } from '#engine';
import { ColorUtil, fill, lanTxt, MovieClip, StringUtil } from '#pub';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { formula } from '#core/tables/Formula';
import { View } from '#core/views/View';
import { godShiLianModel, type TrialLevel } from './GodShiLianModel.ts';

declare module '#engine' {
  interface Kinds {
    GodShiLianItemView: KindOf<GodShiLianItemView, ComponentProps>;
  }
}

const BOSS_SCALE = 1.2;
/** The direction of those who look to the left. */
const LEFTWARD = 5;
const BOSS_EFFECT = 'us_bossxz';
/** Where the recommended power stands: over the heads of a pack, or over a boss. */
const POWER_Y = { pack: 58, boss: 4 } as const;
const HUNDRED_MILLION = 100_000_000;

/** A level of the trial: who defends it, and for the next one how strong a player should be. */
export class GodShiLianItemView extends View('GodShiLianItemSkin') {
  setData(record: TrialLevel, direction: number): void {
    const { level, monsterId, cfg } = record;
    const isBoss = godShiLianModel.isBoss(level);
    // With 12 levels cleared, only the cell of level 13 shows a recommended power, and the cell of
    // level 12 carries the mark set below.
    const isNext = level === godShiLianModel.level + 1;
    this.img_fail.visible = level <= godShiLianModel.level;
    this.lbl_name.textFlow = fill(lanTxt.k_1122, level);
    this.img_boss.visible = isBoss;
    this.img_di.visible = this.group_recomendFight.visible = isNext;
    this.img_txtBg.source = isNext && !isBoss ? 'yzsl_g_png' : null;
    this.group_recomendFight.y = isBoss ? POWER_Y.boss : POWER_Y.pack;
    if (isNext) this.showPower(formula.run(cfg.RolesPower, { BRAVE_LEVEL: level }));
    const { comp_eff: effect } = this;
    // Called for packs too, with `isBoss` false, since the cell may have held a boss before.
    MovieClip.addDisplayMc(effect, { url: BOSS_EFFECT, loopCnt: 0, pos: { x: 0, y: 0 } }, isBoss);
    this.showDefenders(monsterId, isBoss, direction);
  }

  private showPower(power: number): void {
    const { lblCombat } = this;
    lblCombat.text = StringUtil.getDigitString(power, power < HUNDRED_MILLION ? 0 : 1);
    // Power equal to the player's own still counts as enough and is green.
    lblCombat.textColor = power > userModel.combat ? 0xff0c0c : ColorUtil.GREEN;
  }

  private showDefenders(monsterId: number, isBoss: boolean, direction: number): void {
    const row = config.portMonster.get(monsterId);
    // A row without a boss, or with 0 in its place, falls back to its ordinary monster.
    const bodyResId = config.monster.get(row?.boss || row?.monster)?.res;
    const [first, ...others] = [this.comp_boss0, this.comp_boss1, this.comp_boss2];
    for (const figure of [first, ...others]) {
      figure.scale = isBoss ? BOSS_SCALE : 1;
      // This negates whatever `scaleX` holds, so it relies on the scale having been set anew just
      // above. Otherwise every redraw would turn the figure round again.
      if (direction === LEFTWARD) figure.scaleX = -figure.scaleX;
      // A boss stands alone; a pack fills all three places with the same look.
      const isThere = figure === first || !isBoss;
      figure.visible = isThere && !!bodyResId;
      if (figure.visible) figure.showLook({ bodyResId });
    }
  }
}
