/** A colour that can be blended. Nothing is clamped or rounded; hue 365 is the same as hue 5. */
export class HslColor {
  readonly hue: number;
  readonly saturation: number;
  readonly lightness: number;

  constructor(hue: number, saturation: number, lightness: number) {
    this.hue = hue;
    this.saturation = saturation;
    this.lightness = lightness;
  }

  addLightness(delta: number): HslColor {
    return new HslColor(this.hue, this.saturation, this.lightness + delta);
  }

  toHSLString(alpha?: number): string {
    const color = `${this.hue}, ${this.saturation}%, ${this.lightness}%`;
    return alpha === undefined ? `hsl(${color})` : `hsla(${color}, ${alpha})`;
  }

  /** The blend on the way to another colour: 0 is this colour, 1 the other. The hue takes the shorter way round. */
  lerpToColor(target: HslColor, fraction: number): HslColor {
    return new HslColor(
      this.angleLerp(this.hue, target.hue, fraction),
      this.lerp(this.saturation, target.saturation, fraction),
      this.lerp(this.lightness, target.lightness, fraction),
    );
  }

  lerp(a: number, b: number, fraction: number): number {
    return (1 - fraction) * a + fraction * b;
  }

  angleLerp(a: number, b: number, fraction: number): number {
    return a + this.shortestAngleDistance(a, b) * fraction;
  }

  /** From -180 up to, but not including, 180. */
  shortestAngleDistance(a: number, b: number): number {
    const turn = ((b - a + 180) % 360) - 180;
    return turn < -180 ? turn + 360 : turn;
  }
}
