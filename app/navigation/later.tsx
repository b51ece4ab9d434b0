import { type ComponentType, type ReactNode, useLayoutEffect, useState } from 'react';
import { ActivityIndicator } from 'react-native';
import { loadTexts, type Subject, translate } from '../core/translation';
import { NavigationService } from './NavigationService';
import { NoScreen } from './NoScreen';

/** After this time the first screen shows what it has, and the rest may follow. */
export const FIRST_SCREEN_MS = 1000;
const RETRY_MS = 2000;
/** Some networks neither bring a screen nor say that they can't. */
const PATIENCE_MS = 8000;

type Load = () => Promise<void>;
const waiting: Load[] = [];

/**
 * A screen whose code is loaded when it is first opened, or by `loadAllScreens`, together with the texts that only such
 * screens show. Phones have both at hand, and show the screen at once.
 */
export function later<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  texts?: Subject,
): (props: Props) => ReactNode {
  let Screen: ComponentType<Props> | undefined;
  const loadOnce = async () => {
    if (Screen) return;
    const [screen] = await Promise.all([load(), texts && loadTexts(texts)]);
    Screen = screen;
  };
  waiting.push(loadOnce);
  return (props) => <Later load={loadOnce} draw={() => Screen && <Screen {...props} />} />;
}

/** Draws nothing as long as it isn't loaded. */
type LaterProps = { load: Load; draw: () => ReactNode };

function Later({ load, draw }: LaterProps) {
  const [, setLoaded] = useState(false);
  const [isLate, setLate] = useState(false);
  const drawn = draw();
  const isMissing = drawn === undefined;
  useLayoutEffect(() => {
    if (!isMissing) return;
    const beLate = () => setLate(true);
    const timer = setTimeout(beLate, PATIENCE_MS);
    persistently(load, beLate).then(() => setLoaded(true));
    return () => clearTimeout(timer);
  }, [isMissing, load]);

  if (!isMissing) return drawn;
  return (
    <NoScreen why={isLate && translate('NO_INTERNET_GENERAL_DESC')} onBack={NavigationService.navigateBack}>
      <ActivityIndicator />
    </NoScreen>
  );
}

/** A browser without a network can't fetch a screen: it opens as soon as that works again. */
async function persistently(load: Load, onFailure?: () => void): Promise<void> {
  try {
    await load();
  } catch {
    onFailure?.();
    await new Promise((resolve) => setTimeout(resolve, RETRY_MS));
    await persistently(load, onFailure);
  }
}

/** For browsers: with all screens at hand, the app goes on when the network ends. */
export async function loadAllScreens() {
  for (const load of waiting.splice(0)) {
    await persistently(load);
    // What the member does meanwhile comes first.
    await new Promise((resolve) => setTimeout(resolve));
  }
}
