/*
 * Turns an OpenAPI 3 document into an OpenAPI 2.0 one, without changing the given one.
 * `writeSwagger` walks through paths and shared schemas with a writer that holds on to the whole
 * document, as references can lead anywhere in it. Two ways of treating schemas matter: within
 * bodies and definitions `schema` keeps references, while parameters, form fields and headers go
 * through `flatten` and `simpleValue`, which write them out. Members that aren't known are read
 * through `asPart` and `asList`, and `withoutGaps` drops what turned out undefined.
 */
import { isRecord } from '~/platform/records'

type Part = Record<string, unknown>

/** The description of an API in OpenAPI 3. */
export interface OpenApiDocument extends Part {
  openapi?: string
  info: { title: string; description?: string } & Part
}

/** The same in OpenAPI 2.0. */
export interface SwaggerDocument extends Part {
  swagger: '2.0'
  paths: Record<string, Part>
}

/**
 * Says in OpenAPI 2.0 what an API can do. That knows no parts of operations that several share, other than schemas: they
 * are written out where they are needed. What it has no words for is left out, or loosened, so that every true answer
 * still fits. How programs log in is for the caller to add.
 */
export function writeSwagger(document: OpenApiDocument): SwaggerDocument {
  // Only what is taken out here gets into the result: servers and security rules at the top of the
  // document don't. The "v3" below comes before `info`, so a version given there wins.
  const { info, tags, externalDocs, paths, components } = document
  const write = createWriter(document)
  return withoutGaps({
    swagger: '2.0' as const,
    info: { version: 'v3', ...info },
    tags,
    externalDocs,
    paths: mapParts(paths, write.pathItem),
    definitions: mapParts(asPart(components).schemas, write.schema),
  })
}

/**
 * Other members of a path, such as its summary or "trace", are dropped because OpenAPI 2.0 has no
 * place for them there.
 */
const methods = ['get', 'put', 'post', 'delete', 'options', 'head', 'patch']

