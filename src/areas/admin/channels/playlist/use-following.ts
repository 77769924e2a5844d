import { useEffect, useEffectEvent, useRef } from 'react'
import { useLoaded } from '~/kit/layout/use-loaded'

/** As `useLoaded`, and again whenever the version of what it is about is another one. The old result stays meanwhile. */
export function useFollowing<Result>(version: string | undefined, load: () => PromiseLike<Result>) {
  const loaded = useLoaded(load)
  const reload = useEffectEvent(() => loaded.reload())
  const read = useRef(version)
  useEffect(() => {
    if (read.current === version) return
    read.current = version
    reload()
  }, [version])
  return loaded
}
