import { toJpeg } from 'html-to-image';
import { clipboard } from './clipboard';
import type { Share, ShareResult } from './share.types';

const PICTURE = 'workout.jpg';

async function byBrowser(data: ShareData): Promise<ShareResult> {
  try {
    await navigator.share(data);
    return 'shared';
  } catch (error) {
    if ((error as DOMException).name === 'AbortError') return 'dismissed';
    throw error;
  }
}

export const share: Share = {
  async text(title, message) {
    if ('share' in navigator) return byBrowser({ title, text: message });
    if (await clipboard.copy(message)) return 'copied';
    throw new Error('This browser can neither share nor copy');
  },
  async picture(address) {
    const blob = await (await fetch(address)).blob();
    const files = [new File([blob], PICTURE, { type: blob.type })];
    if (navigator.canShare?.({ files })) return byBrowser({ files });
    const link = document.createElement('a');
    link.href = address;
    link.download = PICTURE;
    link.click();
    return 'saved';
  },
  capture: (view, quality = 0.9) => toJpeg(view.current as unknown as HTMLElement, { pixelRatio: 2, quality }),
};
