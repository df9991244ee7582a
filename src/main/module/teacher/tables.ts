import type { Row } from '#core/tables/Table';

export interface TeacherRateRewardRow extends Row {
  /** The number of tasks that both of a pair have to do. */
  readonly need: number;
  readonly reward: readonly { readonly key: number; readonly value: number }[];
}
export interface TeacherTaskRow extends Row {
  readonly type: number;
  readonly need: number;
  readonly name: string;
  readonly reward: string;
  readonly moduleId: number;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    teacherRateReward: TeacherRateRewardRow;
    teacherTask: TeacherTaskRow;
  }
}

/** Rows of `common`; the times are seconds. */
export const TeacherConst = {
  refreshWait: 6502,
  partingWait: 6503,
  mostPupils: 6505,
  callWait: 6507,
} as const;
