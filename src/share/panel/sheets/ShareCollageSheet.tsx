/*
 * Lets the person choose how the photos are arranged on the share card. Each style tile previews
 * the current card content with just that style swapped in, and a tap writes the style through the
 * panel, which also supplies the photos and the optional tools. Choosing a style leaves the sheet
 * open, while the sort tile closes it.
 */
import { count, t } from '../../../localization/translate.ts';
import { OptionGroup, OptionTile } from '../../../ui/controls/OptionTile.tsx';
import { Icon } from '../../../ui/icons/Icon.tsx';
import { shuffleIcon, sortIcon } from '../../../ui/icons/shareIcons.ts';
import { CardSheet } from '../../../ui/modals/CardSheet.tsx';
import { getAvailableCollageStyleOptions } from '../../style/collageStyles.ts';
import type { SharePanel } from '../useSharePanel.ts';
import { PipControls } from './PipControls.tsx';
import { SampleTiles } from './SampleTiles.tsx';
import { ShareCardSample } from './ShareCardSample.tsx';
import css from './sheets.module.css';

export function ShareCollageSheet({ panel }: { panel: SharePanel }) {
  const { photos, style, onUpdatePhoto } = panel;
  // The inset controls need the PIP style and exactly two photos, and then edit the first one.
  // With three photos this is undefined even if the stored key is still 'PIP', so no controls are
  // drawn. They are also left out when the panel has no `onUpdatePhoto`.
  const pipPhoto = style.collageStyleKey === 'PIP' && photos.length === 2 ? photos[0] : undefined;
  return (
    <CardSheet
      visible={panel.sheet === 'collage'}
      onClose={panel.closeSheet}
      title={t('Layout Style')}
      detail={count('{count} selected', photos.length)}
    >
      <CollageStyleControls panel={panel} />
      {pipPhoto && onUpdatePhoto && <PipControls photo={pipPhoto} onUpdatePhoto={onUpdatePhoto} />}
    </CardSheet>
  );
}

function CollageStyleControls({ panel }: { panel: SharePanel }) {
  const { photos, style, content, onShuffleLayout, canSort } = panel;
  // The panel's own list wins whenever it has one, even an empty one, since `??` falls back only
  // on null or undefined. Otherwise the options follow from the number of photos.
  const styles = panel.availableCollageStyles ?? getAvailableCollageStyleOptions(photos.length);
  // A dual capture is two pictures already, so it cannot be one part of a picture in a picture.
  const hasDual = photos.some(({ captureMode }) => captureMode === 'dual');
  // The tile works both ways: `panel.isSorting` marks it as selected, and another tap ends the
  // sorting. The sheet closes in either case.
  const sort = () => {
    panel.toggleSorting();
    panel.closeSheet();
  };
  return (
    <div className={css.group}>
      <SampleTiles label={t('Layout Style')}>
        {styles
          .filter(({ key }) => !(hasDual && key === 'PIP'))
          .map(({ key, label }) => (
            <OptionTile
              key={key}
              selected={key === style.collageStyleKey}
              picture={<ShareCardSample content={{ ...content, collageStyleKey: key }} />}
              onClick={() => panel.changeStyle((current) => ({ ...current, collageStyleKey: key }))}
            >
              {label}
            </OptionTile>
          ))}
      </SampleTiles>
      {(onShuffleLayout || canSort) && (
        <OptionGroup label={t('Tools')}>
          {onShuffleLayout && (
            <OptionTile
              inline
              picture={<Icon icon={shuffleIcon} size={22} />}
              onClick={() => onShuffleLayout()}
            >
              {t('Shuffle')}
            </OptionTile>
          )}
          {canSort && (
            <OptionTile
              inline
              selected={panel.isSorting}
              picture={<Icon icon={sortIcon} size={22} />}
              onClick={sort}
            >
              {t('Sort')}
            </OptionTile>
          )}
        </OptionGroup>
      )}
    </div>
  );
}
