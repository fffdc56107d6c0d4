/*
 * Renders the one popover that the wide layout can show beside the card. An open sticker or layer
 * tool comes first and returns its own popover; otherwise `contextPanelContent` turns the context
 * panel's key into a title and controls. What is open is decided in `tools`, so closing a popover
 * calls back there, and the controls change the pen, the session or the photo through `editor`.
 */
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

  // The height comes after the spread, so 640 wins over any height in `style`.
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

  // A missing overlay list and an empty one both show the hint. Moving, locking and deleting act
  // on the selected layer, and a delete without a selection does nothing.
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

  const panel = contextPanelContent(editor);
  // With no content the popover is still rendered, but not visible. Its close button ends just the
  // panel, so a tool such as the pen stays in use.
  return (
    <Popover
      visible={!!panel}
      title={panel?.title ?? ''}
      style={style}
      onClose={tools.closeContextPanel}
    >
      {panel?.content}
    </Popover>
  );
}

/** The title and the controls of the panel that the context toolbar has opened. */
function contextPanelContent(editor: Editor): { title: string; content: ReactNode } | undefined {
  const { session, tools, selected } = editor;
  const { contextPanel, pen } = tools;
  if (contextPanel === 'texture')
    return { title: t('Texture'), content: <EditFrameTextureControls editor={editor} /> };
  if (contextPanel === 'filter')
    return { title: t('Film Lab'), content: <FilmLabControls editor={editor} /> };
  // Spreading `pen` keeps the stroke width when a new colour is chosen.
  if (contextPanel === 'ink')
    return {
      title: t('Handwriting'),
      content: (
        <StylePanel>
          <ColorLine selected={pen.color} onSelect={(color) => tools.setPen({ ...pen, color })} />
        </StylePanel>
      ),
    };
  // The keys left over are text tabs. With no panel open the key is undefined, matches no tab, and
  // the result is undefined.
  const tab = TEXT_TABS.find(({ key }) => key === contextPanel);
  // The style controls need a text overlay to work on, so any other selection gives no panel.
  if (!tab || selected?.type !== 'text') return undefined;
  return {
    title: t(tab.label),
    content: (
      <StylePanel>
        <TextStyleSection tab={tab.key} session={session} overlay={selected} />
      </StylePanel>
    ),
  };
}
