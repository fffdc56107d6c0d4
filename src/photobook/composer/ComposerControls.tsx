/*
 * Arranges the title, the tools, Back and Export around the page in one of three ways: a rail for
 * 'wide', a dock with a side column for 'low', and a header with a footer for any other shape. The
 * shared pieces are built first as elements, and each arrangement places those it needs. A pressed
 * tool goes through `toggleTool` and `change`, and the composer's `sheet` and `isDrawing` then
 * tell which tool is marked as selected.
 */
import { t, textKey, tp } from '../../localization/translate.ts';
import { getPhotoBookPaper } from '../../state/book/bookPapers.ts';
import type { PhotoBookKind } from '../../state/book/bookSettings.ts';
import { Header } from '../../ui/controls/Header.tsx';
import { IconButton } from '../../ui/controls/IconButton.tsx';
import { Tool, ToolRail } from '../../ui/controls/ToolBar.tsx';
import { layersIcon, stickerIcon, writeIcon } from '../../ui/icons/editorIcons.ts';
import { Icon } from '../../ui/icons/Icon.tsx';
import { backIcon, checkIcon, nextIcon } from '../../ui/icons/icons.ts';
import {
  photoBookCoverIcon,
  photoBookExportIcon,
  photoBookPageIcon,
  photoBookPhotosIcon,
  photoBookSettingsIcon,
} from '../../ui/icons/photoBookIcons.ts';
import css from './ComposerControls.module.css';
import type { ComposerLayout } from './composerLayout.ts';
import { type ComposerTool, toggleTool, turnTo } from './composerState.ts';
import type { Composer } from './useComposer.ts';

interface ComposerControlsProps {
  composer: Composer;
  shape: ComposerLayout['shape'];
  /**
   * While true, the tools, Settings and Back are disabled, and the export button shows that it is
   * busy.
   */
  isExporting: boolean;
  onBack: () => void;
}

/**
 * Holds translation keys, which `t` turns into text when the summary is rendered. The `Record`
 * type makes a book kind without a label a type error.
 */
const KIND_LABELS: Record<PhotoBookKind, string> = {
  JOURNAL: textKey('Journal book'),
  GALLERY: textKey('Gallery book'),
  GIFT: textKey('Gift booklet'),
  PROOF: textKey('Contact sheet'),
};

/**
 * The order matters. The rail shows the whole list, but the dock takes its last three entries with
 * `slice(-3)`: sticker, draw and layers. A tool appended here would push 'sticker' out of the
 * dock. `as const` keeps the names as literals, so that they fit `ComposerTool`.
 */
const RAIL_TOOLS = [
  { tool: 'cover', icon: photoBookCoverIcon, label: textKey('Cover') },
  { tool: 'page', icon: photoBookPageIcon, label: textKey('Page settings') },
  { tool: 'photos', icon: photoBookPhotosIcon, label: textKey('Photos') },
  { tool: 'settings', icon: photoBookSettingsIcon, label: textKey('Settings') },
  { tool: 'sticker', icon: stickerIcon, label: textKey('Sticker') },
  { tool: 'draw', icon: writeIcon, label: textKey('Write') },
  { tool: 'layers', icon: layersIcon, label: textKey('Layer Stack') },
] as const;

