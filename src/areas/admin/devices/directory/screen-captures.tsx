import { observable, runInAction } from 'mobx'
import { createContext, type ReactNode, use, useEffect, useState } from 'react'
import { deviceService } from '~/data/devices/device-service'
import { useInViewport } from '~/kit/layout/use-in-viewport'

/** What the displays of a list have last shown, as far as people have come. */
function createCaptures() {
  const pictures = observable.map<string, string>(undefined, { deep: false })
  const asked = new Set<string>()
  return {
    find: (id: string) => pictures.get(id),
    /** One that has none, or doesn't answer, is left alone. */
    async read(id: string): Promise<void> {
      if (asked.has(id)) return
      asked.add(id)
      const capture = await deviceService.getDeviceScreenCapture(id).catch(() => null)
      if (capture?.uri) runInAction(() => pictures.set(id, capture.uri))
    },
  }
}

const CapturesContext = createContext<ReturnType<typeof createCaptures> | undefined>(undefined)

export function ScreenCaptures({ children }: { children: ReactNode }) {
  const [captures] = useState(createCaptures)
  return <CapturesContext value={captures}>{children}</CapturesContext>
}

/** Milliseconds that a display has to be in sight. Whoever scrolls past thousands wants none of their pictures. */
const glance = 150

/** The picture is read once the element with this `ref` is in sight. */
export function useScreenCapture(deviceId: string) {
  const captures = use(CapturesContext)
  const { ref, isInViewport } = useInViewport()
  useEffect(() => {
    if (!isInViewport) return undefined
    const timer = setTimeout(() => void captures?.read(deviceId), glance)
    return () => clearTimeout(timer)
  }, [captures, deviceId, isInViewport])
  return { ref, picture: captures?.find(deviceId) }
}
