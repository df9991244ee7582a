import { getTimer } from '#engine';
import { DateUtil, lanTxt, loopMgr, observer, StringUtil } from '#pub';
import { USUAL_LAYERS } from '#common/battle/MoreHpBarView';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { HP_CHANGED } from '#scene/events';
import type { Role } from '#scene/unit/Role';
import { answerBattle, battleAsks } from '../asks.ts';
import { runningPlay } from '../play/runningPlay.ts';

export interface BossLife {
  /** The unit whose life the bar follows. */
  readonly onlyId?: number;
  /** The boss's row of the monster table. */
  readonly id: number;
  readonly maxHp: number;
  readonly hp: number;
  /** Layers of the bar. */
  readonly count?: number;
  /** The bar is a countdown and shows no life: `hp` is the seconds that are left of `maxHp`. */
  readonly isTime?: boolean;
}

const USUAL_PLACE = { horizontalCenter: 0, top: 124 };
const TICK = 500;

const lifeOf = ({ onlyId, roleInfo, maxHp, curHp }: Role): BossLife => ({
  onlyId: onlyId!,
  id: roleInfo.basicInfo.id,
  maxHp,
  hp: curHp,
});

/** A boss's portrait, name and life: a part of a display, or alone over a replay. */
export class BossHpBarView extends View('BossHpBarSkin') {
  override anima = 0;
  override autoHideBackground = false;
  private followed: number | undefined;

  override onOpen(life?: BossLife): void {
    observer.on(HP_CHANGED, this.hpChanged, this);
    if (life) this.setData(life);
  }

  follow(unit: Role, count?: number): void {
    this.setData({ ...lifeOf(unit), count });
  }

  setData({ onlyId, id, maxHp, hp, count, isTime }: BossLife): void {
    const { morehpBar } = this;
    const row = config.monster?.get(id);
    this.txtName.text = row?.name ?? '';
    this.imgIcon.source = row ? ResNameUtil.getMonsterHead(row.res) : null;
    this.txtTitle.visible = false;
    this.followed = isTime ? undefined : onlyId;
    morehpBar.hpbarnum = count || USUAL_LAYERS;
    morehpBar.totalHp = maxHp;
    morehpBar.initHP(hp);
    loopMgr.clear(this.showTime, this);
    if (isTime) loopMgr.loop(this.showTime, this, TICK, true, false, getTimer() + hp * 1000);
  }

  /** A few words at the right of the name. */
  setTitle(text: string): void {
    this.txtTitle.text = text;
    this.txtTitle.visible = true;
  }

  private hpChanged(onlyId: number, hp: number, maxHp: number): void {
    if (onlyId !== this.followed) return;
    this.morehpBar.totalHp = maxHp;
    this.morehpBar.setHp(hp);
  }

  private showTime(end: number): void {
    const seconds = Math.max(0, Math.ceil((end - getTimer()) / 1000));
    this.morehpBar.setHp(seconds);
    this.morehpBar.txtPercent.text = DateUtil.getTimeStrHMS(seconds);
    if (!seconds) loopMgr.clear(this.showTime, this);
  }
}

answerBattle({
  bossBar(unit, _again, layoutOffset = USUAL_PLACE) {
    // The second call comes after a wait, in which the unit may have gone.
    if (!unit.roleInfo) return;
    const bar = runningPlay.show(BossHpBarView, { params: [lifeOf(unit)], layoutOffset });
    if (userModel.playsType === Play.stageBoss)
      bar.setTitle(StringUtil.substitute(lanTxt.bossBarStage, battleAsks.stage()));
  },
  closeBossBar: () => ui.closeByName(BossHpBarView),
});
