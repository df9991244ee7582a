import { fill } from '#pub';
import { closeWithTapBeside } from '#common/notices/closeWithTapBeside';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { wedRoom } from '#module/house/WedRoomModel';
import { wedBossModel } from './WedBossModel.ts';

/** The row of `sysMSG` with a friend's call for help. */
const CALL = 20_603;

/** A friend asks for help with his boss. */
export class WedBossMsgView extends View('WedBossMsgSkin') {
  override onOpen(friend?: { readonly id: number; readonly name: string }): void {
    this.txtInfo.textFlow = fill(config.sysMSG.get(CALL)?.des ?? '', friend?.name ?? '');
    this.btnGo.clk(() => {
      if (friend) this.follow(friend.id);
      this.close();
    }, this);
    closeWithTapBeside(this);
  }
  private follow(id: number): void {
    wedBossModel.linkIdx = true;
    wedBossModel.linkPlayerId = id;
    wedRoom.travel.visit(id);
  }
}
