import { build } from 'vite';

/**
 * Bundles one entry and what it imports into a single classic script; its exports become `name`.
 * @param {string} entry
 * @param {string} name
 * @param {import('vite').UserConfig} config
 * @returns {Promise<string>}
 */
export async function bundleEntry(entry, name, config = {}) {
  const [{ output }] = await build({
    logLevel: 'error',
    ...config,
    configFile: false,
    publicDir: false,
    build: { write: false, lib: { entry, formats: ['iife'], name, fileName: () => `${name}.js` } },
  });
  return output[0].code;
}