/** The title and the buttons around the page, arranged for the shape of the window. */
export function ComposerControls({ composer, shape, isExporting, onBack }: ComposerControlsProps) {
  const { book, photos, pages, sheet, isDrawing, selectedLayer, change } = composer;
  // 'draw' is a mode and not a sheet, so its selected state comes from `isDrawing`. The other
  // tools compare their name with the open sheet.
  const toolProps = (tool: ComposerTool) => ({
    selected: tool === 'draw' ? isDrawing : tool === sheet,
    disabled: isExporting,
    onClick: () => change(toggleTool(tool, pages, shape !== 'wide')),
  });
  const back = (
    <IconButton icon={backIcon} label={t('Back')} disabled={isExporting} onClick={onBack} />
  );
  // Takes only the click handler from `toolProps`, because this button shows `busy` during an
  // export instead of the tools' selected and disabled states.
  const exportButton = (
    <IconButton
      size="bar"
      tone="filled"
      icon={photoBookExportIcon}
      label={t('Export Photo Book')}
      busy={isExporting}
      onClick={toolProps('export').onClick}
    />
  );

  // Returns before the summary, the dock and the separate settings button are built, as the rail
  // already contains Settings. The page turner appears only while no sheet is open, nothing is
  // drawn and no layer is selected.
  if (shape === 'wide')
    return (
      <>
        <h1 className={css.wideTitle}>{t('Photo Book')}</h1>
        <div className={css.rail}>
          <ToolRail label={t('Photo Book')}>
            {RAIL_TOOLS.map(({ tool, icon, label }) => (
              <Tool key={tool} icon={icon} {...toolProps(tool)}>
                {t(label)}
              </Tool>
            ))}
          </ToolRail>
        </div>
        <div className={css.outputs} data-hidden={!!sheet} inert={sheet === 'layers'}>
          {back}
          {exportButton}
        </div>
        {!sheet && !isDrawing && !selectedLayer && <PageTurner composer={composer} />}
      </>
    );

  // One button has two faces here: it opens the settings, and while they are open it shows a check
  // mark and reads Done. Both faces use the same click handler.
  const isSettingsOpen = sheet === 'settings';
  const settings = (
    <IconButton
      icon={isSettingsOpen ? checkIcon : photoBookSettingsIcon}
      label={isSettingsOpen ? t('Done') : t('Settings')}
      tone={isSettingsOpen ? 'filled' : 'ink'}
      disabled={isExporting}
      onClick={toolProps('settings').onClick}
    />
  );
  // A single page needs its own wording, and that key has the 1 written into it, so the `pages`
  // value passed below has no place to fill there.
  const summaryKey =
    pages.length === 1
      ? textKey('{kind} · {count} photos · 1 page · {paper}')
      : textKey('{kind} · {count} photos · {pages} pages · {paper}');
  // The pattern puts a no-break space after a digit and before a dot. In "Journal book · 12 photos
  // · 8 pages", this ties 12 to "photos", 8 to "pages", and each dot to the word before it, while
  // the space after a dot stays breakable.
  const summary = (
    <span className={css.summary}>
      {tp(summaryKey, {
        kind: t(KIND_LABELS[book.bookKind]),
        count: photos.length,
        pages: pages.length,
        paper: getPhotoBookPaper(book.paperKey).label,
      })
        // Lines break only after a dot, or between the words of the kind's name.
        .replace(/(\d) | (?=·)/g, '$1\u00a0')}
    </span>
  );
  // The first three tools show text, with a fuller `aria-label` where the text is short. The last
  // three show only an icon, so they need both `aria-label` and `title`.
  const dock = (
    <div className={css.dock} role="toolbar" aria-label={t('Photo Book')}>
      <Tool icon={photoBookCoverIcon} {...toolProps('cover')}>
        {t('Cover')}
      </Tool>
      <Tool icon={photoBookPageIcon} aria-label={t('Page settings')} {...toolProps('page')}>
        {t('Page')}
      </Tool>
      <Tool icon={photoBookPhotosIcon} aria-label={t('Manage photos')} {...toolProps('photos')}>
        {t('Photos')}
      </Tool>
      {RAIL_TOOLS.slice(-3).map(({ tool, icon, label }) => (
        <Tool key={tool} icon={icon} aria-label={t(label)} title={t(label)} {...toolProps(tool)} />
      ))}
    </div>
  );

  // The side column is marked hidden while a sheet is open, and its header also while a layer is
  // selected. The dock lies outside that column, so neither mark touches it.
  if (shape === 'low')
    return (
      <>
        <div className={css.lowDock}>{dock}</div>
        <div className={css.lowSide} data-hidden={!!sheet}>
          <div className={css.lowButtons}>
            {settings}
            {back}
          </div>
          <header data-hidden={!!selectedLayer}>
            <h1 className={css.lowTitle}>{t('Photo Book')}</h1>
            {summary}
          </header>
          <div className={css.exportCorner}>{exportButton}</div>
        </div>
      </>
    );

  return (
    <>
      <Header title={t('Photo Book')} detail={summary} start={back} end={settings} />
      <div className={css.footer}>
        {dock}
        {exportButton}
      </div>
    </>
  );
}

/**
 * Looking up `pages[to]` is the range check: -1 and `pages.length` both find nothing, which yields
 * a button without a click handler. On index 0 of 5 pages the text is "1 / 5" and only Next can
 * turn.
 */
function PageTurner({ composer: { pageIndex, pages, change } }: { composer: Composer }) {
  // Not `disabled`: the button would lose the focus on the last page.
  const turn = (to: number) =>
    pages[to] ? { onClick: () => change(turnTo(to)) } : { 'aria-disabled': true };
  return (
    <div className={css.turner}>
      <button
        type="button"
        className={css.turn}
        aria-label={t('Previous')}
        title={t('Previous')}
        {...turn(pageIndex - 1)}
      >
        <Icon icon={backIcon} size={20} />
      </button>
      {`${pageIndex + 1} / ${pages.length}`}
      <button
        type="button"
        className={css.turn}
        aria-label={t('Next')}
        title={t('Next')}
        {...turn(pageIndex + 1)}
      >
        <Icon icon={nextIcon} size={20} />
      </button>
    </div>
  );
}
