// Browsers want one before they offer to install the web app. It keeps nothing: every page comes from the server.
self.addEventListener('install', () => self.skipWaiting())
self.addEventListener('activate', (event) => event.waitUntil(self.clients.claim()))
