/*
 * Shows dialogs opened in two ways. Some are asked for by name through the modal service, which
 * gets the component’s name and the values it needs; the others are drawn here and shown by a
 * local flag that their buttons set and clear. The pane goes through a service of its own. Nothing
 * is really deleted, saved or logged out: the handlers change local state or wait for a timer.
 */
import { LogOut } from 'lucide-react'
import { useState } from 'react'
import { modalHelper } from '~/data/dialogs/modal-helper'
import { Button } from '~/kit/buttons/button'
import { DeleteConfirmModal, Modal, UnsavedChangesModal } from '~/kit/overlays/modal'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { Popup } from '~/kit/overlays/popup'
import { stack } from '~/kit/styles/arranging.css'
import { modalService } from '~/platform/dialogs'
import { notificationPaneService } from '~/platform/panes'
import { escapeHtml } from '~/platform/texts/markup'
import type { KitExample } from '../kit-example'
import { State, StateGrid } from '../state'

export const example: KitExample = { group: 'Overlays', title: 'Dialogs', Example: Dialogs }

/**
 * Holds markup on purpose, to show what becomes of typed tags. The visitor dialog gets it as it
 * is, the question about the room gets it escaped.
 */
const typedName = '<b>Elif</b> Sarı'

function Dialogs() {
  return (
    <StateGrid>
      <State name="Asks, with a name as it was typed">
        <Button category="blind" onClick={askToGiveUp}>
          Give up the room
        </Button>
      </State>
      <State name="Tells">
        <Button
          category="blind"
          onClick={() =>
            modalService.openNotification({
              title: 'The lift is closed today',
              content: 'Take the one by the canteen.',
            })
          }
        >
          News of the building
        </Button>
      </State>
      <State name="A form, with a drawer above it">
        <Button
          category="blind"
          onClick={() => modalService.ask({ component: 'sampleVisitorModal', resolve: { name: typedName } })}
        >
          Your visitor
        </Button>
      </State>
      <State name="Asks for a name, which isn’t saved the first time">
        <Button category="blind" onClick={renamePlaylist}>
          Rename a playlist
        </Button>
      </State>
      <State name="Long, so its middle scrolls">
        <LongDialog />
      </State>
      <State name="Deletes">
        <DeletePlaylist />
      </State>
      <State name="Keeps changes">
        <UnsavedChanges />
      </State>
      <State name="With an icon, busy after “Log out”">
        <LogOutPopup />
      </State>
      <State name="Its code doesn’t arrive">
        <Button category="blind" onClick={() => modalService.ask({ component: 'sampleLateModal', resolve: {} })}>
          Open without a network
        </Button>
      </State>
      <State name="A pane, which stays while you go on">
        <Button
          category="blind"
          onClick={() =>
            notificationPaneService.addPane({
              id: 'sample-upload',
              component: 'sampleUploadPane',
              model: { file: 'roof-party.mp4' },
            })
          }
        >
          Add a film
        </Button>
      </State>
    </StateGrid>
  )
}

/**
 * The content is written as markup, so its own bold text and line break take effect, while the
 * typed name is escaped first: its tags become &lt;b&gt; and appear as characters. Without that,
 * part of the name would turn bold.
 */
const askToGiveUp = () =>
  modalService.ask({
    component: 'confirmationModal',
    size: 'sm',
    resolve: {
      title: 'Give up Birch at 14:00?',
      content: `<b>Someone else can book it.</b><br>${escapeHtml(typedName)} is told that you won’t come.`,
      confirmLabel: 'Give it up',
      cancelLabel: 'Keep it',
      isDestructive: true,
    },
  })

/**
 * Opens the rename dialog with a save that fails once, to show both the error and the second try.
 */
function renamePlaylist() {
  // Local to this call, so the first save fails again each time the dialog is opened.
  let tries = 0
  // Counts when the timer fires, 800 ms after the call: the first save makes it 1 and rejects, the
  // second makes it 2 and resolves. The wait leaves time to see the dialog busy.
  const save = () =>
    new Promise((resolve, reject) => setTimeout(() => (++tries > 1 ? resolve(undefined) : reject(new Error())), 800))
  const options = {
    title: 'Rename the playlist',
    placeholder: 'Enter playlist name here',
    maxLength: 100,
    callback: save,
  }
  // Nothing here needs the answer; the empty catch keeps a rejection from being reported as
  // unhandled.
  modalHelper.openRenameModal({ name: 'Noodle week', options }).catch(() => {})
}

/**
 * Sixteen equal paragraphs make the body taller than most screens, between a header and a footer.
 * The list never changes, so the index will do as key.
 */
function LongDialog() {
  const [isOpen, setIsOpen] = useState(false)
  const close = () => setIsOpen(false)
  return (
    <>
      <Button category="blind" onClick={() => setIsOpen(true)}>
        House rules
      </Button>
      <Modal show={isOpen} onClose={close}>
        <ModalHeader>Rules of the roof garden</ModalHeader>
        <ModalBody className={stack}>
          {Array.from({ length: 16 }, (_, index) => (
            <p key={index}>Whoever leaves last brings in the cushions, waters the herbs and turns off the lamps.</p>
          ))}
        </ModalBody>
        <ModalFooter>
          <Button onClick={close}>Agreed</Button>
        </ModalFooter>
      </Modal>
    </>
  )
}

/**
 * Deleting and cancelling both just close the dialog, so it can be opened again and again.
 */
function DeletePlaylist() {
  const [isOpen, setIsOpen] = useState(false)
  const close = () => setIsOpen(false)
  return (
    <>
      <Button category="blind" onClick={() => setIsOpen(true)}>
        Delete a playlist
      </Button>
      <DeleteConfirmModal isDeleteModalOpen={isOpen} title="Delete “Noodle week”?" onDelete={close} onCancel={close}>
        Three displays in the canteen go back to the menu of the day.
      </DeleteConfirmModal>
    </>
  )
}

/**
 * Going on and leaving end the same way here, by clearing the flag; there are no real changes to
 * keep.
 */
function UnsavedChanges() {
  const [isOpen, setIsOpen] = useState(false)
  const close = () => setIsOpen(false)
  return (
    <>
      <Button category="blind" onClick={() => setIsOpen(true)}>
        Leave the editor
      </Button>
      <UnsavedChangesModal isModalOpen={isOpen} onContinue={close} onLeave={close} />
    </>
  )
}

/**
 * Submitting doesn’t close the popup but makes its button load, and no work follows that would end
 * this. It closes through onClose.
 */
function LogOutPopup() {
  // One value instead of two flags, so the popup can’t be busy while closed. Busy counts as shown,
  // because anything but closed does.
  const [state, setState] = useState<'closed' | 'open' | 'busy'>('closed')
  return (
    <>
      <Button category="blind" onClick={() => setState('open')}>
        Log out
      </Button>
      <Popup
        show={state !== 'closed'}
        icon={LogOut}
        title="Log out of this phone?"
        content={'Your reservations stay.\nNews waits until you are back.'}
        buttonCategory="destructive"
        buttonName="Log out"
        buttonLoading={state === 'busy'}
        onClose={() => setState('closed')}
        onSubmit={() => setState('busy')}
      />
    </>
  )
}
