/*
 * Delivers the built application through Fastify: static files, one index page for each language
 * folder, and redirects to an address with a language. The folders are listed once, when the
 * routes are registered, so a language added later needs a restart. Deep links match no file or
 * route and reach the not-found handler, which sends the same page as the language's own route.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import fastifyStatic from '@fastify/static';
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { WATCHED_POLICY, securityPolicy } from './security-policy.ts';

/**
 * Matches /main-AB12CD34.js and its .br copy, which browsers may keep for a year, but not
 * /index.html, which they must revalidate.
 */
const HASHED_FILE = /\/(media\/[^/]+|main|chunk-[\w-]+|polyfills|styles)-[\w-]{8}\.\w+(\.(br|gz))?$/;

/** Serves the built application, one folder for each language. */
export function application(app: FastifyInstance, folder: string): void {
  const root = resolve(folder);
  const languages = readdirSync(root).filter((name) => existsSync(join(root, name, 'index.html')));

  app.register(fastifyStatic, {
    root,
    index: false,
    preCompressed: true,
    cacheControl: false,
    setHeaders: (reply, path) =>
      void reply.header('Cache-Control', HASHED_FILE.test(path) ? 'public, max-age=31536000, immutable' : 'no-cache'),
  });

  // The cookie wins, then the browser's languages in the order sent, without regard to their
  // weights: "de-AT,en;q=0.8" tries de, then en.
  const languageFor = ({ cookies, headers }: FastifyRequest): string => {
    const preferred = (headers['accept-language'] ?? '').split(',');
    const wanted = preferred.map((entry) => entry.trim().slice(0, 2).toLowerCase());
    return [cookies.language ?? '', ...wanted].find((language) => languages.includes(language)) ?? 'en';
  };
  app.get('/', (request, reply) => reply.redirect(`/${languageFor(request)}/`));

  const sendPage = (language: string, reply: FastifyReply) => {
    // The page is read for each request, so that the script hashes in the policy fit the file as
    // it is now.
    const page = join(language, 'index.html');
    return reply
      .header('Content-Security-Policy', securityPolicy([readFileSync(join(root, page), 'utf8')]))
      .header('Content-Security-Policy-Report-Only', WATCHED_POLICY)
      .sendFile(page);
  };
  for (const language of languages) {
    app.get(`/${language}/`, (_request, reply) => sendPage(language, reply));
    app.get(`/${language}`, (_request, reply) => reply.redirect(`/${language}/`));
  }

  // Every page of the application is the same document; what lies in no language's folder does not exist.
  app.setNotFoundHandler((request, reply) => {
    const { method, url, headers } = request;
    // A missing script or picture must get the 404 below, not a page of HTML.
    if (method === 'GET' && headers.accept?.includes('text/html')) {
      const language = languages.find((name) => url.startsWith(`/${name}/`));
      if (language) return sendPage(language, reply);
      // An address without a language, or with one that we do not speak.
      const page = /^(?:\/\w\w)?(\/(?:main\b|web-view\b|\?|$).*)/.exec(url)?.[1];
      // With no folder for xx, /xx/main/rooms becomes /en/main/rooms for a visitor whose language
      // is en.
      if (page) return reply.redirect(`/${languageFor(request)}${page}`);
    }
    return reply.code(404).send({ errors: [{ code: 'notFound', title: 'There is nothing at this address.' }] });
  });
}
