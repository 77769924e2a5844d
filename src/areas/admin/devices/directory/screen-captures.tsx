import { observable, runInAction } from 'mobx'
import { createContext, type ReactNode, use, useEffect, useState } from 'react'
import { deviceService } from '~/data/devices/device-service'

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

/** Milliseconds that a row has to stay. Whoever scrolls past thousands wants none of their pictures. */
const glance = 150

/** What a display has last shown. It is read once its row is there, and lists draw only the rows around those in sight. */
export function useScreenCapture(deviceId: string): string | undefined {
  const captures = use(CapturesContext)
  useEffect(() => {
    const timer = setTimeout(() => void captures?.read(deviceId), glance)
    return () => clearTimeout(timer)
  }, [captures, deviceId])
  return captures?.find(deviceId)
}
