import { readFile } from 'node:fs/promises'
import { raw } from 'hono/html'
import { seeOther } from '../core/forms'
import type { OpenCall } from '../core/service'

/** The client's own page, with something that the program around it would do before its scripts run. */
export async function showClient({ origin }: OpenCall, script: string) {
  const page = await (await fetch(`${origin}/console/`)).text()
  return raw(
    page
      .replace('<head>', `<head><script>${script}</script>`)
      .replaceAll('"../console/', '"/console/')
      .replace('"/console/config.json"', '"config.json"'),
  )
}

/** The client looks for its texts and settings beside its page: /demo/phone/console/config.json. */
export const leadToConsole = ({ request }: OpenCall) =>
  seeOther(request.url.replace(/\/demo\/[^/]+\/[^/]+/, '/console'))

/** A script for the browser. */
export async function sendScript(path: string): Promise<Response> {
  const { transformWithOxc } = await import('vite')
  const { code } = await transformWithOxc(await readFile(path, 'utf8'), path)
  return new Response(code, { headers: { 'Content-Type': 'text/javascript' } })
}

/** Gives a frame a storage of its own, as an app or a device has one. */
export const ownStorage = (name: string) => `
  const shared = sessionStorage
  const own = (key) => '${name}: ' + key
  Object.defineProperty(window, 'sessionStorage', { value: {
    getItem: (key) => shared.getItem(own(key)),
    setItem: (key, value) => shared.setItem(own(key), value),
    removeItem: (key) => shared.removeItem(own(key)),
  } })`
