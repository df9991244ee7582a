/*
 * Draws a harbour scene whose buildings are the entrances to the cross-server plays. The scene is
 * 1280 high in a view of 1062 and centred 50 higher, so its top lies at (1062 - 1280) / 2 - 50 =
 * -159. The mirrored sea is flipped about y 2303 and reaches up to 2303 - 1024 = 1279, one pixel
 * over the end of the upright picture, so no seam shows. grp_travel and grp_kfls stand at the same
 * place, and code has to choose between them. grp_effect comes last and lies over all buildings
 * without taking touches.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { onPicture } from '#skin/common/pieces';

/**
 * Each building adds an id and a place; the places of its parts count from the site's corner.
 */
const site = { is: 'group', w: 170, h: 180 } as const;
/**
 * Without an id, as the site takes the touches. Where code needs the picture itself, as with
 * imgCangbaowan, the result is spread and an id added.
 */
const house = (src: string) => ({ is: 'image', src, x: 0, y: 0, w: 170, h: 170 }) as const;
/**
 * Overlaps the foot of the house, which ends at 170, and so must come after it.
 */
const plate = { is: 'image', src: 'zc_bg_mp_png', cx: 0, y: 136, w: 150, h: 34, touch: false } as const;
/**
 * Gives a pair to spread into kids, plate first, since the text would vanish below it in the other
 * order.
 */
const sign = (text: string) => [plate, { ...onPicture, text, cx: 0, y: 142, bold: true, color: COLOR.caption, touch: false }] as const;
/** The line below a building's sign while its play isn't open. */
const notice = { ...onPicture, cx: 0, y: 172, size: 18, bold: true, color: COLOR.text, touch: false } as const;
/**
 * Both flags are needed: touch covers the group itself and touchKids whatever is put into it, so
 * an effect can't take the touch meant for the building.
 */
const still = { is: 'group', touch: false, touchKids: false } as const;
/**
 * A point without size for an effect, at half the house's width of 170. It stands before the house
 * in kids and so shines from behind it.
 */
const glow = { ...still, x: 85, y: 80 } as const;
/**
 * Ends at 146 + 24 = 170, the right edge of the house. It goes last in kids because it overlaps
 * the plate.
 */
const dot = { ...still, x: 146, y: 128, w: 24, h: 24 } as const;

/** The harbour, with the ways of its ships and wanderers kept free. */
export const WanFaSkin = {
  w: 640,
  h: 1062,
  kids: [
    {
      is: 'group',
      w: 640,
      h: 1280,
      cx: 0,
      cy: -50,
      kids: [
        { is: 'image', src: 'szgd_bg_wf_1_jpg', x: 0, y: 0, w: 640, h: 256 },
        { is: 'image', src: 'szgd_bg_wf_2_jpg', x: 0, y: 256, w: 640, h: 1024 },
        // On high stages the sea goes on in its mirror image.
        { is: 'image', src: 'szgd_bg_wf_2_jpg', x: 0, y: 2303, w: 640, h: 1024, scaleY: -1, touch: false },
        {
          ...site,
          id: 'grp_shenGuo',
          x: 235,
          y: 310,
          kids: [
            { ...glow, id: 'sgEff' },
            { is: 'image', id: 'img_shenGuo', src: 'szgd_icn_02sgzd_png', x: 0, y: 0 },
            { ...plate, id: 'shenGuoOpen' },
            { is: 'image', id: 'shenGuo', src: 'szgd_panel_sgzd_png', cx: 0, y: 139, w: 120, h: 28 },
            { ...dot, id: 'shenGuoRed' },
          ],
        },
        { ...site, id: 'grp_ghryb', x: 20, y: 420, kids: [{ ...glow, id: 'tzEff' }, house('szgd_icn_kfzd_png'), ...sign('跨服组队')] },
        { ...site, id: 'grp_travel', x: 210, y: 500, kids: [{ ...glow, id: 'travelEff' }, house('szgd_icn_mjtx_png'), ...sign('秘境探险')] },
        { ...site, id: 'grp_kfls', x: 210, y: 500, kids: [{ ...glow, id: 'lsEff' }, house('szgd_icn_kfls_png'), ...sign('女神联赛')] },
        {
          ...site,
          id: 'grp_meiRi',
          x: 400,
          y: 450,
          kids: [
            { ...glow, id: 'mrEff' },
            house('szgd_icn_kfjj_png'),
            ...sign('跨服竞技'),
            { ...notice, id: 'cladderTips', text: '赛季未开启' },
            { ...dot, id: 'meiRiRed' },
          ],
        },
        // Drawn after the building below it, which would cover its sign.
        { ...site, id: 'grp_xianShi', x: 456, y: 300, kids: [{ ...glow, id: 'xsEff' }, house('szgd_icn_xs_png'), ...sign('限时玩法')] },
        { ...site, id: 'grp_shop', x: 450, y: 740, kids: [{ ...glow, id: 'sesjEff' }, house('szgd_icn_kfsd_png'), ...sign('跨服商店')] },
        {
          ...site,
          id: 'grp_kufuboss',
          x: 250,
          y: 790,
          kids: [
            { ...glow, id: 'bossEff' },
            house('szgd_icn_kfboss_png'),
            ...sign('跨服Boss'),
            { ...notice, id: 'crossBosSTips', text: '赛季未开启' },
            { ...dot, id: 'kufubossRed' },
          ],
        },
        {
          ...site,
          id: 'grp_cangbaowan',
          x: 30,
          y: 790,
          kids: [
            { ...house('szgd_icn_cbw_png'), id: 'imgCangbaowan' },
            ...sign('藏宝湾'),
            { ...notice, id: 'treasureBayTips', text: '尚未启航' },
            { is: 'group', id: 'boxBoatTask', x: 124, y: 0, w: 80, h: 80, kids: [{ ...still, id: 'cbEff', x: 34, y: 44 }] },
          ],
        },
        { ...site, id: 'grp_petisland', x: 10, y: 1000, kids: [{ ...glow, id: 'petEff' }, house('szgd_icn_zcd_png'), ...sign('战宠岛')] },
        { ...still, id: 'grp_effect', w: 640, h: 1280 },
      ],
    },
  ],
} as const satisfies SkinData;
