import { useEffect, useEffectEvent, useState } from 'react'
import type { LoadedOnce } from '~/platform/load-once'
import { keepAsking } from '~/platform/session/ask-again'

/**
 * Reads what a component shows as soon as it is there, and again with `reload`:
 *
 *     const { result: posts, hasFailed, reload } = useLoaded(readPosts)
 *     if (hasFailed) return <LoadFailure onTryAgain={reload} />
 *
 * The old result stays while a new one is on its way, and when that fails. `onEnd` hears each result, and undefined
 * when there is none because it failed. What a bad line has kept away comes by itself. For other data, give the component
 * another `key`.
 */
export function useLoaded<Result>(
  load: () => PromiseLike<Result>,
  onEnd?: (result: Result | undefined) => void,
  earlier?: Result,
) {
  const [round, setRound] = useState(0)
  const [result, setResult] = useState(() => earlier)
  const [failed, setFailed] = useState<{ round: number; reason: unknown }>()
  const read = useEffectEvent(load)
  const end = useEffectEvent((newest?: Result) => onEnd?.(newest))

  useEffect(() => {
    const reading = keepAsking(read, (reason) => {
      setFailed({ round, reason })
      end()
    })
    reading.then(
      (newest) => {
        setFailed(undefined)
        setResult(() => newest)
        end(newest)
      },
      () => {},
    )
    return reading.cancel
  }, [round])

  const hasFailed = failed?.round === round
  return {
    result,
    hasFailed,
    failure: hasFailed ? failed.reason : undefined,
    reload: () => setRound((before) => before + 1),
  }
}

/** The same for what the page loads only once: it is there from the first drawing if anybody has needed it before. */
export const useLoadedOnce = <Result>({ load, result }: LoadedOnce<Result>) => useLoaded(load, undefined, result)
