import { ticker } from '#engine';
import { endWaits, fill, lanTxt, observer } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { config } from '#core/tables/config';
import { PLAY_CHANGED, REFUSED, STATE_AGAIN } from '#core/events';
import type { GridKey } from '#core/items/gridSource';
import type { Msg } from '#protocol/wire';
import { heroModel, PROPS_GAINED } from '#core/player/HeroModel';
import type { PropVo } from '#core/player/PropUtil';
import { IdleTypes, Play } from '#core/play/playTypes';
import { LAYER, ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { NoticeTipMsg } from './NoticeTipMsg.ts';
import { gainColumn } from './GainColumn.ts';
import { GetItemTipView } from './GetItemTipView.ts';
import { LostGains } from './LostGains.ts';
import { MarqueeQueue } from './MarqueeQueue.ts';
import { type NoticeInfo, type NoticeMsg, NoticeType } from './noticeRecords.ts';
import { PropsTipsView } from './PropsTipsView.ts';
import { RewardTipsView } from './RewardTipsView.ts';
import { SystemMarqueeTipsView } from './SystemMarqueeTipsView.ts';
import { SystemTipsView, TipLook } from './SystemTipsView.ts';
import { UseGains } from './UseGains.ts';

/** Where notices stand, from the top of the stage. */
const TOP = { centre: 300, lines: 620 };

/** Whether the hero is on the field or in the city, where he has nothing to lose. */
const isIdle = (play: number): boolean => play === Play.novice || IdleTypes.includes(play);

const ofTable = (id: number, values: readonly unknown[]): string =>
  fill(config.sysMSG?.get(id)?.des, ...values).markup;

/** Shows notices of the server, refusals and gains: everything short that stands outside the chat. */
export class MsgModel extends BaseModel {
  readonly marquee = new MarqueeQueue();
  readonly useGains = new UseGains((gains) => this.showModuleRwdTipsView(gains));
  private readonly lostGains = new LostGains((gains) => this.showModuleRwdTipsView(gains));
  /** The text of a notice. The chat replaces this by a function that can also name players and items. */
  noticeText: (notice: NoticeInfo) => string = ({ noticeId, replaces }) => ofTable(noticeId, replaces ?? []);

  /** Set by the settings: what the player doesn't want to see. */
  hides = { marquee: (): boolean => false, drops: (): boolean => false };
  /** The play in which the player was when he lost the connection; 0 while he has it. */
  private interruptedPlay = 0;

  constructor() {
    super();
    observer.on(PLAY_CHANGED, this.playChanged, this);
    observer.on(REFUSED, this.showRefusal, this);
    observer.on(STATE_AGAIN, this.explainExit, this);
    // What was sent on the lost connection gets no answer any more, and the screens show what has come of it.
    observer.on(STATE_AGAIN, () => endWaits(), this);
    heroModel.on(PROPS_GAINED, this.showPropsTipsView, this);
  }

  // ---- texts ----

  /** A notice of the server: runs through the strip at the top or pops up in the middle, by its row. */
  showSystemTips({ notice }: NoticeMsg): void {
    const row = notice && config.sysMSG?.get(notice.noticeId);
    if (!row) return;
    const text = this.noticeText(notice);
    if (row.type === NoticeType.marquee || row.type === NoticeType.play) {
      // In the background all notices of an hour would wait for the player's return. The chat has them, too.
      if (this.hides.marquee() || ticker.stalled) return;
      this.marquee.add(text, row.type === NoticeType.play ? row.sence : 0);
      this.openMarquee();
      return;
    }
    // The server refuses requests by such notices, so nothing waits for an answer any more.
    if (row.type === NoticeType.centre) endWaits();
    // All other notices ask the player to act.
    this.showTip(text, row.type === NoticeType.centre ? TipLook.usual : TipLook.call);
  }

  private showTip(text: string, look: TipLook): void {
    const layoutOffset = { horizontalCenter: 0, top: TOP.centre };
    ui.addTo(SystemTipsView, { params: [text, look], layoutOffset }, LAYER.tip);
  }

  private openMarquee(): void {
    if (!this.marquee.has(userModel.playsType)) return;
    ui.addTo(SystemMarqueeTipsView, { params: [this.marquee] }, LAYER.tip);
  }
  /** Takes the strip away, with all that waits for it. */
  endMarquee(): void {
    this.marquee.clear();
    ui.closeByName(SystemMarqueeTipsView);
  }
  private playChanged(_old: number, play: number): void {
    this.marquee.enter(play);
    this.openMarquee();
  }

  /** `notice` is the id of a row of `sysMSG`, or a text. `values` fill its placeholders. */
  showNoticeTips(notice: number | string, ...values: unknown[]): void {
    const text = typeof notice === 'number' ? ofTable(notice, values) : fill(notice, ...values).markup;
    if (!text) return;
    const layoutOffset = { horizontalCenter: 0, top: TOP.lines };
    ui.addTo(NoticeTipMsg, { params: [text], layoutOffset }, LAYER.tip);
  }

  /** The login of a reconnection. */
  n_1004(): void {
    this.interruptedPlay ||= userModel.playsType;
    this.lostGains.noteBefore();
  }
  /** After a reconnection the server may have sent the player back to the field. */
  private explainExit(): void {
    const { interruptedPlay } = this;
    this.interruptedPlay = 0;
    if (interruptedPlay && !isIdle(interruptedPlay) && isIdle(userModel.playsType))
      this.showTip(lanTxt.playInterrupted, TipLook.usual);
  }

  private showRefusal(text: string): void {
    endWaits();
    ui.showMsg(text);
  }

  /** Shows why something can't be done. */
  showCenterTips(text: string): void {
    ui.showMsg(text);
  }

  // ---- gains ----

  n_1126({ rewards }: Msg<1126>): void {
    this.showModuleRwdTipsView(rewards);
  }
  /** Shows the rewards of a purchase, a quest or a play. */
  showModuleRwdTipsView(rewards: readonly GridKey[] | null | undefined): void {
    if (!rewards?.length) return;
    ui.addTo(RewardTipsView, { params: [rewards] }, LAYER.tip);
  }

  /** Shows what was picked up on the field. */
  showBattleRwdTipsView(drops: readonly GridKey[] | null | undefined): void {
    if (this.hides.drops()) return;
    for (const drop of drops ?? []) gainColumn.add(GetItemTipView.createItemTips(drop));
  }

  /** Shows how much the hero's attributes have risen. */
  showPropsTipsView(props: readonly PropVo[]): void {
    if (props.length) ui.addTo(PropsTipsView, { params: [props] }, LAYER.tip);
  }
}

export const msgModel = new MsgModel();
