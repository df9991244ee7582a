/** One module behind a button of the main screen, and the key that marks it red. */
export type GroupEntry = readonly [moduleId: number, redKey: number];

/** The red key of the life tree. */
export const LIFE_RED = 1007;

const growing: readonly GroupEntry[] = [
  [3, 85],
  [27, 48],
  [29, 50],
  [28, 49],
  [5, 89],
  [94, 251],
];

/** Buttons of the main screen that stand for several modules, in the order in which these are tried. */
export const moduleGroups: Readonly<Record<number, readonly GroupEntry[]>> = {
  1: [
    [1, 84],
    [16, 100],
    [7, LIFE_RED],
  ],
  2: [
    [2, 83],
    [1002, 80],
    [84, 81],
  ],
  3: growing,
  9: [
    [18, 23],
    [155, 54],
    [9, 55],
    [154, 56],
  ],
  11: [
    [11, 13],
    [64, 153],
    [13, 91],
    [6, 90],
  ],
  27: growing,
  30: [
    [76, 171],
    [12, 67],
    [170, 339],
    [90, 243],
  ],
  32: [
    [32, 8],
    [43, 152],
    [33, 7],
  ],
  80: [
    [80, 200],
    [81, 202],
    [430, 204],
  ],
  86: [
    [86, 221],
    [195, 368],
    [192, 220],
    [191, 371],
    [1012, 238],
  ],
  93: [
    [650, 114],
    [71, 115],
  ],
  127: [
    [127, 137],
    [135, 138],
    [128, 139],
  ],
  134: [
    [134, 145],
    [136, 146],
  ],
  405: [
    [401, 388],
    [4, 86],
    [152, 180],
    [41, 98],
  ],
  415: [
    [112, 17],
    [115, 181],
    [140, 208],
  ],
  416: [
    [106, 127],
    [105, 65],
  ],
};

/** While the hero's own skills are red, the skill button chooses among their tabs instead. */
export const SKILLS = 11;
export const SKILLS_KEY = 13;
export const skillGroup: readonly GroupEntry[] = [
  [11, 277],
  [353, 276],
  [351, 270],
  [352, 272],
];

/** What marks the buttons of single modules on the main screen. */
// oxfmt-ignore
export const buttonRedKeys: Readonly<Record<number, number>> = {
  12: 67, 21: 96, 24: 116, 32: 214, 33: 95, 35: 3, 37: 2, 38: 314, 41: 98, 42: 4, 44: 9, 74: 172, 75: 1175,
  86: 219, 91: 247, 93: 111, 110: 108, 113: 117, 116: 362, 122: 309, 124: 133, 130: 149, 131: 21, 132: 155, 138: 123, 143: 160, 144: 130,
  126: 290, 137: 155, 139: 208, 400: 421,
  146: 170, 158: 350, 161: 42, 180: 216, 181: 45, 184: 340,
  208: 387, 209: 390, 210: 391, 211: 392, 212: 396, 219: 406, 220: 403, 230: 422, 231: 422, 232: 422, 233: 422,
  360: 404, 380: 416, 402: 389, 403: 114, 415: 118, 416: 124, 450: 304, 451: 302, 452: 299, 454: 311, 455: 389, 456: 303,
  500: 215, 501: 359, 656: 314, 2004: 110,
  700: 296, 701: 353, 702: 424, 703: 425, 704: 427, 705: 428, 706: 437, 707: 438, 708: 439, 709: 440, 710: 442,
  711: 443, 712: 444, 713: 441, 798: 353, 799: 353, 1034: 423,
  9998: 273, 9999: 193, 10006: 254, 10007: 255, 10008: 256,
  11001: 316, 11002: 319, 11003: 317, 11004: 318, 11005: 345, 11006: 342, 11007: 344, 11008: 343, 11009: 323,
  11010: 321, 11011: 322, 11012: 320, 11016: 407, 11017: 411, 11018: 324,
};
/** These share a check, which is told the module. */
export const keysWithModule: readonly number[] = [11005, 11006, 11007, 11008];
export const SUPER_GIFT_KEY = 161;

const groupKeys = new Map(Object.values(moduleGroups).flat());
/** What marks a module on a tab or in a list; 0 for none. */
export const redKeyOf = (moduleId: number): number => groupKeys.get(moduleId) ?? buttonRedKeys[moduleId] ?? 0;
