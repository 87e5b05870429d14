import { lazy } from '../../../base/lazy';

export interface ScanResult {
  text: string;
  /** "QR_CODE", "EAN_13" or "CODE_128". */
  format: string;
}

interface DetectedCode {
  rawValue: string;
  format: string;
  boundingBox: DOMRectReadOnly;
}

interface Detector {
  detect(video: HTMLVideoElement): Promise<DetectedCode[]>;
}

interface DetectorClass {
  new (options: { formats: string[] }): Detector;
  getSupportedFormats(): Promise<readonly string[]>;
}

const FORMATS = ['qr_code', 'ean_13', 'code_128'] as const;

async function browserDetector(): Promise<Detector | undefined> {
  const { BarcodeDetector } = window as { BarcodeDetector?: DetectorClass };
  const supported = await BarcodeDetector?.getSupportedFormats().catch(() => undefined);
  return BarcodeDetector && FORMATS.every((format) => supported?.includes(format))
    ? new BarcodeDetector({ formats: [...FORMATS] })
    : undefined;
}

/** The library would fetch its WebAssembly from a public server, so it is given the address of our own copy. */
const overrides = { locateFile: (file: string) => new URL(`assets/scanner/${file}`, document.baseURI).href };

async function libraryDetector(): Promise<Detector> {
  const { BarcodeDetector, prepareZXingModule, purgeZXingModule } = await lazy(
    () => import('barcode-detector/ponyfill'),
  )();
  try {
    await prepareZXingModule({ overrides, fireImmediately: true });
  } catch (error) {
    // The library would remember the failure for the life of the page.
    purgeZXingModule();
    throw error;
  }
  return new BarcodeDetector({ formats: [...FORMATS] });
}

/** Gives a function that reads the codes in the middle square of a video's picture, the innermost first. */
export async function loadCodeReader(): Promise<(video: HTMLVideoElement) => Promise<ScanResult[]>> {
  const detector = (await browserDetector()) ?? (await libraryDetector());
  return async (video) => {
    // A video that has no picture yet is refused.
    const codes = await detector.detect(video).catch(() => []);
    const { videoWidth, videoHeight } = video;
    const distance = ({ boundingBox: { x, y, width, height } }: DetectedCode): number =>
      Math.max(Math.abs(x + (width - videoWidth) / 2), Math.abs(y + (height - videoHeight) / 2));
    const shown = codes.filter((code) => distance(code) < Math.min(videoWidth, videoHeight) / 2);
    shown.sort((a, b) => distance(a) - distance(b));
    return shown.map(({ rawValue, format }) => ({ text: rawValue.trim(), format: format.toUpperCase() }));
  };
}
