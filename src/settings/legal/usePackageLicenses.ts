import { useEffect, useState } from 'react';

interface PackageLicense {
  name: string;
  version: string;
  /** Such as "MIT". */
  identifier: string;
  text: string;
}

/** The packages bundled with the app, as the build lists them; none while developing. */
export function usePackageLicenses() {
  const [packages, setPackages] = useState<PackageLicense[]>([]);
  useEffect(() => {
    if (import.meta.env.DEV) return;
    fetch('/assets/licenses.json')
      .then((response) => response.json())
      .then(setPackages)
      .catch((error) => console.warn('Failed to load licenses:', error));
  }, []);
  return packages;
}
