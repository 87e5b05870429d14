import type { CDPSession, Locator, Page } from '@playwright/test';

export interface Point {
  x: number;
  y: number;
}

/** A point of an element that stands still and takes input: 0 is its top edge, 1 its bottom edge. */
export async function pointOf(locator: Locator, down = 0.5): Promise<Point> {
  await locator.hover({ trial: true });
  const { x, y, width, height } = (await locator.boundingBox())!;
  return { x: x + width / 2, y: y + height * down };
}

/** Touches as the browser gets them from a screen. Needs `test.use({ hasTouch: true })`. */
export class Finger {
  private readonly session: CDPSession;

  private constructor(session: CDPSession) {
    this.session = session;
  }

  static async on(page: Page): Promise<Finger> {
    return new Finger(await page.context().newCDPSession(page));
  }

  /** The touches bear times 100 ms apart, however long `between` and a busy machine take. */
  async doubleTap(point: Point, between?: () => Promise<unknown>): Promise<void> {
    const start = Date.now();
    await this.touch('touchStart', point, start);
    await this.touch('touchEnd', undefined, start + 40);
    await between?.();
    await this.touch('touchStart', point, start + 140);
    await this.touch('touchEnd', undefined, start + 180);
  }

  /** Lifts while it still moves: no frame is drawn between the last move and the lift. */
  async flick(from: Point, to: Point): Promise<void> {
    await this.touch('touchStart', from);
    await this.touch('touchMove', { x: from.x, y: (from.y + to.y) / 2 });
    await Promise.all([this.touch('touchMove', to), this.touch('touchEnd')]);
  }

  private touch(type: 'touchStart' | 'touchMove' | 'touchEnd', point?: Point, atMs = Date.now()): Promise<unknown> {
    const touchPoints = point ? [point] : [];
    return this.session.send('Input.dispatchTouchEvent', { type, touchPoints, timestamp: atMs / 1000 });
  }
}
