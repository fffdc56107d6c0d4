/*
 * Renders one sticker as a button and follows its download, if it has one: a spinner while the
 * picture is missing, a retry icon after an error, then the picture itself. Other stickers show
 * their small tile picture or else their sign, drawn from the glyph. The tile is memoised, which
 * only helps while its owner passes the same `onSelect`.
 */
import { memo } from 'react';
import { useThemeAsset } from '../../downloads/useThemeAsset.ts';
import { t } from '../../localization/translate.ts';
import { files } from '../../platform/files/files.ts';
import { hasMouse } from '../../platform/hasMouse.ts';
import { PressButton } from '../../ui/controls/PressButton.tsx';
import { Spinner } from '../../ui/controls/Spinner.tsx';
import { Icon } from '../../ui/icons/Icon.tsx';
import { rotateIcon } from '../../ui/icons/layerIcons.ts';
import type { BuiltinSticker } from './builtinStickers.ts';
import css from './StickerTile.module.css';
import { signSvg } from './signs.ts';

/** The colour of single-colour signs. It matches the outlines of the picture stickers. */
const INK = '#4a2f38';

interface StickerTileProps {
  sticker: BuiltinSticker;
  selected: boolean;
  /** Arrow keys lead to the other tiles. */
  reachedByTab: boolean;
  onSelect: (id: string) => void;
}

/** A sticker in the picker. It can be chosen only once its picture has loaded. */
export const StickerTile = memo(function StickerTile({
  sticker: { id, label, glyph, tileUri, download },
  selected,
  reachedByTab,
  onSelect,
}: StickerTileProps) {
  const { uri, error, retry } = useThemeAsset(download);
  // A sticker without a download is not missing, whatever the hook returns for it.
  const isMissing = !!download && !uri;
  // An error counts only while there is no picture. The click then retries the download instead of
  // choosing the sticker, and the tile is no longer busy.
  const hasFailed = isMissing && !!error;

  function picture() {
    if (hasFailed) return <Icon icon={rotateIcon} />;
    if (isMissing) return <Spinner />;
    const address = uri ? files.displayUrl(uri) : tileUri;
    return address ? (
      <img className={css.picture} src={address} alt="" decoding="async" />
    ) : (
      <img className={css.sign} src={signAddress(glyph)} alt="" />
    );
  }

  return (
    <PressButton
      className={css.tile}
      data-sticker={id}
      aria-label={hasFailed ? `${label}, ${t('Retry')}` : label}
      aria-pressed={selected}
      aria-description={
        hasMouse() ? undefined : t('Double tap to add sticker. Long press to preview its name.')
      }
      tabIndex={reachedByTab ? 0 : -1}
      busy={isMissing && !error}
      onClick={hasFailed ? retry : () => onSelect(id)}
    >
      {picture()}
    </PressButton>
  );
});

/**
 * The SVG text must be encoded: a colour such as #4a2f38 becomes %234a2f38, whereas a bare # would
 * start the URL's fragment and cut the picture short.
 */
const signAddress = (glyph?: string) =>
  `data:image/svg+xml,${encodeURIComponent(signSvg(glyph, INK))}`;
