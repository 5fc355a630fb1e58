/**
 * Names of the developer documents, which stay in English in the Korean interface.
 */
export default {
  tokens: {
    docs: {
      cli: 'Sonivex CLI',
      openApi: 'Open API',
      enterpriseApi: 'Enterprise API',
    },
  },
};
