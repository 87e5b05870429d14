const SIZE = 480;
const RINGS = 6;
const GAP = 76;
const GROUND = { light: '#fff', dark: '#15171a' };

/** From amber at the source to raspberry at the rim. */
function color(reach: number): string {
  const between = (from: number, to: number) => Math.round(from + (to - from) * reach);
  return `rgb(${between(255, 220)},${between(170, 70)},${between(0, 123)})`;
}

/** Soft rings spread from a source at the top. In one loop each of them takes the place of the next. */
export const velinoRings =
  (theme: keyof typeof GROUND) =>
  (moment: number): string => {
    const rings = Array.from({ length: RINGS }, (_, index) => {
      const reach = (RINGS - 1 - index + moment) / RINGS;
      const opacity = (theme === 'dark' ? 0.11 : 0.12) * Math.min(1, 6 * reach, 3 * (1 - reach));
      const radius = reach * RINGS * GAP;
      return `<circle cx="${SIZE / 2}" cy="40" r="${radius.toFixed(2)}" fill="${color(reach)}" opacity="${opacity.toFixed(4)}"/>`;
    });
    return (
      `<svg xmlns="http://www.w3.org/2000/svg" width="${SIZE}" height="${SIZE}" viewBox="0 0 ${SIZE} ${SIZE}">` +
      `<filter id="soft"><feGaussianBlur stdDeviation="3"/></filter><rect width="${SIZE}" height="${SIZE}" fill="${GROUND[theme]}"/>` +
      `<g filter="url(#soft)">${rings.join('')}</g></svg>\n`
    );
  };
