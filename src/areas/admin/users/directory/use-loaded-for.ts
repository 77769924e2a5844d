import { useEffect, useEffectEvent, useRef } from 'react'
import { useLoaded } from '~/kit/layout/use-loaded'

/** `useLoaded` for what depends on something that changes while the component stays: then it is read anew. */
export function useLoadedFor<Result>(subject: string, load: () => PromiseLike<Result>) {
  const { result: last, ...reading } = useLoaded(async () => ({ subject, result: await load() }))
  const readAgain = useEffectEvent(reading.reload)
  const read = useRef(subject)
  useEffect(() => {
    if (read.current === subject) return
    read.current = subject
    readAgain()
  }, [subject])
  return { ...reading, result: last?.subject === subject ? last.result : undefined }
}
