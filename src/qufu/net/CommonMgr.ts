import { NetRsp, qufuLanTxt } from '#pub';
import type { Msg } from '#protocol/wire';

/** The server's refusals by their code. */
const errorTexts: Record<number, keyof LoginTexts> = {
  1: 'k_6',
  2: 'k_7',
  3: 'k_8',
  4: 'k_9',
  5: 'k_10',
  6: 'k_11',
  7: 'k_12',
  8: 'k_13',
  9: 'k_14',
  11: 'k_15',
  12: 'k_16',
};

/** Handles the server's refusals and notices during the login. */
export class CommonMgr {
  /** The login package's screens have gone, so others have to show the refusals. */
  disposed = false;

  constructor(private readonly refused: (text: string) => void) {
    NetRsp.ins.on(this);
  }

  n_1010({ errorCode }: Msg<1010>): void {
    console.log('receive S_SSystem_Error');
    const key = errorTexts[errorCode];
    if (key) this.refused(qufuLanTxt[key]);
  }

  n_1017(): void {
    console.log('receive S_SDisConfigChange');
  }

  dispose(): void {
    this.disposed = true;
    console.log('qufu dispose');
  }
}
