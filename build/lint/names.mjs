// An exported name of the client stands for one thing, so that a search for it finds that and nothing else. The same holds
// in the demo instance, which often calls a thing as the client does.
import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { dirname, join, relative, resolve } from 'node:path'
import { fileURLToPath } from 'node:url'

const project = resolve(dirname(fileURLToPath(import.meta.url)), '../..')
const houses = ['src', 'instance']

/** Whoever gathers these files asks each for the same name. */
const gathered = ['example', 'forScreens', 'happenings', 'records', 'service']

/** What the made-up organisation has is called like the collection that it fills. */
const isMadeUp = (file) => /pellandry[\w-]*\.ts$/.test(file)

const unique = {
  meta: { name: 'unique', type: 'problem' },
  create(context) {
    const { filename } = context
    const house = houses.find((name) => isChecked(relative(join(project, name), filename)))
    if (!house) return {}
    return {
      ExportNamedDeclaration({ declaration }) {
        for (const node of namesIn(declaration)) {
          const other = gathered.includes(node.name) ? undefined : findOther(node.name, filename, house)
          const message = `${other} exports "${node.name}" too: give one of them another name`
          if (other) context.report({ node, message })
        }
      },
    }
  },
}

export default { meta: { name: 'names' }, rules: { unique } }

const namesIn = (declaration) =>
  (declaration?.declarations ?? [declaration]).map((declared) => declared?.id).filter((id) => id?.type === 'Identifier')

/** The files of a house that export each name, read once. */
const files = new Map()

function findOther(name, filename, house) {
  if (!files.has(house)) files.set(house, readExports(join(project, house)))
  // An editor keeps this running while people rename.
  const isStillThere = (file) => existsSync(file) && exportsIn(file).includes(name)
  const isAlike = (file) => file !== filename && isMadeUp(file) === isMadeUp(filename)
  const other = files
    .get(house)
    .get(name)
    ?.find((file) => isAlike(file) && isStillThere(file))
  return other && relative(project, other)
}

function readExports(house) {
  const found = new Map()
  for (const path of readdirSync(house, { recursive: true }).filter(isChecked)) {
    const file = join(house, path)
    for (const name of exportsIn(file)) found.set(name, [...(found.get(name) ?? []), file])
  }
  return found
}

/** Styles are imported as a whole, under a name that the importer gives. */
const isChecked = (path) => /\.tsx?$/.test(path) && !path.startsWith('..') && !path.endsWith('.css.ts')

const exported = /^export (?:async )?(?:const|let|function\*?|class|interface|type|enum) ([\w$]+)/gm
const exportsIn = (file) => [...readFileSync(file, 'utf8').matchAll(exported)].map(([, name]) => name)
