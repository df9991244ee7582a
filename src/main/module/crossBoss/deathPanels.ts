/*
 * Shows the two screens that a dead hero gets on the battlefield, each with a countdown to the
 * free revival and two paid ways back. Both hand the same rules object to show, and their common
 * base class maps the labels and buttons of either skin to the parts that DeathPanel works with.
 * The rules keep no state: the time of death and the revival figures are read from crossBossModel
 * whenever a rule is called.
 */
import { Currency } from '#core/items/currencies';
import { type DisplayObject, getTimer, type Label } from '#engine';
import { fill, lanTxt } from '#pub';
import type { Msg } from '#protocol/wire';
import { DeathPanel, type DeathParts, type DeathRules } from '#battle/display/DeathPanel';
import { FailEffect } from '#battle/result/FailEffect';
import { View } from '#core/views/View';
import { Revival } from '#scene/sync/MapArpgModel';
import { crossBossModel } from './CrossBossModel.ts';
import { CrossCommon } from './ids.ts';

/** Seconds from a death to the free revival. */
const WAIT = 30;

const rules: DeathRules = {
  isUnchecked: true,
  // getTimer counts in milliseconds, hence the division. 12000 ms after the death this gives 30 -
  // 12 = 18 seconds; after 45 seconds the lower bound gives 0 instead of -15.
  wait: () => Math.max(0, WAIT - (getTimer() - crossBossModel.diedAt) / 1000),
  cost(kind) {
    const { crossPk } = crossBossModel;
    const { invincibleFirst, invincibleStep, nowFirst, nowStep } = CrossCommon;
    // Any kind other than Revival.now is priced as the invincible one.
    const price =
      kind === Revival.now
        ? crossPk.getReliveRmb(crossPk.costRevival, nowStep, nowFirst)
        : crossPk.getReliveRmb(crossPk.invRevival, invincibleStep, invincibleFirst);
    return `${Currency.diamond}:${price}`;
  },
  get timeText() {
    return lanTxt.k_1616;
  },
};

/** The base of both panels: the wait, and two paid ways back to life. It closes when the hero lives again. */
abstract class BattlefieldDeathPanel extends DeathPanel {
  override anima = 0;
  declare btnNow: DisplayObject;
  declare btnWudi: DisplayObject;
  declare txtUsed1: Label;
  declare txtUsed2: Label;
  protected abstract readonly txtWait: Label;

  protected override get parts(): DeathParts {
    const now = { kind: Revival.now, button: this.btnNow, price: this.txtUsed1 };
    const invincible = { kind: Revival.invincible, button: this.btnWudi, price: this.txtUsed2 };
    return { time: this.txtWait, ways: [now, invincible] };
  }
  protected override revived(): void {
    super.revived();
    this.close();
  }
}

/** Tells who has killed the hero. */
export class CrossBossDieView extends View('CrossBossDieSkin', BattlefieldDeathPanel) {
  protected get txtWait(): Label {
    return this.txtDieTime;
  }

  /**
   * Opened without a message, the panel leaves the killer's name empty.
   */
  override onOpen(death: Partial<Msg<8859>> = {}): void {
    this.txtkill.textFlow = fill(lanTxt.k_1992, death.attackName ?? '');
    this.show(rules);
  }
}

/** Tells who has killed the hero, and what he had won until then. */
export class CrossBossKillFailView extends View('CrossBossKillFailSkin', BattlefieldDeathPanel) {
  private readonly title = new FailEffect(this);

  protected get txtWait(): Label {
    return this.txtTime;
  }

  override onOpen(death: Partial<Msg<8859>> = {}): void {
    this.lstDrop.setDataArr(death.bonus ?? []);
    this.title.play();
    this.show(rules);
  }
  override destroy(): void {
    super.destroy();
    this.title.dispose();
  }
}
