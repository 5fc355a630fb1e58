export default {
  title: 'Enterprise Console',
};
