import type { Plugin } from 'vite'

/**
 * What an employee's home page usually opens with. All of it has to arrive before anybody can read the page, so it comes
 * in few files, and `codeBudget` keeps it small.
 */
export const homePage =
  /\/src\/(areas\/employee\/(employee-frame|home\/browse-home-customized)|parts\/home-page\/(banner\/hero-banner|featured\/featured-posts|widgets\/(welcome|broadcast-notifications|quick-share))-widget)\.tsx$/

/** What people scroll to there, or see at once when little stands above it. */
export const furtherDown = /\/src\/parts\/home-page\/widgets\/(recent-feeds|recent-posts|upcoming-events)-widget\.tsx$/

/** What a banner loads when it shows a document. */
const documents = /\/src\/(data\/library\/content-preview|platform\/session\/content-token-service)\.ts$/

/** Screens that come after the home page, or inside it. */
const employeeApp = /\/src\/(areas\/(employee|samples)|parts\/home-page)\//

/**
 * What people open next, by what brings them there. Left alone, an article is made of 200 files, which take a phone ten
 * seconds. Whoever opens one screen of a line also gets what the others of that line need.
 */
export const nextScreens = {
  reading: /\/employee\/(posts\/(post-page|post-viewer-dialog)|feeds\/feed-page)\.tsx$/,
  booking:
    /\/employee\/(places\/workspaces\/workspaces-page|booking\/(form\/single-booking|places\/workspace|event\/event)-drawer|reservations\/(reservations-frame|calendar\/calendar-page))\.tsx$/,
  writing: /\/employee\/composer\/sharebox-dialog\.tsx$/,
  finding:
    /\/employee\/(people\/(people-page|user-profile-page)|search\/search-page|notices\/notifications-page)\.tsx$/,
  visiting: /\/employee\/visitors\/(list\/visitors-page|invite\/visitors-invite-sidebar)\.tsx$/,
  /** The console's first screen, and one that stands for all its lists. */
  administration: /\/admin\/(dashboard\/dashboard-page|integrations\/programs\/api-tokens-page)\.tsx$/,
}

/** How many screens and dialogs need a piece. What half the client stands on isn't mixed with what few need. */
const shares = [30, 2]

/** The files of the first script. */
export const isFirst = (file: string) => /\/(pages|libraries|start|console|rolldown-runtime)-[^/]+$/.test(file)

/**
 * Which modules share a file. Left alone, the build gives each piece that two screens have in common a file of its own,
 * mostly of less than a kilobyte: a phone then waits for a hundred of them. What is rare stays as the build has it.
 */
export function codeGroups(): Plugin {
  let first = new Set<string>()
  let home = new Set<string>()
  let further = new Set<string>()
  let shown = new Set<string>()
  let elsewhere = new Set<string>()
  let next: [name: string, needed: Set<string>][] = []
  /** Those of `nextScreens` that need a module which the home page hasn't brought. */
  const findScreens = (id: string): string[] =>
    first.has(id) || home.has(id) || further.has(id)
      ? []
      : next.flatMap(([name, needed]) => (needed.has(id) ? name : []))
  // Of a package only what is used comes along, with those who import it.
  const isOf = (part: Set<string>, id: string) => part.has(id) && !first.has(id) && id.includes('/src/')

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
      further = follow(all.filter((id) => furtherDown.test(id)))
      shown = follow(all.filter((id) => documents.test(id)))
      next = Object.entries(nextScreens).map(([name, modules]) => [name, follow(all.filter((id) => modules.test(id)))])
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
                // The page is known by the file that holds `main.tsx`, whose name changes with all others. Its first script
                // stands alone.
                {
                  name: 'start',
                  tags: ['$initial'],
                  test: /\/src\/(?!start\/(main|first-script)\.tsx?)|preload-helper/,
                },
                { name: 'common', test: (id: string) => isOf(home, id) && elsewhere.has(id) },
                { name: 'home', test: (id: string) => isOf(home, id) },
                { name: 'lists', test: (id: string) => isOf(further, id) && elsewhere.has(id) },
                { name: 'widgets', test: (id: string) => isOf(further, id) },
                // Among the pieces of screens, they would bring all menus and dialogs along.
                { name: 'documents', test: (id: string) => isOf(shown, id) },
                { name: 'icons', test: /\/lucide-react\//, minShareCount: 2 },
                // Menus and dialogs stand on the same ground.
                { name: 'overlays', test: /\/src\/kit\/overlays\/menu\.tsx$/ },
                // What all of them need comes first, since a piece is needed wherever those are that import it.
                ...Object.keys(nextScreens).flatMap((_name, index, { length }) =>
                  shares.map((minShareCount) => ({
                    debugName: `${length - index} lines of screens`,
                    name: (id: string) => [...findScreens(id), minShareCount].join('-'),
                    test: (id: string) => findScreens(id).length === length - index,
                    minShareCount,
                  })),
                ),
              ],
            },
          },
        },
      },
    }),
  }
}
