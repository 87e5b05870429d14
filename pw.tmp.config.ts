import base from '/work/links/playwright.config.ts';
export default { ...base, testDir: '/work/links/e2e', webServer: undefined, workers: 3, use: { ...base.use, baseURL: 'http://localhost:4732', trace: 'off' } };
