import { useEffect, useMemo, useRef, useState } from 'react';
import { usePhotoCard } from '../card/usePhotoCard.ts';
import type { Rect } from '../drawing/drawing.ts';
import { polaroidGeometry } from '../film/polaroidGeometry.ts';
import { usePhotoShare } from '../share/panel/usePhotoShare.tsx';
import { initialShareStyle } from '../share/style/shareStyleSelection.ts';
import { useShareStyle } from '../share/style/useShareStyle.ts';
import { useToastActionsContext } from '../state/contexts/toast.tsx';
import type { PhotoOverlay } from '../state/photoOverlay.ts';
import { isKept, type StoredPhoto } from '../state/storedPhoto.ts';
import { isSeriesThemeKey } from '../themes/catalog/seriesKeys.ts';
import { useAppWindowDimensions } from '../ui/layout/AdaptiveSurface.tsx';
import { useLatest } from '../ui/useLatest.ts';
import { workspaceLayout } from '../workspace/workspaceLayout.ts';
import { deleteLayer, selectedLayer } from './session/layerOperations.ts';
import type { EditIntent, EditSaveMode } from './session/saveRules.ts';
import { useEditSession } from './session/useEditSession.ts';
import { useSaveFlow } from './session/useSaveFlow.ts';
import { EditSheets } from './view/EditSheets.tsx';
import { EditStage } from './view/EditStage.tsx';
import { type EditActions, EditWorkspace } from './view/EditWorkspace.tsx';
import type { Editor } from './view/editor.ts';
import { FloatingTools } from './view/FloatingTools.tsx';
import { type StagePanel, stageLayout } from './view/stageLayout.ts';
import { useEditorKeys } from './view/useEditorKeys.ts';
import { type EditTools, useEditTools } from './view/useEditTools.ts';
import { useFocusRecovery } from './view/useFocusRecovery.ts';
import { useHeldDuringTouch } from './view/useHeldDuringTouch.ts';

export type LeaveGuard = () => Promise<boolean>;

interface EditPhotoScreenProps {
  /** Read once, when the editor mounts. */
  photo: StoredPhoto;
  intent: EditIntent;
  /** Called once the index is written. Editing goes on with `stored`, which may have a new id. */
  onSaved: (stored: StoredPhoto, mode: EditSaveMode) => void;
  /**
   * Registers the question that every way out must ask first, and returns the unsubscribe function.
   * Keep the same function from render to render.
   */
  beforeLeave: (guard: LeaveGuard) => () => void;
  onBackPress: () => void;
  /** Receives the stored record that is being edited. Without it there is no "Delete". */
  onDeletePress?: (photo: StoredPhoto) => void;
  /** Receives a draft that holds the edits. Without it, "Print" opens the system's dialog. */
  onPrintPress?: (draft: StoredPhoto) => void;
}

