/**
 * Whether the login package still covers the game, with its opening story or its loading screen. Its story manager
 * stands in the namespace until then.
 */
export const isUnderLogin = (): boolean => !!(globalThis as { zev?: { jqMgr?: object } }).zev?.jqMgr;
