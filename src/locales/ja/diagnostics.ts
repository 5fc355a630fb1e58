export default {
  variants: {
    beta: 'Beta',
  },
};
