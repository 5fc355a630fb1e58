export default {
  group: 'Sonivex',
};
