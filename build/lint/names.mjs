// An exported name of the client stands for one thing, so that a search for it finds that and nothing else.
import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { dirname, join, relative, resolve } from 'node:path'
import { fileURLToPath } from 'node:url'

const client = resolve(dirname(fileURLToPath(import.meta.url)), '../../src')

/** Whoever gathers these files asks each for the same name. */
const gathered = ['example', 'forScreens']

const unique = {
  meta: { name: 'unique', type: 'problem' },
  create(context) {
    const { filename } = context
    if (!isChecked(relative(client, filename))) return {}
    return {
      ExportNamedDeclaration({ declaration }) {
        for (const node of namesIn(declaration)) {
          const other = gathered.includes(node.name) ? undefined : findOther(node.name, filename)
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

/** The files that export each name, read once. */
let files

function findOther(name, filename) {
  files ??= readExports()
  // An editor keeps this running while people rename.
  const isStillThere = (file) => existsSync(file) && exportsIn(file).includes(name)
  const other = files.get(name)?.find((file) => file !== filename && isStillThere(file))
  return other && `src/${relative(client, other)}`
}

function readExports() {
  const found = new Map()
  for (const path of readdirSync(client, { recursive: true }).filter(isChecked)) {
    const file = join(client, path)
    for (const name of exportsIn(file)) found.set(name, [...(found.get(name) ?? []), file])
  }
  return found
}

/** Styles are imported as a whole, under a name that the importer gives. */
const isChecked = (path) => /\.tsx?$/.test(path) && !path.startsWith('..') && !path.endsWith('.css.ts')

const exported = /^export (?:async )?(?:const|let|function\*?|class|interface|type|enum) ([\w$]+)/gm
const exportsIn = (file) => [...readFileSync(file, 'utf8').matchAll(exported)].map(([, name]) => name)
