/**
 * Lays out the phone, the forms beside it and the message log. The phone is the positioned box
 * that clips its rounded corners, and the status bar, the screens and the store lie over the frame
 * inside it; the status bar lets clicks through. Tabs and screens set a display of their own,
 * which would defeat the hidden attribute, hence their extra [hidden] rules. The height is given
 * twice, for browsers without dvh: a window 800px high yields 752px, within the limits of 560 and
 * 868. The classes is-landscape, is-light and has-badge are switched by runPhone.
 */
export const PHONE_STYLES = `
  body { display: flex; flex-wrap: wrap; gap: 32px; justify-content: center; align-items: flex-start; padding: 24px; }

  .phone {
    position: relative; flex: none; display: flex; flex-direction: column; overflow: hidden;
    width: 414px; height: max(560px, min(868px, 100vh - 48px)); height: max(560px, min(868px, 100dvh - 48px));
    border: 12px solid #0f2235; border-radius: 54px;
    background: var(--color-background-primary-lvl-0); box-shadow: var(--kvd-shadow-dialog);
  }
  [data-theme='dark'] .phone { border-color: #34363b; }
  iframe { flex: 1; width: 100%; border: 0; display: block; }

  .status {
    position: absolute; inset: 0 0 auto; height: 44px; padding: 6px 28px 0; z-index: 1; pointer-events: none;
    display: flex; align-items: center; justify-content: space-between;
    font: 600 15px/1 var(--kvd-font); font-variant-numeric: tabular-nums; color: #0f2235;
  }
  .status.is-light { color: #fff; }
  .status svg { width: 44px; height: 14px; fill: currentColor; }

  .tabs { display: grid; grid-template-columns: repeat(3, 1fr); height: 54px; background: var(--color-background-tab-bar); }
  .tabs[hidden] { display: none; }
  .tabs button {
    display: flex; flex-direction: column; align-items: center; justify-content: center; gap: 1px; position: relative;
    border: 0; background: none; font: var(--kvd-text-micro); color: var(--color-text-secondary);
  }
  .tabs [aria-current] { color: var(--color-text-primary); font-weight: 650; }
  .tabs .has-badge::after {
    content: ''; position: absolute; top: 8px; left: calc(50% + 10px); width: 8px; height: 8px; border-radius: 50%;
    background: var(--color-error);
  }
  .phone svg.icon { width: 24px; height: 24px; }
  .icon { fill: none; stroke: currentColor; stroke-width: 1.75; stroke-linecap: round; stroke-linejoin: round; }
  .icon .dot { fill: currentColor; stroke: none; }

  .system { flex: none; display: flex; align-items: center; justify-content: space-evenly; height: 40px; }
  .system button { width: 64px; height: 32px; border: 0; background: none; border-radius: 16px; display: grid; place-items: center; }
  .system i { width: 128px; height: 5px; border-radius: 3px; background: currentColor; }
  .is-ios .system { height: 20px; }
  .is-ios .system button { display: none; }

  .is-landscape { flex-direction: row; width: min(868px, 100%); height: 414px; }
  .is-landscape iframe { min-width: 0; }
  .is-landscape .status { display: none; }
  .is-landscape .system { flex-direction: column-reverse; width: 40px; height: auto; }
  .is-landscape .system button { width: 32px; }
  .is-landscape .system i { width: 5px; height: 128px; }

  .screen {
    position: absolute; inset: 0; z-index: 2; padding: 24px; background: var(--color-background-primary-lvl-1);
    display: grid; gap: 12px; align-content: center; justify-items: center; text-align: center;
  }
  .screen[hidden] { display: none; }
  .screen h2 { font: var(--kvd-text-title-2); }
  .screen p { color: var(--color-text-secondary); overflow-wrap: anywhere; }

  .store {
    position: absolute; inset: auto 0 0; z-index: 2; padding: 24px 24px 32px; border-radius: 24px 24px 0 0; text-align: center;
    background: var(--color-background-secondary-lvl-1); box-shadow: 0 0 0 100vh rgb(0 0 0 / 0.45);
  }
  .store h2 { font: var(--kvd-text-headline); }
  .store p { margin: 4px 0 16px; color: var(--color-text-secondary); overflow-wrap: anywhere; }
  .store div { display: grid; gap: 8px; }

  aside { flex: 1 1 360px; max-width: 480px; display: grid; gap: 16px; min-width: 0; }
  h1 { font: var(--kvd-text-title-1); letter-spacing: -0.03em; }
  form, .log { background: var(--color-background-secondary-lvl-0); border-radius: var(--kvd-radius-m); }
  form { display: flex; flex-wrap: wrap; gap: 10px; padding: 16px; align-items: end; }
  label { flex: 1 1 120px; display: grid; gap: 4px; font: var(--kvd-text-caption); color: var(--color-text-secondary); }
  input, select {
    width: 100%; height: 40px; padding: 0 12px; font: var(--kvd-text-body); color: var(--color-text-primary);
    background: none; border: 1px solid var(--color-input-border); border-radius: var(--kvd-radius-m);
  }
  option { color: #0f2235; }
  .button {
    height: 40px; padding: 0 20px; border: 0; border-radius: 20px; font: var(--kvd-text-body); font-weight: 600;
    background: var(--color-background-button-secondary); color: var(--color-text-primary);
  }
  .button.is-main { background: var(--color-accent); color: var(--color-text-on-accent); }

  /* On a real phone the frame would only take room. */
  @media (max-width: 460px) {
    body { padding: 0 0 24px; }
    .phone { width: 100%; height: 100vh; height: 100dvh; border: 0; border-radius: 0; box-shadow: none; }
    aside { padding: 0 16px; }
  }

  .log { list-style: none; padding: 4px 0; max-height: 420px; overflow: auto; }
  .log:empty { display: none; }
  .log summary { display: flex; gap: 12px; padding: 8px 16px; cursor: pointer; }
  .log summary::-webkit-details-marker { display: none; }
  .log span { flex: 0 0 48px; font: var(--kvd-text-caption); color: var(--color-text-secondary); }
  .log b { font-weight: 600; overflow-wrap: anywhere; }
  .log pre {
    margin: 0 16px 8px 76px; font: 12px/1.5 ui-monospace, monospace; white-space: pre-wrap; overflow-wrap: anywhere;
    color: var(--color-text-secondary);
  }
`;
