import { __env } from '~/platform/environment'

/**
 * Adds a script to the page: one of the page's own folder, named by its path from there ("/images/a.js"), or any whole
 * address. Scripts run in the order in which they were asked for. One that doesn't arrive rejects, and can be tried again.
 */
export function loadScript(path: string, assetsUrl = getPageFolder()): Promise<void> {
  const src = URL.canParse(path) ? path : `${assetsUrl}${path}?v=${encodeURIComponent(__env.buildDate ?? '')}`
  const script = Object.assign(document.createElement('script'), { src, async: false })
  return new Promise((resolve, reject) => {
    script.addEventListener('load', () => resolve())
    script.addEventListener('error', () => {
      script.remove()
      reject(new Error(`The script ${path.split('?')[0]} can’t be loaded.`))
    })
    document.head.append(script)
  })
}

const getPageFolder = () => new URL('.', document.baseURI).href.slice(0, -1)
