import { type CSSProperties, useEffect } from 'react';
import { formatPhotoDateTime } from '../localization/photoDate.ts';
import { t } from '../localization/translate.ts';
import { files } from '../platform/files/files.ts';
import { getFilmPresetDisplayName } from '../state/filmPresets.ts';
import { appNavigationRef } from '../state/navigation.ts';
import { getPhotoDisplayPath } from '../state/photoDisplay.ts';
import type { StoredPhoto } from '../state/storedPhoto.ts';
import { Header } from '../ui/controls/Header.tsx';
import { IconButton } from '../ui/controls/IconButton.tsx';
import { Page } from '../ui/controls/Page.tsx';
import { backIcon } from '../ui/icons/icons.ts';
import { useScreen } from '../ui/navigation/Screens.tsx';
import css from './PhotoPage.module.css';

/** One photo as a print on the page, and the way back. Without a photo there is only the way back. */
export function PhotoPage({ photo }: { photo: StoredPhoto | undefined }) {
  const { focused } = useScreen();
  useEffect(() => {
    if (focused && !photo) appNavigationRef.pop();
  }, [focused, photo]);

  if (!photo) return <Page>{null}</Page>;
  const taken = formatPhotoDateTime(photo.createdAt);
  return (
    <Page>
      <Header
        title={taken}
        detail={getFilmPresetDisplayName(photo.preset)}
        start={
          <IconButton icon={backIcon} label={t('Back')} onClick={() => appNavigationRef.pop()} />
        }
      />
      <main className={css.table}>
        <img
          className={css.print}
          style={{ '--ratio': photo.sourceAspectRatio ?? 1 } as CSSProperties}
          src={files.displayUrl(getPhotoDisplayPath(photo))}
          alt={taken}
        />
      </main>
    </Page>
  );
}
