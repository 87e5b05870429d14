import { clamp } from '../../base/values';
import { prefersLessMotion } from '../floating/play-animation';

/** How long a wheel keeps its speed after the finger has left it. */
const COAST_MS = 250;
/** Only the last moves before the release count for its speed. */
const SPEED_WINDOW_MS = 100;
const STEP_MS = 260;
/** Short ways end soon, however slow the finger was. */
const STEP_MORE_MS = 90;
const LONGEST_MS = 1400;

export interface WheelBounds {
  first: number;
  last: number;
}

/** Pulled beyond its end, a wheel gives way less and less. */
const giveWay = (distance: number): number => (distance * 1.5) / (distance + 2.5);

/**
 * The movement of a wheel, without its drawing. Positions are counted in entries: 2.5 is halfway between the third and
 * the fourth one.
 */
export class WheelMotion {
  position = 0;
  /** The entry on which the wheel comes to rest. */
  target = 0;
  private pulled = 0;
  private samples: { time: number; pulled: number }[] = [];
  private frame = 0;
  private glide = { from: 0, start: 0, duration: 0 };

  constructor(
    private readonly draw: (position: number) => void,
    private readonly rest: () => void,
  ) {}

  stop(): void {
    cancelAnimationFrame(this.frame);
    this.frame = 0;
  }

  /** The finger takes hold of the wheel, also of a turning one. */
  hold(time: number): void {
    this.stop();
    this.pulled = this.position;
    this.samples = [{ time, pulled: this.pulled }];
  }

  pull(distance: number, time: number, { first, last }: WheelBounds): void {
    this.pulled += distance;
    this.samples.push({ time, pulled: this.pulled });
    while (time - this.samples[0].time > SPEED_WINDOW_MS) this.samples.shift();
    const beyond = this.pulled - clamp(this.pulled, first, last);
    this.moveTo(this.pulled - beyond + Math.sign(beyond) * giveWay(Math.abs(beyond)));
  }

  /** Lets go: the wheel runs on with its speed and comes to rest exactly on an entry. */
  release(time: number, { first, last }: WheelBounds): void {
    const oldest = this.samples.find((sample) => time - sample.time <= SPEED_WINDOW_MS);
    const speed = oldest && time > oldest.time ? (this.pulled - oldest.pulled) / (time - oldest.time) : 0;
    const target = clamp(Math.round(this.position + speed * COAST_MS), first, last);
    // The curve starts four times faster than its mean speed: this duration makes it start at the finger's speed.
    const duration = speed ? (4 * (target - this.position)) / speed : 0;
    const longest = Math.min(STEP_MS + STEP_MORE_MS * Math.abs(target - this.position), LONGEST_MS);
    this.glideTo(target, clamp(duration, STEP_MS, longest));
  }

  glideTo(target: number, duration = STEP_MS): void {
    this.stop();
    this.target = target;
    if (prefersLessMotion()) {
      this.moveTo(target);
      this.rest();
      return;
    }
    this.glide = { from: this.position, start: performance.now(), duration };
    const step = (): void => {
      const { from, start } = this.glide;
      const left = 1 - clamp((performance.now() - start) / duration, 0, 1);
      this.frame = left ? requestAnimationFrame(step) : 0;
      this.moveTo(this.target + (from - this.target) * left ** 4);
      if (!left) this.rest();
    };
    this.frame = requestAnimationFrame(step);
  }

  jumpTo(position: number): void {
    this.stop();
    this.target = position;
    this.moveTo(position);
  }

  /** The entries have moved in their list; what is under the band stays there, and so does all movement. */
  shift(entries: number): void {
    this.target += entries;
    this.pulled += entries;
    this.glide.from += entries;
    for (const sample of this.samples) sample.pulled += entries;
    this.position += entries;
  }

  private moveTo(position: number): void {
    this.position = position;
    this.draw(position);
  }
}
