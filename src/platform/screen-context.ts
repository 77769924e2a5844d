import type { Environment } from './environment'
import { createTask, isTask, type Task } from './requests/task'
import type { routerService } from './router/router'
import type { translate } from './texts/texts'

/**
 * What the console hands to the screens that it mounts. Each kind of data hands in its own, by a file `for-screens.ts`
 * in its folder:
 *
 *     export const forScreens = {
 *       services: { userService: loadedOnCall(() => import('./user-service'), 'userService') },
 *       helpers: { userProfileHelper },
 *     }
 *     declare module '~/platform/screen-context' {
 *       interface HandedIn { users: typeof forScreens }
 *     }
 *
 * The first mounted screen brings all these files along, so what isn't small, or there since the start, is
 * `loadedOnCall`.
 */
export interface ScreenContext {
  translate: typeof translate
  router: typeof routerService
  services: AllHandedIn<'services'>
  helpers: AllHandedIn<'helpers'>
  env: Environment
}

// oxlint-disable-next-line typescript/no-empty-interface -- whoever hands something in adds to it
export interface HandedIn {}

type AllHandedIn<Group extends string, Offer = HandedIn[keyof HandedIn]> = Together<
  Offer extends Record<Group, infer Members> ? Members : never
>

/** One record with the members of all. */
type Together<Records> = (Records extends unknown ? (record: Records) => void : never) extends (all: infer All) => void
  ? All
  : never

/**
 * A service whose code loads when somebody first calls one of its functions. They all answer a task, also those that
 * answer at once elsewhere: what a screen needs while it draws is handed in as it is.
 */
export const loadedOnCall = <Module, Name extends keyof Module>(
  load: () => Promise<Module>,
  name: Name,
): LoadedOnCall<Module[Name]> =>
  new Proxy({} as LoadedOnCall<Module[Name]>, {
    get: (_, member) =>
      // Whoever awaits the service itself looks whether it is a promise.
      typeof member === 'string' && member !== 'then'
        ? (...given: unknown[]) => callLater(async () => (await load())[name], member, given)
        : undefined,
  })

type LoadedOnCall<Service> = {
  [Name in keyof Service]: Service[Name] extends (...given: infer Given) => infer Answer
    ? [Answer] extends [PromiseLike<unknown>]
      ? Service[Name]
      : (...given: Given) => Task<Awaited<Answer>>
    : never
}

function callLater(load: () => Promise<unknown>, name: string, given: unknown[]): Task<unknown> {
  return createTask((work) => {
    let answer: unknown
    let isCancelled = false
    load()
      .then((service) => {
        if (isCancelled) return
        answer = Reflect.apply(Reflect.get(Object(service), name), service, given)
        if (isRunning(answer)) answer.onProgress(work.report)
        work.resolve(answer)
      })
      .catch(work.reject)
    return () => {
      isCancelled = true
      if (isRunning(answer)) answer.cancel()
    }
  })
}

const isRunning = (answer: unknown): answer is Task<unknown> =>
  typeof answer === 'object' && answer !== null && isTask(answer)
