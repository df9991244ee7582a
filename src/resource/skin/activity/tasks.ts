/*
 * Lays out a card for a group of tasks: a centred column holds a caption, two task lines, the
 * reward and the claim button. Both task lines come from one helper, so they differ only in their
 * ids.
 */
import type { SkinData } from '#engine';
import { caption, rowGround, value, well, whole } from '#skin/common/pieces';

/**
 * The const type parameters keep both ids as literal types in the finished skin. At 192 wide, a
 * line leaves 5 on each side of the 202 wide card. The id and size come after the spread of
 * `value` so that they win over it.
 */
const task = <const G extends string, const T extends string>(group: G, title: T) =>
  ({
    is: 'group',
    id: group,
    w: 192,
    h: 32,
    kids: [
      { ...well, ...whole },
      { ...value, id: title, size: 16, cx: 0, cy: 0 },
    ],
  }) as const;

/** A group of tasks with its reward, for a `TaskGroupRender`; three stand in a line. */
export const taskGroup = {
  w: 202,
  h: 172,
  kids: [
    rowGround,
    {
      is: 'group',
      id: 'grpTask',
      cx: 0,
      cy: 0,
      layout: 'column',
      align: 'center',
      gap: 2,
      through: true,
      kids: [
        { ...caption, id: 'lblDeco', text: '完成任意一条', size: 16 },
        task('grp0', 'lblTitle0'),
        task('grp1', 'lblTitle1'),
        {
          is: 'group',
          id: 'grpRwd',
          h: 36,
          layout: 'row',
          gap: 4,
          valign: 'middle',
          kids: [
            { is: 'image', id: 'imgItem', src: 'itemIcon_1_png', w: 36, h: 36 },
            { ...value, id: 'lblCount', text: 'x000', size: 18 },
          ],
        },
        {
          is: 'group',
          id: 'grpBtn',
          w: 104,
          h: 42,
          through: true,
          kids: [{ is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', label: '领取', w: 104, h: 42, fontSize: 20 }],
        },
      ],
    },
  ],
} as const satisfies SkinData;
