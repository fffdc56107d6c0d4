/*
 * Renders the print tools in one of two forms, a rail with a popover or a bar with a bottom sheet,
 * from one shared list of tools and one shared body of choices. Crop and Margin act on the print
 * state at once, while Paper Size and Paper Style ask the parent to open a picker. The parent owns
 * which picker is open; the copy kept here only supplies the title and the content.
 */
import { useRef, useState } from 'react';
import { getPrintFormatBadge } from '../../export/paper/printFormats.ts';
import { t } from '../../localization/translate.ts';
import type { PrintFormat } from '../../state/printPreferences.ts';
import { Tool, ToolRail } from '../../ui/controls/ToolBar.tsx';
import { AnimatedBottomSheetModal } from '../../ui/modals/AnimatedBottomSheetModal.tsx';
import { Popover } from '../../ui/modals/Popover.tsx';
import { SheetContent, SheetHeader } from '../../ui/modals/SheetHeader.tsx';
import { cropName, paperStyleName } from '../printTexts.ts';
import type { PrintPicker } from '../printTools.ts';
import type { PrintWorkspaceState } from '../usePrintWorkspaceState.ts';
import css from './PrintPanel.module.css';
import { FormatPicker, PaperStylePicker } from './PrintPickers.tsx';
import { cropIcon, marginIcon, paperSizeIcon, paperStyleIcon } from './printIcons.ts';

interface PrintPanelProps {
  state: PrintWorkspaceState;
  /** The formats that are offered for the photo. */
  formats: readonly PrintFormat[];
  /** An upright rail whose pickers are popovers, in place of a bar whose pickers are sheets. */
  inRail: boolean;
  openPicker: PrintPicker | undefined;
  onPickerChange: (picker: PrintPicker | undefined) => void;
}

/** The four tools that set up the printed card, and the pickers of two of them. */
export function PrintPanel({
  state,
  formats,
  inRail,
  openPicker,
  onPickerChange,
}: PrintPanelProps) {
  const { style } = state;
  const rail = useRef<HTMLDivElement>(null);
  const isOpen = !!openPicker;
  // The last picker is remembered, so that its sheet keeps its content as it slides away.
  const [picker, setPicker] = useState(openPicker);
  // Set during render, so that React renders again with the new picker before the old one's
  // content can be painted. The test for a difference is what ends the repetition.
  if (openPicker && openPicker !== picker) setPicker(openPicker);
  const close = () => onPickerChange(undefined);
  // Yields the props of a tool that toggles its picker. With 'format' open, Paper Size closes it,
  // and Paper Style switches straight to 'texture'.
  const opening = (wanted: PrintPicker) => {
    const isExpanded = openPicker === wanted;
    return { isExpanded, onClick: () => onPickerChange(isExpanded ? undefined : wanted) };
  };

  const margin = style.isBorderless ? t('Borderless') : t('Border');
  // Crop and Margin carry no isExpanded, so their aria-expanded stays undefined and is left out of
  // the markup. The rail relies on this too: it shows the value for those two, and the name for
  // the tools with a picker.
  const tools = [
    {
      name: t('Paper Size'),
      value: getPrintFormatBadge(style.format),
      icon: paperSizeIcon,
      ...opening('format'),
    },
    { name: t('Crop'), value: cropName(style), icon: cropIcon, onClick: state.toggleCrop },
    { name: t('Margin'), value: margin, icon: marginIcon, onClick: state.toggleMargin },
    {
      name: t('Paper Style'),
      value: paperStyleName(style),
      icon: paperStyleIcon,
      ...opening('texture'),
    },
  ].map(({ onClick, ...tool }) => ({
    ...tool,
    button: {
      'aria-label': `${tool.name}: ${tool.value}`,
      'aria-expanded': 'isExpanded' in tool ? tool.isExpanded : undefined,
      onClick,
    },
  }));

  // Reads the remembered picker, because openPicker is already undefined while the sheet slides
  // away. Before a picker has been opened this falls to Paper Style, but then nothing is visible.
  const title = picker === 'format' ? t('Paper Size') : t('Paper Style');
  const choices =
    picker === 'format' ? (
      <FormatPicker formats={formats} selected={style.format} onSelect={state.selectFormat} />
    ) : (
      <PaperStylePicker selected={style.paperStyle} onSelect={state.selectPaperStyle} />
    );

  if (inRail) {
    // Measured while rendering, and only when open. On the first render the ref is still null,
    // which leaves top unset and left at 16.
    const box = isOpen ? rail.current?.getBoundingClientRect() : undefined;
    // Beside a rail whose right edge is at 120, the popover starts at 136. Its width stops at 380
    // pixels, and in a window 500 wide it shrinks to 300.
    const place = {
      top: box?.top,
      left: (box?.right ?? 0) + 16,
      width: 'min(380px, 100vw - 200px)',
    };
    return (
      <div ref={rail} className={css.rail}>
        <ToolRail label={t('Print tools')}>
          {tools.map(({ name, value, icon, button }) => (
            <Tool key={name} icon={icon} {...button}>
              {button['aria-expanded'] === undefined ? value : name}
            </Tool>
          ))}
        </ToolRail>
        <Popover visible={isOpen} onClose={close} title={title} style={place}>
          {choices}
        </Popover>
      </div>
    );
  }

  return (
    <>
      <div className={css.bar} role="toolbar" aria-label={t('Print tools')}>
        {tools.map(({ name, value, button }) => (
          <button key={name} type="button" className={css.tool} {...button}>
            <span className={css.value}>{value}</span>
            <span className={css.name}>{name}</span>
          </button>
        ))}
      </div>
      {/* A dark scrim would change the colour of the paper that is being chosen. */}
      <AnimatedBottomSheetModal
        visible={isOpen}
        onClose={close}
        backdropColor="transparent"
        placement="bottom"
      >
        <SheetHeader title={title} onDone={close} />
        <SheetContent>{choices}</SheetContent>
      </AnimatedBottomSheetModal>
    </>
  );
}
