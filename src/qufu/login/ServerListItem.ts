import { dropOwner, ItemRenderer, newOwnerInfo, type PartsOf } from '#engine';
import { callPlt, qufuLanTxt } from '#pub';
import { ServerMgr } from '../net/ServerMgr.ts';
import { isClosed, type ServerVo } from '../net/ServerVo.ts';

/** The picture of a server's state; none for one that is neither open nor closed. */
export function stateIcon(server: ServerVo): string {
  if (isClosed(server)) return 'dl_icn_02wh_png';
  if (server.status !== 1) return '';
  return server.isHot ? 'dl_icn_01hb_png' : 'dl_icn_03lc_png';
}

/** "Name  12服", as players speak of their servers. */
export function serverTitle(serverId: number): string {
  const { ins } = ServerMgr;
  const unit = callPlt('pid') === 11 ? '' : qufuLanTxt.k_30;
  return `${ins.getQufuName(serverId)}  ${ins.getQufuShowId(serverId)}${unit}`;
}

/** A row of the server list. */
export interface ServerListItem extends PartsOf<'ServerInfoSkin'> {}
export class ServerListItem extends ItemRenderer<ServerVo> {
  evtObInfo = newOwnerInfo();

  protected override onAdded(): void {
    super.onAdded();
    ServerMgr.ins.on(ServerMgr.SERVER_NAME_CHANGE, this.showName, this);
  }
  protected override onRemoved(): void {
    super.onRemoved();
    dropOwner(this);
  }

  protected override dataChanged(): void {
    const { data } = this;
    if (!data) return;
    this.showName();
    this.imgNew.visible = data.isNew && !isClosed(data);
    this.txtState.source = stateIcon(data);
  }

  private showName(): void {
    // A test page has one server, whatever its id.
    if (this.data) this.txtServer.text = serverTitle(js_gameVars.useTest ? 1 : this.data.serverId);
  }
}