function createWriter(document: OpenApiDocument) {
  /** What a reference leads to, through others. */
  function resolve(value: unknown, steps = 0): Part {
    const part = asPart(value)
    // The limit ends references that lead back to themselves. Members next to a `$ref` are
    // ignored, and a reference that leads nowhere gives an empty part.
    if (typeof part.$ref !== 'string' || steps > 20) return part
    // "#/components/schemas/Boat" becomes the steps "components", "schemas" and "Boat". "~1" has
    // to be replaced before "~0": the other way round, "~01" would end as "/" instead of "~1".
    const names = part.$ref.replace(/^#\//, '').split('/')
    const found = names
      .map((name) => decodeURIComponent(name).replaceAll('~1', '/').replaceAll('~0', '~'))
      .reduce<unknown>((place, name) => asPart(place)[name], document)
    return resolve(found, steps + 1)
  }

  function pathItem(item: unknown): Part {
    const { parameters, ...members } = resolve(item)
    const operations = Object.entries(members).filter(([method]) => methods.includes(method))
    return withoutGaps({
      ...Object.fromEntries(operations.map(([method, one]) => [method, operation(one)])),
      parameters: asList(parameters)?.flatMap(parameter),
    })
  }

  function operation(value: unknown): Part {
    const { parameters, requestBody, responses, ...source } = asPart(value)
    const body = readBody(requestBody)
    // Keys that become "default" share one place, and the last of them stays: with "4XX" followed
    // by "5XX" it is the answer for "5XX".
    const answers = Object.entries(asPart(responses)).map(([status, answer]) => [
      // A range such as "4XX" isn't known.
      /^\d{3}$/.test(status) ? status : 'default',
      response(answer),
    ])
    const answerTypes = Object.values(asPart(responses)).flatMap((one) => Object.keys(asPart(resolve(one).content)))
    // `security` is kept for the caller, who replaces it where an operation has it. OpenAPI 2.0
    // wants at least one answer, hence the empty "default".
    return withoutGaps({
      ...pick(source, ['tags', 'summary', 'description', 'externalDocs', 'operationId', 'deprecated', 'security']),
      consumes: body.types,
      produces: answerTypes.length > 0 ? [...new Set(answerTypes)] : undefined,
      parameters: [...(asList(parameters)?.flatMap(parameter) ?? []), ...body.parameters],
      responses: answers.length > 0 ? Object.fromEntries(answers) : { default: { description: '' } },
    })
  }

  // Gives a list, so that `flatMap` can drop a parameter by getting an empty one.
  function parameter(value: unknown): Part[] {
    const { name, in: place, description, required, schema: given, content, style, explode = true } = resolve(value)
    // There are none of these.
    if (place === 'cookie') return []
    // In a query, lists are by default sent as "colours=red&colours=blue", which is "multi". With
    // `explode: false` in the "form" style no separator is found either, and the format is left
    // out: readers then assume commas, which is right.
    const isMany = place === 'query' && explode === true && (style ?? 'form') === 'form'
    const said = simpleValue(given ?? firstMedia(content)?.schema)
    return [
      withoutGaps({
        name,
        in: place,
        description,
        required: place === 'path' || required === true || undefined,
        ...said,
        collectionFormat: said.type === 'array' ? (isMany ? 'multi' : separators[String(style)]) : undefined,
      }),
    ]
  }

  /** What is sent is one parameter, or one for each field of a form. */
  function readBody(value: unknown): { parameters: Part[]; types?: string[] } {
    const { content, description, required } = resolve(value)
    const types = Object.keys(asPart(content))
    const [type = ''] = types
    if (!type) return { parameters: [] }
    // A body that can also be sent as something other than a form is described as one body,
    // because parameters in "body" and "formData" can't stand side by side in an operation.
    if (!types.every((one) => forms.test(one))) {
      const sent = schema(firstMedia(content)?.schema)
      return { types, parameters: [withoutGaps({ name: 'body', in: 'body', description, required, schema: sent })] }
    }
    // Each field becomes a parameter of its own, so a reference to the form's schema must be
    // followed here. Only the first type is looked at for the fields, though all are listed in
    // `types`.
    const form = flatten(asPart(asPart(content)[type]).schema)
    const needed = asList(form.required) ?? []
    const parameters = Object.entries(asPart(form.properties)).map(([name, field]) =>
      withoutGaps({
        name,
        in: 'formData',
        required: needed.includes(name) || undefined,
        ...(flatten(field).format === 'binary' ? { type: 'file' } : simpleValue(field)),
      }),
    )
    return { types, parameters }
  }

  // `description` is required in OpenAPI 2.0, so a missing one becomes an empty text.
  function response(value: unknown): Part {
    const { description = '', content, headers } = resolve(value)
    const media = firstMedia(content)
    const isFile = flatten(media?.schema).format === 'binary'
    return withoutGaps({
      description,
      schema: isFile ? { type: 'file' } : media?.schema && schema(media.schema),
      headers: headers && mapParts(headers, (header) => simpleValue(resolve(header).schema)),
    })
  }

  // References stay references, with "#/components/schemas/Boat" turned into "#/definitions/Boat".
  // That is also what ends the recursion for schemas that contain themselves.
  function schema(value: unknown): Part {
    const source = asPart(value)
    if (typeof source.$ref === 'string') {
      return { $ref: source.$ref.replace('#/components/schemas/', '#/definitions/') }
    }
    const { items, properties, additionalProperties: others, allOf, discriminator, required, nullable } = source
    // One of several can't be said. A single one, or nothing, can.
    const [choice, ...more] = [asList(source.oneOf), asList(source.anyOf)]
      .flatMap((list) => list ?? [])
      .filter(isNotNull)
    // `anyOf` with a reference to Colour and a null leaves one choice, which goes into `allOf`.
    // With a string and an object there are two, so neither is mentioned and any value fits.
    const only = choice !== undefined && more.length === 0 ? [schema(choice)] : []
    const parts = [...(asList(allOf)?.map(schema) ?? []), ...only]
    return withoutGaps({
      ...pick(source, [...valueWords, 'title', 'description', 'maxProperties', 'minProperties', 'readOnly', 'xml']),
      ...pick(source, ['externalDocs', 'example']),
      ...limits(source),
      type: typeOf(source),
      required: asList(required)?.length ? required : undefined,
      items: items === undefined ? undefined : schema(items),
      properties: properties && mapParts(properties, schema),
      additionalProperties: isRecord(others) ? schema(others) : others,
      allOf: parts.length > 0 ? parts : undefined,
      discriminator: asPart(discriminator).propertyName,
      'x-nullable': nullable === true || asList(source.type)?.includes('null') || undefined,
    })
  }

  /** A schema with what it takes from others. */
  function flatten(value: unknown, depth = 0): Part {
    // What the schema says itself is assigned last and wins over what it takes from others. The
    // depth ends schemas that include themselves; past it, only a schema's own members count.
    const { allOf, oneOf, anyOf, ...own } = resolve(value)
    if (depth > 5) return own
    const choices = [asList(oneOf), asList(anyOf)].flatMap((list) => list ?? []).filter(isNotNull)
    const parts = [...(asList(allOf) ?? []), ...(choices.length === 1 ? choices : [])]
    return Object.assign({}, ...parts.map((part) => flatten(part, depth + 1)), own) as Part
  }

  /** Outside bodies there are only texts, numbers and lists of them. */
  function simpleValue(value: unknown): Part {
    const source = flatten(value)
    const type = typeOf(source)
    // Objects, and values with several possible types or none, are described as plain strings.
    // Words such as `enum` or `maxItems` are then left out, since they were said about another
    // type.
    const isSimple = typeof type === 'string' && type !== 'object'
    return withoutGaps({
      ...pick(source, isSimple ? valueWords : []),
      ...limits(source),
      type: isSimple ? type : 'string',
      items: type === 'array' ? simpleValue(source.items) : undefined,
    })
  }

  return { pathItem, schema }
}

/**
 * Open at the end, so that a type with parameters after it, such as a charset, still counts as a
 * form.
 */
const forms = /^(multipart\/form-data|application\/x-www-form-urlencoded)/
const separators: Readonly<Record<string, string>> = { spaceDelimited: 'ssv', pipeDelimited: 'pipes' }

const valueWords = [
  'format',
  'default',
  'enum',
  'maxLength',
  'minLength',
  'pattern',
  'maxItems',
  'minItems',
  'uniqueItems',
  'multipleOf',
]

/** Newer documents give the excluded number itself. */
function limits({ minimum, maximum, exclusiveMinimum: above, exclusiveMaximum: below }: Part): Part {
  // `exclusiveMinimum: 0` becomes `minimum: 0` with `exclusiveMinimum: true`. Where it is a
  // boolean already, both are passed on as they are, and what is missing stays undefined for
  // `withoutGaps` to drop.
  return {
    minimum: typeof above === 'number' ? above : minimum,
    maximum: typeof below === 'number' ? below : maximum,
    exclusiveMinimum: typeof above === 'number' || above,
    exclusiveMaximum: typeof below === 'number' || below,
  }
}

/** Newer documents may name several. */
function typeOf({ type }: Part): unknown {
  // A single name and a list are treated alike: "number" and ["number", "null"] both give
  // "number". ["string", "number"] gives undefined, which leaves the type open.
  const types = [type].flat().filter((one) => one !== 'null')
  return types.length === 1 ? types[0] : undefined
}
const isNotNull = (schema: unknown) => asPart(schema).type !== 'null'

/** What is sent or answered as JSON, if there is any. */
function firstMedia(content: unknown): Part | undefined {
  const media = Object.entries(asPart(content))
  // Looks for "json" anywhere in the name, so "application/problem+json" is found too. Without
  // one, the first type there is has to do.
  const [, found] = media.find(([type]) => type.includes('json')) ?? media[0] ?? []
  return found === undefined ? undefined : asPart(found)
}

/**
 * What is missing or of another kind counts as empty, so callers can take members out of it
 * without asking first.
 */
const asPart = (value: unknown): Part => (isRecord(value) ? value : {})
const asList = (value: unknown): unknown[] | undefined => (Array.isArray(value) ? value : undefined)
const pick = (part: Part, names: readonly string[]): Part =>
  Object.fromEntries(Object.entries(part).filter(([name]) => names.includes(name)))
const mapParts = (parts: unknown, write: (part: unknown) => Part): Record<string, Part> =>
  Object.fromEntries(Object.entries(asPart(parts)).map(([name, part]) => [name, write(part)]))
/**
 * Only undefined is dropped. False, 0, empty texts and empty lists mean something and stay.
 */
const withoutGaps = <Given extends Part>(part: Given): Given =>
  Object.fromEntries(Object.entries(part).filter(([, value]) => value !== undefined)) as Given
