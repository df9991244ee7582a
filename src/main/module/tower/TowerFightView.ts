/*
 * Draws the running floor fight from the start message that towerModel.fighModel keeps in vo. The
 * model stores vo before it posts TOWER_FIGHT_BEGUN, so draw finds the new fight there, and it
 * splits the work into boss bar, floor with rewards, and countdown. TOWER_FIGHT_WON hides the bar
 * and the time until the next start message. Alongside, a loop keeps the hero on the boss, and the
 * cheer label and quick-fight switch follow their own events.
 */
import { CDUtil, lanTxt, loopMgr, netSender, observer, StringUtil } from '#pub';
import { FightDisplay } from '#battle/display/FightDisplay';
import { heroIsIdle } from '#battle/display/targets';
import { gridModel } from '#core/items/GridModel';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { map } from '#scene/world';
import { CHEERS_CHANGED, TOWER_FAST_CHANGED, TOWER_FIGHT_BEGUN, TOWER_FIGHT_WON } from './events.ts';
import { TowerCheerView } from './TowerCheerView.ts';
import { towerModel } from './TowerModel.ts';

const IDLE_CHECK_MS = 500;
/** The stage kind of borrowed goddesses. */
const ASSIST_STAGE = 2;
const BOSS_BAR_LAYERS = 5;
const SHOWN_REWARDS = 3;
/** The x of the rewards when no rune slot is announced beside them. */
const CENTRED_REWARDS_X = 162;

/** The fight for a floor: its boss, its time limit, its rewards, and the cheers. */
export class TowerFightView extends View('TowerFightSkin', FightDisplay) {
  override onOpen(): void {
    this.btnZw.clk(() => ui.popup(TowerCheerView), this);
    observer.on(TOWER_FIGHT_WON, this.hideFight, this);
    observer.on(TOWER_FIGHT_BEGUN, this.draw, this);
    observer.on(CHEERS_CHANGED, this.showCheers, this, true);
    observer.on(TOWER_FAST_CHANGED, this.showFast, this, true);
    // The switch goes out as 1 or 0. The state shown comes from towerModel, which n_2758 updates
    // before TOWER_FAST_CHANGED leads to showFast.
    this.fastView.bind((on) => netSender.c_2716(Number(on)), this);
    this.fastView.visible = towerModel.openFast;
    this.assistFight.setData(ASSIST_STAGE);
    loopMgr.loop(this.checkAttack, this, IDLE_CHECK_MS);
    // Covers a fight that began before the view opened, whose TOWER_FIGHT_BEGUN it could not hear.
    this.draw();
  }
  override destroy(): void {
    this.stopTime();
  }

  private checkAttack(): void {
    // Brings a hero who has gone idle back to the fight. Without a known boss, askPkBoss does
    // nothing.
    if (heroIsIdle()) towerModel.fighModel.askPkBoss();
  }
  private showCheers(): void {
    this.btnZw.label = towerModel.txtEffect();
  }
  private showFast(): void {
    this.fastView.btnCheck.selected = towerModel.isOpenFast;
  }
  private hideFight(): void {
    this.bossBar.visible = false;
    this.stopTime();
  }

  private draw(): void {
    const { vo } = towerModel.fighModel;
    // No start message has come yet; TOWER_FIGHT_BEGUN will call again.
    if (!vo) return;
    this.showBoss(vo.bossId, vo.portId);
    this.showFloor(vo.portId);
    this.showTime(vo.endTime);
  }

  private showBoss(bossId: number, level: number): void {
    this.bossBar.visible = true;
    const unit = map.units.getRole(bossId);
    // The floor's monsterId is a key of portMonster, whose boss is the key of the monster table. A
    // gap anywhere on the way gives 0 and an empty name.
    const id = config.portMonster.get(towerModel.getCfgByLv(level)?.monsterId)?.boss ?? 0;
    // The hit points come from the unit on the map. If it isn't there, the bar keeps its former
    // data, but the name below is still set.
    if (unit)
      this.bossBar.setData({ onlyId: bossId, id, maxHp: unit.maxHp, hp: unit.curHp, count: BOSS_BAR_LAYERS });
    this.bossBar.txtName.text = `${config.monster.get(id)?.name ?? ''}  ${towerModel.floorText(level)}`;
  }

  private showFloor(level: number): void {
    const chapter = config.portTower.get(towerModel.getChapter(level));
    const mapName = config.map.get(map.data.mapId)?.name ?? '';
    this.lbl_fuBenName.text = chapter
      ? StringUtil.substitute(lanTxt.k_1221, mapName, towerModel.floorText(level))
      : mapName;
    this.list_rewards.setDataArr(gridModel.getGridVoList(chapter?.reward.slice(0, SHOWN_REWARDS)));
    // Once every slot is open there is no next one: both values are undefined, so the comparison
    // below hides the announcement and the rewards move to the centre.
    const [slot, opens] = towerModel.getNextRuneOpenLvl() ?? [];
    this.txtZw.text = `${lanTxt.k_832}${slot ?? ''}${lanTxt.k_1181}`;
    this.group_right.visible = opens === level;
    this.group_left.x = this.group_right.visible ? 0 : CENTRED_REWARDS_X;
  }

  private showTime(endTime: number): void {
    // Both times are in milliseconds and on the server's clock, so the device's clock doesn't
    // matter. With 90400 left, the countdown starts at 90 seconds.
    const left = endTime - svrTmModel.serverTime;
    this.timeGrp.visible = left > 0;
    if (left > 0)
      CDUtil.ins.addTxt(this.txtTimeDown, Math.round(left / 1000), this.stopTime, this, lanTxt.k_1182);
    else this.stopTime();
  }
  /**
   * Runs when the time is up, on victory and on closing. It takes the text field out of CDUtil, so
   * that no countdown goes on writing to it.
   */
  private stopTime(): void {
    this.timeGrp.visible = false;
    this.txtTimeDown.text = '';
    CDUtil.ins.remove(this.txtTimeDown);
  }
}
