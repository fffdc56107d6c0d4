/*
 * Shows two rows of chips, one for the frame and one for the paper, built from the shared option
 * lists. Every option is paired with its label, so the chip row shows the label and passes back
 * the option itself. The marked chip is found by comparing keys with the current selection.
 */
import { FRAME_TEXTURE_OPTIONS, FRAME_THEME_OPTIONS } from '../../film/frameOptions.ts';
import type { FrameTextureKey, FrameThemeKey } from '../../film/frameStyle.ts';
import type { StyleOption } from '../../film/styleOption.ts';
import { t } from '../../localization/translate.ts';
import { ChoiceChips } from './panelRows.tsx';

interface EditFrameControlsProps {
  selectedFrameTheme: FrameThemeKey;
  selectedFrameTexture: FrameTextureKey;
  /**
   * Gets the whole option, although the current choice is passed in as a key.
   */
  onSelectFrameTheme: (option: StyleOption<FrameThemeKey>) => void;
  onSelectFrameTexture: (option: StyleOption<FrameTextureKey>) => void;
}

/** Chooses a card's frame and paper by name. */
export const EditFrameControls = (props: EditFrameControlsProps) => (
  <>
    <ChoiceChips
      title={t('Card Template')}
      choices={FRAME_THEME_OPTIONS.map((option) => [option.label, option] as const)}
      isChosen={({ key }) => key === props.selectedFrameTheme}
      onChoose={props.onSelectFrameTheme}
    />
    <ChoiceChips
      title={t('Paper Texture')}
      choices={FRAME_TEXTURE_OPTIONS.map((option) => [option.label, option] as const)}
      isChosen={({ key }) => key === props.selectedFrameTexture}
      onChoose={props.onSelectFrameTexture}
    />
  </>
);
