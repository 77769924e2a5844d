/*
 * Shows a drawer opened by name through the modal service, a wider one drawn by its page, and a
 * sheet from the bottom. The first gets its desk through the values passed along; the other two
 * hold their own open flag, which a button sets and their close function clears.
 */
import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { BottomSheet } from '~/kit/overlays/bottom-sheet'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { Drawer } from '~/kit/overlays/drawer'
import { stack } from '~/kit/styles/arranging.css'
import { modalService } from '~/platform/dialogs'
import type { KitExample } from '../kit-example'
import { State, StateGrid } from '../state'

export const example: KitExample = { group: 'Overlays', title: 'Drawers and sheets', Example: Drawers }

function Drawers() {
  return (
    <StateGrid>
      <State name="Opened by name, with dialogs above it">
        <Button
          category="blind"
          onClick={() => modalService.ask({ component: 'sampleDeskDrawer', kind: 'drawer', resolve: { desk: '2.14' } })}
        >
          Desk 2.14
        </Button>
      </State>
      <State name="Drawn by its page, and wider">
        <WideDrawer />
      </State>
      <State name="From the bottom at any width">
        <Sheet />
      </State>
    </StateGrid>
  )
}

/**
 * The drawer is drawn next to its button and stays under the control of this component. Cancel,
 * Apply and the drawer’s own closing share one function, so applying changes nothing but the flag.
 */
function WideDrawer() {
  const [isOpen, setIsOpen] = useState(false)
  const close = () => setIsOpen(false)
  return (
    <>
      <Button category="blind" onClick={() => setIsOpen(true)}>
        Arrange the widget
      </Button>
      <Drawer show={isOpen} onClose={close} width={520}>
        <ModalHeader subtitle="Community “Roof garden”">Upcoming events</ModalHeader>
        <ModalBody className={stack}>
          <p>Shows the next three events, with a button to join.</p>
        </ModalBody>
        <ModalFooter>
          <Button category="blind" onClick={close}>
            Cancel
          </Button>
          <Button onClick={close}>Apply</Button>
        </ModalFooter>
      </Drawer>
    </>
  )
}

/**
 * Pressing “Pin it” leaves the sheet open with a loading button, since no work is started that
 * could finish.
 */
function Sheet() {
  const [isOpen, setIsOpen] = useState(false)
  // Kept apart from the open flag: the sheet is open both before and during the pinning.
  const [isPinning, setIsPinning] = useState(false)
  // The way out for “Not now” and for the sheet’s own closing.
  const close = () => {
    setIsOpen(false)
    // Without this reset the sheet would open the next time with its button still loading.
    setIsPinning(false)
  }
  return (
    <>
      <Button category="blind" onClick={() => setIsOpen(true)}>
        Pin the post
      </Button>
      <BottomSheet
        show={isOpen}
        onClose={close}
        title="Pin “Lunch on the roof”?"
        buttonTitle="Pin it"
        buttonSecondaryTitle="Not now"
        isButtonLoading={isPinning}
        onClickButton={() => setIsPinning(true)}
        onClickButtonSecondary={close}
      >
        It stays at the top of the community for a week.
      </BottomSheet>
    </>
  )
}
