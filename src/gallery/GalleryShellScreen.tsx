import { useLayoutEffect, useState } from 'react';
import { FramedMascot } from '../film/FramedMascot.tsx';
import { count, t } from '../localization/translate.ts';
import { pickPhotos } from '../platform/photoLibraryImport.ts';
import { usePhotosContext } from '../state/contexts/photos.tsx';
import { useStartupReadinessContext } from '../state/contexts/startupReadiness.tsx';
import { useToastActionsContext } from '../state/contexts/toast.tsx';
import { appNavigationRef } from '../state/navigation.ts';
import { Button } from '../ui/controls/Button.tsx';
import { TextCapsule } from '../ui/controls/Capsule.tsx';
import { Dock } from '../ui/controls/Dock.tsx';
import { EmptyState } from '../ui/controls/EmptyState.tsx';
import { Header } from '../ui/controls/Header.tsx';
import { IconButton } from '../ui/controls/IconButton.tsx';
import { Page, PageScroll } from '../ui/controls/Page.tsx';
import { backIcon, plusIcon } from '../ui/icons/icons.ts';
import { trashIcon } from '../ui/icons/workspaceIcons.ts';
import { useDialog } from '../ui/layers/DialogProvider.tsx';
import { importPhoto } from './importPhotos.ts';
import { PhotoTiles } from './PhotoTiles.tsx';

export function GalleryShellScreen() {
  const { sessionPhotos, setSessionPhotos, deletePhotos } = usePhotosContext();
  const { setHasInitialGalleryReady } = useStartupReadinessContext();
  const { setToastMessage } = useToastActionsContext();
  const { showDialog } = useDialog();
  const [importing, setImporting] = useState(false);
  const [selected, setSelected] = useState<ReadonlySet<string>>();

  useLayoutEffect(() => {
    const frame = requestAnimationFrame(() => setHasInitialGalleryReady(true));
    return () => cancelAnimationFrame(frame);
  }, [setHasInitialGalleryReady]);

  async function importPictures() {
    const pictures = await pickPhotos();
    setImporting(true);
    const results = await Promise.allSettled(pictures.map(importPhoto));
    setImporting(false);
    const photos = results.flatMap((result) => (result.status === 'fulfilled' ? result.value : []));
    setSessionPhotos((current) => [...photos, ...current]);
    const failed = results.find((result) => result.status === 'rejected');
    if (!failed) return;
    console.warn('Import failed:', failed.reason);
    setToastMessage('Import failed');
  }

  function toggle(id: string) {
    const next = new Set(selected);
    if (!next.delete(id)) next.add(id);
    setSelected(next);
  }

  function confirmDelete(ids: string[]) {
    showDialog(
      count('Delete {count} Photo', ids.length, { other: 'Delete {count} Photos' }),
      'This action cannot be undone.',
      [
        { text: 'Cancel', style: 'cancel' },
        {
          text: 'Delete',
          style: 'destructive',
          onPress() {
            deletePhotos(ids);
            setSelected(undefined);
          },
        },
      ],
    );
  }

  const importButton = { busy: importing, onClick: importPictures };
  return (
    <Page>
      <Header
        main
        title={t('Gallery')}
        detail={
          selected
            ? count('{count} selected', selected.size)
            : count('{count} photo', sessionPhotos.length, { other: '{count} photos' })
        }
        start={
          <IconButton icon={backIcon} label={t('Back')} onClick={() => appNavigationRef.pop()} />
        }
        end={
          sessionPhotos.length > 0 && (
            <TextCapsule
              selected={!!selected}
              onClick={() => setSelected(selected ? undefined : new Set())}
            >
              {selected ? t('Done') : t('Select')}
            </TextCapsule>
          )
        }
      />
      {sessionPhotos.length === 0 ? (
        <EmptyState
          picture={<FramedMascot pose="perfectShot" />}
          eyebrow={t('Your Archive')}
          title={t('No Photos Yet')}
        >
          <Button icon={plusIcon} {...importButton}>
            {t('Import')}
          </Button>
        </EmptyState>
      ) : (
        <>
          <PageScroll underDock>
            <PhotoTiles
              photos={sessionPhotos}
              selected={selected}
              onPress={({ id }) =>
                selected ? toggle(id) : appNavigationRef.navigate('Preview', { photoId: id })
              }
            />
          </PageScroll>
          <Dock>
            <IconButton size="bar" icon={plusIcon} label={t('Import')} {...importButton} />
            {selected && (
              <IconButton
                size="bar"
                icon={trashIcon}
                tone="danger"
                label={t('Delete')}
                disabled={selected.size === 0}
                onClick={() => confirmDelete([...selected])}
              />
            )}
          </Dock>
        </>
      )}
    </Page>
  );
}
