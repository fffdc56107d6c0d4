// Every export action of one card, the print actions that no screen offers among them, and both sheets.
import '../../src/ui/tokens.css';
import '../../src/ui/base.css';
import { useState } from 'react';
import { createRoot } from 'react-dom/client';
import { photoCardDrawing } from '../../src/card/photoCard.ts';
import {
  PHOTO_EXPORT_ACTIONS,
  type PhotoExportAction,
} from '../../src/export/photoExportActions.ts';
import {
  type PhotoExportSheet,
  PhotoExportSheets,
} from '../../src/export/sheets/PhotoExportSheets.tsx';
import { usePhotoExport } from '../../src/export/usePhotoExport.ts';
import { photoSignature } from '../../src/film/frameStyle.ts';
import { useAppearanceContext } from '../../src/state/contexts/appearance.tsx';
import { useToastContext } from '../../src/state/contexts/toast.tsx';
import { WorkflowProvider } from '../../src/state/contexts/WorkflowProvider.tsx';
import { FILM_PRESETS } from '../../src/state/filmPresets.ts';
import { loadPreferences } from '../../src/state/loadStoredState.ts';
import type { StoredPhoto } from '../../src/state/storedPhoto.ts';
import { TextCapsule } from '../../src/ui/controls/Capsule.tsx';
import { AdaptiveSurface } from '../../src/ui/layout/AdaptiveSurface.tsx';
import { DialogProvider } from '../../src/ui/modals/DialogProvider.tsx';

/**
 * Lives outside the component, so each render passes the same object to the hook. Without
 * `?picture=` the path is the full address of the cat picture, resolved against this module.
 */
const photo: StoredPhoto = {
  // The ids of imports have a dot.
  id: '17.5',
  // `?picture=` names another one.
  path:
    new URLSearchParams(location.search).get('picture') ??
    new URL('./cat.jpg', import.meta.url).href,
  preset: FILM_PRESETS[0],
  createdAt: Date.now(),
};

/**
 * Has one button for each entry of the action table, so a new action appears here by itself. The
 * outcome can be read from the page: `aria-busy` follows the saving, and the `output` element
 * holds the toast's text. It reads contexts and so must stay inside the providers below.
 */
function Exports() {
  const { themePalette, watermarkPreferences } = useAppearanceContext();
  const { toastMessage } = useToastContext();
  // Undefined means that no sheet is open. The sheets report changes through the setter itself.
  const [sheet, setSheet] = useState<PhotoExportSheet>();
  // Worked out again on each render, so a change of theme or watermark reaches the next export.
  const signature = photoSignature(photo, themePalette, watermarkPreferences);
  const exporter = usePhotoExport({
    photo,
    // A function and not a finished drawing: the card is put together when the exporter asks for
    // it, with the signature of the render that made this function.
    shareDrawing: () => photoCardDrawing(photo, { signature }),
  });
  return (
    <main
      style={{ display: 'grid', gap: 12, maxWidth: 360, padding: 20 }}
      aria-busy={exporter.isSaving}
    >
      <TextCapsule onClick={() => setSheet('share')}>Open the share sheet</TextCapsule>
      {Object.entries(PHOTO_EXPORT_ACTIONS).map(([action, { label }]) => (
        <TextCapsule
          key={action}
          onClick={() => exporter.captureAndAct(action as PhotoExportAction)}
        >
          {label}
        </TextCapsule>
      ))}
      <output>{toastMessage}</output>
      <PhotoExportSheets exporter={exporter} open={sheet} onOpenChange={setSheet} />
    </main>
  );
}

// Holds back the first render until the stored preferences are loaded. If loading failed, the
// module would stop here and the page would stay blank.
await loadPreferences();
createRoot(document.getElementById('root') as HTMLElement).render(
  <AdaptiveSurface>
    <WorkflowProvider>
      <DialogProvider>
        <Exports />
      </DialogProvider>
    </WorkflowProvider>
  </AdaptiveSurface>,
);
