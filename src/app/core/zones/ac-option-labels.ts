/** The level as a word: LEVEL2 reads Level 2. */
export function fanLevelLabel(level: string): string {
  // Matches exactly one digit after LEVEL, so LEVEL12 is no match and comes back unchanged below.
  const step = /^LEVEL(\d)$/.exec(level)?.[1];
  // The name after the placeholder lets translators move the number within the text.
  if (step) return $localize`:Of a fan:Level ${step}:step:`;
  if (level === 'SILENT') return $localize`:Of a fan:Silent`;
  return level === 'AUTO' ? $localize`:Of a fan:Auto` : level;
}

/** The label of a swing state. A state that nobody knows reads as it came. */
export function swingLabel(state: string): string {
  // Each label is a literal of its own because Angular's extraction of translatable texts cannot
  // follow a text put together at runtime.
  switch (state) {
    case 'OFF':
      return $localize`Off`;
    case 'ON':
      return $localize`On`;
    case 'AUTO':
      return $localize`:Swing of an air conditioning:Auto`;
    case 'UP':
      return $localize`:Swing of an air conditioning:Up`;
    case 'MID_UP':
      return $localize`:Swing of an air conditioning:Mid-up`;
    case 'MID':
      return $localize`:Swing of an air conditioning:Mid`;
    case 'MID_DOWN':
      return $localize`:Swing of an air conditioning:Mid-down`;
    case 'DOWN':
      return $localize`:Swing of an air conditioning:Down`;
    case 'LEFT':
      return $localize`:Swing of an air conditioning:Left`;
    case 'MID_LEFT':
      return $localize`:Swing of an air conditioning:Mid-left`;
    case 'MID_RIGHT':
      return $localize`:Swing of an air conditioning:Mid-right`;
    case 'RIGHT':
      return $localize`:Swing of an air conditioning:Right`;
    default:
      // An unknown state stays untranslated, with its first underscore turned into a hyphen:
      // FAR_LEFT reads FAR-LEFT.
      return state.replace('_', '-');
  }
}
