import { CalendarX } from 'lucide-react'
import { type RefObject, useEffect, useRef, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { consoleContext } from '~/parts/screens/console-context'
import '~/parts/screens/shared-screens'
import type { ScreenName, Screens } from '~/parts/screens/screen-registry'
import { notificationHelper } from '~/platform/toasts'
import { authorizationService } from '~/platform/session/current-user'
import type { KitExample } from '../kit-example'
import { State, States } from '../state'

export const example: KitExample = { group: 'Overlays', title: 'Mounted screens', Example: MountedScreens }

/** Screens that the page knows only by name. */
function MountedScreens() {
  return (
    <States>
      <State name="A question, busy while it is answered">
        <CancelBooking />
      </State>
      <State name="With a mouse: rest it on your name">
        <You />
      </State>
    </States>
  )
}

function CancelBooking() {
  const [state, setState] = useState<'closed' | 'open' | 'busy'>('closed')
  const element = useScreen('popupModal', {
    show: state !== 'closed',
    icon: CalendarX,
    title: 'Give up Birch?',
    content: 'Someone else can book it at once.\nYour guests are told.',
    buttonCategory: 'destructive',
    buttonName: 'Give it up',
    buttonLoading: state === 'busy',
    onClose: () => setState('closed'),
    onSubmit: () => setState('busy'),
  })

  useEffect(() => {
    if (state !== 'busy') return
    const timer = setTimeout(() => {
      setState('closed')
      notificationHelper.showSuccess('Birch is free again')
    }, 1500)
    return () => clearTimeout(timer)
  }, [state])

  return (
    <>
      <Button category="blind" onClick={() => setState('open')}>
        Give up the room
      </Button>
      <div ref={element} />
    </>
  )
}

function You() {
  const you = authorizationService.getCurrentUser()
  const [isHovered, setIsHovered] = useState(false)
  const element = useScreen('microProfile', { userId: you?.id, show: isHovered })
  return (
    <div onMouseEnter={() => setIsHovered(true)} onMouseLeave={() => setIsHovered(false)}>
      {you?.name}
      <div ref={element} />
    </div>
  )
}

/** Keeps a screen mounted in an element, with these properties. */
function useScreen<Name extends ScreenName>(name: Name, properties: Screens[Name]): RefObject<HTMLDivElement | null> {
  const element = useRef<HTMLDivElement>(null)
  useEffect(() => {
    if (element.current) window.ovScreenMounts?.[name]?.({ ...consoleContext, ...properties, element: element.current })
  })
  useEffect(() => {
    const place = element.current
    return () => {
      if (place) window.ovScreenUnmounts?.[name]?.(place)
    }
  }, [name])
  return element
}
