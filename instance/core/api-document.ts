/*
 * Builds an OpenAPI document from a service's routes. They are sorted first, because the order in
 * which paths enter the map is the order in the document and decides whose parameter names a
 * shared path gets. Each route then becomes an operation under its path, keyed by method, and
 * refers to the shared parameters, answers and schemas at the end.
 */
import { apiPath } from '~/platform/requests/api-path'

/**
 * `route` is a method and a place with a space between, such as "GET /:id"; a parameter may carry
 * a pattern in braces.
 */
interface Route {
  route: string
  needsLogin: boolean
}

/** What a service can do, written in the way that programs read. Its paths are whole. */
export function describeService(path: string, routes: Route[]) {
  // Cuts by length alone, so `path` has to begin with `apiPath`.
  const name = path.slice(apiPath.length)
  const paths = new Map<string, Record<string, object>>()
  // What needs no more than a key comes first, for people to try.
  const inOrder = routes.toSorted(
    (one, two) => rank(one.route) - rank(two.route) || one.route.length - two.route.length,
  )
  for (const { route, needsLogin } of inOrder) {
    const [method = 'GET', place = '/'] = route.split(' ')
    const parameters = [...place.matchAll(/:(\w+)/g)].map(([, parameter = '']) => parameter)
    // Patterns are dropped, as "/:id{[0-9]+}" becomes "/{id}". The last slash goes too, so the
    // place "/" is the service's own path.
    const template = `${path}${place.replaceAll(/:(\w+)(\{[^}]*\})?/g, '{$1}')}`.replace(/\/$/, '')
    // Two services may have other names for the same place.
    const known = [...paths.keys()].find((one) => withoutNames(one) === withoutNames(template)) ?? template
    // Taken from the path that is kept, not from this route, because path parameters must match
    // the names in the template. If "GET /:id" came first, "DELETE /:feedId" is listed under
    // "{id}" with the parameter `id`.
    const names = [...known.matchAll(/\{(\w+)\}/g)].map(([, parameter = '']) => parameter)
    const operations = paths.get(known) ?? {}
    paths.set(known, operations)
    // "GET /:id/members" gets the id "get_id_members", from the route's own names. A second route
    // with the same method and place would replace the first. Only a GET without parameters in its
    // place counts as a list and gets `start` and `limit`.
    operations[method.toLowerCase()] = {
      operationId: [method.toLowerCase(), ...place.split(/\W+/).filter(Boolean)].join('_'),
      summary: `${method} ${place}`,
      tags: [name],
      parameters: [
        ...names.map((parameter) => ({ name: parameter, in: 'path', required: true, schema: { type: 'string' } })),
        ...(method === 'GET' && parameters.length === 0
          ? ['start', 'limit'].map((parameter) => ({ $ref: `#/components/parameters/${parameter}` }))
          : []),
      ],
      ...(['POST', 'PUT', 'PATCH'].includes(method) && {
        requestBody: { content: { 'application/json': { schema: { type: 'object' } } } },
      }),
      responses: {
        200: {
          description: 'It worked.',
          content: { 'application/json': { schema: { $ref: '#/components/schemas/Answer' } } },
        },
        400: { $ref: '#/components/responses/Refused' },
      },
      // The document's own holds for the rest.
      ...(!needsLogin && { security: [] }),
    }
  }
  return {
    openapi: '3.0.1',
    info: {
      title: name,
      version: 'v3',
      description: `# ${name}\n\nWhat programs can do at this service. **Lists** answer with \`items\` and \`size\`:\n\n- \`start\` says where a page begins,\n- \`limit\` how long it is.`,
    },
    servers: [{ url: '/' }],
    security: [{ token: [] }],
    tags: [{ name }],
    paths: Object.fromEntries(paths),
    components: {
      securitySchemes: { token: { type: 'apiKey', in: 'header', name: 'token' } },
      parameters: {
        start: { name: 'start', in: 'query', description: 'Where the page begins.', schema: { type: 'integer' } },
        limit: { name: 'limit', in: 'query', description: 'How long it is.', schema: { type: 'integer', default: 20 } },
      },
      responses: {
        Refused: {
          description: 'It can’t be done.',
          content: { 'application/json': { schema: { $ref: '#/components/schemas/Refusal' } } },
        },
      },
      schemas: {
        Answer: { type: 'object', additionalProperties: true },
        Refusal: {
          type: 'object',
          properties: { code: { type: 'string' }, message: { type: 'string', nullable: true } },
        },
      },
    },
  }
}

/**
 * GET without a parameter ranks 0, other methods without one 1, GET with one 2, and the rest 3.
 * Equal ranks go by length, the shorter route first.
 */
const rank = (route: string) => Number(!route.startsWith('GET ')) + 2 * Number(route.includes(':'))
/**
 * Makes "/feeds/{id}" and "/feeds/{feedId}" both "/feeds/{}", so that they count as one place.
 */
const withoutNames = (template: string) => template.replaceAll(/\{\w+\}/g, '{}')
