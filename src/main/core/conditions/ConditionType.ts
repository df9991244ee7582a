const keys = [
  'LEVEL',
  'FLEVEL',
  'DAY',
  'PASS',
  'TASK',
  'VIP',
  'REIN',
  'POWER',
  'GEMLEVEL',
  'INJECTLEVEL',
  'WINGPOWER',
  'GODPOWER',
  'ROLEDAY',
  'TOWER',
  'CHALLENGE',
  'EQUIPPOWER',
  'RUNEPOWER',
  'GROW',
  'PEERAGE',
  'HEARTPOWER',
  'RELICPOWER',
  'HEAVENLYPOWER',
  'BLESSINGPOWER',
  'BOUNTY',
  'BBOSS',
  'HELP',
  'BBUY',
  'DIFF',
  'INVITE',
  'WINGLEVEL',
  'XTPOWER',
  'ABYSSPOWER',
  'FDAY',
  'CARDPOWER',
  'RINGPOWER',
  'MERGENUM',
  'SUPERME',
  'ITEM',
  'RUNE',
  'GODBOOK',
  'OPERATOR',
  'PETNUM',
  'OPERATORDAY',
  'RELICID',
  'DATE',
  'MAXROLEDAY',
  'MAXDAY',
  'BUYBUFF',
  'FREEBUFF',
  'DEADPH',
  'PHUP',
  'EXTRACT',
  'STARTTM',
  'ONLINEDAY',
  'REDGOD',
] as const;

export type ConditionKey = (typeof keys)[number];

/**
 * The keys of the conditions that tables can set. The value of each constant is its own name, as the tables write it.
 */
export const ConditionType = Object.fromEntries(keys.map((key) => [key, key])) as {
  readonly [K in ConditionKey]: K;
};

export const isConditionKey = (key: unknown): key is ConditionKey =>
  typeof key === 'string' && Object.hasOwn(ConditionType, key);
