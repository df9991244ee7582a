import { getTimer } from '#engine';
import { isWaiting, loopMgr, netSender, observer } from '#pub';
import type { BonusData } from '#protocol/item';
import type { Answers, Msg } from '#protocol/wire';
import { attack } from '#battle/display/targets';
import { fightModel } from '#battle/FightModel';
import { runningPlay } from '#battle/play/runningPlay';
import { BaseModel } from '#core/BaseModel';
import { PLAY_CHANGED } from '#core/events';
import { WIN_PAGE_LEFT } from '#battle/events';
import { ui } from '#core/views/UIMgr';
import type { Role } from '#scene/unit/Role';
import { map } from '#scene/world';
import { TOWER_FIGHT_BEGUN, TOWER_FIGHT_WON, TOWER_FLOOR_CHANGED } from './events.ts';
import { TowerAlertRuneView } from './TowerAlertRuneView.ts';
import type { TowerModel } from './TowerModel.ts';

const TARGET_AFTER_MS = 100;
const DROPS_AFTER_MS = 600;
const PAGE_AFTER_MS = 1000;
const PICK_UP_MS = 2000;
/** The `win` of a result whose rewards drop on the map, without a result page. */
const DROPS = 3;

/** The fight for a floor. Its timers end with the play. */
export class TowerFightModel extends BaseModel {
  /** The start message of the last fight. */
  vo: Answers['n_2710'] | null = null;
  private boss: Role | null = null;
  /** The rune slot that a victory on this floor opens. */
  private runeSlot: number | undefined;

  constructor(private readonly tower: TowerModel) {
    super();
    observer.on(PLAY_CHANGED, () => (this.boss = null), this);
  }

  n_2710(start: Msg<2710>): void {
    this.vo = start;
    this.tower.portId = start.portId;
    const [slot, level] = this.tower.getNextRuneOpenLvl() ?? [];
    this.runeSlot = level === start.portId ? slot : undefined;
    this.boss = map.units.getRole(start.bossId) ?? null;
    loopMgr.once(() => this.askPkBoss(), runningPlay, TARGET_AFTER_MS);
    observer.post(TOWER_FLOOR_CHANGED);
    observer.post(TOWER_FIGHT_BEGUN, start);
  }

  /** Sends the hero after the boss. */
  askPkBoss(): void {
    if (this.boss) attack(this.boss.onlyId!);
  }

  n_2711({ win, rewards }: Msg<2711>): void {
    const won = rewards ?? [];
    if (!win) void fightModel.showResult(false);
    else if (win === DROPS) this.drop(won);
    else loopMgr.once(() => this.passed(won), runningPlay, PAGE_AFTER_MS, false);
    observer.post(TOWER_FLOOR_CHANGED);
  }

  private passed(rewards: readonly BonusData[]): void {
    // The player is on his way out: the next floor would bring him back.
    if (isWaiting('c_1053')) return;
    if (this.runeSlot) void this.showRuneSlot(this.runeSlot, rewards);
    else this.goOn(rewards);
    observer.post(TOWER_FIGHT_WON);
  }
  private async showRuneSlot(slot: number, rewards: readonly BonusData[]): Promise<void> {
    const { visit } = runningPlay;
    this.runeSlot = undefined;
    await ui.popup(TowerAlertRuneView, { params: [slot] }).waitClose();
    if (visit === runningPlay.visit && !isWaiting('c_1053')) this.goOn(rewards);
  }
  private goOn(rewards: readonly BonusData[]): void {
    if (this.tower.isOpenFast && this.tower.hasNextFloor) {
      netSender.c_2715();
      observer.post(WIN_PAGE_LEFT);
    } else void fightModel.showResult(true, { rewards });
  }

  /** Lets the rewards fall where the boss stood. The place is stored first: his body may be gone by then. */
  private drop(rewards: readonly BonusData[]): void {
    const { boss } = this;
    if (!boss) return;
    const place = { x: boss.x, y: boss.y };
    const fall = async (): Promise<void> => {
      await map.item.dropGoods(rewards, place, 0);
      await map.item.pickDrops(place, getTimer() + PICK_UP_MS);
      await map.item.moveToPlayer();
    };
    loopMgr.once(() => void fall(), runningPlay, DROPS_AFTER_MS, false);
  }
}
