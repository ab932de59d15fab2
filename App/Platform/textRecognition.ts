import { requireNativeModule } from 'expo';
import type { CameraView } from 'expo-camera';
import { deleteTemporaryFile } from './pickers';

interface Size {
  width: number;
  height: number;
}

export interface TextBlock {
  value: string;
  /** Position in the preview, in points. */
  bounds: { origin: { x: number; y: number }; size: Size };
}

/** Position and size are fractions of the photo. */
interface Line extends Size {
  text: string;
  x: number;
  y: number;
}

/** In `modules/text-recognition`. */
const recognizer = requireNativeModule<{ recognizeLines(photo: string): Promise<Line[]> }>('TextRecognition');

const SCAN_INTERVAL_MS = 400;

/** Converts a position in the photo to one in the preview, which shows the centre of the photo, scaled to fill. */
function toTextBlock({ text, x, y, width, height }: Line, photo: Size, preview: Size): TextBlock {
  const scale = Math.max(preview.width / photo.width, preview.height / photo.height);
  const shown = { width: photo.width * scale, height: photo.height * scale };
  const origin = {
    x: (preview.width - shown.width) / 2 + x * shown.width,
    y: (preview.height - shown.height) / 2 + y * shown.height,
  };
  return { value: text, bounds: { origin, size: { width: width * shown.width, height: height * shown.height } } };
}

async function readText(photo: Size & { uri: string }, preview: Size) {
  try {
    const lines = await recognizer.recognizeLines(photo.uri);
    return lines.map((line) => toTextBlock(line, photo, preview));
  } finally {
    await deleteTemporaryFile(photo.uri);
  }
}

/**
 * Repeatedly reads text from the camera. Calls `onError` for each photo that can't be read. Returns a function that stops
 * it.
 */
export function recognizeText(
  camera: CameraView,
  preview: Size,
  onText: (blocks: TextBlock[]) => void,
  onError: (error: unknown) => void,
): () => void {
  let isStopped = false;
  async function scanRepeatedly() {
    while (!isStopped) {
      // Fails while the camera opens or closes.
      const photo = await camera.takePictureAsync({ quality: 0.3, shutterSound: false }).catch(() => undefined);
      const blocks = photo && (await readText(photo, preview).catch(onError));
      if (!isStopped) onText(blocks ?? []);
      await new Promise((resolve) => setTimeout(resolve, SCAN_INTERVAL_MS));
    }
  }
  scanRepeatedly();
  return () => {
    isStopped = true;
  };
}
