export default {
  brand: 'Sonivex',
};
