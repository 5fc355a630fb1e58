export default {
  filterYoutube: 'YouTube',
};
