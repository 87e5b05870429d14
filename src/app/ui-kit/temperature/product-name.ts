/** The product's name by the first two letters of its serial number or model code. */
export function productName(serialNumber: string): string {
  switch (serialNumber.slice(0, 2)) {
    case 'MF':
      return $localize`Gateway`;
    case 'NV':
      return $localize`Bridge`;
    case 'DX':
      return $localize`Radiator thermostat`;
    case 'GK':
      return $localize`Controller`;
    case 'VB':
    case 'QZ':
    case 'KD':
      return $localize`Boiler extension`;
    case 'HN':
    case 'FZ':
    case 'JT':
      return $localize`Receiver`;
    case 'LQ':
      return $localize`Boiler receiver`;
    case 'UJ':
      return $localize`Air conditioning control`;
    case 'YE':
      return $localize`Temperature sensor`;
    case 'ZP':
      return $localize`Heat pump optimiser`;
    default:
      return $localize`Room thermostat`;
  }
}
