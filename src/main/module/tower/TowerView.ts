/*
 * Shows the player's progress in the tower, drawn from towerModel; the page keeps no progress of
 * its own. Opening it wires the buttons, subscribes to the two tower events, draws what the model
 * holds and then asks the server for fresh data. Either event runs the full draw, which ends with
 * the tower picture, while a change of the stage's size redraws only that picture. The picture
 * shows a group of three floors and moves to the next group once the third is cleared.
 */
import { Module } from '#core/jumps/modules';
import { fill, lanTxt, netSender, observer } from '#pub';
import { RewardState } from '#core/items/rewardState';
import { linkModel } from '#core/jumps/LinkModel';
import { gridModel } from '#core/items/GridModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { TOWER_CHANGED, TOWER_DAY_CHANGED } from './events.ts';
import { TowerRed } from './tables.ts';
import { TowerGetView } from './TowerGetView.ts';
import { towerModel } from './TowerModel.ts';
import { TowerRankView } from './TowerRankView.ts';
import { TowerRuneView } from './TowerRuneView.ts';
import { TowerRwdPreView } from './TowerRwdPreRender.ts';
import { TowerTurnView } from './TowerTurnView.ts';

const DOT = { right: 3, top: 10 };
const ASSIST_STAGE = 2;
/**
 * The skin's three labels and three lights are tied to this number, so it can't change without
 * them.
 */
const STOREYS = 3;
/** What stands below the three storeys: the entrance, or another storey. */
const Base = {
  entrance: { group: 33, x: 0, y: 376, label: { x: 93, y: 583 } },
  storey: { group: 113, x: 14, y: 376, label: { x: 83, y: 530 } },
} as const;
/**
 * The arrow's place at the lowest storey. Each storey above it subtracts `step`, which gives y
 * 533, 389 and 245; `first` replaces all this while floor 1 is ahead.
 */
const Arrow = { x: 26, y: 533, step: 144, first: { x: 36, y: 587 } } as const;
const Font = { passed: 'wjzt_numb_1_fnt', ahead: 'wjzt_numb_2_fnt' } as const;

/** The rune tower with the player's place in it. */
export class TowerView extends View('TowerSkin') {
  override onOpen(): void {
    this.btnFight.clk(() => towerModel.toFight(), this);
    this.btnDayAwd.clk(this.openDayReward, this);
    this.btnTurn.clk(() => {
      ui.popup(TowerTurnView, { layoutOffset: { horizontalCenter: 0, top: 0 } });
    }, this);
    this.btn_slph.clk(() => ui.popup(TowerRankView), this);
    this.btnRune.clk(() => ui.popup(TowerRuneView), this);
    this.lblRewards.clk(() => ui.popup(TowerRwdPreView), this);
    this.txtTo.textFlow = fill('<u>{0}</u>', lanTxt.k_1185);
    this.txtTo.clk(() => linkModel.doLinkTo(Module.rune), this);
    this.bindRedCtrl(TowerRed.dayReward, { ctrl: this.btnDayAwd, pos: DOT });
    this.bindRedCtrl(TowerRed.turntable, { ctrl: this.btnTurn, pos: DOT });
    this.assist.setData(ASSIST_STAGE);
    for (const event of [TOWER_CHANGED, TOWER_DAY_CHANGED]) observer.on(event, this.draw, this);
    // Drawing before the request fills the page at once, without waiting for an answer.
    this.draw();
    netSender.c_2701();
  }
  override onStageResize(): void {
    this.drawTower();
  }

  private draw(): void {
    const { curLvl, kstz, dayInfo } = towerModel;
    const next = curLvl + 1;
    const hasNext = !!towerModel.getCfgByLv(next);
    this.txtCur.text = towerModel.getChapterInfo(curLvl).port + 1;
    this.grpCur.visible = this.btnFight.enabled = hasNext;
    this.lblTop.visible = !hasNext;
    const chapter = config.portTower.get(towerModel.getChapter(next));
    this.list_rewards.setDataArr(gridModel.getGridVoList(chapter?.reward));
    this.btnFight.label = kstz <= 1 ? lanTxt.k_1881 : lanTxt.k_383;
    // An unmet reward hides both the button and its group; a claimed one stays visible, so that a
    // tap can still explain itself.
    const hasReward = dayInfo.status !== RewardState.unmet;
    this.btnDayAwd.visible = this.group_dayAwd.visible = hasReward;
    const states = [lanTxt.k_1183, lanTxt.k_1189, lanTxt.k_196];
    // The status is the index into the texts, and a status outside the list falls back to the
    // first one.
    this.lblGet.text = states[dayInfo.status] ?? lanTxt.k_1183;
    this.showRuneSlot();
    this.drawTower();
  }

  private showRuneSlot(): void {
    const [slot, level] = towerModel.getNextRuneOpenLvl() ?? [];
    // With no further slot the empty array leaves `level` undefined, and the lock group takes the
    // place of the label and the button.
    const hasSlot = level !== undefined;
    this.lblRuneIdx.visible = this.btnRune.visible = hasSlot;
    this.grp_lock.visible = !hasSlot;
    if (!hasSlot) return;
    const { port } = towerModel.getChapterInfo(level);
    this.lblRuneIdx.text = `${port}${lanTxt.k_833}${lanTxt.k_1186}${slot}${lanTxt.k_1187}`;
  }

  private drawTower(): void {
    const { curLvl } = towerModel;
    // At the top the player stays on the last floor.
    const next = towerModel.getCfgByLv(curLvl + 1) ? curLvl + 1 : curLvl;
    // Places the next floor within its group of three. With 4 floors cleared, next is 5, storey is
    // 1 and below is 3, so the middle storey is the present one.
    const storey = (next - 1) % STOREYS;
    const below = STOREYS * Math.floor((next - 1) / STOREYS);
    const isLowest = next <= STOREYS;
    const base = isLowest ? Base.entrance : Base.storey;
    const { grpTower, imgTower1, lblTower1, lblTower2, lblTower3, arrow } = this;
    grpTower.y = base.group;
    imgTower1.source = !isLowest ? 'wjzt_bg_01_png' : next === 1 ? 'wjzt_bg_04_png' : 'wjzt_bg_006_png';
    Object.assign(imgTower1, { x: base.x, y: base.y });
    Object.assign(lblTower1, base.label);
    const { port } = towerModel.getChapterInfo(below);
    [lblTower1, lblTower2, lblTower3].forEach((label, i) => {
      label.text = port + i + 1;
      // The table may end inside a group, so labels beyond its last floor are hidden.
      label.visible = !!towerModel.getCfgByLv(below + i + 1);
      // The comparison is strict: the floor the player stands before keeps the font for floors
      // ahead.
      label.font = storey > i ? Font.passed : Font.ahead;
    });
    // While floor 1 is ahead the arrow stands at the entrance, and no storey is lit. In the lowest
    // group, light 1 therefore stays off.
    this.imgLight1.visible = below > 0 && storey === 0;
    this.imgLight2.visible = storey === 1;
    this.imgLight3.visible = storey === 2;
    arrow.x = next === 1 ? Arrow.first.x : Arrow.x;
    arrow.y = next === 1 ? Arrow.first.y : Arrow.y - Arrow.step * storey;
  }

  private openDayReward(): void {
    if (towerModel.dayInfo.status === RewardState.claimed) ui.showMsg(lanTxt.k_1190);
    else if (!towerModel.curLvl) ui.showMsg(lanTxt.k_1191);
    else ui.popup(TowerGetView);
  }
}
