import type { Content, Scene } from '../host/Content.ts';
import type { ViewPlan } from '../host/stand/views.ts';
import { gather } from './build/content.ts';
import { featureOf } from './build/uses.ts';
import { read, sources } from './gen/files.ts';
import { generate } from './gen/index.ts';

/** What the sources tell of the screens, for the gallery and the walk. */
export interface Screens {
  /** Every class of the main package; only the running client knows which are views. */
  classes: (ViewPlan & { isAbstract: boolean })[];
  /** The further scenes of `openings`. */
  scenes: { name: string; view: string; scene: Scene }[];
  layouts: { name: string; feature: string; worn: boolean }[];
}

/** The calls that open a view, the first that fits counting. Shown on another layer, it has no frame. */
const WAYS = [
  ['addTo', /\bshow\(\s*'?(\w+)[^;]*?\bLAYER\.(?!module)/g],
  ['show', /\bui\.show\(\s*'?(\w+)/g],
  ['popup', /\b(?:popup|openPopup|openNamed)\(\s*'?(\w+)/g],
  ['addTo', /\b(?:addTo|runningPlay\.show)\(\s*'?(\w+)/g],
] as const;

const WITHOUT_HINT = /\b(?:popup|openPopup|openNamed)\(\s*'?(\w+)[^;]*?\bhideCloseImg: true/g;

const namesIn = (text: string, pattern: RegExp): Set<string> =>
  new Set(Array.from(text.matchAll(pattern), ([, name]) => name!));

export async function findScreens(): Promise<Screens> {
  const { skins, classes } = generate();
  const { content } = (await import('../.gen/content.ts')) as { content: Record<string, Content> };
  const openings = gather(content, 'openings');
  const code = sources('src/main').map(read).join();
  const layouts = sources('src/resource/skin').map(read).join();
  const ways = WAYS.map(([way, call]) => ({ way, views: namesIn(code, call) }));
  const bare = namesIn(code, WITHOUT_HINT);
  const parts = namesIn(code + layouts, /\b(?:is: '|rowClass: '|new |abstract class |View\('\w+', )(\w+)/g);
  const abstract = namesIn(code, /\babstract class (\w+)/g);
  const worn = namesIn(code + layouts, /'(\w+Skin)'/g);
  const isParams = (opening: unknown): opening is readonly unknown[] => Array.isArray(opening);
  return {
    classes: [...classes]
      .filter(([, place]) => place.startsWith('src/main/'))
      .map(([name, place]) => {
        const opening = openings[name];
        const params = isParams(opening) ? opening : undefined;
        const openedBy = ways.find(({ views }) => views.has(name))?.way;
        const isPart = !openedBy && parts.has(name);
        return {
          name,
          feature: featureOf(place),
          params,
          openedBy,
          hideCloseImg: bare.has(name),
          isPart,
          isAbstract: abstract.has(name),
        };
      }),
    scenes: Object.entries(openings).flatMap(([name, scene]) =>
      isParams(scene) ? [] : [{ name, view: name.split(' ')[0]!, scene }],
    ),
    layouts: [...skins].map(([name, place]) =>
      // The login's views don't open in the game, so their layouts stand for them.
      place.includes('/skin/qufu/')
        ? { name, feature: 'qufu', worn: false }
        : { name, feature: featureOf(place), worn: worn.has(name) },
    ),
  };
}
