import TextRecognition, { type TextBlock as FoundBlock } from '@react-native-ml-kit/text-recognition';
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

const SCAN_INTERVAL_MS = 400;

/** Converts a position in the photo to one in the preview, which shows the centre of the photo, scaled to fill. */
function toTextBlock({ text, frame }: FoundBlock, photo: Size, preview: Size): TextBlock {
  const scale = Math.max(preview.width / photo.width, preview.height / photo.height);
  const { left = 0, top = 0, width = 0, height = 0 } = frame ?? {};
  const x = (preview.width - photo.width * scale) / 2 + left * scale;
  const y = (preview.height - photo.height * scale) / 2 + top * scale;
  return { value: text, bounds: { origin: { x, y }, size: { width: width * scale, height: height * scale } } };
}

async function scanFrame(camera: CameraView, preview: Size) {
  const photo = await camera.takePictureAsync({ quality: 0.3, shutterSound: false });
  try {
    const { blocks } = await TextRecognition.recognize(photo.uri);
    return blocks.map((block) => toTextBlock(block, photo, preview));
  } finally {
    await deleteTemporaryFile(photo.uri);
  }
}

/** Repeatedly reads text from the camera. Returns a function that stops it. */
export function recognizeText(camera: CameraView, preview: Size, onText: (blocks: TextBlock[]) => void): () => void {
  let isStopped = false;
  async function scanRepeatedly() {
    while (!isStopped) {
      const blocks = await scanFrame(camera, preview).catch(() => []); // the camera may be opening or closing
      if (!isStopped) onText(blocks);
      await new Promise((resolve) => setTimeout(resolve, SCAN_INTERVAL_MS));
    }
  }
  scanRepeatedly();
  return () => {
    isStopped = true;
  };
}
