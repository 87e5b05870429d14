/** For use as markup. A translation marks with "--" where its long word may break. */
export const softHyphen = (text: string): string => text.replace('--', '&shy;');
