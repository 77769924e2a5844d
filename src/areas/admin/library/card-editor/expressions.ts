/*
 * Reads and runs the small expressions by which a template's inputs depend on each other. `parse`
 * turns text into a tree, `read` walks it recursively, and `assign` uses `read` to find the owner,
 * key and value of a single assignment. Field names pass through `keyOf` for reading and writing
 * alike, and reads end in `readField`. Failures are thrown, so callers have to catch them.
 */
import assignment, { type AssignmentExpression } from '@jsep-plugin/assignment'
import jsep from 'jsep'
import { deepCopy } from '~/platform/records'

// Without the plugin the parser wouldn't know `=`. It is registered for the shared parser, so
// `evaluate` parses assignments too; `read` then refuses them as an unknown node.
jsep.plugins.register(assignment)

/** What an expression can name. It reaches nothing but these records and what lies in them. */
export type Variables = Readonly<Record<string, unknown>>

/**
 * Evaluates a small expression of a template, such as `inputs.price.value > 0`. Templates come from outside, so this walks
 * through the expression itself: it reads own fields, calls nothing, and throws at whatever it doesn't know.
 */
export const evaluate = (expression: string, variables: Variables): unknown => read(parse(expression), variables)

/** Runs one statement. It may assign to fields: `inputs.price.schema.visible = false`. */
export function run(statement: string, variables: Variables): void {
  const tree = parse(statement)
  // Only an assignment at the top of the tree writes. In `a.x = b.y = 1` the right side goes to
  // `read`, which throws before anything is changed.
  if (isAssignment(tree)) assign(tree, variables)
  else read(tree, variables)
}

function parse(text: string): Node {
  const tree = jsep(text)
  // Of a text that it can't read, the parser makes several.
  if (tree.type === 'Compound') throw new SyntaxError('This is more than one statement.')
  return tree as Node
}

type Node = jsep.CoreExpression | AssignmentExpression

const isAssignment = (node: Node): node is AssignmentExpression => node.type === 'AssignmentExpression'

function read(node: Node, variables: Variables): unknown {
  const readPart = (part: jsep.Expression) => read(part as Node, variables)
  switch (node.type) {
    case 'Literal':
      return node.value
    case 'Identifier':
      // To the parser `undefined` is a name like any other, so it needs an answer before the
      // lookup would refuse it.
      if (node.name === 'undefined') return undefined
      if (!Object.hasOwn(variables, node.name)) throw new ReferenceError(`Nobody knows "${node.name}".`)
      return variables[node.name]
    case 'MemberExpression': {
      const owner = readPart(node.object)
      // `?.` covers its own step only: in `inputs.nobody?.value.text` the first part gives
      // undefined, and `.text` then throws, where JavaScript would skip the rest.
      return node.optional && isNothing(owner) ? undefined : readField(owner, keyOf(node, variables))
    }
    case 'ArrayExpression':
      return node.elements.map((element) => element && readPart(element))
    case 'ConditionalExpression':
      return readPart(readPart(node.test) ? node.consequent : node.alternate)
    case 'UnaryExpression':
      return unary(node.operator, readPart(node.argument))
    case 'BinaryExpression':
      // These three read the right side only when the left doesn't decide. So `inputs.nobody &&
      // inputs.nobody.value` gives undefined instead of throwing.
      if (node.operator === '&&') return readPart(node.left) && readPart(node.right)
      if (node.operator === '||') return readPart(node.left) || readPart(node.right)
      if (node.operator === '??') return readPart(node.left) ?? readPart(node.right)
      return binary(node.operator, readPart(node.left), readPart(node.right))
    default:
      throw new SyntaxError(`Expressions can’t have a ${node.type}.`)
  }
}

