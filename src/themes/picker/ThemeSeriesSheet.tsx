/*
 * Lets the user filter the series by category, preview them and choose one, whose artwork is
 * downloaded before the sheet closes. `ThemeSeriesSheet` decides when the picker starts afresh,
 * and `Picker` holds the category, the open preview and the state of the choice. Tiles, the
 * preview and the retry button lead to the same `choose`, so its progress shows in the status row
 * as well as in the preview. Changing the category, moving to another preview page, or closing the
 * preview or the sheet drops a choice that is still running.
 */
import { type KeyboardEvent, useEffect, useId, useRef, useState } from 'react';
import type { ShareCanvasRatioKey } from '../../card/canvasRatios.ts';
import { getResolvedAppLanguage } from '../../localization/languages.ts';
import { t } from '../../localization/translate.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { Chip, ChipRow } from '../../ui/controls/Chip.tsx';
import { PictureTileGrid } from '../../ui/controls/PictureTile.tsx';
import { Spinner } from '../../ui/controls/Spinner.tsx';
import { useAppWindowDimensions } from '../../ui/layout/AdaptiveSurface.tsx';
import { isExpandedWorkspace, isLowWindow } from '../../ui/layout/layoutMetrics.ts';
import { AnimatedBottomSheetModal } from '../../ui/modals/AnimatedBottomSheetModal.tsx';
import { SheetHeader } from '../../ui/modals/SheetHeader.tsx';
import { useLatest } from '../../ui/useLatest.ts';
import { findPhotoVariant } from '../card/photoVariant.ts';
import { useThemeLoadStatus } from '../card/useThemeLoadStatus.ts';
import type { SeriesThemeKey } from '../catalog/seriesKeys.ts';
import type { SeriesTheme } from '../catalog/seriesTheme.ts';
import { ThemeFullscreenPreview } from './ThemeFullscreenPreview.tsx';
import css from './ThemeSeriesSheet.module.css';
import { ThemeTile } from './ThemeTile.tsx';
import { THEME_CATEGORIES, type ThemeCategoryKey, themesOfCategory } from './themeCategories.ts';
import { createThemeChoice, type ThemeChoiceState } from './themeChoice.ts';

/** Of a column beyond the second, in CSS pixels with its gap. */
const MIN_TILE_WIDTH = 200;

interface ThemeSeriesSheetProps {
  visible: boolean;
  /** The photo that the card will show. Its shape and the ratio decide which artwork is downloaded. */
  photo: StoredPhoto;
  outputRatio: ShareCanvasRatioKey;
  /** The current card layout. */
  selected: string;
  /** Called once the chosen series' artwork is on the device, just before `onClose`. */
  onSelect(key: SeriesThemeKey): void;
  onClose(): void;
}

/** The sheet in which a person browses the series themes and picks one. */
export function ThemeSeriesSheet(props: ThemeSeriesSheetProps) {
  const { visible, photo, outputRatio, onClose } = props;
  // Whatever changes the artwork that is needed starts the picker afresh. While the sheet closes, the
  // picker stays as it is, because a choice may have changed the ratio.
  const artwork = [
    photo.id,
    photo.customAspectRatio,
    photo.viewfinderMode,
    outputRatio,
    getResolvedAppLanguage(),
  ].join();
  const [pickerKey, setPickerKey] = useState(artwork);
  // Setting state during render makes React run this component again before it renders the
  // children, so the old picker never appears with the new photo. The next pass finds both strings
  // equal and stops. The new key discards the category, the preview and the choice together.
  if (visible && artwork !== pickerKey) setPickerKey(artwork);
  return (
    <AnimatedBottomSheetModal visible={visible} onClose={onClose} placement="side">
      <SheetHeader title={t('Theme Series')} onDone={onClose} />
      <Picker key={pickerKey} {...props} />
    </AnimatedBottomSheetModal>
  );
}