/** The editor of one card. It connects the session, the tools and the outputs to the view. */
export function EditPhotoScreen(props: EditPhotoScreenProps) {
  const { intent, onSaved, beforeLeave, onDeletePress, onPrintPress } = props;
  const { setToastMessage } = useToastActionsContext();
  const dimensions = useAppWindowDimensions();
  const isWide = workspaceLayout(dimensions).shape === 'wide';
  const [session, state] = useEditSession(props.photo);
  const { editablePhoto, baseline, hasUnsavedEdits } = state;
  const selected = selectedLayer(session);
  const [handles, setHandles] = useState<Rect>();

  // A frame or paper chosen in the share panel shows on the card, and the next save stores it. A
  // series theme resets both for the share card only: the edited card keeps its own.
  const [style, setStyle] = useShareStyle(editablePhoto);
  const hasSeries = isSeriesThemeKey(style.shareCardLayoutKey);
  const { frameThemeKey, frameTextureKey } = hasSeries ? initialShareStyle(editablePhoto) : style;
  const photo = useMemo(
    () => ({ ...editablePhoto, frameThemeKey, frameTextureKey }),
    [editablePhoto, frameThemeKey, frameTextureKey],
  );
  const bare = usePhotoCard(useMemo(() => ({ ...photo, overlays: undefined }), [photo]));
  const geometry = polaroidGeometry(bare.card);
  const tools = useEditTools(session, geometry, isWide);

  const saving = useSaveFlow({ session, shownPhoto: photo, intent, onSaved });
  const outputs = usePhotoShare({
    photo,
    style,
    onStyleChange: setStyle,
    onUpdatePhoto(_, patch) {
      session.applyPhotoUpdate(patch);
      if ('cropScale' in patch) setToastMessage('Crop updated');
    },
  });
  const isBusy = state.isSavingEdits || outputs.isSaving;

  // A guard makes the browser's back step forward again while it asks, so there is one only if needed.
  const confirmLeave = useLatest(saving.confirmLeave);
  const needsGuard = hasUnsavedEdits || state.isSavingEdits || !isKept(baseline);
  useEffect(
    () => (needsGuard ? beforeLeave(() => confirmLeave.current()) : undefined),
    [needsGuard, beforeLeave],
  );

  // Undo may select a text. Its dock would then cover the Undo button just as it is tapped again.
  const [restoredState, setRestoredState] = useState<typeof state>();
  const isDockDeferred = restoredState === state;
  const [panel, holdPanel] = useHeldDuringTouch(
    wantedPanel(tools, isWide, isDockDeferred ? undefined : selected),
  );

  function undoOrRedo(direction: 'undo' | 'redo') {
    if (!session[direction]()) return;
    if (panel !== 'textDock') setRestoredState(session.get());
    if (direction === 'undo') setToastMessage('Undid last edit');
    else setToastMessage('Redid last edit');
  }

  const editor: Editor = {
    session,
    tools,
    layout: stageLayout(dimensions, geometry, panel),
    photo,
    selected,
    handles,
    setHandles,
    cardSize: geometry,
    isBusy,
    deleteLayer(id) {
      deleteLayer(session, id);
      setToastMessage('Layer deleted');
    },
    chooseTexture(key) {
      setStyle({ ...style, frameTextureKey: key });
      if (key !== (editablePhoto.frameTextureKey ?? 'SMOOTH'))
        session.applyPhotoUpdate({ frameTextureKey: key });
    },
  };

  const actions: EditActions = {
    onBack: props.onBackPress,
    onUndo: () => undoOrRedo('undo'),
    onRedo: () => undoOrRedo('redo'),
    onShare: outputs.openPanel,
    onSaveToAlbum: outputs.saveToAlbum,
    onExport: outputs.openExportSheet,
    onSaveWork: () => saving.handleSaveEdits('finish'),
    onSaveDraft: () => saving.handleSaveEdits('draft'),
    onDelete: onDeletePress && (() => onDeletePress(baseline)),
    async onPrint() {
      if (!onPrintPress) return outputs.print();
      const draft = await saving.storeAsDraft();
      if (draft) onPrintPress(draft);
    },
  };

  const root = useRef<HTMLDivElement>(null);
  useEditorKeys(root, editor, undoOrRedo);
  const noteFocus = useFocusRecovery(root, isBusy);

  const { tool } = tools;
  const hasSheet = tool === 'watermark' || (!isWide && (tool === 'sticker' || tool === 'custom'));
  return (
    <div ref={root} onFocusCapture={noteFocus}>
      <EditWorkspace
        editor={editor}
        actions={actions}
        hasDock={panel === 'textDock' || panel === 'penDock'}
        panels={<FloatingTools editor={editor} open={panel} />}
      >
        <EditStage
          editor={editor}
          parts={{ card: bare.card, photo: bare.photo }}
          hasSheet={hasSheet}
          onTouch={() => {
            holdPanel();
            setRestoredState(undefined);
          }}
        />
      </EditWorkspace>
      <EditSheets editor={editor} />
      {outputs.panel}
    </div>
  );
}

function wantedPanel(
  { tool, contextPanel }: EditTools,
  isWide: boolean,
  selected: PhotoOverlay | undefined,
): StagePanel | undefined {
  if (isWide) {
    if (tool === 'sticker' || tool === 'layers') return 'railPanel';
    return contextPanel && 'cardPanel';
  }
  if (tool === 'write') return 'penDock';
  return !tool && selected?.type === 'text' ? 'textDock' : undefined;
}
