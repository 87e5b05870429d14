import { HOUR, iso } from '../homes/local-time.ts';
import { roomsInOrder, type Home, type Room } from '../homes/model.ts';
import type { Api } from '../http/api.ts';

const level = <T>(value: number, [low, high]: [number, number], [below, above]: [T, T]) =>
  value < low ? below : value > high ? above : 'COMFY';

/** A room's point in the comfort chart: warm is up, humid is right, and the middle is just right. */
function comfort({ id, climate }: Room) {
  if (!climate) return [];
  const up = (climate.temperature - 20.5) / 4;
  const right = (climate.humidity - 48) / 24;
  return {
    roomId: id,
    temperatureLevel: level(climate.temperature, [18, 24], ['COLD', 'WARM']),
    humidityLevel: level(climate.humidity, [35, 60], ['DRY', 'HUMID']),
    coordinate: {
      radial: Math.round(Math.min(1, Math.hypot(up, right)) * 100) / 100,
      angular: (Math.round((Math.atan2(up, right) * 180) / Math.PI) + 360) % 360,
    },
  };
}

export const airComfort = (home: Home, now: number) => ({
  freshness: { level: 'FAIR', since: iso(now - 3 * HOUR) },
  rooms: roomsInOrder(home).flatMap(comfort),
});

const ADVICE: Record<string, Record<string, string>> = {
  en: {
    HUMID: 'Open a window for ten minutes: the air is humid.',
    DRY: 'Dry air: a few plants help.',
    COMFY: 'Just right.',
  },
  de: {
    HUMID: 'Lüften Sie zehn Minuten: Die Luft ist feucht.',
    DRY: 'Trockene Luft: Pflanzen helfen.',
    COMFY: 'Genau richtig.',
  },
  es: {
    HUMID: 'Ventile diez minutos: el aire está húmedo.',
    DRY: 'Aire seco: unas plantas ayudan.',
    COMFY: 'Perfecto.',
  },
  fr: { HUMID: 'Aérez dix minutes : l’air est humide.', DRY: 'Air sec : des plantes aident.', COMFY: 'Parfait.' },
  it: { HUMID: 'Arieggi per dieci minuti: l’aria è umida.', DRY: 'Aria secca: le piante aiutano.', COMFY: 'Perfetto.' },
  nl: { HUMID: 'Lucht tien minuten: het is vochtig.', DRY: 'Droge lucht: planten helpen.', COMFY: 'Precies goed.' },
};
const VISUALS = { HUMID: 'open_window', DRY: 'plant', COMFY: 'success' };

/** The backend that writes one piece of advice for each room. */
export function roomMessages(api: Api): void {
  api.get('/airComfort', ({ home, now, language }) => ({
    roomMessages: airComfort(home, now).rooms.map(({ roomId, humidityLevel }) => ({
      roomId,
      message: (ADVICE[language] ?? ADVICE['en'])[humidityLevel],
      visual: VISUALS[humidityLevel as keyof typeof VISUALS],
    })),
  }));
}
