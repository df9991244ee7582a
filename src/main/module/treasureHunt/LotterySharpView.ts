import { lanTxt, netSender } from '#pub';
import { classNamed } from '#core/views/classes';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';

const GUILD_CHANNEL = 2;

interface Share {
  send(): void;
  /** Views that close before the chat opens. */
  readonly closes: readonly string[];
}
const summonResults = ['GodCallSureView', 'GodHeightCallSuccessView'];
/** By the notice that appears in the chat. */
const shares: Readonly<Record<number, Share>> = {
  20261: { send: () => netSender.c_3808(), closes: ['LotteryMainView', 'ItemRwdView'] },
  20262: { send: () => netSender.c_9963(), closes: summonResults },
  20263: { send: () => netSender.c_10708(), closes: summonResults },
};
export const HUNT_NOTICE = 20_261;

/** Asks before the rewards of a hunt or a summons are shared in the guild chat. */
export class LotterySharpView extends View('LotterySharpSkin') {
  override onOpen(noticeId = 0): void {
    const isHunt = noticeId === HUNT_NOTICE;
    this.LblMsg.textFlow = isHunt ? lanTxt.k_1946 : lanTxt.k_1957;
    this.bgView.title = isHunt ? lanTxt.k_1958 : lanTxt.k_1959;
    this.btncal.clk(() => this.close(), this);
    this.btnSure.clk(() => this.share(noticeId), this);
  }

  private share(noticeId: number): void {
    const share = shares[noticeId];
    if (!share) return;
    share.send();
    for (const name of share.closes) ui.closeByName(name);
    this.close();
    ui.show(classNamed('ChatView'), { params: [GUILD_CHANNEL] });
  }
}
