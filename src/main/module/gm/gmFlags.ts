/** What testers have switched on; it holds until the game ends. */
export const gmFlags = {
  /** Monsters show their hit points in numbers. */
  isShowMonsterHp: false,
  /** The meter of damage a second is open. */
  open_dps: false,
  gmSkillId: 0,
};
