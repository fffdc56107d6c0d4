import { FramedMascot } from '../film/FramedMascot.tsx';
import { count, t } from '../localization/translate.ts';
import { usePhotosContext } from '../state/contexts/photos.tsx';
import { appNavigationRef } from '../state/navigation.ts';
import { EmptyState } from '../ui/controls/EmptyState.tsx';
import { Header } from '../ui/controls/Header.tsx';
import { IconButton } from '../ui/controls/IconButton.tsx';
import { Page, PageScroll } from '../ui/controls/Page.tsx';
import { backIcon } from '../ui/icons/icons.ts';
import { PhotoTiles } from './PhotoTiles.tsx';

export function DraftsShellScreen() {
  const { draftPhotos } = usePhotosContext();
  return (
    <Page>
      <Header
        title={t('Drafts')}
        detail={count('{count} photo', draftPhotos.length, { other: '{count} photos' })}
        start={
          <IconButton icon={backIcon} label={t('Back')} onClick={() => appNavigationRef.pop()} />
        }
      />
      {draftPhotos.length === 0 ? (
        <EmptyState
          picture={<FramedMascot pose="developing" />}
          eyebrow={t('Your Drafts')}
          title={t('No Drafts Yet')}
        />
      ) : (
        <PageScroll>
          <PhotoTiles
            photos={draftPhotos}
            onPress={({ id }) =>
              appNavigationRef.navigate('Edit', {
                photoId: id,
                origin: 'gallery',
                isDraft: true,
                intent: 'full',
              })
            }
          />
        </PageScroll>
      )}
    </Page>
  );
}
