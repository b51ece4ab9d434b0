/** By who makes the challenge */
export const pictures = {
  OWN: require('../../assets/img/trainingPlans/ownTrainingsplan.jpg'),
  ORGANIZATION: require('../../assets/img/challenge/business.jpg'),
  ASSOCIATION: require('../../assets/img/challenge/sportsteam.jpg'),
};
