import type { Msg } from '#protocol/wire';

/** The login reply, kept for the opening story and for the main package. */
export interface LoginData extends Msg<1004> {
  /** The role was made in this session. */
  isFirstLogin: boolean;
}

declare global {
  // A name of the page, so it can only be a `var`.
  // oxlint-disable-next-line no-var
  var loginData: LoginData | undefined;
}

/** Values of the login that the main package, which can't import from here, reads in the namespace `zev`. */
interface SharedValues {
  /** The login account: the user's name, the operator and the server, joined by dots. */
  account: string;
  /** The version that the server reported. */
  serverVer: string;
}

export function shareWithGame(values: Partial<SharedValues>): void {
  const page = globalThis as { zev?: object };
  Object.assign((page.zev ??= {}), values);
}
