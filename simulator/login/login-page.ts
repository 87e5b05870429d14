/*
 * Builds the sign-in page as one HTML string: a form, posted to /oauth2/authorize, in which every
 * user of the world is a submit button. The parameters of the request that asked for the page go
 * along as hidden fields, so the POST sees the same client, return address and challenge again,
 * plus the email of the button that was pressed. Text from users, homes and parameters is escaped
 * on its way into the markup.
 */
import { BOX_LINK } from '../box/box-page.ts';
import type { User } from '../homes/model.ts';
import { escapeHtml, LOGO, page } from '../http/page.ts';
import type { World } from '../worlds/world.ts';

/**
 * The plain svg rule is meant for the logo, so "button svg" has to set height and margin again for
 * the arrow, which spans both text rows in the second column.
 */
const STYLES = `
  body { min-height: 100vh; min-height: 100dvh; display: grid; place-items: center; padding: 24px 16px; }
  main { width: min(100%, 420px); }
  svg { height: 40px; display: block; margin: 0 0 40px -4px; }
  h1 { font: var(--kvd-text-title-1); letter-spacing: -0.03em; }
  p { color: var(--color-text-secondary); margin: 8px 0 24px; }
  form { overflow: hidden; border-radius: var(--kvd-radius-m); background: var(--color-background-secondary-lvl-0); }
  button {
    position: relative; display: grid; grid-template-columns: 1fr auto; align-items: center; width: 100%; min-height: 64px;
    padding: 10px 16px; border: 0; text-align: left; background: none;
  }
  button + button::before {
    content: ''; position: absolute; inset: 0 16px auto; height: 1px; background: var(--color-border);
  }
  button:hover { background: var(--color-background-list-hover); }
  button:focus-visible { outline-offset: -3px; border-radius: var(--kvd-radius-m); }
  b { font-weight: 600; }
  span { grid-row: 2; font: var(--kvd-text-caption); color: var(--color-text-secondary); }
  button svg {
    grid-area: 1 / 2 / span 2; height: 16px; margin: 0; fill: none; stroke: var(--color-text-secondary);
    stroke-width: 2; stroke-linecap: round; stroke-linejoin: round;
  }
`;

const ARROW = '<svg viewBox="0 0 16 16" aria-hidden="true"><path d="m6 3.5 4.5 4.5L6 12.5"/></svg>';

function resident(world: World, user: User): string {
  const home = world.home(user.homes[0] ?? '');
  // A browser submits the name and value of the pressed button only, so the form carries exactly
  // one email from these buttons.
  return `<button name="email" value="${escapeHtml(user.email)}">
    <b>${escapeHtml(user.name)}</b>
    <span>${home ? escapeHtml(home.details.name) : 'No home yet'}</span>
    ${ARROW}
  </button>`;
}

/** One button for each resident; the request's own parameters travel along. */
export function loginPage(world: World, parameters: Record<string, string>): string {
  // Names come from the query just as values do, so both are escaped.
  const hidden = Object.entries(parameters)
    .map(([name, value]) => `<input type="hidden" name="${escapeHtml(name)}" value="${escapeHtml(value)}">`)
    .join('');
  const residents = Object.values(world.data.users).map((user) => resident(world, user));
  return page(
    'Sign in to kivo°',
    STYLES,
    `<main>${LOGO}<h1>Sign in</h1><p>Choose who you are. Labels to add are in the ${BOX_LINK}.</p>
     <form method="post" action="/oauth2/authorize">${hidden}${residents.join('')}</form></main>`,
  );
}
