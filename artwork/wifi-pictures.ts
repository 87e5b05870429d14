// The drawings of the Wi-Fi wizards. Their bitmaps are composed in videos/wifi-setup.ts.
const drawing = (path: string, name: string) =>
  ({ path: `installation/${path}.svg`, drawing: `wifi/${name}`, theme: 'auto' }) as const;

export const WIFI_PICTURES = [
  ...['bridge-lumo', 'vlm', 'fz-lumo'].flatMap((folder) =>
    ['router-wps-button', 'wps-set-up', 'password-set-up'].map((name) => drawing(`${folder}/${name}`, name)),
  ),
  drawing('local-network/local-network-icon', 'local-network'),
];
