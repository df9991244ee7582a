import { type Container, type DisplayObject, findClass, Tween } from '#engine';
import { loopMgr, soundMgr } from '#pub';
import { LAYER, ui } from '#core/views/UIMgr';
import { COMBAT_ROSE, userModel } from '#core/player/UserModel';
import { View } from '#core/views/View';

/**
 * Distance from the lower edge while one of these views is open. The first match counts, so pages come before their
 * hubs.
 */
const places: readonly (readonly [view: keyof ZevClasses, bottom: number])[] = [
  ['FaZhenView', 450],
  ['FaZhenChainView', 450],
  ['AchieveTaskView', 480],
  ['AchieveView', 480],
  ['LegendView', 450],
  ['RedLegendView', 450],
  ['PetView', 600],
  ['RoleView', 500],
  ['RingView', 400],
  ['DuanZaoView', 430],
  ['SkillMainView', 410],
  ['RuneUpView', 600],
  ['GodDessUpView', 580],
  ['GodContractView', 510],
];
const ELSEWHERE = { raised: 400, usual: 350 };

const RISE = { pixels: 20, ms: 300 };
const STAYS = 1500;
const FADE = 400;
const GAIN = { stays: 600, fade: 1000 };

/** Shows the hero's power rolling from the old number to the new one, over any screen. */
export class CombatChangeView extends View('CombatChangeSkin') {
  private static one: CombatChangeView | undefined;
  /** Whether a window covers the bottom of the screen, so that the number has to appear higher. Set by the settings. */
  static backShow: () => boolean = () => false;

  static ins(): CombatChangeView {
    return (this.one ??= new CombatChangeView());
  }
  static showCombatChange(now: number, before: number): void {
    this.ins().play(now, before);
  }

  override onCreate(): void {
    this.touchEnabled = this.touchChildren = false;
    this.touchThrough = true;
  }

  play(now: number, before: number): void {
    // If the last change is still showing, the view starts again.
    this.removeSelf();
    this.partsMade();
    const gain = Math.round(now - before);
    const { fntCombat, fntAdd, boxChange } = this;
    fntAdd.text = gain > 0 ? `+${gain}` : '';
    boxChange.alpha = 1;
    this.fit(now);
    fntCombat.value = before;

    const bottom = placeOver();
    Object.assign(this, { alpha: 0, horizontalCenter: 0, bottom });
    ui.addChild(this, LAYER.tip);
    soundMgr.playOnce('ui_role_phaseup_num');
    Tween.get<CombatChangeView>(this)
      .to({ alpha: 1, bottom: bottom + RISE.pixels }, RISE.ms)
      .wait(STAYS)
      .to({ alpha: 0 }, FADE)
      .call(() => this.removeSelf());
    loopMgr.once(() => fntCombat.combatAni(now, before), this, RISE.ms);
    if (gain > 0)
      Tween.get(boxChange)
        .wait(RISE.ms + GAIN.stays)
        .to({ alpha: 0 }, GAIN.fade);
  }

  /** Places the gain after the digits, and makes the strip behind them wide enough for both. */
  private fit(now: number): void {
    const { bgImg, fntCombat, boxChange } = this;
    boxChange.x = fntCombat.x + fntCombat.widthOf(now) + 8;
    this.width = boxChange.x + boxChange.width;
    bgImg.width = (this.width + 60) / bgImg.scaleX;
  }

  override destroy(): void {
    Tween.removeTweens(this.boxChange);
  }
}

export function placeOver(): number {
  const found = places.find(([name]) => isVisible(name));
  return found?.[1] ?? (CombatChangeView.backShow() ? ELSEWHERE.raised : ELSEWHERE.usual);
}

/** Whether a module or popup with this class is visible, also as a page of another one. */
export function isVisible(name: keyof ZevClasses): boolean {
  return [ui.moduleLayer, ui.popLayer].some((layer) => holds(layer, findClass(name)));
}

/** Whether a view of the class is visible anywhere in the container. */
function holds(parent: Container, cls: unknown): boolean {
  return parent.children.some(
    (child: DisplayObject) =>
      child.constructor === cls || ('children' in child && child.visible && holds(child as Container, cls)),
  );
}

userModel.on(
  COMBAT_ROSE,
  (before: number, now: number) => CombatChangeView.showCombatChange(now, before),
  CombatChangeView,
);
