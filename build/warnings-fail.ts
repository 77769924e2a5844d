import type { Plugin } from 'vite'

/** A warning of the build is a fault that somebody will meet later, so it fails the build. */
export function warningsFail(): Plugin {
  const warnings: string[] = []
  return {
    name: 'warnings-fail',
    apply: 'build',
    configResolved(config) {
      const { warn, warnOnce } = config.logger
      config.logger.warn = (message, options) => (warnings.push(message), warn(message, options))
      config.logger.warnOnce = (message, options) => (warnings.push(message), warnOnce(message, options))
    },
    closeBundle() {
      if (warnings.length > 0) throw new Error(`The build gave ${warnings.length} warning(s), see above`)
    },
  }
}
