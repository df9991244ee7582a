import { type DisplayObject, type PartsOf, Tween } from '#engine';
import { loopMgr } from '#pub';
import type { BossTargetView } from '#battle/display/BossTargetView';
import type { ProgBar } from '#common/controls/bars/ProgBar';
import { GuideUtil } from '#common/notices/GuideUtil';
import type { Role } from '#scene/unit/Role';
import { map } from '#scene/world';

type HelperParts = Pick<
  PartsOf<'KFTeamFightSkin'>,
  | 'group_monsterFaceView'
  | 'img_monsterFaceBg'
  | 'group_monster0'
  | 'monster0View'
  | 'monster0Hp'
  | 'group_monster1'
  | 'monster1View'
  | 'monster1Hp'
>;
interface Slot {
  readonly face: BossTargetView;
  readonly group: DisplayObject;
  readonly hp: ProgBar;
}

/** Pixels from one slot to the next, and how a slot appears. */
const SLOT = { pitch: 104, wait: 200, fades: 200 } as const;
/** Heights of the panel's background when closed and open, and the milliseconds of the change. */
const GROUND = { shut: 80, open: 256, ms: 600 } as const;
const GUIDE = 2;

const isAlive = (id: number): boolean => {
  const unit = map.units.getRole(id);
  return !!unit?.roleInfo && !unit.isDead;
};

/** The monsters that the boss has called, beside a display of his fight. Each keeps its slot until it is dead. */
export class HelperPanel {
  private readonly slots: readonly Slot[];
  private isOpen = false;

  constructor(private readonly display: HelperParts) {
    const { monster0View, group_monster0, monster0Hp, monster1View, group_monster1, monster1Hp } = display;
    this.slots = [
      { face: monster0View, group: group_monster0, hp: monster0Hp },
      { face: monster1View, group: group_monster1, hp: monster1Hp },
    ];
    // Hide the life bar of each face, because the slots have wider bars of their own.
    for (const { face } of this.slots) face.progress_hp.visible = false;
  }

  /** Empties the slots, and shuts the panel at once. */
  reset(): void {
    const { group_monsterFaceView: panel, img_monsterFaceBg: ground } = this.display;
    this.isOpen = panel.visible = false;
    Tween.removeTweens(ground);
    loopMgr.clear(this.hide, this.display);
    for (const { face, group } of this.slots) {
      face.unitOnlyId = 0;
      group.visible = false;
    }
  }

  /** Gives a monster the first slot that is free. It shows with the next `update`. */
  add(unit: Role): void {
    const id = unit.onlyId!;
    if (unit.isDead || this.slots.some(({ face }) => face.unitOnlyId === id)) return;
    const slot = this.slots.find(({ face }) => !isAlive(face.unitOnlyId));
    if (!slot) return;
    slot.face.setData({ onlyId: id, cfgId: unit.roleInfo.basicInfo.id });
    slot.hp.setValue(unit.curHp, unit.maxHp, false, false);
  }

  /** Shows the slots whose monsters are alive, one below the other. */
  update(): void {
    let shown = 0;
    for (const { face, group } of this.slots) {
      const isThere = isAlive(face.unitOnlyId);
      if (isThere && !group.visible) {
        group.alpha = 0;
        Tween.removeTweens(group);
        Tween.get(group)
          .wait(SLOT.wait * shown)
          .to({ alpha: 1 }, SLOT.fades);
      }
      group.visible = isThere;
      if (isThere) group.y = SLOT.pitch * shown++;
    }
    this.fold(shown > 0);
  }

  showHp(id: number, hp: number, maxHp: number): void {
    const slot = this.slots.find(({ face }) => face.unitOnlyId === id);
    slot?.hp.setValue(hp, maxHp, false, false);
  }

  private fold(isOpen: boolean): void {
    const { group_monsterFaceView: panel, img_monsterFaceBg: ground } = this.display;
    if (isOpen === this.isOpen) return;
    this.isOpen = isOpen;
    Tween.removeTweens(ground);
    loopMgr.clear(this.hide, this.display);
    if (isOpen) {
      panel.visible = true;
      ground.height = GROUND.shut;
    }
    Tween.get(ground).to({ height: isOpen ? GROUND.open : GROUND.shut }, GROUND.ms);
    if (!isOpen) loopMgr.once(this.hide, this.display, GROUND.ms);
  }
  private readonly hide = (): void => {
    this.display.group_monsterFaceView.visible = false;
    GuideUtil.close(GUIDE);
  };
}
