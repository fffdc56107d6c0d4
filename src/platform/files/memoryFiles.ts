import type { FileEntry, Files } from './files.ts';
import { sha256 } from './sha256.ts';

/** Files in memory, for tests. `failing` may reject any step by returning an error for it. */
export function memoryFiles(
  failing: (operation: keyof Files, path: string) => Error | undefined = () => undefined,
) {
  const content = new Map<string, Blob>();
  const folders = new Set<string>();
  const clean = (path: string) => path.replace(/^file:\/\//, '').replace(/\/$/, '');

  async function step(operation: keyof Files, path: string) {
    await null;
    const error = failing(operation, clean(path));
    if (error) throw error;
  }
  function get(path: string) {
    const blob = content.get(clean(path));
    if (!blob) throw new DOMException(`No file at ${path}`, 'NotFoundError');
    return blob;
  }
  const below = (path: string) =>
    [...content.keys(), ...folders].filter((other) => other.startsWith(`${clean(path)}/`));

  const files: Files = {
    async write(path, data) {
      await step('write', path);
      content.set(clean(path), new Blob([data]));
    },
    async read(path) {
      await step('read', path);
      return get(path);
    },
    async readText(path) {
      await step('readText', path);
      return get(path).text();
    },
    async copy(from, to) {
      await step('copy', from);
      content.set(clean(to), get(from));
    },
    async move(from, to) {
      await step('move', from);
      content.set(clean(to), get(from));
      content.delete(clean(from));
    },
    async remove(path) {
      await step('remove', path);
      const inside = below(path);
      if (!content.has(clean(path)) && !folders.has(clean(path)) && inside.length === 0) get(path);
      for (const gone of [clean(path), ...inside]) {
        content.delete(gone);
        folders.delete(gone);
      }
    },
    async makeDir(path) {
      await step('makeDir', path);
      folders.add(clean(path));
    },
    async list(path) {
      await step('list', path);
      if (!folders.has(clean(path)) && below(path).length === 0) get(path);
      const entries = new Map<string, FileEntry>();
      for (const inside of below(path)) {
        const [name = '', ...deeper] = inside.slice(clean(path).length + 1).split('/');
        const whole = `${clean(path)}/${name}`;
        const isFile = deeper.length === 0 && content.has(whole);
        entries.set(name, { name, path: whole, isFile, size: isFile ? get(whole).size : 0 });
      }
      return [...entries.values()];
    },
    names: async (path) => (await files.list(path)).map(({ name }) => name),
    async exists(path) {
      await step('exists', path);
      return content.has(clean(path)) || folders.has(clean(path)) || below(path).length > 0;
    },
    async sha256(path) {
      await step('sha256', path);
      return sha256(get(path));
    },
    displayUrl: clean,
  };
  return Object.assign(files, { content });
}
