import type { CSSProperties, ReactNode } from 'react';
import { t } from '../../localization/translate.ts';
import { EditLayerList } from '../../overlays/tools/EditLayerList.tsx';
import { Popover } from '../../ui/modals/Popover.tsx';
import { stepSelected, toggleSelectedLock } from '../session/layerOperations.ts';
import { TextStyleSection } from '../text/TextStyleSection.tsx';
import { TEXT_TABS } from '../text/textStyles.ts';
import { EditFrameTextureControls, FilmLabControls } from './CustomChoices.tsx';
import type { Editor } from './editor.ts';
import { StickerPicker } from './StickerPicker.tsx';
import { ColorLine, StylePanel } from './StyleDock.tsx';
import css from './WidePanel.module.css';

/** The open panel of the wide layout. It is not modal: the card and the other tools stay usable. */
export function WidePanel({ editor, style }: { editor: Editor; style: CSSProperties }) {
  const { session, tools, photo, selected } = editor;

  if (tools.tool === 'sticker')
    return (
      <Popover
        visible
        isBare
        title={t('Sticker')}
        style={{ ...style, height: 640 }}
        onClose={tools.closeTool}
      >
        <StickerPicker editor={editor} />
      </Popover>
    );

  if (tools.tool === 'layers')
    return (
      <Popover visible title={t('Layer Stack')} style={style} onClose={tools.closeTool}>
        {photo.overlays?.length ? (
          <div className={css.layers}>
            <EditLayerList
              overlays={photo.overlays}
              surface={editor.cardSize}
              activeOverlayId={selected?.id}
              onSelectOverlay={session.setSelectedOverlayId}
              onMove={(direction) => stepSelected(session, direction)}
              onToggleLock={() => toggleSelectedLock(session)}
              onDelete={() => selected && editor.deleteLayer(selected.id)}
            />
          </div>
        ) : (
          <p className={css.empty}>{t('Add text, stickers or handwriting to create layers.')}</p>
        )}
      </Popover>
    );

  const [title, content] = contextContent(editor) ?? [];
  return (
    <Popover visible={!!title} title={title ?? ''} style={style} onClose={tools.closeContextPanel}>
      {content}
    </Popover>
  );
}

/** The title and the controls of the panel that the context toolbar has opened. */
function contextContent(editor: Editor): [string, ReactNode] | undefined {
  const { session, tools, selected } = editor;
  const { contextPanel, pen } = tools;
  if (contextPanel === 'texture') {
    const textures = <EditFrameTextureControls editor={editor} />;
    return [t('Texture'), textures];
  }
  if (contextPanel === 'filter') {
    const films = <FilmLabControls editor={editor} />;
    return [t('Film Lab'), films];
  }
  if (contextPanel === 'ink') {
    const inks = (
      <StylePanel>
        <ColorLine selected={pen.color} onSelect={(color) => tools.setPen({ ...pen, color })} />
      </StylePanel>
    );
    return [t('Handwriting'), inks];
  }
  const tab = TEXT_TABS.find(({ key }) => key === contextPanel);
  if (!tab || selected?.type !== 'text') return undefined;
  const styles = (
    <StylePanel>
      <TextStyleSection tab={tab.key} session={session} overlay={selected} />
    </StylePanel>
  );
  return [t(tab.label), styles];
}
