import { Asset } from 'expo-asset';
import { BarcodeDetector, prepareZXingModule } from 'barcode-detector/ponyfill';
import wasm from 'zxing-wasm/reader/zxing_reader.wasm';

// It would be fetched from a public server otherwise.
const { uri } = Asset.fromModule(wasm);
prepareZXingModule({ overrides: { locateFile: (path: string, prefix: string) => (path.endsWith('.wasm') ? uri : prefix + path) } });

const detector = new BarcodeDetector({
  formats: ['ean_13', 'ean_8', 'upc_a', 'upc_e', 'code_128', 'code_39', 'qr_code'],
});

/** For the browser's own platform files only: the text of a code in the picture, if there is one. */
export async function readBarcode(video: HTMLVideoElement): Promise<string | undefined> {
  return (await detector.detect(video))[0]?.rawValue;
}
