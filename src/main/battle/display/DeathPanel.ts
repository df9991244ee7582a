import type { DisplayObject, Img, Label } from '#engine';
import { CDUtil, lanTxt, loopMgr, type Markup, netSender, observer, request } from '#pub';
import { MAP_READY } from '#core/events';
import { type CostSource, firstCost } from '#core/items/costs';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { userModel } from '#core/player/UserModel';
import { ComUtil } from '#core/util/ComUtil';
import { Component } from '#core/views/Component';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { FALLEN, REVIVED } from '#scene/events';
import { Revival } from '#scene/sync/MapArpgModel';
import { map, myPlayer } from '#scene/world';

/** How the hero comes back in a play. `kind` is one of `Revival`. */
export interface DeathRules {
  /** Seconds until the hero revives for free. */
  wait(): number;
  cost(kind: number): CostSource;
  /** The server alone says whether the player can pay by a tap. */
  readonly isUnchecked?: boolean;
  /** The server is asked even after the player was told what he lacks. */
  readonly asksAnyway?: boolean;
  /** The player pays at once, if he can. */
  isAuto?(): boolean;
  /** The question before the player pays by a tap. With `questionKey` he can switch it off. */
  question?(kind: number): string | Markup;
  readonly questionKey?: number;
  /** The countdown's text, with {0} for the time. */
  readonly timeText?: string;
}

/** A paid way back: its button, its price, and the picture of what is paid. */
export interface WayBack {
  readonly kind: number;
  readonly button: DisplayObject;
  readonly price?: Label;
  readonly icon?: Img;
}

export interface DeathParts {
  readonly time: Label;
  readonly ways: readonly WayBack[];
}

/** The server's clock may be behind, so the free revival is requested again and again until it comes. */
const REPEAT_MS = 2000;

/** The base of panels that are shown while the hero is dead. A subclass has the layout and names its `parts`. */
export class DeathPanel extends Component {
  /** The rules of the present death; none while the hero lives. */
  private death: DeathRules | null = null;
  private watched: DeathRules | null = null;

  protected get parts(): DeathParts | null {
    return null;
  }

  override onToStage(): void {
    this.visible = !!this.death;
    for (const { kind, button } of this.parts?.ways ?? []) button.clk(() => void this.buy(kind), this);
    observer.on(FALLEN, this.onDie, this);
    observer.on(MAP_READY, this.checkHero, this);
    observer.on(REVIVED, (id: number) => id === userModel.playerid && this.revived(), this);
  }
  override destroy(): void {
    this.watched = null;
    this.clear();
  }

  /** From now on the panel shows itself when the hero dies. */
  watch(rules: DeathRules): void {
    this.watched = rules;
    this.checkHero();
  }
  /** After a reconnection the hero may be dead already. */
  private checkHero(): void {
    if (!this.watched) return;
    if (map.ready && myPlayer?.isDead) this.show(this.watched);
    else this.clear();
  }
  private onDie(id: number): void {
    if (this.watched && id === userModel.playerid) this.show(this.watched);
  }

  show(rules: DeathRules): void {
    const { time, ways = [] } = this.parts ?? {};
    this.death = rules;
    this.visible = true;
    for (const { kind, price, icon } of ways) {
      const cost = firstCost(rules.cost(kind));
      if (price) price.text = String(cost?.value ?? 0);
      if (icon && cost) icon.source = ResNameUtil.getItemIconById(cost.key);
    }
    CDUtil.ins.addTxt(time, rules.wait(), this.waited, this, rules.timeText ?? lanTxt.k_500);
    this.payIfAuto();
  }
  /** Revives the hero if the automatic revival is on. Returns whether the player can pay. */
  payIfAuto(): boolean {
    const rules = this.death;
    if (!rules?.isAuto?.()) return false;
    const canPay = ComUtil.checkItemIsEnough(rules.cost(Revival.now));
    if (canPay || rules.asksAnyway) this.pay(Revival.now);
    return canPay;
  }

  clear(): void {
    this.death = null;
    this.visible = false;
    if (this.parts) CDUtil.ins.remove(this.parts.time);
    loopMgr.clear(this.askFree, this);
  }
  /** Runs when the hero lives again. A panel that is a popup overrides it to close itself. */
  protected revived(): void {
    this.clear();
  }

  private waited(): void {
    loopMgr.loop(this.askFree, this, REPEAT_MS, true);
  }
  private askFree(): void {
    netSender.c_1072(userModel.playsType, Revival.waited);
  }

  private async buy(kind: number): Promise<void> {
    const rules = this.death;
    if (!rules) return;
    const canPay = (): boolean => rules.isUnchecked || ComUtil.checkItemIsEnough(rules.cost(kind));
    if (!rules.asksAnyway && !canPay()) return;
    if (rules.question && !(await ui.ask(rules.question(kind), rules.questionKey))) return;
    // While the question was open, the hero may have revived and died again, and the price may have risen.
    if (this.death !== rules) return;
    // Not before the question, which would replace the way to the store.
    if (rules.asksAnyway) canPay();
    this.pay(kind);
  }
  private pay(kind: number): void {
    request(1068).c_1072(userModel.playsType, kind);
  }
}

/** Shows the wait and who killed the hero, and sells a revival at once. */
export class NormalDieView extends View('NormalDieSkin', DeathPanel) {
  protected override get parts(): DeathParts {
    const now = { kind: Revival.now, button: this.btnDelCd, price: this.txtUsed, icon: this.imgGod };
    return { time: this.txtDieTime, ways: [now] };
  }

  /** With rules the panel shows itself at once, for a hero who is dead already. */
  override onOpen(rules?: DeathRules): void {
    if (rules) this.show(rules);
  }

  override show(rules: DeathRules): void {
    this.logView.updateLogs();
    super.show(rules);
  }
}

/** Also sells a revival after which nothing can hurt the hero for a while. */
export class WudiDieView extends View('WudiDieSkin', NormalDieView) {
  protected override get parts(): DeathParts {
    const { time, ways } = super.parts;
    return {
      time,
      ways: [
        ...ways,
        { kind: Revival.invincible, button: this.btnWudi, price: this.txtUsed1, icon: this.imgGod1 },
      ],
    };
  }
}
