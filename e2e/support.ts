import { type BrowserContext, type Page, test as base, expect } from '@playwright/test';

export interface SimulatorUser {
  name: string;
  email: string;
  token: string;
}

export interface SimulatorRequest {
  at: string;
  method: string;
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  body: unknown;
  status: number;
}

interface NewWorld {
  fixture?: 'classic' | 'lumo' | 'new-user';
  now?: string;
  rooms?: number;
}

/** The world behind one browser context: what it is asked, and what it answers. */
export class Simulator {
  users: SimulatorUser[] = [];
  private readonly context: BrowserContext;

  constructor(context: BrowserContext) {
    this.context = context;
  }

  /** A fresh world for this browser. */
  async start(world: NewWorld): Promise<void> {
    const answer = await this.context.request.post('/simulator/worlds', { data: world });
    this.users = ((await answer.json()) as { users: SimulatorUser[] }).users;
  }

  /** The first resident is signed in and has decided about usage analytics. */
  async signIn(user = this.users[0]): Promise<void> {
    await this.context.addInitScript(
      ([token, email]) => {
        // Once: what the application stores and clears afterwards is its own.
        if (document.cookie.includes('test-signed-in')) return;
        document.cookie = 'test-signed-in=1; path=/';
        localStorage.setItem('ngStorage-token', token);
        localStorage.setItem('persistedStorage', JSON.stringify({ [`${email}.analyticsConsentGranted`]: true }));
      },
      [user.token, user.email],
    );
  }

  async answer(script: Record<string, unknown>): Promise<void> {
    await this.context.request.post('/simulator/answers', { data: script });
  }

  async patch(changes: unknown): Promise<void> {
    await this.context.request.patch('/simulator/world', { data: changes });
  }

  async world<T = Record<string, unknown>>(): Promise<T> {
    return (await (await this.context.request.get('/simulator/world')).json()) as T;
  }

  async advance(advanceMs: number): Promise<void> {
    await this.context.request.post('/simulator/clock', { data: { advanceMs } });
  }

  /** What the application has asked, filtered by method and path: "PUT /zones/1/overlay". */
  async requests(filter = ''): Promise<SimulatorRequest[]> {
    const all = (await (await this.context.request.get('/simulator/requests')).json()) as SimulatorRequest[];
    const [method, path = ''] = filter.split(' ');
    return all.filter((request) => (!method || request.method === method) && request.path.includes(path));
  }

  async forgetRequests(): Promise<void> {
    await this.context.request.delete('/simulator/requests');
  }
}

export const test = base.extend<{ simulator: Simulator; home: (fixture?: NewWorld['fixture']) => Promise<Page> }>({
  simulator: async ({ context }, use) => use(new Simulator(context)),
  /** Opens the home screen of a signed-in resident. */
  home: async ({ page, simulator }, use) =>
    use(async (fixture = 'classic') => {
      await simulator.start({ fixture });
      await simulator.signIn();
      await page.goto('/en/main/home');
      await expect(page.getByRole('heading', { level: 1 })).not.toBeEmpty();
      return page;
    }),
});

export { expect };
