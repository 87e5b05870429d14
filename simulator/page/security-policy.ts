// The content security policy of the application. This simulator sends it, and so must every server that hosts the pages.
// `node simulator/page/security-policy.ts` prints it for the build in dist/; it changes with each release.
import { createHash } from 'node:crypto';
import { globSync, readFileSync } from 'node:fs';

const INLINE_SCRIPT = /<script>([^]*?)<\/script>/g;

/** Where the clients of outside services come from. Each fetches more of itself from there. */
const SERVICES = {
  // Not all of googleapis.com, where everybody can store scripts.
  map: ['https://maps.googleapis.com', 'https://maps.gstatic.com'],
  analytics: ['https://www.googletagmanager.com'],
  chat: ['https://widget.intercom.io', 'https://js.intercomcdn.com', 'https://app.intercom.io'],
};

/**
 * Decides what may run in the pages and who may frame them. Pictures and connections stay open, because backends name
 * the addresses of pictures and messages hold pictures from anywhere.
 */
export function securityPolicy(pages: string[]): string {
  const scripts = new Set(pages.flatMap((html) => Array.from(html.matchAll(INLINE_SCRIPT), ([, script]) => script)));
  const hashes = [...scripts].map((script) => `'sha256-${createHash('sha256').update(script).digest('base64')}'`);
  return [
    ['script-src', "'self'", "'wasm-unsafe-eval'", ...hashes, ...Object.values(SERVICES).flat()],
    ['style-src', "'self'", "'unsafe-inline'", 'https://fonts.googleapis.com'],
    // Session replay packs its recording in a worker that it makes itself, and so does the map.
    ['worker-src', "'self'", 'blob:'],
    ['object-src', "'none'"],
    ['base-uri', "'self'"],
    // A foreign page could lead the user's clicks to the signed-in home.
    ['frame-ancestors', "'self'"],
  ]
    .map((directive) => directive.join(' '))
    .join('; ');
}

/**
 * To be watched only, for our own code: it writes no HTML and adds no script but through these. The clients of outside
 * services do both, so a policy that forbids it would switch them off.
 */
export const WATCHED_POLICY = "require-trusted-types-for 'script'; trusted-types angular angular#unsafe-bypass kivo";

if (import.meta.main) {
  const pages = globSync('dist/kivo/browser/*/index.html').map((page) => readFileSync(page, 'utf8'));
  if (!pages.length) throw new Error('There is no build yet: npm run build');
  console.log(`Content-Security-Policy: ${securityPolicy(pages)}`);
}
