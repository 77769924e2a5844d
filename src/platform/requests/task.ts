export interface Progress {
  loaded: number
  /** Missing while nobody knows how much will come. */
  total?: number
}

/** A promise that its owner can give up: after `cancel()` it never settles. */
export interface Task<T> extends Promise<T> {
  cancel(): void
  /** Hears how far the work has come. */
  onProgress(listener: (progress: Progress) => void): Task<T>
  /** A task for what `change` makes of the result; cancelling it cancels this one. */
  map<Next>(change: (result: T) => Next | PromiseLike<Next>): Task<Next>
}

interface Work<T> {
  resolve(result: T | PromiseLike<T>): void
  reject(failure: unknown): void
  report(progress: Progress): void
}

/** Starts `run` at once. What it returns is called when the task is cancelled. */
export function createTask<T>(run: (work: Work<T>) => (() => void) | void): Task<T> {
  const listeners = new Set<(progress: Progress) => void>()
  let isCancelled = false
  let stop: (() => void) | void

  const promise = new Promise<T>((resolve, reject) => {
    const unlessCancelled = (settle: () => void) => () => {
      if (!isCancelled) settle()
    }
    stop = run({
      resolve: (result) => {
        // Waits here for a promise, so that a cancellation meanwhile still counts.
        Promise.resolve(result).then(
          (value) => unlessCancelled(() => resolve(value))(),
          (failure: unknown) => unlessCancelled(() => reject(failure))(),
        )
      },
      reject: (failure) => unlessCancelled(() => reject(failure))(),
      report: (progress) => unlessCancelled(() => listeners.forEach((listener) => listener(progress)))(),
    })
  })

  const task: Task<T> = Object.assign(promise, {
    cancel() {
      if (isCancelled) return
      isCancelled = true
      stop?.()
    },
    onProgress(listener: (progress: Progress) => void) {
      listeners.add(listener)
      return task
    },
    map: <Next>(change: (result: T) => Next | PromiseLike<Next>) =>
      createTask<Next>((work) => {
        listeners.add(work.report)
        promise.then((result) => work.resolve(Promise.resolve(result).then(change)), work.reject)
        return task.cancel
      }),
  })
  return task
}

/** Several tasks as one: it settles like `Promise.all`, and cancelling it cancels them all. */
export function allTasks<T extends readonly Task<unknown>[]>(tasks: [...T]): Task<{ [K in keyof T]: Awaited<T[K]> }> {
  return createTask((work) => {
    Promise.all(tasks).then((results) => work.resolve(results as { [K in keyof T]: Awaited<T[K]> }), work.reject)
    return () => tasks.forEach((task) => task.cancel())
  })
}

/** Nothing when it fails, so that others beside it still count. */
export const settled = <T>(task: Task<T>): Task<T | undefined> =>
  createTask((work) => {
    task.then(work.resolve, () => work.resolve(undefined))
    return task.cancel
  })

/**
 * A loader of which only the newest call answers: each call gives up the one before it, and `cancel()` the last. Made
 * for lists, pickers and previews. Not for a query function: it would wait for ever, and has a `signal` for this.
 */
export function latest<Arguments extends unknown[], T>(
  load: (...values: Arguments) => PromiseLike<T>,
): ((...values: Arguments) => Task<T>) & { cancel(): void } {
  let newest: Task<T> | undefined
  const cancel = () => newest?.cancel()
  const loadNewest = (...values: Arguments) => {
    cancel()
    newest = createTask<T>((work) => {
      const loading = load(...values)
      loading.then(work.resolve, work.reject)
      return () => isTask(loading) && loading.cancel()
    })
    return newest
  }
  return Object.assign(loadNewest, { cancel })
}

export function isTask(value: object): value is Task<unknown> {
  return 'cancel' in value && typeof value.cancel === 'function'
}
