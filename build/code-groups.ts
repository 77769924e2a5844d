import type { Plugin } from 'vite'

/**
 * What an employee's home page usually opens with. All of it has to arrive before anybody can read the page, so it comes
 * in few files, and `codeBudget` keeps it small.
 */
export const homePage =
  /\/src\/(areas\/employee\/(employee-frame|home\/browse-home-customized)|parts\/home-page\/(banner\/hero-banner|featured\/featured-posts|widgets\/(welcome|broadcast-notifications|quick-share|recent-posts))-widget)\.tsx$/

/** Screens that come after the home page, or inside it. */
const employeeApp = /\/src\/(areas\/(employee|samples)|parts\/home-page)\//

/** The files of the first script. */
const isFirst = (file: string) => /\/(pages|libraries|start|console|rolldown-runtime)-[^/]+$/.test(file)

/**
 * Which modules share a file. Left alone, the build gives each piece that two screens have in common a file of its own,
 * mostly of less than a kilobyte: a phone then waits for a hundred of them. Everything else stays as the build has it.
 */
export function codeGroups(): Plugin {
  let first = new Set<string>()
  let home = new Set<string>()
  let elsewhere = new Set<string>()
  const isForHome = (id: string) => home.has(id) && !first.has(id)

  return {
    name: 'code-groups',
    apply: 'build',
    buildEnd() {
      const all = [...this.getModuleIds()]
      const follow = (start: string[]): Set<string> => {
        const reached = new Set(start)
        for (const id of reached) this.getModuleInfo(id)?.importedIds.forEach((one) => reached.add(one))
        return reached
      }
      first = follow(all.filter((id) => this.getModuleInfo(id)?.isEntry))
      home = follow(all.filter((id) => homePage.test(id)))
      const isScreen = (id: string) => id.includes('/src/') && this.getModuleInfo(id)?.dynamicImporters.length
      elsewhere = follow(all.filter((id) => isScreen(id) && !first.has(id) && !employeeApp.test(id)))
    },
    config: () => ({
      build: {
        // What is there from the start needs no second look at each screen.
        modulePreload: {
          resolveDependencies: (_file, dependencies, { hostType }) =>
            hostType === 'html' ? dependencies : dependencies.filter((one) => !isFirst(one)),
        },
        rolldownOptions: {
          output: {
            codeSplitting: {
              // The first that takes a module keeps it, and takes along what it imports.
              groups: [
                // Small pages beside the console have these too, and nothing else.
                { name: 'pages', test: /\/(page\.css|button\.css\.ts|modulepreload-polyfill)/ },
                { name: 'libraries', tags: ['$initial'], test: /\/node_modules\// },
                // The page is known by the file that holds `main.tsx`, whose name changes with all others.
                { name: 'start', tags: ['$initial'], test: /\/src\/(?!start\/main\.tsx)|preload-helper/ },
                { name: 'icons', test: /\/lucide-react\//, minShareCount: 2 },
                { name: 'common', test: (id: string) => isForHome(id) && elsewhere.has(id) },
                { name: 'home', test: isForHome },
              ],
            },
          },
        },
      },
    }),
  }
}
