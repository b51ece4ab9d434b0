/*
 * Checks that a picture asked for before the camera is ready still arrives. The mocked view hands
 * out its ready callback and never answers an early request, so a component that passed such a
 * request straight on would leave the test waiting until it times out.
 */
import { render } from '@testing-library/react';
import { createRef } from 'react';
import { Camera } from './Camera';
import type { CameraHandle } from './Camera.types';

/**
 * Jest lifts the mock's factory above this line and accepts outer variables in it only if their
 * names begin with `mock`.
 */
let mockIsBound = false;
let mockReady = () => {};

// Android leaves whoever asks before the camera is bound without any answer.
jest.mock('expo-camera', () => {
  const { useImperativeHandle } = jest.requireActual('react');
  const takePictureAsync = () => (mockIsBound ? Promise.resolve({ uri: 'file:///run.jpg' }) : new Promise(() => {}));
  return {
    CameraView({ ref, onCameraReady }: { ref: unknown; onCameraReady: () => void }) {
      useImperativeHandle(ref, () => ({ takePictureAsync }));
      mockReady = onCameraReady;
      return null;
    },
  };
});

test('who presses the button while the camera still starts gets the picture as soon as it has', async () => {
  const camera = createRef<CameraHandle>();
  render(<Camera ref={camera} />);
  const picture = camera.current?.takePicture();
  // The first try fails at once; both are set at 50 ms, so the next try at about 100 ms succeeds.
  setTimeout(() => {
    mockIsBound = true;
    mockReady();
  }, 50);
  expect(await picture).toBe('file:///run.jpg');
});
