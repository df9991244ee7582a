/** Values of a server's `status`. */
export const ServerStatus = { open: 1, closed: 2 } as const;

/** One game server of the list. */
export interface ServerVo {
  serverId: number;
  ip: string;
  port: number;
  /** The account's last login there in milliseconds, 0 without one. */
  loginTime: number;
  operatorId: number;
  /** 1 open; 2, 3 and 5 closed or in maintenance. */
  status: number;
  /** "2.0" for a server of the second look. */
  version: string;
  /** Opening time in milliseconds. */
  startDate: number;
  isHot: boolean;
  isNew: boolean;
  /** For display, filled in by the client. */
  name: string;
}

export interface ServerListVo {
  /** Number of open servers. */
  opendSize: number;
  /** Number of all servers. */
  size: number;
  /** The list service's clock in milliseconds. */
  systemTime: number;
  /** The servers that the account may see, in the order of display. */
  serverDicVos: ServerVo[];
  newServerVo?: ServerVo;
  /** No server is open; the one entry stands for all of them. */
  allClosed?: boolean;
}

export const isClosed = ({ status }: ServerVo): boolean => status === 2 || status === 3 || status === 5;

type Entry = Partial<Record<keyof ServerVo, unknown>>;

/** An entry as the list service sends it; numbers may come as texts. Fields that we don't know are kept. */
function readServer(entry: Entry): ServerVo {
  const number = (key: keyof ServerVo): number => Number(entry[key]) || 0;
  const text = (key: keyof ServerVo): string => String(entry[key] ?? '');
  return {
    ...entry,
    serverId: number('serverId'),
    ip: text('ip'),
    port: number('port'),
    loginTime: number('loginTime'),
    operatorId: number('operatorId'),
    status: number('status'),
    version: text('version'),
    startDate: number('startDate'),
    isHot: !!number('isHot'),
    isNew: !!number('isNew'),
    name: '',
  };
}

/** Reads the list service's answer, its servers still unordered. Throws when it is something else. */
export function readServerList(text: string): ServerListVo {
  const reply = JSON.parse(text) as Record<string, unknown> | null;
  if (!Array.isArray(reply?.serverVos)) throw new Error('no server list');
  const { opendSize, size, systemTime, newServerVo, serverVos } = reply;
  return {
    opendSize: Number(opendSize) || 0,
    size: Number(size) || 0,
    systemTime: Number(systemTime) || 0,
    serverDicVos: (serverVos as Entry[]).filter(Boolean).map(readServer),
    ...(newServerVo ? { newServerVo: readServer(newServerVo) } : {}),
  };
}
