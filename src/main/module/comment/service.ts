// The requests and answers of the comment service. Their texts are plain, as players have typed them.

export type Author = {
  readonly playerId: number;
  readonly name: string;
  readonly sex: number;
  readonly head: number;
  readonly headFrame: number;
};
export interface Reply {
  readonly id: number;
  /** The comment to which it replies. */
  readonly commentId: number;
  readonly name: string;
  readonly content: string;
}
export interface Review {
  readonly id: number;
  readonly content: string;
  readonly player: Author;
  readonly time: number;
  readonly likes: number;
  /** Whether the asking player has liked it. */
  readonly isLiked: boolean;
  /** The first replies, or all once the player has asked for them. */
  readonly replies: readonly Reply[];
  /** The number of all replies. */
  readonly replyCount: number;
}

/** The requests by their `code`. Each also has the `playerId` of the player who sends it. */
export interface CommentQueries {
  /** Asks for a page of a wall; the first is 0. */
  101: { confId: number; page: number };
  /** Publishes a comment. */
  102: { confId: number; content: string } & Author;
  /** Publishes a reply. */
  103: { confId: number; commentId: number; content: string } & Author;
  /** Likes a comment. */
  104: { confId: number; commentId: number };
  /** Asks for all replies to a comment. */
  105: { confId: number; commentId: number };
  /** Reports a comment, or a reply to the comment `commentId`. */
  106: {
    confId: number;
    reportId: number;
    commentId: number;
    reason: number;
    content: string;
    playerId: number;
  };
  /** Asks for the number of comments on all walls of a theme. */
  107: { theme: number };
}

/** A comment after a change. */
interface OneReview {
  confId: number;
  review: Review;
}
/** The `data` of the answers. */
export interface CommentData {
  101: { confId: number; page: number; reviews: Review[]; isLast: boolean; count: number };
  102: OneReview & { count: number };
  103: OneReview;
  104: OneReview;
  105: OneReview;
  106: object;
  /** The counts by wall. */
  107: { counts: Record<number, number> };
}

export type CommentCode = keyof CommentQueries;
export type CommentAnswer = { errorCode: number; errorMsg: string } & {
  [Code in CommentCode]: { code: Code; data: CommentData[Code] };
}[CommentCode];
