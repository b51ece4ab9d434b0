/** White text that stands out from any picture, light or dark */
export const onPicture = {
  color: '#ffffff',
  textShadowColor: 'rgba(0,0,0,0.8)',
  textShadowOffset: { width: 0, height: 1 },
  textShadowRadius: 4,
} as const;
