/** Asked before unsaved changes are thrown away. */
export const discardChangesText = $localize`You have not saved your changes. They will be discarded.`;