function assign({ left, operator, right }: AssignmentExpression, variables: Variables): void {
  const target = left as Node
  if (operator !== '=' || target.type !== 'MemberExpression') throw new SyntaxError('Only fields can get a value.')
  const owner = read(target.object as Node, variables)
  const key = keyOf(target, variables)
  if (typeof owner !== 'object' || owner === null) throw new TypeError(`There is nothing that could have "${key}".`)
  // In a list of one, place 0 is replaced and 1 appends, while 2 would leave a gap. The comparison
  // is negated so that keys such as `length`, which become NaN, are refused too.
  if (Array.isArray(owner) && !(Number(key) <= owner.length)) throw new RangeError('Lists have no such place.')
  // A copy, so that no record ends up inside itself.
  Reflect.set(owner, key, deepCopy(read(right as Node, variables)))
}

/**
 * Brackets are evaluated first and checked afterwards, so a forbidden name can't be pieced
 * together from parts. Numbers become text: `value[0]` asks for "0".
 */
function keyOf({ computed, property }: jsep.MemberExpression, variables: Variables): string {
  const key = computed
    ? String(read(property as Node, variables))
    : property.type === 'Identifier'
      ? String(property.name)
      : ''
  if (!key || forbidden.has(key)) throw new TypeError('This field is out of reach.')
  return key
}

/** They lead from a record to what all records share. */
const forbidden = new Set(['__proto__', 'constructor', 'prototype'])

function readField(owner: unknown, key: string): unknown {
  if (isNothing(owner)) throw new TypeError(`There is nothing that could have "${key}".`)
  // Wrapping lets texts and numbers be asked for own fields: `"Lunch"` has `length` and `0`, but
  // `trim` lies on its prototype.
  const fields = Object(owner)
  return Object.hasOwn(fields, key) ? fields[key] : undefined
}

const isNothing = (value: unknown) => value === undefined || value === null

function unary(operator: string, value: unknown): unknown {
  if (operator === '!') return !value
  if (operator === '-') return -Number(toPlain(value))
  if (operator === '+') return Number(toPlain(value))
  throw new SyntaxError(`Expressions can’t have "${operator}".`)
}

function binary(operator: string, left: unknown, right: unknown): unknown {
  // Comparisons get both values as they are, so records may be compared, by identity. The other
  // operators go through `toPlain`, which throws at records.
  const compare = comparisons[operator]
  if (compare) return compare(left, right)
  const reckon = reckonings[operator]
  if (!reckon) throw new SyntaxError(`Expressions can’t have "${operator}".`)
  return reckon(toPlain(left), toPlain(right))
}

const comparisons: Readonly<Record<string, (left: unknown, right: unknown) => boolean>> = {
  // Templates mean with these what pages do.
  // oxlint-disable-next-line eqeqeq
  '==': (left, right) => left == right,
  // oxlint-disable-next-line eqeqeq
  '!=': (left, right) => left != right,
  '===': (left, right) => left === right,
  '!==': (left, right) => left !== right,
}

type Plain = string | number

/**
 * Two texts are ordered by their letters, so "10" < "9" holds. `+` adds only two numbers: 1 + 2 is
 * 3, but "1" + 2 is "12"; "3" - 1 is 2.
 */
const reckonings: Readonly<Record<string, (left: Plain, right: Plain) => unknown>> = {
  '<': (left, right) => left < right,
  '>': (left, right) => left > right,
  '<=': (left, right) => left <= right,
  '>=': (left, right) => left >= right,
  '+': (left, right) => (typeof left === 'number' && typeof right === 'number' ? left + right : `${left}${right}`),
  '-': (left, right) => Number(left) - Number(right),
  '*': (left, right) => Number(left) * Number(right),
  '/': (left, right) => Number(left) / Number(right),
  '%': (left, right) => Number(left) % Number(right),
}

/** Nobody can reckon with records. */
function toPlain(value: unknown): Plain {
  if (typeof value === 'string') return value
  if (typeof value === 'object' && value !== null) throw new TypeError('Only texts and numbers can be reckoned with.')
  // True becomes 1 and null 0. Undefined becomes NaN, so `undefined > 0` is false rather than a
  // failure.
  return Number(value)
}
