import type { User } from '../homes/model.ts';
import { escapeHtml, LOGO, page } from '../http/page.ts';
import type { World } from '../worlds/world.ts';

const STYLES = `
  body { min-height: 100dvh; display: grid; place-items: center; padding: 24px 16px; }
  main { width: min(100%, 420px); }
  svg { height: 40px; display: block; margin-bottom: 40px; }
  h1 { font: var(--kvd-text-title-1); letter-spacing: -0.03em; }
  p { color: var(--color-text-secondary); margin: 8px 0 24px; }
  form { display: grid; gap: var(--kvd-gap-tiles); }
  button {
    position: relative; overflow: hidden; min-height: 92px; padding: 20px 24px; border: 0; text-align: left;
    border-radius: var(--kvd-radius-l); display: grid; gap: 4px; align-content: center;
    background: var(--color-background-secondary-lvl-0);
    transition: scale var(--kvd-duration-press) var(--kvd-ease-out);
  }
  button:active { scale: 0.98; }
  button.is-warm {
    background:
      radial-gradient(circle at 0 0, var(--color-isotherm-1) 0 70px, var(--color-isotherm-2) 70.5px 112px,
        var(--color-isotherm-3) 112.5px 198px, var(--color-isotherm-4) 198.5px),
      linear-gradient(135deg, hsl(var(--hue) 100% 62% / var(--strength)), hsl(var(--hue) 100% 62% / calc(var(--strength) * 0.65))),
      var(--color-background-secondary-lvl-0);
    --strength: 0.9;
  }
  [data-theme='dark'] button.is-warm { --strength: 0.3; }
  b { font: var(--kvd-text-headline); }
  span { font: var(--kvd-text-caption); }
  button:not(.is-warm) span { color: var(--color-text-secondary); }
  button:hover b { text-decoration: underline; text-underline-offset: 4px; text-decoration-thickness: 1.5px; }
  @media (prefers-reduced-motion: reduce) { button { transition: none; } }
`;

/** The warmth of a home's tile: every home has a colour of its own. */
const hue = (homeId: number) => 34 - ((homeId * 13) % 30);

function resident(world: World, user: User): string {
  const home = world.home(user.homes[0] ?? '');
  const look = home ? ` class="is-warm" style="--hue: ${hue(home.details.id)}"` : '';
  return `<button name="email" value="${escapeHtml(user.email)}"${look}>
    <b>${escapeHtml(user.name)}</b>
    <span>${home ? escapeHtml(home.details.name) : 'No home yet'}</span>
  </button>`;
}

/** One button for each resident; the request's own parameters travel along. */
export function loginPage(world: World, parameters: Record<string, string>): string {
  const hidden = Object.entries(parameters)
    .map(([name, value]) => `<input type="hidden" name="${escapeHtml(name)}" value="${escapeHtml(value)}">`)
    .join('');
  const residents = Object.values(world.data.users).map((user) => resident(world, user));
  return page(
    'Sign in to kivo°',
    STYLES,
    `<main>${LOGO}<h1>Sign in</h1><p>Choose who you are.</p>
     <form method="post" action="/oauth2/authorize">${hidden}${residents.join('')}</form></main>`,
  );
}
