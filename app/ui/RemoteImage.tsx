import { useEffect, useState } from 'react';
import { Image, type ImageStyle, type StyleProp } from 'react-native';

type Props = { uri: string; desiredWidth: number; styleProp?: StyleProp<ImageStyle> };

/** A picture from the network, as high as its shape asks for. Nothing of it shows until that is known. */
export function RemoteImage({ uri, desiredWidth, styleProp }: Props) {
  const [ratio, setRatio] = useState(0);
  useEffect(() => {
    let isCurrent = true;
    const take = (width: number, height: number) => isCurrent && setRatio(width ? height / width : 0);
    Image.getSize(uri, take, () => take(0, 0));
    return () => {
      isCurrent = false;
    };
  }, [uri]);
  return <Image source={{ uri }} style={[styleProp, { width: desiredWidth, height: desiredWidth * ratio }]} />;
}
