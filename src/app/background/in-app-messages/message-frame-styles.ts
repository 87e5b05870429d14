interface FrameLook {
  followDarkMode: boolean;
  /** The safe areas of the page, for a message that fills the screen. */
  padding?: { top: string; bottom: string };
}

const SCHEMES = `
  body { background: #fff; color: #213953; }
  body.dark { background: #1c1c1e; color: #fff; }
  body :not(.button, .button *) { background-color: transparent !important; color: inherit !important; }
`;

const BUTTONS = `
  .button {
    display: inline-flex; align-items: center; justify-content: center; box-sizing: border-box;
    min-width: 140px; min-height: 40px; padding: 8px 20px; border: 0; border-radius: 20px;
    font-size: min(1.0625rem, 34px); font-weight: 500; text-decoration: none;
  }
  .button:hover { filter: brightness(0.95); }
  .button:focus-visible { outline: none; box-shadow: 0 0 0 3px rgba(0, 108, 255, 0.38); }
`;

/** What a message's own document gets, so that it looks at home here. */
export const messageFrameStyles = ({ followDarkMode, padding }: FrameLook): string =>
  [
    'html { overflow: hidden; }',
    padding && `body { padding-top: ${padding.top}; padding-bottom: ${padding.bottom}; }`,
    followDarkMode && SCHEMES,
    BUTTONS,
  ]
    .filter(Boolean)
    .join('\n');
