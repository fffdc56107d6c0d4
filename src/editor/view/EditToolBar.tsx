/*
 * Draws one button for each tool of the current layout and hands every press to `tools.pressTool`,
 * which decides what the press does. The layout picks the list of tools, and a shared table gives
 * each its icon and label. What shows as pressed comes from the open tool and, in the wide layout,
 * from the selected layer as well.
 */
import { t } from '../../localization/translate.ts';
import { useAppearanceContext } from '../../state/contexts/appearance.tsx';
import {
  customIcon,
  layersIcon,
  stickerIcon,
  textIcon,
  watermarkIcon,
  writeIcon,
} from '../../ui/icons/editorIcons.ts';
import { Icon } from '../../ui/icons/Icon.tsx';
import css from './EditToolBar.module.css';
import type { Editor } from './editor.ts';
import type { EditTool } from './useEditTools.ts';

/**
 * The order here is the order of the buttons. "layers" is missing, so the layer stack has no
 * button outside the wide layout.
 */
const COMPACT_TOOLS: EditTool[] = ['watermark', 'text', 'sticker', 'write', 'custom'];
const WIDE_TOOLS: EditTool[] = ['text', 'sticker', 'write', 'layers', 'custom', 'watermark'];

/** The capsule of tools: a row at the bottom of a tall window, and upright in the others. */
export function EditToolBar({ editor: { tools, selected, layout, isBusy } }: { editor: Editor }) {
  // Lights the watermark icon in every layout, whether or not the watermark tool is open.
  const hasWatermark = useAppearanceContext().watermarkPreferences.isCustomWatermarkEnabled;
  const isWide = layout.shape === 'wide';
  const watermarkState = hasWatermark ? t('Watermark Settings On') : t('Watermark Settings Off');
  // Outside the wide layout the watermark's label also says whether it is on. The label serves as
  // tooltip and as accessible name.
  const buttons = {
    text: { icon: textIcon, label: t('Text') },
    sticker: { icon: stickerIcon, label: t('Sticker') },
    write: { icon: writeIcon, label: t('Write') },
    layers: { icon: layersIcon, label: t('Layer Stack') },
    custom: { icon: customIcon, label: t('Custom') },
    watermark: { icon: watermarkIcon, label: isWide ? t('Watermark') : watermarkState },
  };

  // In the wide layout a selected layer presses the tool of the same name: with a sticker selected
  // and no tool open, "sticker" is pressed. The comparison relies on layer types and tool names
  // being spelled alike.
  return (
    <div
      className={css.bar}
      data-shape={layout.shape}
      role="toolbar"
      aria-label={t('Editing tools')}
      aria-orientation={layout.shape === 'tall' ? undefined : 'vertical'}
    >
      {(isWide ? WIDE_TOOLS : COMPACT_TOOLS).map((tool) => (
        <button
          key={tool}
          type="button"
          className={css.tool}
          data-tool={tool}
          aria-label={buttons[tool].label}
          aria-pressed={tool === tools.tool || (isWide && tool === selected?.type)}
          title={buttons[tool].label}
          disabled={isBusy}
          onClick={() => tools.pressTool(tool)}
        >
          <span className={css.icon} data-on={(tool === 'watermark' && hasWatermark) || undefined}>
            <Icon icon={buttons[tool].icon} />
          </span>
        </button>
      ))}
    </div>
  );
}
