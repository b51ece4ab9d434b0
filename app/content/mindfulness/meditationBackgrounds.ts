/** Sounds of nature that end where they begin */
export const meditationBackgrounds = {
  fire: require('../../assets/sounds/nature/fire.mp3'),
  rainLoop: require('../../assets/sounds/nature/rain-loop.mp3'),
  forest: require('../../assets/sounds/nature/forest.mp3'),
  waves: require('../../assets/sounds/nature/waves.mp3'),
  rainforest: require('../../assets/sounds/nature/rainforest.mp3'),
} satisfies Record<string, number>;
