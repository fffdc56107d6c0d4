import { type ComponentType, lazy, useState } from 'react';

/**
 * Like React's `lazy`, with a `preload` method. A preloaded component renders at once, whereas `lazy`
 * always suspends the first time, and React then holds the content back for up to 300 ms.
 */
export function lazyComponent<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  let loaded: ComponentType<Props> | undefined;
  async function fetchCode() {
    loaded = await load();
    return { default: loaded };
  }
  const Suspending = lazy(fetchCode);

  // biome-ignore lint/correctness/noComponentHookFactories: this runs once, at module level.
  function LazyComponent(props: Props) {
    // An instance keeps its choice, because another type would remount it.
    const [Component] = useState<ComponentType<Props>>(() => loaded ?? Suspending);
    return <Component {...props} />;
  }
  // After a failure, such as a missing network, the code is requested again when it is rendered.
  return Object.assign(LazyComponent, { preload: () => fetchCode().catch(() => {}) });
}
