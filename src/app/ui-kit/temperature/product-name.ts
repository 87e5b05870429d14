const NAMES: Record<string, string> = {
  MF: $localize`Gateway`,
  NV: $localize`Bridge`,
  DX: 'Quonel',
  GK: $localize`Controller`,
  VB: 'Dequa',
  QZ: 'Dequa',
  KD: 'Dequa',
  HN: 'Relvin',
  FZ: 'Relvin',
  JT: 'Relvin',
  LQ: 'Relvin LQ',
  UJ: 'Frimo',
  YE: 'Nymra',
  ZP: 'Vilmar',
};

/** The product's name by the first two letters of its serial number or model code. */
export const productName = (serialNumber: string): string => NAMES[serialNumber.slice(0, 2)] ?? 'Brisel';
