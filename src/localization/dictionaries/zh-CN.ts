/** Loads every file of the folder, so a new file needs no registration. */
export const areas = import.meta.glob<Record<string, string>>('./zh-CN/*.ts', {
  eager: true,
  import: 'default',
});
