// How long tests wait is settled in one place: a limit that is enough here is too short on a slow machine.

const common = {
  meta: { name: 'common', type: 'problem' },
  create(context) {
    if (!/\.test\.tsx?$/.test(context.filename)) return {}
    const refuse = (node, message) => context.report({ node, message })
    return {
      Property({ key, value }) {
        if (key.name === 'timeout' && isNumber(value)) refuse(value, 'Leave the limit to src/testing/test-patience.ts')
      },
      CallExpression({ callee, arguments: [, second, third] }) {
        const name = callee.property?.name ?? callee.name
        if (name === 'setTimeout' && isNumber(second) && second.value > 0) {
          refuse(second, 'Wait for what is expected, or with `whenAnswered` for what mustn’t come')
        }
        const limit = { waitFor: second, waitUntil: second, test: third }[name]
        if (isNumber(limit)) refuse(limit, 'Leave the limit to src/testing/test-patience.ts')
      },
    }
  },
}

export default { meta: { name: 'waits' }, rules: { common } }

const isNumber = (node) => node?.type === 'Literal' && typeof node.value === 'number'
