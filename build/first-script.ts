import type { Plugin, Rolldown } from 'vite'
import { furtherDown, homePage, isFirst } from './code-groups.ts'
import { findLists } from './files-of-screens.ts'
import { findNeededFiles } from './needed-files.ts'

const source = '/src/start/first-script.ts'

/**
 * Tells the page where its first script lies, and the script which files the client will need soon: when the home page is
 * about to open its code and letters, else the lists of the other screens' files, and for the console its tables.
 */
export function firstScript(): Plugin {
  let buildTime = ''
  return {
    name: 'first-script',
    apply: 'build',
    configResolved: ({ define }) => void (buildTime = String(define?.['import.meta.env.VITE_BUILD_TIME'])),
    transformIndexHtml: {
      order: 'post',
      handler(html, { path, bundle = {} }) {
        if (path !== '/console/index.html') return html
        const script = findScript(bundle)
        if (!script || !html.includes(source)) throw new Error('The page lacks its first script.')
        const findCode = (modules: RegExp) => findNeededFiles(bundle, modules).filter((file) => !isFirst(file))
        const code = findCode(homePage)
        // With other letters its words would take other room for a moment.
        const fonts = Object.keys(bundle).filter((file) => /(lato-latin-[47]00|poppins-latin-600)-normal/.test(file))
        const lists = {
          src: [script],
          'data-home': code,
          // Browsers complain about styles that came ahead and aren't needed.
          'data-rest': [
            ...fonts,
            ...findCode(furtherDown).filter((file) => file.endsWith('.js') && !code.includes(file)),
          ],
          'data-screens': [findLists(bundle)],
          'data-tables': findCode(/\/src\/start\/administration\.ts$/),
        }
        const attributes = Object.entries(lists).map(
          ([name, files]) => `${name}="${files.map((file) => `../${file}`).join(' ')}"`,
        )
        attributes.push(`data-texts="lang/*.json?_=${buildTime}"`)
        const page = html.replace(`src="${source}"`, () => attributes.join(' '))
        // Read as soon as they are there, and apart from the rest, so that a phone gets to other things in between.
        const [link = '', libraries = ''] = /<link rel="modulepreload" .*href="(.*\/libraries-.*)">/.exec(page) ?? []
        return page.replace(link, `${link}\n    <script type="module" async crossorigin src="${libraries}"></script>`)
      },
    },
    config: () => ({ build: { rolldownOptions: { input: { first: `.${source}` } } } }),
  }
}

/** It runs as a plain script, so it can't import anything. */
function findScript(bundle: Rolldown.OutputBundle): string | undefined {
  const script = Object.values(bundle).find((file) => file.type === 'chunk' && file.facadeModuleId?.endsWith(source))
  return script?.type === 'chunk' && script.imports.length + script.exports.length === 0 ? script.fileName : undefined
}
