import type { OtherTabs } from './otherTabs.types';

const tabs = globalThis.BroadcastChannel && new BroadcastChannel('pulsaro');
tabs?.addEventListener('message', () => location.reload());

export const otherTabs: OtherTabs = { beginAnew: () => tabs?.postMessage('Begin anew') };
