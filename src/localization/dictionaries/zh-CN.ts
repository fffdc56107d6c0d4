/** Every file of the folder is an area of the app; a new one needs no entry anywhere. */
export const areas = import.meta.glob<Record<string, string>>('./zh-CN/*.ts', {
  eager: true,
  import: 'default',
});
