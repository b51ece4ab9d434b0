// Where file storage has what belongs to a member or a workout

export const profilePicturePath = (userId: string) => `Users/${userId}/profile-picture.jpg`;
export const workoutPicturePath = (workoutId: string) => `workoutPictures/${workoutId}/details-${workoutId}.jpg`;
export const workoutDetailsPath = (workoutId: string) => `workoutDetails/${workoutId}.zip`;
