import type { PartsOf } from '#engine';
import { lanTxt, loopMgr, netSender } from '#pub';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { commonNum, config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import type { Component } from '#core/views/Component';
import { ui } from '#core/views/UIMgr';
import { wedBossModel } from '#module/houseBoss/WedBossModel';
import { houseAsks } from './houseAsks.ts';
import { standOnMap } from './standOnMap.ts';
import { HouseConst } from './tables.ts';
import { wedRoom } from './WedRoomModel.ts';

const PLACE = { x: 1880, y: 1320 } as const;
/** While a boss is overdue, its state is requested again and again after this time. */
const REQUEST_AGAIN_MS = 5000;

type Panel = Pick<PartsOf<'WedRoomMainSkin'>, 'lblBossName' | 'imgBossIcon' | 'lblEndTime' | 'imgStatus'>;

/** The boss of the shown house: its panel, and its figure on the map while it is alive. */
export class HouseBoss {
  private figure: Component | null = null;

  constructor(private readonly panel: Panel) {}

  show(): void {
    const { lblBossName, imgBossIcon, lblEndTime, imgStatus } = this.panel;
    const { isBossOpen, bossHp, bossAliveTime } = wedBossModel;
    const row = config.monster.get(commonNum(HouseConst.boss));
    const lives = bossHp > 0;
    const isAway = !lives && bossAliveTime > svrTmModel.serverTime;
    lblBossName.text = row?.name;
    imgBossIcon.source = row ? ResNameUtil.getMonsterHead(row.res) : null;
    imgStatus.source = lives ? null : isAway ? 'gwgc_bq_yzb_png' : 'gwgc_bq_ytp_png';
    countDownTo(lblEndTime, isAway ? bossAliveTime : 0, isAway ? lanTxt.k_2307 : '', () => this.due(isAway));
    if (lives) lblEndTime.text = lanTxt.k_2306;
    this.showFigure(isBossOpen && lives);
  }
  private showFigure(shows: boolean): void {
    if (shows && !this.figure) {
      this.figure = houseAsks.bossFigure();
      if (this.figure) standOnMap(this.figure, PLACE);
    }
    if (!shows) this.clearFigure();
  }
  /** Requests the boss when it should be back: at once when the countdown ends, later from time to time. */
  private due(hasJustCome: boolean): void {
    const { isBossOpen, bossHp } = wedBossModel;
    if (!isBossOpen || bossHp > 0) return;
    if (hasJustCome) this.ask();
    else loopMgr.once(this.ask, this, REQUEST_AGAIN_MS);
  }
  private ask(): void {
    if (wedRoom.visitInfo) netSender.c_9166(wedRoom.visitInfo.playerId);
  }

  strike(): void {
    if (wedBossModel.bossHp <= 0) return ui.showMsg(lanTxt.k_2309);
    if (wedRoom.visitInfo) netSender.c_9168(wedRoom.visitInfo.playerId);
  }

  private clearFigure(): void {
    this.figure?.removeSelf();
    this.figure = null;
  }
  clear(): void {
    loopMgr.clearAll(this);
    this.clearFigure();
  }
}
