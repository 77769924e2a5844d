/*
 * Mounts two screens through a host that is given their name as a string and their props as an
 * object. Both hosts are rendered all the time, and local state decides through show whether
 * anything is to be seen. The question moves from closed to open to busy, and a timer brings it
 * back to closed; the user card follows the mouse.
 */
import { CalendarX } from 'lucide-react'
import { useEffect, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { ScreenBundleHost } from '~/parts/screens/screen-bundle-host'
import { notificationHelper } from '~/platform/toasts'
import { authorizationService } from '~/platform/session/authorization-service'
import type { KitExample } from '../kit-example'
import { State, StateGrid } from '../state'

export const example: KitExample = { group: 'Overlays', title: 'Mounted screens', Example: MountedScreens }

/** Screens that the page knows only by name. */
function MountedScreens() {
  return (
    <StateGrid>
      <State name="A question, busy while it is answered">
        <CancelBooking />
      </State>
      <State name="With a mouse: rest it on your name">
        <You />
      </State>
    </StateGrid>
  )
}

function CancelBooking() {
  // One value instead of two flags, so the dialog cannot be busy while it is closed.
  const [state, setState] = useState<'closed' | 'open' | 'busy'>('closed')

  useEffect(() => {
    if (state !== 'busy') return
    // Nothing is sent: 1.5 seconds after the answer the dialog closes and the message appears.
    const timer = setTimeout(() => {
      setState('closed')
      notificationHelper.showSuccess('Birch is free again')
    }, 1500)
    // Runs when the state leaves busy or the component goes away. Someone who closes the dialog
    // after half a second therefore gets no message that the room is free.
    return () => clearTimeout(timer)
  }, [state])

  return (
    <>
      <Button category="blind" onClick={() => setState('open')}>
        Give up the room
      </Button>
      <ScreenBundleHost
        name="popupModal"
        props={{
          show: state !== 'closed',
          icon: CalendarX,
          title: 'Give up Birch?',
          content: 'Someone else can book it at once.\nYour guests are told.',
          buttonCategory: 'destructive',
          buttonName: 'Give it up',
          buttonLoading: state === 'busy',
          onClose: () => setState('closed'),
          // Only changes the state; the effect above does the rest.
          onSubmit: () => setState('busy'),
        }}
      />
    </>
  )
}

function You() {
  // There may be no user, hence the optional reads.
  const you = authorizationService.getCurrentUser()
  const [isHovered, setIsHovered] = useState(false)
  return (
    <div onMouseEnter={() => setIsHovered(true)} onMouseLeave={() => setIsHovered(false)}>
      {you?.name}
      <ScreenBundleHost name="microProfile" props={{ userId: you?.id, show: isHovered }} />
    </div>
  )
}
