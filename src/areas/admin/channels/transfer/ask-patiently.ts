import type { JobStatus } from '~/data/channels/channel-import'
import type { Task } from '~/platform/requests/task'

/** Milliseconds. */
const pauseBetweenQuestions = 1000
/** Requests without an answer in a row. The server goes on meanwhile. */
const mostFailures = 10

interface Options<Job> {
  ask(): Task<Job>
  onNews(job: Job): void
  /** Nobody knows any more how far it has come. */
  onLost(): void
}

/** Asks once a second how a job of the server stands, until that is done. Returns what ends the asking. */
export function askPatiently<Job extends { status: JobStatus }>({ ask, onNews, onLost }: Options<Job>): () => void {
  let question: Task<Job> | undefined
  let timer: ReturnType<typeof setTimeout> | undefined
  let failures = 0
  const askNext = () => {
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
    timer = setTimeout(askNext, pauseBetweenQuestions)
  }
  askLater()
  return () => {
    clearTimeout(timer)
    question?.cancel()
  }
}
