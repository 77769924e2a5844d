// Imports run one way: platform ← kit, data ← parts ← areas ← start. Areas don't import each other,
// and the demo instance takes from the client only types, enum tables and the API's path. Its core knows none of its
// subjects, and only the made-up organisation loads made-up records.
import { dirname, relative, resolve, sep } from 'node:path'
import { fileURLToPath } from 'node:url'

const project = resolve(dirname(fileURLToPath(import.meta.url)), '../..')

const floorsBelow = {
  platform: [],
  kit: ['platform'],
  data: ['platform'],
  parts: ['platform', 'kit', 'data'],
  areas: ['platform', 'kit', 'data', 'parts'],
  start: ['platform', 'kit', 'data', 'parts', 'areas'],
}
const groupsOfAreas = ['employee', 'admin']
const openToTheInstance = ['src/platform/enums/', 'src/platform/requests/api-path']

const floors = {
  meta: { name: 'floors', type: 'problem' },
  create(context) {
    const file = relative(project, context.filename).split(sep).join('/')
    const isTest = /\.(test|bench)\.tsx?$/.test(file) || file.startsWith('src/testing/')

    const check = (node, source, isTypeOnly) => {
      const target = targetOf(file, source)
      if (!target) return
      const problem = madeUpProblem(file, target) ?? (isTest ? undefined : problemWith(file, target, isTypeOnly))
      if (problem) context.report({ node, message: `${problem} (see ARCHITECTURE.md, "The house")` })
    }
    return {
      ImportDeclaration: (node) => check(node, node.source.value, node.importKind === 'type'),
      ExportNamedDeclaration: (node) => node.source && check(node, node.source.value, node.exportKind === 'type'),
      ExportAllDeclaration: (node) => check(node, node.source.value, node.exportKind === 'type'),
      ImportExpression: (node) => node.source.type === 'Literal' && check(node, node.source.value, false),
    }
  },
}

export default { meta: { name: 'imports' }, rules: { floors } }

/** The imported file from the project's folder; nothing for a package. */
function targetOf(file, source) {
  if (source.startsWith('~/')) return `src/${source.slice(2)}`
  if (source.startsWith('~instance/')) return `instance/${source.slice(10)}`
  if (source.startsWith('.'))
    return relative(project, resolve(project, dirname(file), source))
      .split(sep)
      .join('/')
  return undefined
}

function problemWith(file, target, isTypeOnly) {
  const [fromRoot, fromFloor] = file.split('/')
  const [toRoot, toFloor] = target.split('/')
  if (fromRoot === 'instance') return problemInInstance(file, target, isTypeOnly)
  if (fromRoot !== 'src') return undefined
  if (toRoot !== 'src') return toRoot === 'instance' ? 'The client doesn’t import the demo instance' : undefined
  if (fromFloor !== toFloor) {
    return floorsBelow[fromFloor]?.includes(toFloor) ? undefined : `"${fromFloor}" doesn’t import from "${toFloor}"`
  }
  const [fromArea, toArea] = [areaOf(file), areaOf(target)]
  // The frame around a group of areas puts together what they have for it.
  if (fromFloor === 'areas' && fromArea !== toArea && !toArea.startsWith(`${fromArea}/`)) {
    return 'An area doesn’t import another area'
  }
  return undefined
}

function problemInInstance(file, target, isTypeOnly) {
  if (target.startsWith('src/')) {
    const isOpen = isTypeOnly || openToTheInstance.some((path) => target.startsWith(path))
    return isOpen ? undefined : 'The demo instance takes only types, enum tables and the API’s path from the client'
  }
  if (file.startsWith('instance/core/') && !target.startsWith('instance/core/')) {
    return 'The core of the demo instance knows none of its subjects'
  }
  return undefined
}

/** The made-up organisation may grow as it likes, since nobody else relies on its records. */
function madeUpProblem(file, target) {
  if (!isMadeUp(target) || isMadeUp(file) || file === 'instance/demo.ts') return undefined
  return 'Only the made-up organisation imports its records; others build what they need'
}

const isMadeUp = (path) => /\/(pellandry|neighbours)[\w.-]*$/.test(path)

/** What lies beside the areas of a group, such as their frame, is an area of its own. */
function areaOf(path) {
  const [, , first, second, third] = path.split('/')
  return groupsOfAreas.includes(first) && third ? `${first}/${second}` : first
}
