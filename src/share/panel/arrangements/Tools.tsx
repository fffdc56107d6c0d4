/*
 * Turns the entries of `panelTools` into toolbar buttons for two arrangements, a single bar and a
 * wide-window card. In both, `offered` first drops the entries that are false, then `toolButton`
 * draws the rest in the order they were passed. Which tools appear thus depends on the panel's
 * state, and their order on the argument lists here.
 */
import { t } from '../../../localization/translate.ts';
import { useAppearanceContext } from '../../../state/contexts/appearance.tsx';
import { Tool, ToolBar } from '../../../ui/controls/ToolBar.tsx';
import { offered, type PanelTool, panelTools } from '../panelTools.ts';
import type { SharePanel } from '../useSharePanel.ts';
import css from './Tools.module.css';

/**
 * The label is also the React key, so two tools in one list must not share a label. `rest` carries
 * the icon, `selected`, `count` and `dot` on to Tool.
 */
const toolButton = ({ label, spokenLabel, onPress, ...rest }: PanelTool & { dot?: boolean }) => (
  <Tool key={label} aria-label={spokenLabel} onClick={onPress} {...rest}>
    {label}
  </Tool>
);

/** The bar of tools in tall and low windows. */
export function QuickTools({ panel }: { panel: SharePanel }) {
  const { theme, style, ratio, collage, sticker, details, shuffle, sort } = panelTools(panel);
  return (
    <ToolBar label={t('Tools')}>
      {offered(theme, style, ratio, collage, sticker, details, shuffle, sort).map(toolButton)}
    </ToolBar>
  );
}

/** The card of a wide window: the main tools, and below them one button for each setting. */
export function SideTools({ panel }: { panel: SharePanel }) {
  const isSigned = useAppearanceContext().watermarkPreferences.isCustomWatermarkEnabled;
  const tools = panelTools(panel);
  // `selected` and `dot` are added here because they come from the appearance context, which
  // `panelTools` does not read.
  const watermark = tools.watermark && { ...tools.watermark, selected: isSigned, dot: isSigned };
  // Without style tools the settings row below is not rendered, so the collage tool moves up here.
  // Shuffle and sort are listed only in this branch, as `panelTools` makes them false when there
  // are style tools.
  const main = panel.hasStyleTools
    ? offered(tools.theme, tools.style, tools.sticker, watermark)
    : offered(watermark, tools.shuffle, tools.collage, tools.sort);
  const { ratio, collage, background, frame, crop, film, reset } = tools;
  return (
    <div className={css.card} role="toolbar" aria-label={t('Tools')}>
      <div className={css.main}>{main.map(toolButton)}</div>
      {panel.hasStyleTools && (
        <div className={css.settings}>
          {offered(ratio, collage, background, frame, crop, film, reset).map(toolButton)}
        </div>
      )}
    </div>
  );
}
