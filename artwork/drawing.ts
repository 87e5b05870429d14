/*
 * Reads a drawing from artwork/icons and splits it into its viewBox and its inner markup, so that
 * callers can put the shapes into an element of their own.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';

export interface Drawing {
  viewBox: string;
  body: string;
}

export const ICONS = join(import.meta.dirname, 'icons');

/** A drawing in artwork/icons, by its folder and name: "icons/boost". */
export function readDrawing(name: string): Drawing {
  const file = join(ICONS, `${name}.svg`);
  const match = /^<svg[^>]* viewBox="([^"]+)"[^>]*>\s*([\s\S]*?)\s*<\/svg>\s*$/.exec(readFileSync(file, 'utf8'));
  if (!match) throw new Error(`${file}: expected one <svg> with a viewBox`);
  return { viewBox: match[1], body: match[2].replace(/\n\s*/g, '') };
}