function Picker({ visible, photo, outputRatio, selected, ...callbacks }: ThemeSeriesSheetProps) {
  const [category, setCategory] = useState<ThemeCategoryKey>('all');
  // A position in the list of the current category, not in one of the two groups on screen.
  // Undefined means that the preview is closed.
  const [previewIndex, setPreviewIndex] = useState<number>();
  const [state, setState] = useState<ThemeChoiceState>({});
  // Created once for each mounted picker. A new object on each render would lose track of which
  // choice is the latest.
  const [choice] = useState(() => createThemeChoice(setState));
  // A download can outlast the render that started it, so `choose` reads the callbacks here after
  // its wait instead of using the ones it closed over.
  const latest = useLatest(callbacks);
  const listId = useId();
  const themes = themesOfCategory(category);
  const { width, height } = useAppWindowDimensions();
  // The sheet is as wide as the window, or narrow at its side. The tiles keep about the same size.
  const isNarrow = isExpandedWorkspace(width, height) || isLowWindow(width, height);
  // A wide sheet gets one column for each full 200 pixels, but at least two: a width of 1000 gives
  // 5, and 390 gives 2 rather than 1.
  const columns = isNarrow ? 2 : Math.max(2, Math.floor(width / MIN_TILE_WIDTH));

  // The effect itself does nothing while the sheet is open. It returns `drop` as its clean-up,
  // which React runs when `visible` turns false or the picker unmounts, so a download that ends
  // later cannot select a series.
  useEffect(() => (visible ? choice.drop : undefined), [visible, choice]);

  async function choose(theme: SeriesTheme) {
    // False means a repeated tap, a missing variant, a failed download, or a choice that was
    // dropped or replaced meanwhile. In each case the preview and the sheet stay as they are.
    if (!(await choice.choose(theme, findPhotoVariant(theme, photo, outputRatio)))) return;
    setPreviewIndex(undefined);
    latest.current.onSelect(theme.key);
    latest.current.onClose();
  }

  function showPreview(index: number | undefined) {
    // Opening, paging and closing all count as moving on. This also clears the last failure, so
    // its error does not follow the user to the page of another series.
    choice.drop();
    setPreviewIndex(index);
  }

  // An empty group renders nothing, not even its heading. The preview index is looked up in
  // `themes`, because the preview pages through both groups as one list.
  const group = (heading: string, members: SeriesTheme[]) =>
    members.length > 0 && (
      <section>
        <h3 className={css.heading}>{heading}</h3>
        <PictureTileGrid columns={columns} sidewaysWhenLow>
          {members.map((theme) => (
            <ThemeTile
              key={theme.key}
              theme={theme}
              photo={photo}
              selected={theme.key === selected}
              busy={theme === state.pending}
              onPress={() => choose(theme)}
              onPreview={() => showPreview(themes.indexOf(theme))}
            />
          ))}
        </PictureTileGrid>
      </section>
    );

  return (
    <>
      <CategoryTabs
        category={category}
        listId={listId}
        onChange={(key) => {
          // Without this, a download started under the old tab could still finish, select its
          // series and close the sheet while the user looks at the new tab.
          choice.drop();
          setCategory(key);
        }}
      />
      {/* The key scrolls the list back to its top. */}
      <div
        key={category}
        id={listId}
        role="tabpanel"
        aria-labelledby={`${listId}-${category}`}
        className={css.list}
      >
        <p className={css.hint}>{t('Choose a theme. Available offline after download.')}</p>
        {group(
          t('Moon & Blossom'),
          themes.filter(({ pro }) => pro),
        )}
        {group(
          t('Official Collection'),
          themes.filter(({ pro }) => !pro),
        )}
      </div>
      <DownloadStatus {...state} onRetry={choose} />
      {previewIndex !== undefined && visible && (
        <ThemeFullscreenPreview
          themes={themes}
          index={previewIndex}
          photo={photo}
          outputRatio={outputRatio}
          selected={selected}
          {...state}
          onBrowse={showPreview}
          onSelect={choose}
          onClose={() => showPreview(undefined)}
        />
      )}
    </>
  );
}

interface CategoryTabsProps {
  category: ThemeCategoryKey;
  /** The element that the tabs control. */
  listId: string;
  onChange(category: ThemeCategoryKey): void;
}

function CategoryTabs({ category, listId, onChange }: CategoryTabsProps) {
  function onKeyDown({ key }: KeyboardEvent, index: number) {
    // Other keys give false, and a step past either end gives undefined, so both leave at the
    // check below. The arrows do not wrap around: ArrowLeft on index 0 reads index -1, which holds
    // nothing.
    const next =
      key === 'ArrowRight'
        ? THEME_CATEGORIES[index + 1]
        : key === 'ArrowLeft' && THEME_CATEGORIES[index - 1];
    if (!next) return;
    onChange(next.key);
    // All the tabs stay mounted, so the next one can be focused before the new category has
    // rendered. Its `tabIndex` of -1 keeps it out of the Tab order but not from focus by script.
    document.getElementById(`${listId}-${next.key}`)?.focus();
  }
  return (
    <ChipRow label={t('Theme Series')} role="tablist" flat>
      {THEME_CATEGORIES.map(({ key, label }, index) => (
        <Chip
          key={key}
          id={`${listId}-${key}`}
          role="tab"
          aria-controls={listId}
          tabIndex={key === category ? 0 : -1}
          selected={key === category}
          onClick={() => onChange(key)}
          onKeyDown={(event) => onKeyDown(event, index)}
        >
          {t(label)}
        </Chip>
      ))}
    </ChipRow>
  );
}

function DownloadStatus({
  pending,
  failed,
  onRetry,
}: ThemeChoiceState & { onRetry(theme: SeriesTheme): void }) {
  const { slow } = useThemeLoadStatus(!!pending, pending);
  const row = useRef<HTMLDivElement>(null);
  function retry(theme: SeriesTheme) {
    // The button is about to go, so its row takes the focus.
    row.current?.focus();
    onRetry(theme);
  }
  return (
    <div ref={row} tabIndex={-1} className={css.status} aria-live="polite">
      {pending && (
        <>
          <Spinner size={16} />
          <span>
            {slow ? t('Theme loading is taking longer. Please wait…') : t('Downloading theme…')}
          </span>
        </>
      )}
      {failed && (
        <>
          <span role="alert" className={css.error}>
            {t('Theme could not be loaded. Check your connection and retry.')}
          </span>
          <button type="button" className={css.retry} onClick={() => retry(failed)}>
            {t('Retry')}
          </button>
        </>
      )}
    </div>
  );
}
