/** By who makes the challenge */
export const pictures = {
  OWN: require('../../assets/img/challenge/friends.jpg'),
  ORGANIZATION: require('../../assets/img/challenge/business.jpg'),
  ASSOCIATION: require('../../assets/img/challenge/sportsteam.jpg'),
};
