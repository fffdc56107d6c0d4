/*
 * Lays out the print screen's actions and the menu of export formats. Which buttons are busy or
 * disabled follows from the one `activeOutput` of `outputs`, so the bar itself only remembers
 * whether its menu is open. Choosing a format closes the menu and hands the format to `outputs`.
 */
import { useRef, useState } from 'react';
import { deliveryHint } from '../export/deliveryText.ts';
import type { PrintFileFormat } from '../export/paper/printFiles.ts';
import { t, textKey } from '../localization/translate.ts';
import { IconButton } from '../ui/controls/IconButton.tsx';
import { PressButton } from '../ui/controls/PressButton.tsx';
import { Icon } from '../ui/icons/Icon.tsx';
import { collageIcon, downloadIcon, printerIcon } from '../ui/icons/workspaceIcons.ts';
import { Menu, MenuItem } from '../ui/modals/Menu.tsx';
import { FormatBadge } from './FormatBadge.tsx';
import css from './PrintBottomBar.module.css';
import type { PrintOutputs } from './usePrintOutputs.ts';

/**
 * Listed in menu order. The badge is hidden from screen readers, so the label has to name the
 * format as well.
 */
const EXPORTS: { format: PrintFileFormat; badge: string; label: string }[] = [
  { format: 'pdf', badge: 'PDF', label: textKey('Print-ready PDF') },
  { format: 'jpg', badge: 'JPG', label: textKey('Print-ready JPG') },
  { format: 'tiff', badge: 'TIF', label: textKey('Print-ready TIFF') },
];

interface PrintBottomBarProps {
  /** Three round buttons for a column at the side, in place of the bar's row. */
  inRail: boolean;
  outputs: PrintOutputs;
  onOpenCollage: () => void;
}

/** Export with its menu, the way to the collage, and Print. */
export function PrintBottomBar({ inRail, outputs, onOpenCollage }: PrintBottomBarProps) {
  // The menu is anchored to this button.
  const exportButton = useRef<HTMLButtonElement>(null);
  const [isMenuOpen, setMenuOpen] = useState(false);
  const { activeOutput } = outputs;
  const isPrinting = activeOutput === 'print';
  // Any active output other than 'print' counts as an export. Each of the two buttons is thus busy
  // with its own work and disabled during the other's: while a PDF is made, Export is busy and
  // Print is disabled.
  const isExporting = !!activeOutput && !isPrinting;
  // Shared by the round button and the pill, so that both shapes behave the same. Unlike the other
  // two actions, the collage is disabled during any output and has no busy state.
  const collage = { disabled: !!activeOutput, onClick: onOpenCollage };
  // The same hint stands under each format, and is left out when there is none.
  const hint = deliveryHint('files');

  return (
    <>
      <IconButton
        ref={exportButton}
        size="bar"
        icon={downloadIcon}
        label={t('Export')}
        aria-haspopup="menu"
        aria-expanded={isMenuOpen}
        busy={isExporting}
        disabled={isPrinting}
        onClick={() => setMenuOpen(true)}
      />
      {inRail ? (
        <IconButton size="bar" icon={collageIcon} label={t('Save Print Collage')} {...collage} />
      ) : (
        <PressButton className={css.pill} {...collage}>
          <Icon icon={collageIcon} size={20} />
          {t('Save Print Collage')}
        </PressButton>
      )}
      <span className={css.main}>
        <IconButton
          size="bar"
          icon={printerIcon}
          label={t('Print')}
          busy={isPrinting}
          disabled={isExporting}
          onClick={outputs.print}
        />
      </span>
      <Menu
        visible={isMenuOpen}
        onClose={() => setMenuOpen(false)}
        anchor={exportButton}
        beside={inRail}
        label={t('Export')}
      >
        {EXPORTS.map(({ format, badge, label }) => (
          <MenuItem
            key={format}
            onClick={() => {
              setMenuOpen(false);
              outputs.exportCard(format);
            }}
          >
            <FormatBadge>{badge}</FormatBadge>
            <span>
              {t(label)}
              {hint && <span className={css.hint}>{hint}</span>}
            </span>
          </MenuItem>
        ))}
      </Menu>
    </>
  );
}
