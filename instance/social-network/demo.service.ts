import { defineService } from '../core/service'

const pages: Record<string, string | undefined> = {
  'pellandry.canteen': 'Pellandry Canteen',
  'old-mill': 'The Old Mill',
}

const refuse = (message: string) => Response.json({ error: { message } }, { status: 400 })

/** Stands in for the social network that cards can take posts from. `demoSettings` leads the client here. */
export const service = defineService({
  openOperations: {
    'GET /network/graph/:page': ({ params }) => {
      const name = pages[params.page]
      return name ? { id: params.page, name } : refuse('(#803) Some of the aliases you requested do not exist')
    },
    'GET /network/graph/me': ({ query }) =>
      query.access_token === 'long' ? { id: '1', name: 'Maya Okafor' } : refuse('An access token is required.'),
    'GET /network/graph/:version/oauth/access_token': ({ query }) =>
      query.client_secret === 'secret' ? { access_token: 'long' } : refuse('Error validating client secret.'),

    // Its own script asks in a window. This one asks in the page.
    'GET /network/sdk.js': () =>
      new Response(
        `let token
window.FB = {
  init() {},
  login(onEnd) {
    if (confirm('Sign in to the pretended network?')) token = 'short'
    onEnd()
  },
  getLoginStatus: (tell) => tell(token ? { authResponse: { accessToken: token } } : { error: { message: 'Nobody signed in.' } }),
}
window.fbAsyncInit?.()`,
        { headers: { 'Content-Type': 'text/javascript' } },
      ),
  },
})
