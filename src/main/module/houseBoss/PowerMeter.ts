import { type DisplayObject, Ev, type Group, type Img, Tween } from '#engine';
import { DbCreateItem, fill, lanTxt, loopMgr, netSender } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { common, commonNum } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { wedRoom } from '#module/house/WedRoomModel';
import { BossConst } from './tables.ts';
import { wedBossModel } from './WedBossModel.ts';

const SKELETON = 'nu';
/** Degrees: the needle rests on the left, and goes in steps as long as the button is held. */
const END = 90;
const STEP = { angle: 4, ms: 10, held: 0.01 } as const;
const SWING = { after: 500, ms: 500 } as const;
const SECOND = 1000;

/** The parts of the gauge, each up to an angle, and which entry of the powers is theirs. */
const ZONES = [
  { from: -END, to: 35, powers: 0 },
  { from: 35, to: 50, powers: 2 },
  { from: 50, to: END, powers: 1 },
] as const;

/** What a strike is worth if the needle is stopped there. */
export function powerAt(angle: number): number {
  const { from, to, powers } = ZONES.find((zone) => angle <= zone.to) ?? ZONES[2];
  const [low = 0, high = 0] = (common(BossConst.powers).split(',')[powers] ?? '').split(':').map(Number);
  return Math.ceil(low + ((angle - from) * (high - low)) / (to - from));
}

interface Parts {
  readonly imgArrow: Img;
  /** The crossbow stands here. */
  readonly grpNv: Group;
  readonly btnPlay: DisplayObject;
}

/** A needle swings while the button is held; where it is let go decides on the strike. */
export class PowerMeter {
  isOn = false;
  private bow: DbCreateItem | null = null;
  /** Where the needle is to go next, and which way. */
  private position = 0;
  private way = 1;
  /** The angle to which the needle was last sent. */
  private angle = -END;
  private held = 0;
  /** Seconds until the next strike. */
  private cooldown = 0;

  /** The needle is on its way back. */
  private swings = false;
  private isPressed = false;
  private isDrawn = false;
  /** It was pressed too early. */
  private isRefused = false;
  private lacksItems = false;
  private isTimedOut = false;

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
    if (this.swings) this.swungBack();
    this.isPressed = true;
    this.held = 0;
    this.isRefused = this.lacksItems = false;
    this.touchPlayBegin();
  }

  /** One step of the needle. Each begins the next. */
  touchPlayBegin(): void {
    if (!this.isOn || !this.isPressed) return;
    if (this.cooldown > 0) {
      this.isRefused = true;
      return ui.showMsg(lanTxt.k_2433);
    }
    if (!wedBossModel.hasStrike()) {
      this.lacksItems = true;
      const item = gridModel.getIdCfg(wedBossModel.strikePrice!.key);
      return ui.showMsg(fill(lanTxt.k_59, item?.name));
    }
    if (wedBossModel.bossHp <= 0) return ui.showMsg(lanTxt.k_2309);
    this.draw();
    if (this.position >= END) this.way = -1;
    else if (this.position <= -END) this.way = 1;
    this.position += this.way * STEP.angle;
    this.held += STEP.held;
    if (this.held > commonNum(BossConst.hold)) return this.timeOut();
    this.angle = this.position = Math.max(-END, Math.min(END, this.position));
    const { imgArrow } = this.parts;
    imgArrow.visible = true;
    Tween.get(imgArrow).to({ rotation: this.angle }, STEP.ms, 'backIn').call(this.touchPlayBegin, this);
  }
  private draw(): void {
    if (this.isDrawn) return;
    this.isDrawn = true;
    this.bow?.play('idle1', 1, () => this.bow?.stop('idle2', 0));
  }
  private timeOut(): void {
    this.isTimedOut = true;
    this.rest();
    this.swingBack();
  }

  // ---- and let go ----

  touchPlayEnd(): void {
    if (!this.isOn || !this.isPressed) return;
    this.isPressed = this.isDrawn = false;
    if (this.isRefused || this.cooldown > 0) {
      this.isRefused = false;
      return;
    }
    if (wedBossModel.bossHp <= 0) return;
    if (this.lacksItems || this.isTimedOut) {
      this.isTimedOut = false;
      this.hideNeedle();
      return this.rest();
    }
    Tween.removeTweens(this.parts.imgArrow);
    this.strike();
  }
  /** The finger was taken away from the player: nothing is struck. */
  private letGo(): void {
    if (!this.isPressed) return;
    this.isPressed = this.isDrawn = this.isTimedOut = false;
    this.rest();
    this.swingBack();
  }

  private strike(): void {
    const owner = wedRoom.visitInfo?.playerId;
    if (!owner) return this.rest();
    this.bow?.play('idle3', 1, () => this.rest());
    // The cooldown keeps strikes apart: on a slow line the next one doesn't wait for the answer.
    netSender.c_9172(owner, powerAt(this.angle));
    this.cooldown = 1;
    loopMgr.loop(this.cool, this, SECOND);
    loopMgr.once(this.swingBack, this, SWING.after);
  }
  private cool(): void {
    if (--this.cooldown <= 0) loopMgr.clear(this.cool, this);
  }

  private swingBack(): void {
    const { imgArrow } = this.parts;
    this.swings = true;
    Tween.removeTweens(imgArrow);
    Tween.get(imgArrow).to({ rotation: -END }, SWING.ms).call(this.swungBack, this);
  }
  private swungBack(): void {
    const { imgArrow } = this.parts;
    Tween.removeTweens(imgArrow);
    imgArrow.rotation = this.position = -END;
    this.swings = false;
    this.hideNeedle();
  }

  /** As it is when the screen opens: the first hold begins in the middle. */
  clear(): void {
    const { imgArrow } = this.parts;
    loopMgr.clearAll(this);
    Tween.removeTweens(imgArrow);
    imgArrow.rotation = -END;
    this.hideNeedle();
    this.position = this.held = this.cooldown = 0;
    this.way = 1;
    this.isOn = this.swings = this.isPressed = this.isDrawn = false;
    this.isRefused = this.lacksItems = this.isTimedOut = false;
    this.dropBow();
  }
}
