/**
 * The library of the outside meeting service, as the page that holds the app brings it: a stand-in with just what the app
 * calls. Who comes without a token is not let in.
 */
export const reunionesScript = `
window.Webex = {
  init: ({ credentials }) => ({
    meetings: {
      registered: false,
      async register() {
        if (!credentials.access_token) throw new Error('Unauthorized');
        this.registered = true;
      },
    },
  }),
};`;
