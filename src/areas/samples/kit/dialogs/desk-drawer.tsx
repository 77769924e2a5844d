/*
 * Offers a desk for booking in a drawer, to try out layers: giving up the desk opens a
 * confirmation above it, and another button shows an error toast. Booking and a confirmed giving
 * up both close the drawer with `true`, the only result its type allows. The time and the weekly
 * switch are local state and aren't part of that result.
 */
import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { Select } from '~/kit/fields/select'
import { Switch } from '~/kit/fields/switch'
import { Thumbnail } from '~/kit/media/thumbnail'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import { type DialogProps, modalService } from '~/platform/dialogs'
import { notificationHelper } from '~/platform/toasts'

/**
 * Value and label are the same text. The initial `from` has to be one of these for the select to
 * show it.
 */
const times = ['08:30', '09:00', '13:00'].map((time) => ({ value: time, label: time }))

/** A drawer that opens a dialog above itself, and a toast above both. */
export default function DeskDrawer({ resolve: { desk }, close }: DialogProps<'sampleDeskDrawer'>) {
  const [from, setFrom] = useState('08:30')
  const [isRepeated, setIsRepeated] = useState(false)

  // Returns the promise of the confirmation. The caller closes the drawer when it resolves and
  // does nothing when it rejects; without that empty handler, keeping the desk would end in an
  // unhandled rejection.
  const giveUp = () =>
    modalService.openConfirmation({
      title: `Give up desk ${desk}?`,
      content: 'Someone else can book it for today. Jonas stays at 2.15.',
      confirmLabel: 'Give it up',
      cancelLabel: 'Keep it',
      isDestructive: true,
    })

  return (
    <>
      <ModalHeader picture={<Thumbnail kind="desk" size={56} />} subtitle="Two screens, by the window">
        Desk {desk}
      </ModalHeader>
      <ModalBody className={wideStack}>
        <Select label="From" options={times} value={from} onChange={setFrom} />
        <Switch label="Every Thursday" hint="Until the end of June" checked={isRepeated} onChange={setIsRepeated} />
        <Button
          category="secondary"
          onClick={() =>
            giveUp().then(
              () => close(true),
              () => {},
            )
          }
        >
          Give up the desk
        </Button>
        <Button
          category="secondary"
          onClick={() => notificationHelper.showError('Harbour House doesn’t answer.', 'The plan didn’t load')}
        >
          Show a toast above
        </Button>
      </ModalBody>
      <ModalFooter growButtons>
        <Button size="jumbo" onClick={() => close(true)}>
          Book desk {desk}
        </Button>
      </ModalFooter>
    </>
  )
}
