// The pictures of installing an air-conditioning control: file names, and their drawings in pictures/frim.
const FILES = {
  'connect-to-power.png': 'connect-to-power',
  'frim-homekit.png': 'homekit',
  'frim-device-wifi.png': 'device-wifi',
  'frim-device-connected.png': 'device-connected',
  'frim-wifi.png': 'wifi',
  'frim-fw-update.png': 'fw-update',
  'frim-configuring.png': 'configuring',
  'frim-not-compatible.png': 'not-compatible',
  'ac-rec-instructions.png': 'press-button',
  'ac-recording-testing.png': 'testing',
  'signal-received.svg': 'signal-received',
  'signal-failed.svg': 'signal-failed',
  'signal-unknown.svg': 'signal-unknown',
  'ac-model-name.svg': 'model-name',
  'ac-remote-picture.svg': 'remote-picture',
  'teach-cool.svg': 'teach-cool',
  'teach-heat.svg': 'teach-heat',
  'remote-display.svg': 'remote-display',
  'position-device.svg': 'position',
  'completed.svg': 'completed',
};

/**
 * Each file gives two entries from one drawing, which differ in theme and name: "teach-cool.svg"
 * and "teach-cool-dark.svg". The replacement changes the first dot only, so a file name may hold
 * no other dot than that of its ending. The width matters to the PNG files; the SVG files are
 * written without it.
 */
export const FRIM_PICTURES = Object.entries(FILES).flatMap(([file, drawing]) =>
  (['light', 'dark'] as const).map((theme) => ({
    path: `frim-installation-flow/${theme === 'dark' ? file.replace('.', '-dark.') : file}`,
    drawing: `frim/${drawing}`,
    theme,
    width: 800,
  })),
);
