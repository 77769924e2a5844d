import type { MiddlewareHandler } from 'hono'
import type { Data } from './data'
import { isRecord } from './table'

/** How well clients reach the instance. */
export interface Network {
  isDown: boolean
  troubles: Trouble[]
}

export interface Trouble {
  /** Part of what is asked for, such as "theme/homepages" or "DELETE /api/v3/userpost". */
  request: string
  effect:
    | 'fails'
    | 'takes five seconds'
    | 'is done, but its answer is lost'
    | 'gets lost every third time'
    | 'leaves out what is empty'
  /** How often it has been asked for. */
  times?: number
}

const networks = new WeakMap<Data, Network>()

export function networkOf(data: Data): Network {
  const network = networks.get(data) ?? { isDown: false, troubles: [] }
  networks.set(data, network)
  return network
}

export const passNetwork =
  (network: Network): MiddlewareHandler =>
  async (context, next) => {
    const { req, text } = context
    // Whoever is behind the scenes can always undo it.
    if (req.path.startsWith('/demo')) return next()
    const trouble = network.troubles.find(({ request }) => `${req.method} ${req.path}`.includes(request))
    if (trouble) trouble.times = (trouble.times ?? 0) + 1
    const isLost = trouble?.effect === 'gets lost every third time' && (trouble.times ?? 0) % 3 === 0
    if (network.isDown || trouble?.effect === 'fails' || isLost) return text('', 503)
    if (trouble?.effect === 'takes five seconds') await new Promise((resolve) => setTimeout(resolve, 5000))
    await next()
    // What a gateway says that has waited in vain.
    if (trouble?.effect === 'is done, but its answer is lost') context.res = text('', 504)
    if (trouble?.effect === 'leaves out what is empty') context.res = await withoutEmptyFields(context.res)
    return undefined
  }

/** Some servers send neither null nor empty texts, lists and records. */
async function withoutEmptyFields(answer: Response): Promise<Response> {
  if (!answer.headers.get('Content-Type')?.includes('json')) return answer
  return new Response(JSON.stringify(leaveOutEmpty(await answer.json())), answer)
}

function leaveOutEmpty(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(leaveOutEmpty)
  if (!isRecord(value)) return value
  const fields = Object.entries(value).map(([name, field]) => [name, leaveOutEmpty(field)])
  return Object.fromEntries(fields.filter(([, field]) => !isEmpty(field)))
}

const isEmpty = (value: unknown) =>
  value === null || value === '' || (typeof value === 'object' && Object.keys(value).length === 0)
