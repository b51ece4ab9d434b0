/*
 * Shows a camera preview with its children on top and hands its parent a way to take pictures. The
 * view's ready callback sets a flag, and a request for a picture looks at that flag on each try,
 * waiting in between until the camera answers or the tries run out. Permission is asked for
 * separately; the component itself doesn't check it.
 */
import { CameraView, Camera as ExpoCamera } from 'expo-camera';
import { useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CameraProps } from './Camera.types';
import { toPermission } from './permission';

/** Without the permission the preview stays black. Browsers ask for it on https and localhost only. */
export const cameraPermission = {
  get: async () => toPermission(await ExpoCamera.getCameraPermissionsAsync()),
  request: async () => toPermission(await ExpoCamera.requestCameraPermissionsAsync()),
};

const NOT_READY = { code: 'ERR_CAMERA_NOT_READY' };

/** Browsers call a camera ready shortly before its first frame has come. */
async function onceItSees<Picture>(take: () => Promise<Picture>, triesLeft = 30): Promise<Picture> {
  try {
    // Without `await`, a rejection would bypass the `catch` and nothing would be tried again.
    return await take();
  } catch (error) {
    // Other errors reach the caller at once. Starting with 30 tries left, there are at most 31
    // calls with 30 pauses of 100 ms, so about 3 seconds plus the calls themselves.
    if ((error as { code?: string }).code !== NOT_READY.code || triesLeft === 0) throw error;
    await new Promise((resolve) => setTimeout(resolve, 100));
    return onceItSees(take, triesLeft - 1);
  }
}

export function Camera({ front, mirror, onReady, onError, style, children, ref }: CameraProps) {
  const view = useRef<CameraView>(null);
  // A ref, since a waiting request must see the change without a new render.
  const isReady = useRef(false);
  // Without a dependency list the handle is renewed on each render, so it uses the current
  // `mirror`.
  useImperativeHandle(ref, () => ({
    async takePicture(quality = 0.8) {
      const options = { quality, imageType: 'jpg', isImageMirror: mirror } as const;
      const picture = await onceItSees(async () => {
        // Android never answers who asks too early.
        if (!isReady.current) throw Object.assign(new Error('The camera is not ready yet'), NOT_READY);
        return view.current?.takePictureAsync(options);
      });
      // When the view is gone, `view.current` is null and the result undefined: the promise
      // rejects then, without another try.
      if (!picture) throw new Error('The camera gave no picture');
      return picture.uri;
    },
  }));
  return (
    <View style={style}>
      <CameraView
        ref={view}
        facing={front ? 'front' : 'back'}
        flash="off"
        mirror={mirror}
        mute
        onCameraReady={() => {
          isReady.current = true;
          onReady?.();
        }}
        onMountError={({ message }) => onError?.(message)}
        style={StyleSheet.absoluteFill}
      />
      {children}
    </View>
  );
}
