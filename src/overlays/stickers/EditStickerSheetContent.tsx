/*
 * Shows the sticker picker: group tabs, the grid of the active group and, for a selected sticker
 * without a picture, its style controls. The group and the selected layer come in as props, and
 * choices go out through callbacks. The only state kept here is the sticker last named in the
 * grid, whose name takes precedence over the selected layer's in the header.
 */
import { useState } from 'react';
import { t } from '../../localization/translate.ts';
import { hasMouse } from '../../platform/hasMouse.ts';
import type { StickerOverlay } from '../../state/photoOverlay.ts';
import { Chip, ChipRow } from '../../ui/controls/Chip.tsx';
import type { ColorOption } from '../../ui/controls/ColorSwatches.tsx';
import { useAppWindowDimensions } from '../../ui/layout/AdaptiveSurface.tsx';
import { announce } from '../../ui/modals/announce.ts';
import { SheetHeader } from '../../ui/modals/SheetHeader.tsx';
import {
  type BuiltinSticker,
  getBuiltinSticker,
  PICKER_BUILTIN_STICKERS,
  STICKER_GROUP_LABELS,
  type StickerGroup,
} from './builtinStickers.ts';
import css from './EditStickerSheetContent.module.css';
import { SignStyle } from './SignStyle.tsx';
import { StickerGrid } from './StickerGrid.tsx';

/**
 * Object.keys follows the order in which the labels are written, so STICKER_GROUP_LABELS also
 * decides the order of the tabs.
 */
const groups = Object.keys(STICKER_GROUP_LABELS) as StickerGroup[];

interface EditStickerSheetContentProps {
  /** Puts the groups in a sidebar beside the grid. By default in windows wider than high. */
  expanded?: boolean;
  onDone?: () => void;
  activeGroup: StickerGroup;
  /** The selected layer; a sign has a size and a colour to choose. */
  activeStickerOverlay?: StickerOverlay;
  colorOptions?: readonly ColorOption[];
  onSelectGroup: (group: StickerGroup) => void;
  onSelectSticker: (id: string) => void;
  onUpdateStickerScale?: (scale: number) => void;
  onUpdateStickerTintColor?: (color: string) => void;
}

/**
 * Filtered once, when the module loads, so that a group has the same array in each render.
 * StickerGrid scrolls to the chosen tile whenever its list changes, so a new array would pull the
 * grid back while someone scrolls.
 */
const stickersOf = Object.fromEntries(
  groups.map((name) => [
    name,
    PICKER_BUILTIN_STICKERS.filter(({ group }) => name === 'all' || name === group),
  ]),
) as Record<StickerGroup, BuiltinSticker[]>;

const nameHint = () =>
  hasMouse() ? t('Point at a sticker to see its name') : t('Long press a sticker to see its name');

/** All stickers, as the content of a sheet. Its owner keeps the group and changes the layers. */
export function EditStickerSheetContent({
  expanded,
  onDone,
  activeGroup,
  activeStickerOverlay: overlay,
  colorOptions = [],
  onSelectGroup,
  onSelectSticker,
  onUpdateStickerScale = () => {},
  onUpdateStickerTintColor = () => {},
}: EditStickerSheetContentProps) {
  const { width, height } = useAppWindowDimensions();
  // Only a missing `expanded` falls back to the window's shape. An explicit false holds in a wide
  // window too.
  const isLow = expanded ?? width > height;
  const [named, setNamed] = useState<string>();
  const current = named ?? overlay?.stickerId;
  // Stays empty when nothing is named or selected, or when the id is unknown. The header then
  // shows the hint.
  const name = current && getBuiltinSticker(current)?.label;

  function select(id: string) {
    onSelectSticker(id);
    announce(getBuiltinSticker(id)?.label ?? '');
  }

  // The group is the grid's key, so another tab mounts a new grid. It starts with its own first
  // tiles instead of showing the old group's until the deferred list catches up.
  return (
    <>
      <SheetHeader title={t('Sticker')} detail={name || nameHint()} onDone={onDone} />
      <div className={css.body} data-low={isLow || undefined}>
        <ChipRow label={t('Sticker groups')} role="tablist" flat vertical={isLow}>
          {groups.map((group) => (
            <Chip
              key={group}
              role="tab"
              selected={group === activeGroup}
              onClick={() => onSelectGroup(group)}
            >
              {t(STICKER_GROUP_LABELS[group])}
            </Chip>
          ))}
        </ChipRow>
        <StickerGrid
          key={activeGroup}
          label={t(STICKER_GROUP_LABELS[activeGroup])}
          stickers={stickersOf[activeGroup]}
          selected={overlay?.stickerId}
          current={current}
          onName={setNamed}
          onSelect={select}
        />
      </div>
      {overlay && !getBuiltinSticker(overlay.stickerId)?.imageUri && (
        <SignStyle
          overlay={overlay}
          colorOptions={colorOptions}
          onUpdateScale={onUpdateStickerScale}
          onUpdateTintColor={onUpdateStickerTintColor}
        />
      )}
    </>
  );
}
