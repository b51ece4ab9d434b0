import { WebView } from 'react-native-webview';
import { links } from './links';
import { isSafeAddress, isWebAddress } from './safeAddress';
import type { WebPageProps } from './WebPage.types';

/** For any other address, the library asks Android first whether an app opens it, and that only tells of browsers. */
const OPENED_HERE = ['http://*', 'https://*', 'mailto:*', 'tel:*'];

function isPage({ url }: { url: string }) {
  const isForOthers = isSafeAddress(url) && !isWebAddress(url);
  if (isForOthers) links.open(url);
  return !isForOthers;
}

export function WebPage({ href, forgets, onLoad, onError }: WebPageProps) {
  if (!isWebAddress(href)) return null;
  return (
    <WebView
      source={{ uri: href }}
      incognito={forgets}
      originWhitelist={OPENED_HERE}
      onShouldStartLoadWithRequest={isPage}
      style={{ flex: 1 }}
      allowsFullscreenVideo
      allowsInlineMediaPlayback
      allowsLinkPreview
      pullToRefreshEnabled
      onLoadEnd={onLoad}
      onError={onError}
      // Where memory is short, the system ends a page, which stays white then.
      onContentProcessDidTerminate={onError}
      onRenderProcessGone={onError}
    />
  );
}
