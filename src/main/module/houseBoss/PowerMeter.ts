import { type DisplayObject, Ev, type Group, type Img, Tween } from '#engine';
import { DbCreateItem, fill, lanTxt, loopMgr, netSender } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { common, commonNum } from '#core/tables/config';
import { SECOND } from '#core/time/durations';
import { ui } from '#core/views/UIMgr';
import { wedRoom } from '#module/house/WedRoomModel';
import { BossConst } from './tables.ts';
import { wedBossModel } from './WedBossModel.ts';

const SKELETON = 'nu';
/** The needle moves between -90 and 90 degrees. */
const END = 90;
/** While the button is held, the needle moves in steps: degrees, milliseconds, and the same time in seconds. */
const STEP = { angle: 4, ms: 10, seconds: 0.01 } as const;
/** After a strike, the needle swings back. */
const SWING_BACK = { delayMs: 500, ms: 500 } as const;

/** The zones of the gauge by angle, with the index of their entry in the constant `powers`. */
const ZONES = [
  { from: -END, to: 35, powers: 0 },
  { from: 35, to: 50, powers: 2 },
  { from: 50, to: END, powers: 1 },
] as const;

/** The power of a strike if the needle is stopped at an angle. */
export function powerAt(angle: number): number {
  const { from, to, powers } = ZONES.find((zone) => angle <= zone.to) ?? ZONES[2];
  const [low = 0, high = 0] = (common(BossConst.powers).split(',')[powers] ?? '').split(':').map(Number);
  return Math.ceil(low + ((angle - from) * (high - low)) / (to - from));
}

interface Parts {
  readonly imgArrow: Img;
  /** The place of the crossbow. */
  readonly grpNv: Group;
  readonly btnPlay: DisplayObject;
}

/**
 * Whether the button is held. Only a release while the player `aims` is a strike; the others tell why there is none.
 */
type Hold = 'none' | 'aims' | 'coolingDown' | 'lacksItems' | 'timedOut';

/** The gauge for strikes: the needle swings while the button is held, and its angle on release gives the power. */
export class PowerMeter {
  isOn = false;
  private bow: DbCreateItem | null = null;
  /** The needle's next angle, and the direction of its movement: 1 or -1. */
  private position = 0;
  private direction = 1;
  /** The present angle. */
  private angle = -END;
  /** Seconds for which the button has been held. */
  private heldSeconds = 0;
  /** Seconds until the next strike is possible. */
  private cooldown = 0;

  private isSwingingBack = false;
  private hold: Hold = 'none';

  constructor(private readonly parts: Parts) {}

  open(): void {
    const { btnPlay } = this.parts;
    this.clear();
    btnPlay.on(Ev.BEGIN, this.press, this);
    btnPlay.on(Ev.END, this.touchPlayEnd, this);
    btnPlay.on(Ev.END_OUTSIDE, this.touchPlayEnd, this);
    btnPlay.on(Ev.CANCEL, this.letGo, this);
  }
  showBow(): void {
    if (this.bow || !DbCreateItem.isSupport) return;
    this.bow = this.parts.grpNv.addChild(DbCreateItem.get(SKELETON));
    this.rest();
  }
  dropBow(): void {
    this.bow?.dispose();
    this.bow = null;
  }
  hideNeedle(): void {
    this.parts.imgArrow.visible = false;
  }
  private rest(): void {
    this.bow?.play('idle', 1);
  }

  // ---- the button is held ----

  private press(): void {
    if (this.isSwingingBack) this.swungBack();
    this.hold = 'aims';
    this.heldSeconds = 0;
    this.touchPlayBegin();
  }

  /** Moves the needle by one step, which then starts the next one. */
  touchPlayBegin(): void {
    if (!this.isOn || this.hold !== 'aims') return;
    if (this.cooldown > 0) {
      this.hold = 'coolingDown';
      return ui.showMsg(lanTxt.k_2433);
    }
    if (!wedBossModel.hasStrike()) {
      this.hold = 'lacksItems';
      const item = gridModel.getIdCfg(wedBossModel.strikePrice!.key);
      return ui.showMsg(fill(lanTxt.k_59, item?.name));
    }
    if (wedBossModel.bossHp <= 0) return ui.showMsg(lanTxt.k_2309);
    if (!this.heldSeconds) this.bow?.play('idle1', 1, () => this.bow?.stop('idle2', 0));
    if (this.position >= END) this.direction = -1;
    else if (this.position <= -END) this.direction = 1;
    this.position += this.direction * STEP.angle;
    this.heldSeconds += STEP.seconds;
    if (this.heldSeconds > commonNum(BossConst.hold)) return this.timeOut();
    this.angle = this.position = Math.max(-END, Math.min(END, this.position));
    const { imgArrow } = this.parts;
    imgArrow.visible = true;
    Tween.get(imgArrow).to({ rotation: this.angle }, STEP.ms, 'backIn').call(this.touchPlayBegin, this);
  }
  private timeOut(): void {
    this.hold = 'timedOut';
    this.rest();
    this.swingBack();
  }

  // ---- the button is released ----

  touchPlayEnd(): void {
    const { hold } = this;
    if (!this.isOn || hold === 'none') return;
    this.hold = 'none';
    if (hold === 'coolingDown' || this.cooldown > 0 || wedBossModel.bossHp <= 0) return;
    if (hold !== 'aims') {
      this.hideNeedle();
      return this.rest();
    }
    Tween.removeTweens(this.parts.imgArrow);
    this.strike();
  }
  /** The touch was cancelled, for example by a popup: there is no strike. */
  private letGo(): void {
    if (this.hold === 'none') return;
    this.hold = 'none';
    this.rest();
    this.swingBack();
  }

  private strike(): void {
    const owner = wedRoom.visitInfo?.playerId;
    if (!owner) return this.rest();
    this.bow?.play('idle3', 1, () => this.rest());
    // `netSender` instead of `request`: the cooldown keeps strikes apart, and they must not wait for a slow response.
    netSender.c_9172(owner, powerAt(this.angle));
    this.cooldown = 1;
    loopMgr.loop(this.cool, this, SECOND);
    loopMgr.once(this.swingBack, this, SWING_BACK.delayMs);
  }
  private cool(): void {
    if (--this.cooldown <= 0) loopMgr.clear(this.cool, this);
  }

  private swingBack(): void {
    const { imgArrow } = this.parts;
    this.isSwingingBack = true;
    Tween.removeTweens(imgArrow);
    Tween.get(imgArrow).to({ rotation: -END }, SWING_BACK.ms).call(this.swungBack, this);
  }
  private swungBack(): void {
    const { imgArrow } = this.parts;
    Tween.removeTweens(imgArrow);
    imgArrow.rotation = this.position = -END;
    this.isSwingingBack = false;
    this.hideNeedle();
  }

  /** Resets everything. The first swing begins in the middle, at 0 degrees. */
  clear(): void {
    const { imgArrow } = this.parts;
    loopMgr.clearAll(this);
    Tween.removeTweens(imgArrow);
    imgArrow.rotation = -END;
    this.hideNeedle();
    this.position = this.heldSeconds = this.cooldown = 0;
    this.direction = 1;
    this.isOn = this.isSwingingBack = false;
    this.hold = 'none';
    this.dropBow();
  }
}
