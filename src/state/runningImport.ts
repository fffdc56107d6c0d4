/**
 * Lets "Delete Everything" wait for an import that is still running. Otherwise the import would add
 * photos afterwards, some of them without their pictures.
 */
export const runningImport: { ended: Promise<unknown> } = { ended: Promise.resolve() };
