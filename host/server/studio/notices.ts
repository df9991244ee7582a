import type { ServerModule } from '../../Server.ts';

const nothing = { code: 0, data: {} };

/** Services of the studio and the channel that only take notice. */
export const services: ServerModule['services'] = {
  'zcom/dingdingwarn.php': ({ query }) => {
    console.error(`Alarm: ${query.get('msg')}`);
    return nothing;
  },
  /** Relays to the studio's back end, which isn't here. */
  'zcom/serverapi.php': () => nothing,
  'zcom/transfer.php': () => nothing,
  'sdk/report': () => nothing,
};
