import { join } from 'node:path';
import { API, formatDiagnostics } from 'typescript/async';
import { root } from '../gen/files.ts';

/** The type errors of some files. The compiler reads the whole project, but works out only what these need. */
export async function typeFaults(files: readonly string[]): Promise<string> {
  const settings = join(root, 'tsconfig.json');
  const api = new API({ cwd: root });
  try {
    const snapshot = await api.createSnapshot({ openProjects: [settings] });
    const { program } = snapshot.getConfiguredProject(settings)!;
    const paths = files.map((file) => join(root, file));
    const broken = await program.getSyntacticDiagnostics(paths);
    return formatDiagnostics(broken.length ? broken : await program.getSemanticDiagnostics(paths), program);
  } finally {
    await api.close();
  }
}
