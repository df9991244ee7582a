import { FIGURES, type Figure } from './figures.ts';

/** The files that have to be loaded before a scene of the story is shown. The common sheets are loaded already. */
export interface SceneFiles {
  /** The picture behind it: its lower and its upper part. */
  ground?: readonly [bottom: string, top: string];
  pictures?: readonly string[];
  /** Skeletal animations by key. */
  animations?: readonly string[];
  /** All figures that may appear; the scene waits for the pictures of those that do. */
  figures?: readonly Figure[];
}

/** The pictures that are only a scene's own. */
export const picturesOf = ({ ground, pictures = [] }: SceneFiles): string[] => [
  ...(ground ?? []),
  ...pictures,
];

const { guide, man, woman, fire, ice } = FIGURES;
/** Darkens the ground below the words. */
const SHADE = 'qufudl_shade_png';
const SKY = ['xsjq_bg_cj_jpg', 'qufudl_loading_4_jpg'] as const;
const HALL = ['xsjq_bg_dhd_jpg', 'xsjq_bg_dhd1_jpg'] as const;
const GARDEN = ['xsjq_bg_xns_jpg', 'xsjq_bg_xns1_jpg'] as const;

/** The scenes in the order in which they are shown, which is the order of loading them ahead. */
export const SCENES = {
  eyes: { ground: SKY, pictures: [SHADE, 'xsjq_bg_hd_png'] },
  legend: { ground: SKY, pictures: ['qufudl_loading_5_jpg'], animations: ['loading_duihua'] },
  guide: { ground: SKY, pictures: ['xsjq_bg_dhk_png'], figures: [guide] },
  role: {
    ground: ['createrole_pre_jpg', 'qufudl_loading_4_jpg'],
    pictures: [SHADE],
    animations: [woman.animation, man.animation, 'loading_us_guochangdh'],
  },
  meeting: { ground: HALL, pictures: ['xsjq_bg_dhk_png'], figures: [guide, man, woman] },
  way: { ground: HALL, animations: ['loading_nvshendian'] },
  choice: {
    ground: ['xsjq_bg_nsd_jpg', 'xsjq_bg_nsd1_jpg'],
    pictures: [SHADE],
    // One for each goddess.
    animations: ['loading_op_xuannvshen', 'loading_op_anniu', 'loading_op_anniu'],
  },
  goddess: {
    pictures: [
      SHADE,
      'jq_srsj_panel_fz04_png',
      'jq_srsj_panel_lxa_4_1_png',
      'jq_godHead_1_png',
      'jq_godHead_7_png',
    ],
  },
  promise: { ground: GARDEN, pictures: ['xsjq_bg_dhk_png'], figures: [man, woman, fire, ice] },
  world: { ground: GARDEN, pictures: ['jq_worldmap_jpg'] },
  farewell: { ground: SKY, animations: ['loading_us_guochangdh'] },
} as const satisfies Record<string, SceneFiles>;
