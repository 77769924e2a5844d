import type { Task } from './task'

/** Requests without an answer in a row. The server goes on meanwhile. */
const mostFailures = 10

interface Options<Job> {
  ask(): Task<Job>
  onNews(job: Job): void
  /** Nobody knows any more how far it has come. */
  onLost(): void
  /** Between two questions, in milliseconds. */
  pause?: number
}

/** Asks again and again how a job of the server stands, until that is done. Returns what ends the asking. */
export function askPatiently<Job extends { status: string }>({
  ask,
  onNews,
  onLost,
  pause = 1000,
}: Options<Job>): () => void {
  let question: Task<Job> | undefined
  let timer: ReturnType<typeof setTimeout> | undefined
  let failures = 0
  const askNow = () => {
    question = ask()
    question.then(
      (job) => {
        failures = 0
        if (job.status === 'InProgress') askLater()
        onNews(job)
      },
      () => (++failures <= mostFailures ? askLater() : onLost()),
    )
  }
  const askLater = () => {
    timer = setTimeout(askNow, pause)
  }
  askNow()
  return () => {
    clearTimeout(timer)
    question?.cancel()
  }
}
