import { getTimer } from '#engine';
import { Observer } from '../event/Observer.ts';

/** The socket's states: `dropped` by the network, `closed` by us. */
export const SocketState = { dropped: 0, closed: 1, connecting: 2, open: 3 } as const;
/** Events that the socket posts on itself: opened (with the socket), dropped or failed, closed by us. */
export const SocketEvent = { open: 0, drop: 1, close: 2 } as const;

/** The connection to the game server: its address, its state and what becomes of it. */
export class SocketBase extends Observer {
  protected readonly _url: string;
  protected readonly _nginxurl: string;
  protected readonly _isWss: boolean;
  protected _state: number = SocketState.dropped;
  /** When the last message came from the server. */
  heardAt = 0;
  private _socket?: WebSocket;

  constructor(host: string, port = 0, nginxurl = '', isWss = false) {
    super();
    this._nginxurl = nginxurl;
    // A page that came over a secure connection may not open another kind.
    this._isWss = isWss || !!globalThis.location?.href.startsWith('https:');
    const scheme = this._isWss ? 'wss' : 'ws';
    this._url = nginxurl ? `${scheme}://${nginxurl}?ip=${host}&port=${port}` : `${scheme}://${host}:${port}`;
  }

  get state(): number {
    return this._state;
  }

  connect(): void {
    this.forget();
    this._state = SocketState.connecting;
    try {
      const socket = new WebSocket(this._url);
      socket.binaryType = 'arraybuffer';
      socket.addEventListener('open', this.onOpen);
      socket.addEventListener('message', this.onData);
      socket.addEventListener('close', this.onDrop);
      socket.addEventListener('error', this.onDrop);
      this._socket = socket;
    } catch (error) {
      // An address that the browser refuses.
      console.error(error);
      this.onDrop();
    }
  }

  close(): void {
    this._state = SocketState.closed;
    this.forget();
    this.post(SocketEvent.close);
  }

  /** Writes a finished packet. On a dropped connection the packet is lost and the drop is posted again. */
  sendByte(packet: Uint8Array): void {
    if (this._state === SocketState.open) this._socket!.send(packet as Uint8Array<ArrayBuffer>);
    else if (this._state === SocketState.dropped) this.post(SocketEvent.drop);
    else if (this._state === SocketState.closed) this.post(SocketEvent.close);
  }

  receive(_packet: ArrayBuffer): void {}

  private readonly onOpen = (): void => {
    this._state = SocketState.open;
    console.log(`${getTimer()}Connect socket success!`);
    this.post(SocketEvent.open, this);
  };

  private readonly onData = (event: MessageEvent): void => {
    this.heardAt = getTimer();
    if (event.data instanceof ArrayBuffer) this.receive(event.data);
  };

  /** An error is followed by a close; together they are one drop. */
  private readonly onDrop = (): void => {
    this.forget();
    this._state = SocketState.dropped;
    this.post(SocketEvent.drop);
  };

  private forget(): void {
    const socket = this._socket;
    if (!socket) return;
    this._socket = undefined;
    socket.removeEventListener('open', this.onOpen);
    socket.removeEventListener('message', this.onData);
    socket.removeEventListener('close', this.onDrop);
    socket.removeEventListener('error', this.onDrop);
    socket.close();
  }
}
