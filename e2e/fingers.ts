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

/** Presses bear this time, however long a busy machine takes between them; without one, they bear their own again. */
export const timePresses = (page: Page, time?: number): Promise<unknown> =>
  page.evaluate((value) => {
    if (value === undefined) Reflect.deleteProperty(MouseEvent.prototype, 'timeStamp');
    else Object.defineProperty(MouseEvent.prototype, 'timeStamp', { value, configurable: true });
  }, time);

/** Touches as the browser gets them from a screen. Needs `test.use({ hasTouch: true })`. */
export class Finger {
  private readonly page: Page;
  private readonly session: CDPSession;

  private constructor(page: Page, session: CDPSession) {
    this.page = page;
    this.session = session;
  }

  static async on(page: Page): Promise<Finger> {
    return new Finger(page, await page.context().newCDPSession(page));
  }

  async doubleTap(point: Point, between?: () => Promise<unknown>): Promise<void> {
    await timePresses(this.page, await this.page.evaluate(() => performance.now()));
    await this.page.touchscreen.tap(point.x, point.y);
    await between?.();
    await this.page.touchscreen.tap(point.x, point.y);
    await timePresses(this.page);
  }

  /** Lifts while it still moves. */
  async flick(from: Point, to: Point): Promise<void> {
    await this.touch('touchStart', from);
    await this.touch('touchMove', { x: from.x, y: (from.y + to.y) / 2 });
    await Promise.all([this.touch('touchMove', to), this.touch('touchEnd')]);
  }

  /** Rolls while it taps. All of it is sent at once, or a busy machine would make it a long press. */
  async roll(from: Point, to: Point): Promise<void> {
    await Promise.all([this.touch('touchStart', from), this.touch('touchMove', to), this.touch('touchEnd')]);
  }

  /** Moves in small steps, and stays down until `whileDown` is done. A call takes the finger away by a `touchCancel`. */
  async drag(
    from: Point,
    to: Point,
    whileDown: () => Promise<unknown>,
    end: 'touchEnd' | 'touchCancel' = 'touchEnd',
  ): Promise<void> {
    await this.touch('touchStart', from);
    for (const share of [0.25, 0.5, 0.75, 1])
      await this.touch('touchMove', { x: from.x + (to.x - from.x) * share, y: from.y + (to.y - from.y) * share });
    await whileDown();
    await this.touch(end);
  }

  /** Stays still until `whileStill` is done, and only then moves. */
  async holdAndDrag(from: Point, to: Point, whileStill: () => Promise<unknown>): Promise<void> {
    await this.touch('touchStart', from);
    await whileStill();
    await this.touch('touchMove', to);
    await this.touch('touchEnd');
  }

  /** Drags while the thumb that holds the phone touches the screen, too. */
  async dragBeside(thumb: Point, from: Point, to: Point): Promise<void> {
    await this.touch('touchStart', thumb);
    await this.touch('touchStart', thumb, from);
    await this.touch('touchMove', thumb, to);
    await this.touch('touchEnd');
  }

  private touch(type: 'touchStart' | 'touchMove' | 'touchEnd' | 'touchCancel', ...points: Point[]): Promise<unknown> {
    const touchPoints = points.map((point, id) => ({ ...point, id }));
    return this.session.send('Input.dispatchTouchEvent', { type, touchPoints });
  }
}
