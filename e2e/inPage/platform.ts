export { removeUnfinished } from '../../src/platform/files/browserFiles.ts';
export * from '../../src/platform/files/files.ts';
