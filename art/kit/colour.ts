/**
 * Colours are "#rrggbb" texts. They are mixed in the OKLab colour space, so that shades keep their hue instead of
 * turning grey.
 */
type Triple = [number, number, number];

/**
 * The condition itself scales `v` to 0 to 1, so both branches work with the scaled value.
 */
const linear = (v: number) => ((v /= 255) <= 0.04045 ? v / 12.92 : ((v + 0.055) / 1.055) ** 2.4);
const gamma = (v: number) => {
  const out = v <= 0.0031308 ? v * 12.92 : 1.055 * v ** (1 / 2.4) - 0.055;
  // Mixtures can fall outside the range of the screen's colours, so channels are clamped. Rounding
  // gives the whole numbers that `hex` needs.
  return Math.max(0, Math.min(255, Math.round(out * 255)));
};

export function rgb(colour: string): Triple {
  // Needs all six digits: "#4a7fe0" gives 74, 127 and 224, but a short "#fff" would give 0, 15 and
  // 255.
  const n = parseInt(colour.replace('#', ''), 16);
  return [n >> 16, (n >> 8) & 255, n & 255];
}

/**
 * Padding keeps two digits per channel, so 5 becomes "05".
 */
export const hex = (c: readonly number[]) => '#' + c.map((v) => v.toString(16).padStart(2, '0')).join('');

function toLab(colour: string): Triple {
  const [r, g, b] = rgb(colour).map(linear) as Triple;
  const l = Math.cbrt(0.4122214708 * r + 0.5363325363 * g + 0.0514459929 * b);
  const m = Math.cbrt(0.2119034982 * r + 0.6806995451 * g + 0.1073969566 * b);
  const s = Math.cbrt(0.0883024619 * r + 0.2817188376 * g + 0.6299787005 * b);
  return [
    0.2104542553 * l + 0.793617785 * m - 0.0040720468 * s,
    1.9779984951 * l - 2.428592205 * m + 0.4505937099 * s,
    0.0259040371 * l + 0.7827717662 * m - 0.808675766 * s,
  ];
}

/**
 * Reverses `toLab`: cubing undoes its cube roots, then `gamma` undoes `linear`.
 */
function fromLab([L, a, b]: Triple): Triple {
  const l = (L + 0.3963377774 * a + 0.2158037573 * b) ** 3;
  const m = (L - 0.1055613458 * a - 0.0638541728 * b) ** 3;
  const s = (L - 0.0894841775 * a - 1.291485548 * b) ** 3;
  return [
    gamma(4.0767416621 * l - 3.3077115913 * m + 0.2309699292 * s),
    gamma(-1.2684380046 * l + 2.6097574011 * m - 0.3413193965 * s),
    gamma(-0.0041960863 * l - 0.7034186147 * m + 1.707614701 * s),
  ];
}

/**
 * Results are kept as long as the module lives, one for each combination of colours and share.
 */
const mixed = new Map<string, string>();

/** The colour `share` (0 to 1) of the way from `a` to `b`. */
export function mix(a: string, b: string, share: number): string {
  // Colours of fixed length keep the joined key unambiguous. Order counts, since `share` is
  // measured from `a`.
  const key = a + b + share;
  let out = mixed.get(key);
  if (!out) {
    const from = toLab(a);
    const to = toLab(b);
    out = hex(fromLab(from.map((v, i) => v + (to[i]! - v) * share) as Triple));
    mixed.set(key, out);
  }
  return out;
}

export function alpha(colour: string, opacity: number): string {
  // The opacity goes into the text unchanged: "#ffb040" with 0 gives "rgba(255,176,64,0)".
  const [r, g, b] = rgb(colour);
  return `rgba(${r},${g},${b},${opacity})`;
}
