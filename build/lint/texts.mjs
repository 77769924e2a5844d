// Texts can only be translated as whole sentences, and only where the build finds them.
import { relative } from 'node:path'
import { fileURLToPath } from 'node:url'

const client = fileURLToPath(new URL('../../src/', import.meta.url))

const whole = {
  meta: { name: 'whole', type: 'problem' },
  create(context) {
    const file = relative(client, context.filename)
    // The kit's controls name their texts in English; elsewhere `translate` is for keys that arrive as data.
    const gathered = file.startsWith('kit') ? { t: 2, translate: 1 } : { t: 2 }
    const isWritten = !file.startsWith('..') && !file.startsWith('platform/texts/') && !/\.test\.tsx?$/.test(file)
    if (!isWritten) return {}
    return {
      CallExpression(node) {
        const texts = node.arguments.slice(0, gathered[node.callee.name] ?? 0)
        if (texts.some((text) => !isLiteral(text))) {
          context.report({ node, message: 'Write the text here, so that the build finds it. Two texts are two calls' })
        }
        if (/^to(Locale)?LowerCase$/.test(node.callee.property?.name) && isText(node.callee.object)) {
          context.report({ node, message: 'Write a text of its own for the middle of a sentence: languages differ' })
        }
      },
      TemplateLiteral(node) {
        const words = node.quasis.map(({ value }) => value.raw).join('…')
        if (node.expressions.some(isText) && /\p{L}/u.test(words.replaceAll(/<[^<>]*>/g, ''))) {
          context.report({ node, message: 'Write the whole sentence as one text, with {{names}} for what changes' })
        }
      },
    }
  },
}

export default { meta: { name: 'texts' }, rules: { whole } }

const isText = (node) => node.type === 'CallExpression' && /^(t|translate)$/.test(node.callee.name)

const isLiteral = (node) =>
  (node.type === 'Literal' && typeof node.value === 'string') ||
  (node.type === 'TemplateLiteral' && node.expressions.length === 0)
