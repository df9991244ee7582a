import { guard } from '#engine';
import { ClientLog } from '../app/ClientLog.ts';
import { reloadPage } from '../app/reloadPage.ts';
import { FunctionVO } from '../event/FunctionVO.ts';
import { netSender } from '../net/NetSender.ts';
import { SocketState } from '../net/SocketBase.ts';
import { app } from '../res/AppStage.ts';
import { MCCacheMgr } from './MCCacheMgr.ts';
import { ALERT_BUTTON, ALERT_GROUND, ReconnectAlert } from './ReconnectAlert.ts';
import { Reconnecting, SPINNER, SPINNER_GROUND } from './Reconnecting.ts';
import { keepPicture } from './ReconnectPanel.ts';
import { ReconnectType } from './ReconnectType.ts';

/** The spinner's text by its type: 2 is a reconnection, 5 the wait for the channel's account, others the login. */
const spinnerText = (type: number): string => {
  if (type === 5) return ReconnectType.role_login;
  return type === 2 ? '正在重新连接服务器' : '正在连接服务器';
};

/** The dialog and the spinner about the connection. */
export class Reconnection {
  static readonly ins = new Reconnection();

  /** 1 while the dialog is up, 0 otherwise. */
  type = 0;
  private alert: ReconnectAlert | null = null;
  private spinner: Reconnecting | null = null;
  private button: FunctionVO | null = null;
  /** The dialog stays until the page is loaded anew. */
  private final = false;

  constructor() {
    ClientLog.showAlert = (text, button) => this.showAlert(text, button);
  }

  /** Loads the dialogs' pictures while there is a connection. */
  init(): void {
    for (const name of [ALERT_GROUND, ALERT_BUTTON, SPINNER_GROUND]) void keepPicture(name);
    MCCacheMgr.ins.addMcDataCount(SPINNER, this);
    MCCacheMgr.ins.load(SPINNER, true);
  }

  /**
   * Shows a message. Without `button`, the dialog's button closes it, or reloads the page if there is no connection.
   */
  showAlert(text: string, button: FunctionVO | null = null): void {
    if (this.final) return;
    this.hideConnect();
    this.type = 1;
    this.button = button;
    if (!this.alert) {
      this.alert = new ReconnectAlert();
      this.alert.btnLbl.text = '确定';
      this.alert.btnConnect.clk(this.onButton, this);
    }
    this.alert.txtMsg.text = text;
    app.stage?.addChild(this.alert);
  }

  /**
   * For necessary files that failed to load. Most often the connection is lost, too. The dialog stays when it comes
   * back, because only a reload helps.
   */
  offerReload(text: string): void {
    this.showAlert(text, new FunctionVO(reloadPage));
    this.final = true;
  }

  hideAlert(): void {
    if (this.final) return;
    this.type = 0;
    this.button = null;
    this.alert?.destroy();
  }

  showConnect(type: number): void {
    if (this.final) return;
    this.spinner ??= new Reconnecting();
    this.spinner.txt_content.text = spinnerText(type);
    app.stage?.addChild(this.spinner);
    this.spinner.play();
  }

  hideConnect(): void {
    this.spinner?.destroy();
  }

  private onButton(): void {
    const { button } = this;
    if (button) {
      guard(button.exec as () => unknown, button, [], 'reconnect dialog');
      return;
    }
    const { state } = (netSender.socket ?? {}) as { state?: number };
    // Without a connection the game behind the dialog wouldn't work.
    if (state === SocketState.open) this.hideAlert();
    else reloadPage();
  }
}
