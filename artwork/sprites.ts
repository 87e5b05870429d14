// Where each sprite file lies below src/.
export const SPRITES = {
  icons: 'assets/icons/sprite/icons.svg',
  deviceIcons: 'assets/icons/sprite/device-icons.svg',
  valtryIcons: 'assets/images/valtry/icons-vly.svg',
  esrIcons: 'assets/images/esr/icons-esr.svg',
  equiraIcons: 'assets/icons/sprite/equira-icons.svg',
  heatPumpIcons: 'assets/icons/sprite/heat-pump-icons.svg',
  tariffIcons: 'assets/icons/sprite/tariff-icons.svg',
  sorvoIcons: 'assets/icons/sprite/sorvo-icons.svg',
  sorvoUpsellingIcons: 'assets/icons/sprite/sorvo-upselling-icons.svg',
  domesticHotWaterIcons: 'assets/icons/sprite/domestic-hot-water-icons.svg',
};
