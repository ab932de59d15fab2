import { readPhone } from './sandbox.web';
import type { recognizeText as native, TextBlock } from './textRecognition';

const LINE_HEIGHT = 36;

const toTextBlock = (value: string, position: number, lines: string[], height: number): TextBlock => ({
  value,
  bounds: {
    origin: { x: 24, y: (height - lines.length * LINE_HEIGHT) / 2 + position * LINE_HEIGHT },
    size: { width: 300, height: LINE_HEIGHT },
  },
});

export const recognizeText: typeof native = (_camera, { height }, onText) => {
  let isStopped = false;
  const timer = setInterval(async () => {
    const { textInView } = await readPhone();
    const lines = textInView.split('\n').filter(Boolean);
    if (!isStopped) onText(lines.map((line, position) => toTextBlock(line, position, lines, height)));
  }, 1000);
  return () => {
    isStopped = true;
    clearInterval(timer);
  };
};
