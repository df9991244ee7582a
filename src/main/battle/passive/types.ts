/** When a passive skill can work, by the `type` of its row. The battle knows more types. */
export const PassiveType = {
  /** The hero's side strikes. */
  strike: 8,
  /** The hero is struck. */
  struck: 9,
  /** The hero's side lands a critical hit. */
  critical: 11,
  /** The hero's side strikes. The skill then casts another one. */
  cast: 18,
} as const;

/** What a buff does, by the `buffType` of its row. */
export const BuffType = {
  hurt: 1,
  cure: 2,
  props: 3,
  restore: 4,
  rebound: 7,
  absorb: 8,
  damage: 12,
  guard: 13,
  currentHp: 14,
  maxHp: 15,
  lostHp: 16,
} as const;
