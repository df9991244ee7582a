import { createCanvas, type Image, loadImage } from '@napi-rs/canvas';
import type { Photo } from '../../host/stand/photos.ts';

/** A sheet has two rows of five phones, which is as much as one can read at a time. */
const PHONE = 384;
const GAP = 10;
const WIDTH = 5 * (PHONE + GAP) + GAP;
const MAX_HEIGHT = 1800;
const CAPTION = 22;
const MIN_ROOM = 150;

interface Place {
  name: string;
  picture: Image;
  /** The part of the picture to show, and its scale. */
  crop: [number, number];
  scale: number;
  x: number;
  y: number;
}

/** Arranges the pictures under their names, in rows, on as many sheets as they need. */
export async function contactSheets(photos: Photo[]): Promise<Buffer[]> {
  const sheets: Place[][] = [[]];
  let [x, y, line] = [GAP, 0, 0];
  for (const { name, image, share = [1, 1] as const } of photos) {
    const picture = await loadImage(image);
    const scale = PHONE / picture.width;
    const crop: Place['crop'] = [picture.width * share[0], picture.height * share[1]];
    const room = Math.max(Math.round(crop[0] * scale), MIN_ROOM) + GAP;
    const height = CAPTION + crop[1] * scale + GAP;
    if (x + room > WIDTH) [x, y, line] = [GAP, y + line, 0];
    if (y + height > MAX_HEIGHT) {
      sheets.push([]);
      [x, y, line] = [GAP, 0, 0];
    }
    sheets.at(-1)!.push({ name, picture, crop, scale, x, y });
    x += room;
    line = Math.max(line, height);
  }
  return Promise.all(sheets.map(drawSheet));
}

function drawSheet(places: Place[]): Promise<Buffer> {
  const right = Math.max(...places.map(({ x, crop, scale }) => x + Math.max(crop[0] * scale, MIN_ROOM)));
  const bottom = Math.max(...places.map(({ y, crop, scale }) => y + CAPTION + crop[1] * scale));
  const canvas = createCanvas(Math.ceil(right) + GAP, Math.ceil(bottom) + GAP);
  const context = canvas.getContext('2d');
  context.fillStyle = '#3a3550';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.font = '15px sans-serif';
  context.fillStyle = '#fef3d3';
  context.imageSmoothingQuality = 'high';
  for (const { name, picture, crop, scale, x, y } of places) {
    const [width, height] = [crop[0] * scale, crop[1] * scale];
    context.fillText(name, x, y + CAPTION - 5, Math.max(width, MIN_ROOM));
    context.drawImage(picture, 0, 0, ...crop, x, y + CAPTION, width, height);
  }
  return canvas.encode('png');
}

/** Puts small versions of the pictures side by side, for the README. */
export async function strip(photos: Photo[]): Promise<Buffer> {
  const [width, gap] = [250, 8];
  const pictures = await Promise.all(photos.map(({ image }) => loadImage(image)));
  const heights = pictures.map((picture) => Math.round((picture.height * width) / picture.width));
  const canvas = createCanvas(pictures.length * (width + gap) - gap, Math.max(...heights));
  const context = canvas.getContext('2d');
  context.imageSmoothingQuality = 'high';
  for (const [i, picture] of pictures.entries()) {
    context.drawImage(picture, i * (width + gap), 0, width, heights[i]!);
  }
  return canvas.encode('webp', 85);
}
