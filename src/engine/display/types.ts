/** The engine's own events; the client's are numbers. */
export const Ev = {
  /** Reached the stage, with everything below it. */
  ADDED: 'addedToStage',
  REMOVED: 'removedFromStage',
  /** A group, list or the stage has another size. */
  RESIZE: 'resize',
  TAP: 'touchTap',
  BEGIN: 'touchBegin',
  MOVE: 'touchMove',
  /** The finger left the screen; arrives where it is, and on the stage. */
  END: 'touchEnd',
  /** The finger left the screen away from where it began; arrives where it began. */
  END_OUTSIDE: 'touchReleaseOutside',
  CANCEL: 'touchCancel',
  /** The wheel of a mouse; the data says how far, in pixels of the stage. */
  WHEEL: 'wheel',
  /** A picture, sound or other load is there. */
  COMPLETE: 'complete',
  CHANGE: 'change',
  CHANGE_END: 'changeEnd',
  /** A finger began to scroll, and left the screen. */
  DRAG_START: 'changeStart',
  DRAG_END: 'dragEnd',
  ITEM_TAP: 'itemTap',
  LINK: 'link',
  FOCUS_IN: 'focusIn',
  FOCUS_OUT: 'focusOut',
  CLOSE: 'close',
  LOOP_COMPLETE: 'loopComplete',
  /** On the stage: the device is short of memory. */
  LOW_MEMORY: 'lowMemory',
} as const;

/**
 * Where a group puts a child: distances from its edges or its middle in pixels, sizes in percent. Two opposite
 * edges stretch the child. It is the child's box that is placed, wherever its anchor lies.
 */
export interface Place {
  left: number;
  right: number;
  top: number;
  bottom: number;
  horizontalCenter: number;
  verticalCenter: number;
  percentWidth: number;
  percentHeight: number;
}

export interface SizeLimits {
  minWidth: number;
  maxWidth: number;
  minHeight: number;
  maxHeight: number;
}
