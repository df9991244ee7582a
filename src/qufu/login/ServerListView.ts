import { ItemRenderer, type ItemTap, Ev, type PartsOf } from '#engine';
import { pageSize, qufuLanTxt } from '#pub';
import { QufuPopup } from '../frame/QufuPopup.ts';
import { ServerMgr } from '../net/ServerMgr.ts';
import type { ServerVo } from '../net/ServerVo.ts';

interface Tab {
  name: string;
  /** The page of the list service; none for the servers where the account has played. */
  page?: number;
}

export interface ServerTab extends PartsOf<'ServerTabSkin'> {}
export class ServerTab extends ItemRenderer<Tab> {
  protected override dataChanged(): void {
    this.txtLabel.text = this.data?.name ?? '';
  }
}

/** The choice of the server: the last ones, then all of them page by page. */
export interface ServerListView extends PartsOf<'ServerListSkin'> {}
export class ServerListView extends QufuPopup {
  private choose: (server: ServerVo) => void = () => {};
  private tab?: Tab;

  constructor() {
    super();
    this.skinName = 'ServerListSkin';
  }

  override onOpen(choose: (server: ServerVo) => void): void {
    this.choose = choose;
    this.tabs.on(Ev.ITEM_TAP, ({ data }: { data: ItemTap<Tab> }) => void this.open(data.item), this);
    this.servers.on(Ev.ITEM_TAP, ({ data }: { data: ItemTap<ServerVo> }) => this.chosen(data.item), this);
    const tabs = this.makeTabs();
    this.tabs.setDataArr(tabs);
    this.tabs.selectedIndex = 0;
    void this.open(tabs[0]!);
  }

  private makeTabs(): Tab[] {
    const { oldServerList, serverMessge } = ServerMgr.ins;
    const { opendSize = 0, size = 0 } = serverMessge ?? {};
    const count = js_gameVars.isWhite ? size : opendSize;
    const pages = Array.from({ length: Math.max(1, Math.ceil(count / pageSize)) }, (_, page): Tab => {
      const last = Math.min(count || pageSize, (page + 1) * pageSize);
      return { name: `${page * pageSize + 1}-${last}${qufuLanTxt.k_30}`, page };
    }).reverse();
    return Object.keys(oldServerList).length ? [{ name: qufuLanTxt.k_301 }, ...pages] : pages;
  }

  private async open(tab: Tab): Promise<void> {
    this.tab = tab;
    const { ins } = ServerMgr;
    if (tab.page === undefined) {
      const played = Object.values(ins.oldServerList).sort((a, b) => b.loginTime - a.loginTime);
      this.showServers(played);
      return;
    }
    // The test page's entry stands for the list service that it doesn't have.
    if (js_gameVars.useTest || !js_gameVars.isFlag) return this.showServers(ins.serverMessge?.serverDicVos);
    this.showServers([], qufuLanTxt.k_302);
    const failure = await ins.requsetPageServers(tab.page).then(
      () => '',
      (error: Error) => error.message,
    );
    if (this.tab === tab && this.stage) this.showServers(ins.serverMessge?.serverDicVos, failure);
  }

  /** `text` is shown instead of servers while they are loading, or if that failed. */
  private showServers(servers: readonly ServerVo[] = [], text = ''): void {
    this.servers.setDataArr(text ? [] : servers);
    this.servers.scrollV = 0;
    this.txtEmpty.text = text;
  }

  private chosen(server: ServerVo): void {
    this.choose(server);
    this.close();
  }
}
