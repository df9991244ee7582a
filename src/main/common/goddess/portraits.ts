import type { Container } from '#engine';
import { DbCreateItem, type DbOptions } from '#pub';

/** Where the still pictures of goddesses stand, from the figure's origin: they are centred further left than others. */
export const GODDESS_STILL = { x: -320, y: -500 };

/** The large figure of a goddess in a place of a screen. */
export class Portrait {
  private figure: DbCreateItem | null = null;

  constructor(private readonly place: Container) {}

  show(key: string | undefined, options: DbOptions = {}): void {
    this.clear();
    if (key)
      this.figure = this.place.addChild(
        DbCreateItem.get(key, { notSupportUseImg: true, imgPos: GODDESS_STILL, ...options }),
      );
  }
  playAttack(): void {
    this.figure?.playAttack();
  }
  clear(): void {
    this.figure?.removeSelf();
    this.figure?.dispose();
    this.figure = null;
  }
}

/** How the names of pictures call the three first goddesses. */
export const SHORT_NAMES = { flame: 'lzns', frost: 'bsns', storm: 'wd' } as const;
const BY_ID: Readonly<Record<number, string>> = {
  1: SHORT_NAMES.flame,
  6: SHORT_NAMES.flame,
  9: SHORT_NAMES.storm,
};
export const shortNameOf = (goddessId: number): string => BY_ID[goddessId] ?? SHORT_NAMES.frost;
export const namePicture = (shortName: string): string => `xsyd_xzzy_txt_mz_${shortName}_png`;

export const pictureOf = (stem: string | undefined): string | null => (stem ? `${stem}_png` : null);
