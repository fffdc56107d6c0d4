/** The random generator that places light leaks and dust has this many different seeds. */
const SEED_COUNT = 2147483647;

/** Returns the effect seed for a photo that was created at `time`, in ms. */
export const effectSeedOf = (time: number) => time % SEED_COUNT;
