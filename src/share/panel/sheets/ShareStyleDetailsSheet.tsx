/*
 * Sets what surrounds the photo on the share card: the backdrop and the frame's paper, with a way
 * on to the watermark and a reset. One sheet serves three values of `panel.sheet`, and the local
 * `section` picks the content to draw. The backdrop and paper choices hold no state of their own:
 * they read `panel.style` and write through `changeStyle`, with a function of the current style.
 * For an imported photo the full sheet also offers tools.
 */
import { useMemo, useState } from 'react';
import { DrawingView } from '../../../drawing/DrawingView.tsx';
import { FramePaperTexture } from '../../../film/FramePaperTexture.tsx';
import { FRAME_TEXTURE_OPTIONS } from '../../../film/frameOptions.ts';
import { getFrameTextureConfig } from '../../../film/frameStyle.ts';
import { t } from '../../../localization/translate.ts';
import { ListRow } from '../../../ui/controls/ListRow.tsx';
import { GroupLabel, OptionGroup, OptionTile } from '../../../ui/controls/OptionTile.tsx';
import { Swatch } from '../../../ui/controls/SwatchRow.tsx';
import { Icon } from '../../../ui/icons/Icon.tsx';
import { nextIcon } from '../../../ui/icons/icons.ts';
import { CardSheet } from '../../../ui/modals/CardSheet.tsx';
import { shareBackdrop } from '../../backdrops/shareBackdrop.ts';
import { SHARE_THEME_OPTIONS, type ShareThemeKey } from '../../style/shareThemes.ts';
import { chooseBackdrop } from '../../style/styleChanges.ts';
import { offered, panelTools } from '../panelTools.ts';
import type { SharePanel } from '../useSharePanel.ts';
import { SampleTiles } from './SampleTiles.tsx';
import css from './sheets.module.css';

/**
 * The size of one swatch, shared by backdrops and papers so that both rows match. As a constant of
 * the module it need not be a dependency of the `useMemo` in `ShareThemeSwatch`.
 */
const SWATCH = { width: 84, height: 54 };

/** Backdrop, paper, watermark and reset in one sheet, or only the backdrop or the paper. */
export function ShareStyleDetailsSheet({ panel }: { panel: SharePanel }) {
  const { sheet } = panel;
  // Another value of `panel.sheet` hides this sheet. The check also narrows the type of `sheet` to
  // the three sections, which the call of `setSection` below relies on.
  const visible = sheet === 'details' || sheet === 'background' || sheet === 'frame';
  // The sheet keeps its content while it closes.
  const [section, setSection] = useState<'details' | 'background' | 'frame'>('details');
  // Setting state while rendering makes React render again at once, before the old section can
  // reach the screen. An effect would show it for a moment. The comparison with `section` ends the
  // repetition, and `visible` guards the closing: when 'frame' gives way to no sheet, `section`
  // stays 'frame'.
  if (visible && sheet !== section) setSection(sheet);

  const titles = { details: t('Details'), background: t('Background'), frame: t('Frame Texture') };
  // With a series the full sheet leaves out `AllDetails`, so the line that names its background,
  // frame and watermark is left out too.
  const detail =
    section === 'details' && !panel.hasSeries ? t('Background, frame and watermark') : undefined;
  return (
    <CardSheet visible={visible} onClose={panel.closeSheet} title={titles[section]} detail={detail}>
      {section === 'background' && <BackdropChoices panel={panel} />}
      {section === 'frame' && <TextureChoices panel={panel} />}
      {section === 'details' && <ImportedPhotoShareTools panel={panel} />}
      {section === 'details' && !panel.hasSeries && <AllDetails panel={panel} />}
    </CardSheet>
  );
}

function ImportedPhotoShareTools({ panel }: { panel: SharePanel }) {
  const { crop, film } = panelTools(panel);
  if (!panel.importedPhoto) return null;
  return (
    <OptionGroup label={t('Tools')}>
      {offered(crop, film).map(({ label, icon, onPress }) => (
        <OptionTile key={label} inline picture={<Icon icon={icon} size={22} />} onClick={onPress}>
          {label}
        </OptionTile>
      ))}
    </OptionGroup>
  );
}

function AllDetails({ panel }: { panel: SharePanel }) {
  // Reset has no path of its own: it selects the preset 'VESK_LIGHT' through the same call as a
  // preset tile, then closes the sheet. Whatever that call leaves alone keeps its value.
  const reset = () => {
    panel.selectPreset('VESK_LIGHT');
    panel.closeSheet();
  };
  return (
    <>
      <GroupLabel>{t('Background')}</GroupLabel>
      <BackdropChoices panel={panel} />
      <GroupLabel>{t('Frame Texture')}</GroupLabel>
      <TextureChoices panel={panel} />
      <GroupLabel>{t('Watermark')}</GroupLabel>
      <div className={css.group}>
        <ListRow
          title={t('Customize Watermark')}
          mark={nextIcon}
          onClick={() => panel.openSheet('watermark')}
        />
        <OptionTile onClick={reset}>{t('Reset Style')}</OptionTile>
      </div>
    </>
  );
}

function BackdropChoices({ panel: { style, changeStyle } }: { panel: SharePanel }) {
  // The blurred photo is stored in a field apart from the theme. While it is on, `shareThemeKey`
  // still holds a theme, so without this check a swatch would be marked that is not the backdrop
  // in use. The note above the swatches tells what is shown instead.
  const isBlurred = style.shareBackgroundStyleKey === 'BLUR_PHOTO';
  return (
    <div className={css.group}>
      {isBlurred && (
        <p className={css.note}>
          <b>{t('Photo Blur')}</b>
          {t('Uses the current photo as a soft blurred backdrop.')}
        </p>
      )}
      <SampleTiles label={t('Background')}>
        {SHARE_THEME_OPTIONS.map(({ key, label }) => (
          <Swatch
            key={key}
            name={label}
            selected={!isBlurred && key === style.shareThemeKey}
            onClick={() => changeStyle((current) => chooseBackdrop(current, key))}
          >
            <ShareThemeSwatch shareThemeKey={key} />
          </Swatch>
        ))}
      </SampleTiles>
    </div>
  );
}

function ShareThemeSwatch({ shareThemeKey }: { shareThemeKey: ShareThemeKey }) {
  // Each choice in the sheet renders the swatches again. The memo keeps the same drawing object
  // for a swatch until its theme key changes, so the backdrop is not built anew each time.
  const drawing = useMemo(
    () => ({ ...SWATCH, children: shareBackdrop({ shareThemeKey }, SWATCH) }),
    [shareThemeKey],
  );
  return <DrawingView drawing={drawing} width={SWATCH.width} label="" />;
}

function TextureChoices({ panel: { style, changeStyle } }: { panel: SharePanel }) {
  return (
    <SampleTiles label={t('Frame Texture')}>
      {FRAME_TEXTURE_OPTIONS.map(({ key, label }) => {
        // A texture that names no paper colour gets the app's card colour, through a CSS variable.
        // The colour is painted by the span, behind the texture.
        const { variant, paperColor = 'var(--card)' } = getFrameTextureConfig(key);
        return (
          <Swatch
            key={key}
            name={label}
            selected={key === style.frameTextureKey}
            onClick={() => changeStyle((current) => ({ ...current, frameTextureKey: key }))}
          >
            <span style={{ background: paperColor }}>
              <FramePaperTexture variant={variant} {...SWATCH} />
            </span>
          </Swatch>
        );
      })}
    </SampleTiles>
  );
}
