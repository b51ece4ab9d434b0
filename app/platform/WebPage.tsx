import { WebView } from 'react-native-webview';
import { isWebAddress } from './safeAddress';
import type { WebPageProps } from './WebPage.types';

export function WebPage({ href, forgets, onLoad, onError }: WebPageProps) {
  if (!isWebAddress(href)) return null;
  return (
    <WebView
      source={{ uri: href }}
      incognito={forgets}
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
