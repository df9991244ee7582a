import type { text } from './wire.ts';

/** The device, as the channel reports it. */
export interface DtsInfo {
  bundle_id: text;
  channel_id: text;
  device: text;
  device_os: text;
  device_type: text;
  factory: text;
  game_ver: text;
  model: text;
  op_id: text;
}

declare module './wire.ts' {
  interface Requests {
    /** Heartbeat, every 5 seconds after the server's first one. */
    c_1001(): void;
    /** Login, right after the connection has opened. */
    c_1003(account: text, time: long, token: text, channel: text, device: DtsInfo | null): void;
    /**
     * Makes the account's role; `sex` is 1 for a woman. The answer is a login reply that has the name, or a refusal.
     */
    c_1005(name: text, sex: byte): void;
    /** Progress of the opening story. */
    c_1351(step: int, goddessId: int): void;
  }

  interface Answers {
    /** Heartbeat. */
    n_1002: {};
    /** Login reply. The name is empty while the account has no role on this server. */
    n_1004: {
      version: text;
      username: text;
      playerid: long;
      name: text;
      level: int;
      sex: byte;
      exp: long;
      novice: byte;
      battleType: int;
      taskId: int;
      /** Steps of the opening story that are done. */
      finishId: int[];
    };
    /** Everything that belongs to the login has been sent. */
    n_1007: {};
    /** The account logged in elsewhere. */
    n_1008: {};
    /** The account is blocked. */
    n_1009: {};
    /** A request was refused. */
    n_1010: { errorCode: int };
    /** The server closes. */
    n_1014: {};
    /** The server's configuration has changed. */
    n_1017: {};
    /** The login was refused. */
    n_1100: { codeId: int };
    /** Play time of minors. */
    n_6401: { is_adult: int; is_fcm: int; fcm_status: int; remaining_time: int };
  }
}
