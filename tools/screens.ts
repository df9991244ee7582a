import type { Content, Scene } from '../host/Content.ts';
import type { ViewPlan } from '../host/stand/views.ts';
import { gather } from './build/content.ts';
import { featureOf } from './build/uses.ts';
import { read, sources } from './gen/files.ts';
import { generate } from './gen/index.ts';

/** What the sources say about the screens. The gallery and the walk use it. */
export interface Screens {
  /** All classes of the main package. Which of them are views is only known in the running client. */
  classes: (ViewPlan & { isAbstract: boolean })[];
  /** The additional scenes in `openings`. */
  scenes: { name: string; view: string; scene: Scene }[];
  layouts: { name: string; feature: string; worn: boolean }[];
}

/**
 * The calls that open a view. The first pattern that matches counts. A view on a layer other than the module layer has
 * no frame.
 */
const OPENING_CALLS = [
  ['addTo', /\bshow\(\s*(?:classNamed\()?'?(\w+)[^;]*?\bLAYER\.(?!module)/g],
  ['show', /\bui\.show\(\s*(?:classNamed\()?'?(\w+)/g],
  ['popup', /\b(?:popup|openPopup|openNamed)\(\s*'?(\w+)/g],
  ['addTo', /\b(?:addTo|runningPlay\.show)\(\s*'?(\w+)/g],
] as const;

const WITHOUT_HINT = /\b(?:popup|openPopup|openNamed)\(\s*'?(\w+)[^;]*?\bhideCloseImg: true/g;
/** Notices and offers lie on a layer of their own, where a tap beside them closes nothing. */
const ON_LAYER = /\b(?:addTo|quickOffers\.offer)\(\s*(?:classNamed\()?'?(\w+)/g;

const namesIn = (text: string, pattern: RegExp): Set<string> =>
  new Set(Array.from(text.matchAll(pattern), ([, name]) => name!));

/** The folders whose views belong to one feature. */
const OF_FEATURE = /^src\/main\/(?:module|activity)\//;

export async function findScreens(): Promise<Screens> {
  const { skins, classes } = generate();
  const { content } = (await import('../.gen/content.ts')) as { content: Record<string, Content> };
  const openings = gather(content, 'openings');
  const code = sources('src/main').map(read).join();
  const layouts = sources('src/resource/skin').map(read).join();
  const openingCalls = OPENING_CALLS.map(([way, call]) => ({ way, views: namesIn(code, call) }));
  const bare = new Set([WITHOUT_HINT, ON_LAYER].flatMap((pattern) => [...namesIn(code, pattern)]));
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
        const openedBy = openingCalls.find(({ views }) => views.has(name))?.way;
        const isPart = !openedBy && parts.has(name);
        return {
          name,
          feature: featureOf(place),
          isCommon: !OF_FEATURE.test(place),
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
      // The login's views can't be opened in the game, so only their layouts are shown.
      place.includes('/skin/qufu/')
        ? { name, feature: 'qufu', worn: false }
        : { name, feature: featureOf(place), worn: worn.has(name) },
    ),
  };
}
