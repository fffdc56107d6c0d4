/*
 * Shows at most one bar, chosen first by the open tool and then, with no tool open, by a selected
 * text layer. The pen has a bar component of its own, while the Custom and text bars are built
 * from the same toggle buttons. These all go through `tools.toggleContextPanel`, and the single
 * `tools.contextPanel` value says which of them is expanded.
 */
import { t } from '../../localization/translate.ts';
import { ContextBar, ContextButton } from '../../overlays/tools/ContextBar.tsx';
import { PenBar } from '../../overlays/tools/PenBar.tsx';
import { TEXT_TABS } from '../text/textStyles.ts';
import type { Editor } from './editor.ts';
import type { ContextPanel } from './useEditTools.ts';

/** The bar above the card in the wide layout: for the pen, the Custom tool or the selected text. */
export function ContextToolbar({ editor: { tools, photo, selected } }: { editor: Editor }) {
  // The panel's name serves as React key, as the value to toggle and as the test for
  // `aria-expanded`.
  const tab = (panel: ContextPanel, label: string) => (
    <ContextButton
      key={panel}
      aria-expanded={panel === tools.contextPanel}
      onClick={() => tools.toggleContextPanel(panel)}
    >
      {label}
    </ContextButton>
  );

  if (tools.tool === 'write')
    return (
      <PenBar
        pen={tools.pen}
        onChange={tools.setPen}
        isPaletteOpen={tools.contextPanel === 'ink'}
        onTogglePalette={() => tools.toggleContextPanel('ink')}
        onDone={tools.closeTool}
      />
    );

  if (tools.tool === 'custom') {
    // Cropping and film looks are offered for imported photos alone. The texture is offered for
    // every photo.
    const isImported = photo.source === 'imported';
    return (
      <ContextBar label={t('Custom')}>
        {isImported && <ContextButton onClick={tools.openCrop}>{t('Crop & Ratio')}</ContextButton>}
        {tab('texture', t('Texture'))}
        {isImported && tab('filter', t('Film Lab'))}
        <ContextButton isDone onClick={tools.closeTool}>
          {t('Done')}
        </ContextButton>
      </ContextBar>
    );
  }

  // A text layer can stay selected while a tool is open, so the tool is tested too and the text
  // bar gives way to it.
  if (selected?.type !== 'text' || tools.tool) return null;
  return (
    <ContextBar label={t('Text style')}>
      {TEXT_TABS.map(({ key, label }) => tab(key, t(label)))}
    </ContextBar>
  );
}
