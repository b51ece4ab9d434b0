/** When a workout was done or a post written */
export const getCreatedAt = ({ createdAt, timestamp }: { createdAt?: number; timestamp: number }): number =>
  createdAt || timestamp;
