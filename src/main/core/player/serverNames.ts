import { QuFuUtil } from '#pub';

/**
 * The server that a player or guild belongs to. Their ids have 16 digits or more: the operator, five digits for the
 * server, ten of their own. A shorter id is a server's.
 */
export function serverIdOf(id: number | string): number {
  const digits = String(id ?? '');
  return Number(digits.length > 10 ? digits.slice(-15, -10) : digits) || 0;
}

export const serverNameOf = (id: number | string): string => QuFuUtil.getQufuNameNow(serverIdOf(id));
export const loadServerName = (id: number | string): Promise<string> => QuFuUtil.getQufuName(serverIdOf(id));
