/*
 * Edits a visitor's name in a dialog and answers with it on saving. The name lives in local state,
 * and as long as it differs from the one passed in, a guard is set that asks before leaving. A
 * name made of spaces alone can't be saved.
 */
import { useEffect, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { Input } from '~/kit/fields/input'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import { type DialogProps, modalService } from '~/platform/dialogs'
import { askToLeave } from '~/platform/router/unsaved-changes'

/** A form that asks before it lets changes go, and opens a drawer above itself. */
export default function VisitorDialog({ resolve, close, dismiss, guard }: DialogProps<'sampleVisitorModal'>) {
  const [name, setName] = useState(resolve.name)
  // Compared with the start, not remembered as touched: typing the old name back counts as
  // unchanged.
  const isChanged = name !== resolve.name
  // Passing undefined takes the guard off again. Whatever `guard` returns serves as the effect's
  // cleanup.
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])

  return (
    <>
      <ModalHeader subtitle="Arrives today at 10:30">Your visitor</ModalHeader>
      <ModalBody className={wideStack}>
        <Input
          label="Name"
          helper="As it stands on the badge"
          value={name}
          charCount={60}
          onChange={(event) => setName(event.target.value)}
        />
        <Button
          category="secondary"
          onClick={() => modalService.ask({ component: 'sampleDeskDrawer', kind: 'drawer', resolve: { desk: '2.14' } })}
        >
          Book a desk beside you
        </Button>
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => dismiss('cancel')}>
          Cancel
        </Button>
        <Button onClick={() => close(name)} disabled={!name.trim()}>
          Save the name
        </Button>
      </ModalFooter>
    </>
  )
}
