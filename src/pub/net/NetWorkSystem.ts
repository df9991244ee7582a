/** Field name, type id and, for types 10 and 11, the record type's name. */
export type Field = readonly [name: string, type: number, record: string];

/** The message layout file. */
export interface LayoutFile {
  cmd: Record<string, Field[]>;
  obj: Record<string, Field[]>;
}

type Layouts = Map<string, readonly Field[]>;

const LAST_TYPE = 11;
const NAME = /^[A-Za-z_$][\w$]*$/;

/** The field lists of all messages and record types, as the layout file gives them. */
export class NetWorkSystem {
  private static _ins?: NetWorkSystem;
  /** Takes the layout file out of the loaded resources; set by the resource manager's side. */
  static takeLoaded: () => unknown = () => undefined;

  cmdDic: Layouts = new Map();
  objDic: Layouts = new Map();

  static get ins(): NetWorkSystem {
    return (this._ins ??= new NetWorkSystem());
  }

  constructor() {
    this.initCmd();
  }

  /** Replaces both tables, by default with the layout file that has just been loaded. */
  initCmd(body: unknown = NetWorkSystem.takeLoaded()): void {
    if (!body) return;
    const { cmd, obj } = body as Partial<LayoutFile>;
    const cmdDic = readTable(cmd, 'cmd');
    this.objDic = readTable(obj, 'obj');
    this.cmdDic = cmdDic;
    console.log('netparam complete');
  }

  getNetParmsByCmd(key: string): readonly Field[] | undefined {
    return this.cmdDic.get(key) ?? this.objDic.get(key);
  }
}

/**
 * The file comes from outside: what the codec relies on is checked here, once. An entry that it can't use is left out,
 * and costs no more than its own message.
 */
function readTable(table: unknown, title: string): Layouts {
  if (typeof table !== 'object' || table === null) throw new Error(`message layout: no table ${title}`);
  const layouts: Layouts = new Map();
  for (const [key, fields] of Object.entries(table)) {
    if (Array.isArray(fields) && fields.every(isField)) layouts.set(key, fields as Field[]);
    else console.error(`message layout: bad entry ${key} in ${title}`, fields);
  }
  return layouts;
}

function isField(field: unknown): boolean {
  if (!Array.isArray(field)) return false;
  const [name, type] = field as unknown[];
  const named = typeof name === 'string' && NAME.test(name) && name !== '__proto__' && name !== 'command';
  return named && Number.isInteger(type) && (type as number) >= 0 && (type as number) <= LAST_TYPE;
}
