import { mkdirSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import * as controlPages from '../../host/stand/pages/index.ts';
import type { Photo } from '../../host/stand/photos.ts';
import { build } from '../build/index.ts';
import { root } from '../gen/files.ts';
import { findScreens, type Screens } from '../screens.ts';
import { doAll, runTask } from '../workers.ts';
import { Camera, type Phone, phoneNames } from './Camera.ts';
import { contactSheets, strip } from './sheets.ts';

const folder = join(root, 'dist/gallery');
/** The features and views whose first pictures the README shows. */
const README = ['main', 'MainCityView', 'GodDevelopMain', 'GodCallView', 'WanFaView'];
/** For pictures of all features: how many processes run at once, and how many features each gets at a time. */
const PROCESSES = 4;
const FEATURES_EACH = 16;

/**
 * The phones that the options name. By default all features are shown on both phones, and named features on the short
 * one.
 */
function phonesFor(args: string[], named: string[]): Phone[] {
  const asked = phoneNames.filter((phone) => args.includes(`--${phone}`));
  if (asked.length) return asked;
  return named.length ? ['short'] : phoneNames;
}

/**
 * Photographs all features in several processes, so that it takes minutes, and none of them needs much memory. At the end
 * it repeats the errors of all.
 */
async function photographAll(features: string[], args: string[]): Promise<boolean> {
  const count = Math.ceil(features.length / FEATURES_EACH);
  const groups = Array.from({ length: count }, (_, at) => features.filter((_name, i) => i % count === at));
  const jobs = phonesFor(args, []).flatMap((phone) => groups.map((group) => [`--${phone}`, ...group]));
  const options = args.filter((arg) => !phoneNames.some((phone) => arg === `--${phone}`));
  const errors: string[] = [];
  await doAll(jobs, PROCESSES, async (job) => {
    const isDone = await runTask(['gallery', ...job, ...options], (found: string[]) => errors.push(...found));
    if (!isDone) errors.push(`not all pictures were taken without an error: ${job.join(' ')}`);
  });
  for (const error of errors) console.log(`not ok  ${error}`);
  return !errors.length;
}

/** Takes the pictures of a feature, or of a single view or layout. Also returns its views that no picture shows. */
async function photosOf(
  subject: string,
  screens: Screens,
  camera: Camera,
  scenesOnly: boolean,
): Promise<[Photo[], string[]]> {
  const wanted = ({ name, feature }: { name: string; feature: string }) => [name, feature].includes(subject);
  const views = (await camera.call(subject, 'inOrderOfOpening', screens.classes.filter(wanted))) ?? [];
  const photos: Photo[] = [];
  const add = (taken: Photo | Photo[] = []) => photos.push(...[taken].flat());
  const seen = (name: string) => photos.some(({ shows }) => shows.includes(name));

  const main = scenesOnly ? undefined : await camera.call('the main screen', 'photoOfMain');
  if (views.some(({ name, feature }) => feature !== 'common' && main?.shows.includes(name))) add(main);
  const hasOwnScreen = ({ name, isModule, params }: (typeof views)[number]): boolean =>
    !!(isModule || params) || (name === subject && !seen(subject));
  for (const view of scenesOnly ? [] : views)
    if (hasOwnScreen(view)) add(await camera.call(view.name, 'photosOfView', view));
  for (const { name, view: viewName, scene } of screens.scenes) {
    const view = views.find((other) => other.name === viewName);
    if (!view) continue;
    add(await camera.call(name, 'photoOfScene', name, view, scene));
    // The next scene needs a new player, because this one may have claimed or emptied something.
    if (scene.before ?? scene.steps) camera.dropPlayer();
  }
  if (scenesOnly) return [photos, []];
  // These views come last, because a popup without its parameters is empty. They are skipped if a scene has already
  // shown them.
  for (const view of views)
    if (!(hasOwnScreen(view) || view.isPart || seen(view.name)))
      add(await camera.call(view.name, 'photosOfView', view));
  for (const { name, worn } of screens.layouts.filter(wanted)) {
    if (!worn || name === subject) add(await camera.call(name, 'photoOfLayoutNamed', name));
  }
  return [photos, views.map(({ name }) => name).filter((name) => !seen(name))];
}

async function write(title: string, photos: Photo[]): Promise<void> {
  for (const file of readdirSync(folder)) {
    if (file.replace(/(-\d+)?\.png$/, '') === title) rmSync(join(folder, file), { recursive: true });
  }
  mkdirSync(join(folder, title));
  for (const { name, image } of photos) {
    const file = join(folder, title, `${name.replaceAll(' ', '-')}.png`);
    writeFileSync(file, Buffer.from(image.slice(image.indexOf(',') + 1), 'base64'));
  }
  for (const [i, sheet] of (await contactSheets(photos)).entries()) {
    const file = join(folder, `${title}${i ? `-${i + 1}` : ''}.png`);
    writeFileSync(file, sheet);
    process.stdout.write(`${file}\n`);
  }
}

/**
 * Writes contact sheets to dist/gallery, and each picture in full size to a folder beside them. The arguments name
 * features, views or layouts, which are shown on the short phone, or with `--tall` on the tall one. Without names, all
 * features are shown on both phones. `--scenes` takes only the scenes, `--pid=17` another channel, and `--readme` makes
 * only the README's picture. Returns false after an error in the page.
 */
export async function makeGallery(args: string[]): Promise<boolean> {
  const channel = Number(args.find((arg) => arg.startsWith('--pid='))?.slice('--pid='.length));
  const forReadme = args.includes('--readme');
  const scenesOnly = args.includes('--scenes');
  const named = forReadme ? README : args.filter((arg) => !arg.startsWith('--'));
  const firsts: Photo[] = [];
  const screens = await findScreens();
  screens.layouts.push(
    ...Object.keys(controlPages).map((name) => ({ name, feature: 'controls', worn: false })),
  );
  const all = [...screens.classes, ...screens.layouts];
  const unknown = [
    ...named.filter((arg) => !all.some(({ name, feature }) => arg === name || arg === feature)),
    ...screens.scenes.map(({ view }) => view).filter((view) => !all.some(({ name }) => name === view)),
  ];
  if (unknown.length) {
    console.log(`not ok  there is no feature, view or layout ${unknown.join(', ')}`);
    return false;
  }
  const features = [...new Set(all.map(({ feature }) => feature))];
  if (!named.length) return photographAll(features, args);
  const print = console.log;
  const camera = await Camera.open(await build({ withScripts: false }), channel);
  try {
    mkdirSync(folder, { recursive: true });
    for (const phone of phonesFor(args, named)) {
      camera.usePhone(phone);
      for (const subject of named) {
        const [photos, unseen] = await photosOf(subject, screens, camera, scenesOnly);
        firsts.push(...photos.slice(0, 1));
        const title = [subject, scenesOnly && 'scenes', phone === 'tall' && phone].filter(Boolean).join('-');
        if (photos.length) await write(title, photos);
        if (unseen.length) print(`  ${subject}, on no picture (a scene can show them): ${unseen.join(', ')}`);
      }
    }
    if (forReadme) writeFileSync(join(root, 'docs/screens.webp'), await strip(firsts));
    for (const error of camera.errors) print(`not ok  ${error}`);
    // Tells the process that photographs everything, if it has started this one.
    await new Promise((resolve) => process.send?.([...camera.errors], resolve) ?? resolve(undefined));
    return !camera.errors.size;
  } finally {
    await camera.close();
  }
}
