/**
 * Holds the advice on room air as plain data, chosen by a kind of advice and a language. The
 * position in LANGUAGES is the position in every list of ADVICE: 'fr' stands at 3, so COMFY gives
 * 'Parfait.'. A new language therefore needs a text at the same place in all the lists, or its
 * messages come out undefined. English has to stay first, because roomMessages falls back to
 * position 0 for a language that is not listed.
 */
export const LANGUAGES = ['en', 'de', 'es', 'fr', 'it', 'nl'];

/** Each piece of advice in the languages above. */
export const ADVICE = {
  COMFY: ['Just right.', 'Genau richtig.', 'Perfecto.', 'Parfait.', 'Perfetto.', 'Precies goed.'],
  HUMID: [
    'Open a window for ten minutes: the air is humid.',
    'Lüfte zehn Minuten: Die Luft ist feucht.',
    'Ventila diez minutos: el aire está húmedo.',
    'Aérez dix minutes : l’air est humide.',
    'Arieggia per dieci minuti: l’aria è umida.',
    'Lucht tien minuten: het is vochtig.',
  ],
  DRY: [
    'Dry air: a few plants help.',
    'Trockene Luft: Pflanzen helfen.',
    'Aire seco: unas plantas ayudan.',
    'Air sec : des plantes aident.',
    'Aria secca: le piante aiutano.',
    'Droge lucht: planten helpen.',
  ],
  COLD: [
    'It is cool in here. Turn the heating up a little.',
    'Hier ist es kühl. Dreh die Heizung etwas auf.',
    'Aquí hace fresco. Sube un poco la calefacción.',
    'Il fait frais ici. Montez un peu le chauffage.',
    'Qui fa fresco. Alza un po’ il riscaldamento.',
    'Het is hier koel. Zet de verwarming iets hoger.',
  ],
  WARM: [
    'It is warm in here. Moving air feels cooler.',
    'Hier ist es warm. Bewegte Luft fühlt sich kühler an.',
    'Aquí hace calor. El aire en movimiento refresca.',
    'Il fait chaud ici. L’air en mouvement rafraîchit.',
    'Qui fa caldo. L’aria in movimento rinfresca.',
    'Het is hier warm. Bewegende lucht voelt koeler aan.',
  ],
  WAIT: [
    'The first measurements come overnight.',
    'Die ersten Messwerte kommen über Nacht.',
    'Las primeras mediciones llegarán esta noche.',
    'Les premières mesures arrivent cette nuit.',
    'Le prime misurazioni arrivano stanotte.',
    'De eerste metingen komen vannacht.',
  ],
};
