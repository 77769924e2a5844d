// @vitest-environment node
import { validate } from '@apidevtools/swagger-parser'
import { expect, test } from 'vitest'
import { createInstance } from '~instance/instance'
import { apiDocHelper } from './api-doc-helper'
import { type OpenApiDocument, writeSwagger } from './swagger'

/**
 * The `content` of an answer that comes as JSON only, to be spread next to its description.
 */
const json = (schema: object) => ({ content: { 'application/json': { schema } } })

// Both `required: []` and the empty `responses` of "put" matter here: OpenAPI 2.0 allows neither,
// so the validation at the end fails unless the first is left out and the second gets an answer.
test('what the older format has no words for is written out or loosened', async () => {
  const spec = writeSwagger({
    openapi: '3.1.0',
    info: { title: 'Boats' },
    paths: {
      '/boats/{id}': {
        parameters: [{ $ref: '#/components/parameters/id' }],
        summary: 'One boat',
        get: {
          parameters: [
            { name: 'session', in: 'cookie', schema: { type: 'string' } },
            { name: 'colours', in: 'query', schema: { type: 'array', items: { $ref: '#/components/schemas/Colour' } } },
            { name: 'near', in: 'query', schema: { type: 'object' } },
          ],
          responses: {
            200: { description: 'Found', ...json({ $ref: '#/components/schemas/Boat' }) },
            '4XX': { $ref: '#/components/responses/Refused' },
          },
        },
        put: {
          requestBody: {
            content: {
              'multipart/form-data': {
                schema: {
                  required: ['picture'],
                  properties: { picture: { type: 'string', format: 'binary' }, note: { type: 'string' } },
                },
              },
            },
          },
          responses: {},
        },
      },
    },
    components: {
      parameters: { id: { name: 'id', in: 'path', schema: { type: ['string', 'null'] } } },
      responses: { Refused: { description: 'No', ...json({ type: 'object' }) } },
      schemas: {
        Colour: { type: 'string', enum: ['red', 'blue'] },
        Boat: {
          type: 'object',
          required: [],
          properties: {
            colour: { anyOf: [{ $ref: '#/components/schemas/Colour' }, { type: 'null' }] },
            length: { type: ['number', 'null'], exclusiveMinimum: 0 },
            owner: { oneOf: [{ type: 'string' }, { type: 'object' }] },
          },
        },
      },
    },
  })
  // Objects may have more members than are named here, but lists must be as long as these. So two
  // parameters under "get" show that the cookie is gone, while `{}` for the second form field only
  // says that there is one. The "4XX" answer has become "default", and an excluded 0 has become a
  // minimum of 0 with a flag.
  expect(spec).toMatchObject({
    paths: {
      '/boats/{id}': {
        parameters: [{ name: 'id', in: 'path', required: true, type: 'string' }],
        get: {
          parameters: [
            {
              name: 'colours',
              type: 'array',
              items: { type: 'string', enum: ['red', 'blue'] },
              collectionFormat: 'multi',
            },
            { name: 'near', type: 'string' },
          ],
          responses: { 200: { schema: { $ref: '#/definitions/Boat' } }, default: { description: 'No' } },
        },
        put: { consumes: ['multipart/form-data'], parameters: [{ name: 'picture', type: 'file', required: true }, {}] },
      },
    },
    definitions: {
      Boat: {
        properties: {
          colour: { allOf: [{ $ref: '#/definitions/Colour' }] },
          length: { type: 'number', minimum: 0, exclusiveMinimum: true, 'x-nullable': true },
          owner: {},
        },
      },
    },
  })
  // The parser puts what references lead to in their place, within the very object it is given. It
  // gets a copy, so that `spec` stays as it was written.
  await validate(structuredClone(spec) as never)
})

// These documents come from the instance itself, so a service that starts to describe something
// the writer can't turn into valid OpenAPI 2.0 is noticed here. As in the app, nulls are taken out
// before writing.
test.each(['users', 'reservation', 'contentfeed', 'libraries'])('the description of %s is valid', async (service) => {
  const { fetch } = createInstance({})
  const answer = await fetch(new Request(`http://127.0.0.1/api/v3/${service}/openapi`))
  const document = (await answer.json()) as OpenApiDocument
  apiDocHelper.sanitizeOpenApiDoc(document)
  const spec = writeSwagger(document)
  // A document without paths would be written as one with empty `paths`, which is valid too. This
  // makes sure there was something to validate.
  expect(Object.keys(spec.paths).length).toBeGreaterThan(3)
  await validate(structuredClone(spec) as never)
})
