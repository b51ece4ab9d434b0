/** The accounts whose own workouts everybody finds on the training tab. The local backend has them under these ids. */
export const TEMPLATE_OWNERS = {
  predefined: process.env.EXPO_PUBLIC_PREDEFINED_TEMPLATES_OWNER_ID || 'PulsaroPredefinedTemplates01',
  challenge: process.env.EXPO_PUBLIC_CHALLENGE_TEMPLATES_OWNER_ID || 'PulsaroChallengeTemplates001',
  child: process.env.EXPO_PUBLIC_CHILD_TEMPLATES_OWNER_ID || 'PulsaroChildrenTemplates0001',
  movementSnacks: process.env.EXPO_PUBLIC_MOVEMENT_SNACKS_OWNER_ID || 'PulsaroMovementSnacks0000001',
};
