/*
 * Turns TypeScript source into two tables: `cmd`, from message number to fields, and `obj`, from
 * record name to fields. `layoutFile` loads the sources and hands them to `readLayouts`, which
 * lets one `FileReader` per file write into the same layout and then checks the records that
 * fields refer to. A field comes out as name, type id and record name, in the order of
 * declaration. The first broken rule throws, so no partial layout is returned.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { parseAst } from 'rolldown/parseAst';
import type { Field, LayoutFile } from '../pub/net/NetWorkSystem.ts';

/*
 * Reads the message layout file out of the declarations in this folder. It runs in the build, the local server and
 * the tests; the client only loads its result.
 */

const KINDS = ['byte', 'int', 'long', 'short', 'text'];
/**
 * The order differs from `KINDS` and decides the ids: a list's id is 5 plus its index here, so
 * `long[]` is 8 while `long` is 2. Reordering either array changes the ids in the layout.
 */
const LISTS = ['int', 'short', 'byte', 'long', 'text'];
const RECORD = 10;
const RECORD_LIST = 11;

// The parts of the syntax tree that declarations consist of.
interface Node {
  type: string;
  start: number;
  name?: string;
  value?: unknown;
  key?: Node;
  id?: Node;
  body?: Node | Node[];
  declaration?: Node;
  params?: Node[];
  types?: Node[];
  elementType?: Node;
  typeName?: Node;
  typeAnnotation?: Node;
  members?: Node[];
  optional?: boolean;
}

const folder = import.meta.dirname;

/** The features that declare messages, by file name. */
export const features = (): string[] =>
  readdirSync(folder)
    .filter((file) => /^\w+\.ts$/.test(file) && file !== 'wire.ts' && file !== 'layoutFile.ts')
    .map((file) => basename(file, '.ts'));

/** The layout file of these features' messages. The login package's small one has the login messages alone. */
export function layoutFile(of: readonly string[] = features()): LayoutFile {
  return readLayouts(of.map((name) => [`${name}.ts`, readFileSync(join(folder, `${name}.ts`), 'utf8')]));
}

export function readLayouts(files: readonly (readonly [file: string, source: string])[]): LayoutFile {
  const layout: LayoutFile = { cmd: {}, obj: {} };
  for (const [file, source] of files) new FileReader(file, source, layout).read();
  // Waits until all files are read, because a record may be declared in a later file than the
  // message that uses it.
  for (const [key, fields] of [...Object.entries(layout.cmd), ...Object.entries(layout.obj)]) {
    for (const [name, , record] of fields) {
      if (record && !layout.obj[record]) throw new Error(`${key}.${name}: no exported interface ${record}`);
    }
  }
  return layout;
}

class FileReader {
  constructor(
    private readonly file: string,
    private readonly source: string,
    private readonly layout: LayoutFile,
  ) {}

  read(): void {
    const program = parseAst(this.source, { lang: 'ts' }, this.file) as unknown as Node;
    for (const node of program.body as Node[]) {
      const { declaration } = node;
      // An interface without `export` has no `declaration` here and is passed over.
      if (declaration?.type === 'TSInterfaceDeclaration') {
        this.add(this.layout.obj, declaration.id!.name!, declaration, this.fields(membersOf(declaration)));
      }
      if (node.type === 'TSModuleDeclaration') {
        for (const table of (node.body as Node).body as Node[]) this.messages(table);
      }
    }
  }

  private messages(table: Node): void {
    const sent = table.id?.name === 'Requests';
    if (!sent && table.id?.name !== 'Answers') this.fail(table, 'only Requests and Answers can be extended');
    for (const member of membersOf(table)) {
      const id = new RegExp(sent ? '^c_(\\d+)$' : '^n_(\\d+)$').exec(member.key?.name ?? '')?.[1];
      if (!id || Number(id) > 0x7fff)
        this.fail(member, `a name like ${sent ? 'c_1003' : 'n_1004'} is needed`);
      // A request is a method whose parameters are its fields; an answer is a property whose type
      // literal holds them. An empty list passes, so `c_1001()` is a message without fields.
      const fields = sent ? member.params : member.typeAnnotation?.typeAnnotation?.members;
      if (!fields) this.fail(member, 'the fields are missing');
      this.add(this.layout.cmd, id, member, this.fields(fields));
    }
  }

  private add(table: Record<string, Field[]>, key: string, node: Node, fields: Field[]): void {
    // Requests and answers share `cmd`, so `c_7` and `n_7` would clash too. An empty field list is
    // truthy and thus counts as declared.
    if (table[key]) this.fail(node, `${key} is declared twice`);
    table[key] = fields;
  }

  private fields(nodes: readonly Node[]): Field[] {
    return nodes.map((node) => {
      // Parameters carry their name directly, members of an interface under `key`.
      const name = node.name ?? node.key?.name;
      const type = node.typeAnnotation?.typeAnnotation;
      if (!name || !type || node.optional) this.fail(node, 'a field is a name and a type');
      return [name, ...this.kind(type)];
    });
  }

  /** Type id and record name. */
  private kind(type: Node): [number, string] {
    // Only `X | null` in this order counts as nullable; `null | X` yields no type name and is
    // refused below.
    const nullable =
      type.type === 'TSUnionType' && type.types!.length === 2 && type.types![1]!.type === 'TSNullKeyword';
    const bare = nullable ? type.types![0]! : type;
    const list = bare.type === 'TSArrayType';
    const name = (list ? bare.elementType! : bare).typeName?.name;
    if (!name)
      this.fail(type, 'a field is byte, short, int, long, text or a record, or a list of one of them');
    // A name outside the array gives -1 and is taken for a record.
    const at = (list ? LISTS : KINDS).indexOf(name);
    if (at < 0 && !nullable) this.fail(type, `a record or a list of records can be missing: add "| null"`);
    if (at >= 0 && nullable)
      this.fail(type, `${name}${list ? '[]' : ''} is never null${list ? ', only empty' : ''}: drop "| null"`);
    if (at < 0) return [list ? RECORD_LIST : RECORD, name];
    return [list ? KINDS.length + at : at, ''];
  }

  private fail(node: Node, reason: string): never {
    const line = this.source.slice(0, node.start).split('\n').length;
    throw new Error(`${this.file}:${line}: ${reason}`);
  }
}

function membersOf(declaration: Node): Node[] {
  return (declaration.body as Node).body as Node[];
}
