import { questions } from '#core/questions';

/** Somebody has visited the couple's house. */
export interface HouseVisit {
  readonly time: number;
  readonly name: string;
}

/** What the ring wants to know of the couple's house: `answerCouple({ visitLogs: () => wedRoom.visitLogs })`. */
export const coupleAsks = {
  visitLogs: (): readonly HouseVisit[] => [],
  /** The most items that one request may use. */
  getMaxItemNum: (): number => 9999,
};
export const answerCouple = questions('couple', coupleAsks);
