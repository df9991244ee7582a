import { BasePlt, type Goods } from '../BasePlt.ts';

/** The object that the native app puts into the page. All arguments are JSON texts. */
interface Sdk {
  /** Asks for the account; its token comes as host event 1. */
  toLogin?(): void;
  toPay?(order: string): void;
  toReport?(report: string): void;
  toShare?(share: string): void;
  toLoginOut?(): void;
}

interface Namespace {
  itemModel?: { getCountById(id: number): number };
}

/** The currency that players buy. */
const DIAMOND = 1;

export class LorvanPlt extends BasePlt {
  readonly sdk = (globalThis as { lorvanSDK?: Sdk }).lorvanSDK;

  override onCreateRole(): void {
    this.report('createRole');
  }

  override onEnterGame(): void {
    this.report('enterServer');
  }

  override roleLvlUp(): void {
    this.report('levelUp');
  }

  override getHasLoginOut(): boolean {
    return true;
  }

  toLogin(): void {
    this.sdk?.toLogin?.();
  }

  /** Lets the player send a link to the game, which carries the query. */
  toShare(share: { readonly shareScene?: number; readonly query?: string }): void {
    this.sdk?.toShare?.(JSON.stringify(share));
  }

  toLoginOut(): void {
    this.sdk?.toLoginOut?.();
  }

  protected override order(goods: Goods, type: number, param?: unknown): void {
    this.sdk?.toPay?.(this.orderText(goods, type, param));
  }
  protected orderText(goods: Goods, type: number, param: unknown): string {
    const { roleId = '', roleName, roleLevel = 0, serverId } = this.data;
    const extra = {
      operateId: js_gameVars.platform,
      type,
      productId: goods.id,
      param,
      playerId: roleId,
    };
    const order = {
      // The channel charges whole currency units.
      amount: Math.round(goods.price / 100),
      billno: `${roleId}${Date.now()}${Math.floor(Math.random() * 100)}`,
      extrainfo: JSON.stringify(extra),
      subject: '钻石',
      istest: '',
      roleid: roleId,
      rolename: roleName,
      rolelevel: String(roleLevel),
      serverid: serverId,
      uid: '',
      productid: goods.id,
    };
    return JSON.stringify(order);
  }

  /** The names of the fields are the channel's. */
  private report(scene: 'enterServer' | 'createRole' | 'levelUp'): void {
    const { data } = this;
    const { itemModel } = (globalThis as { zev?: Namespace }).zev ?? {};
    const report = {
      scene_Id: scene,
      roleId: data.roleId,
      roleName: data.roleName,
      rolelevel: String(data.roleLevel ?? 0),
      zoneId: data.serverId,
      zoneName: data.serverName,
      balance: itemModel?.getCountById(DIAMOND) ?? 0,
      Vip: data.vip,
      partyName: data.familyName ?? '',
      roleCtiem: data.roleCreateTime,
      roleLeveMTimE: 0,
    };
    this.sdk?.toReport?.(JSON.stringify(report));
  }
}
