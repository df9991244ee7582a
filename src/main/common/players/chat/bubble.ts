import type { Group, Img, Label } from '#engine';
import { ResNameUtil } from '#core/items/ResNameUtil';

/** The grid of a bubble's picture, its least size, and the distances of the text from its edges. */
const PLAIN = { grid: [24, 30, 49, 27], top: 34, left: 22, minW: 95, w: 45, minH: 75, h: 68 } as const;
/** Like `PLAIN`, for the bubbles that players can select. */
const DECORATED = { grid: [45, 39, 1, 1], top: 30, left: 32, minW: 85, w: 64, minH: 93, h: 60 } as const;
/** The distances of head and name from the speaker's side of the row. */
const HEAD_MARGIN = 15;
const NAME_MARGIN = { left: 105, right: 100 } as const;

/** The parts of a row with a message. */
interface MessageParts {
  readonly group_role: Group;
  readonly group_name: Group;
  readonly group_msg: Group;
  readonly img_bg: Img;
  readonly lbl_content: Label;
}
interface BubbleOptions {
  /** The player's own messages are on the right. */
  readonly isOwn: boolean;
  /** The bubble that the speaker has selected; 0 for the plain one. */
  readonly chatFrame?: number;
  /** Wider texts are wrapped. */
  readonly maxTextWidth?: number;
}

/** Fits the bubble to its text, moves head, name and bubble to the speaker's side, and returns the row's height. */
export function layOutBubble(
  row: MessageParts,
  { isOwn, chatFrame = 0, maxTextWidth = 400 }: BubbleOptions,
): number {
  const { lbl_content, img_bg, group_msg, group_name, group_role } = row;
  const look = chatFrame ? DECORATED : PLAIN;
  lbl_content.width = lbl_content.height = NaN;
  if (lbl_content.measuredWidth > maxTextWidth) lbl_content.width = maxTextWidth;
  const { width: textWidth, height: textHeight, size } = lbl_content;
  const width = Math.max(look.minW, textWidth + look.w);
  img_bg.source = ResNameUtil.getChatFrame(chatFrame);
  img_bg.grid = look.grid;
  img_bg.width = width;
  img_bg.height = Math.max(look.minH, Math.max(size, textHeight) + look.h);
  lbl_content.x = width === look.minW ? (width - textWidth) / 2 : look.left;
  lbl_content.y = look.top;

  group_role.left = isOwn ? NaN : HEAD_MARGIN;
  group_role.right = isOwn ? HEAD_MARGIN : NaN;
  group_name.left = isOwn ? NaN : NAME_MARGIN.left;
  group_name.right = isOwn ? NAME_MARGIN.right : NaN;
  group_msg.left = isOwn ? NaN : NAME_MARGIN.left - 8;
  group_msg.right = isOwn ? NAME_MARGIN.right - 3 : NaN;
  group_msg.width = width;
  return group_msg.y + img_bg.y + img_bg.height;
}
