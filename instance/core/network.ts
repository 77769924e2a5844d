import type { MiddlewareHandler } from 'hono'

/** How well clients reach the instance. */
export interface Network {
  isDown: boolean
  troubles: Trouble[]
}

export interface Trouble {
  /** Part of what is asked for, such as "theme/homepages" or "DELETE /api/v3/userpost". */
  request: string
  effect: 'fails' | 'takes five seconds'
}

export const openNetwork = (): Network => ({ isDown: false, troubles: [] })

export const passNetwork =
  (network: Network): MiddlewareHandler =>
  async ({ req, text }, next) => {
    // Whoever is behind the scenes can always undo it.
    if (req.path.startsWith('/demo')) return next()
    const trouble = network.troubles.find(({ request }) => `${req.method} ${req.path}`.includes(request))
    if (network.isDown || trouble?.effect === 'fails') return text('', 503)
    if (trouble) await new Promise((resolve) => setTimeout(resolve, 5000))
    return next()
  }
