/** How the built client becomes an app: see "Put it on a phone" in the README. */
export default {
  appId: 'com.orvanti.mobile',
  appName: 'Orvanti',
  webDir: 'dist',
  // Phones trust this name like "localhost", at which the client takes itself for a developer's.
  server: { hostname: 'app.localhost' },
}
