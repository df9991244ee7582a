import { Tween } from '#engine';
import { loopMgr, observer } from '#pub';
import type { ChatMsg } from '#protocol/chat';
import { fitText } from '#common/controls/texts/fitText';
import { Row } from '#core/views/Row';
import { Channel } from '#module/chat/ChatModel';
import { LINE_ARRIVED } from '#module/chat/events';
import { HP_CHANGED } from '#scene/events';
import { map } from '#scene/world';
import { KF_HATRED_CHANGED } from './events.ts';
import { kfTeamModel } from './KFTeamModel.ts';

/** The x of the text in its speech bubble, and the width of both margins together. */
const TEXT = { x: 14, sides: 28 } as const;
const TIME = { short: 3000, scrolls: 3000, rests: 500 } as const;
/** Default heads, by sex: the players' own heads aren't known here. */
const HEADS = [6, 5];
const SIZES = [16, 14, 12];

/** A team member: his life, whether the boss attacks him, and what he says in the chat. The data is his id. */
export class KFTeamFightPlayerRender extends Row('KFTeamFightPlayerRenderSkin')<number> {
  override onToStage(): void {
    const { width, height } = this.group_text;
    this.group_text.mask = { x: TEXT.x, y: 0, width: width - TEXT.x, height };
    this.group_chat.touchEnabled = this.group_chat.touchChildren = false;
    observer.on(HP_CHANGED, (id: number) => id === this.data && this.showHp(), this);
    observer.on(KF_HATRED_CHANGED, this.showHatred, this);
    observer.on(LINE_ARRIVED, this.lineArrived, this);
    this.hideChat();
  }
  override destroy(): void {
    Tween.removeTweens(this.lbl_chatMsg);
  }

  protected override dataChanged(): void {
    const unit = map.units.getRole(this.data);
    if (!unit?.roleInfo) return;
    const { name, sex } = unit.roleInfo;
    this.faceView.setHeadInfo(HEADS[sex] ?? HEADS[0]!, 0);
    this.list_god.setDataArr(map.units.getRoleGoddessIds(this.data));
    fitText(this.lbl_name, name, this.lbl_name.width, SIZES);
    this.hideChat();
    this.showHatred();
    this.showHp();
  }
  private showHatred(): void {
    this.img_hatred.visible = !!this.data && kfTeamModel.hatredId === this.data;
  }
  private showHp(): void {
    const unit = map.units.getRole(this.data);
    if (unit) this.progress_hp.setValue(unit.curHp, unit.maxHp, false, false);
  }

  // ---- the member's chat lines ----

  private lineArrived({ channel, chat }: ChatMsg): void {
    if (channel !== Channel.team || !chat || chat.senderId !== this.data) return;
    const { group_chat, lbl_chatMsg } = this;
    Tween.removeTweens(lbl_chatMsg);
    loopMgr.clear(this.hideChat, this);
    group_chat.visible = true;
    // `chat.msg` is markup already.
    lbl_chatMsg.width = NaN;
    lbl_chatMsg.textFlow = chat.msg;
    lbl_chatMsg.x = TEXT.x;
    const beyond = lbl_chatMsg.textWidth + TEXT.sides - group_chat.width;
    if (beyond > 0)
      Tween.get(lbl_chatMsg)
        .to({ x: TEXT.x - beyond }, TIME.scrolls)
        .wait(TIME.rests)
        .call(() => this.hideChat());
    else loopMgr.once(this.hideChat, this, TIME.short);
  }
  private hideChat(): void {
    this.group_chat.visible = false;
  }
}
