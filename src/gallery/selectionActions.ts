export type SelectionAction = 'share' | 'edit' | 'book' | 'save' | 'print' | 'delete';

/** What can be done with this many photos, in the order of the dock. */
export const getGallerySelectionActions = (selectedCount: number): readonly SelectionAction[] =>
  selectedCount < 2
    ? ['share', 'edit', 'print', 'delete']
    : ['share', 'edit', 'book', 'save', 'print', 'delete'];
