import type { ServerModule } from '../../Server.ts';

/** The log host: what the client reports stands in the terminal. */
export const services: ServerModule['services'] = {
  log({ query }) {
    const [type, step, text] = ['type', 'step', 'msg'].map((name) => query.get(name));
    if (type === '3') console.error(`Client error: ${text}`);
    else console.error(`Client step ${step} ${text}`);
    return '';
  },
};
