import type { TestProject } from 'vitest/node'
import { serveClient } from '~instance/serve'

declare module 'vitest' {
  interface ProvidedContext {
    clientAddress: string
  }
}

/** Serves the built client with a demo instance of its own, as an organisation would. */
export default async function setup({ provide }: TestProject) {
  const { address, close } = await serveClient({ folder: 'dist', port: 0 })
  provide('clientAddress', address)
  return close
}
