import { act, fireEvent, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useRef, useState } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { Button } from '~/kit/buttons/button'
import { Input } from '~/kit/fields/input'
import { SearchField } from '~/kit/fields/search-field'
import { TextArea } from '~/kit/fields/text-area'
import { modalService, openDialogs } from '~/platform/dialogs'
import { leaveTopLayer } from '~/platform/layers'
import { escapeHtml } from '~/platform/texts/markup'
import { toasts } from '~/platform/toasts'
import { pretendDesk } from '~/testing/desk'
import { drawWithTexts } from '~/testing/texts'
import '../dialogs'
import { BottomSheet } from './bottom-sheet'
import DialogHost from './dialog-host'
import { ModalBody, ModalFooter } from './dialog-parts'
import { Drawer } from './drawer'
import { Menu } from './menu'
import { Modal } from './modal'
import { Popup } from './popup'
import { SvgImage } from './svg-image'
import { TimeZoneDropdown } from './time-zone-dropdown'
import { useBackStep } from './use-back-step'

beforeEach(() => openDialogs.clear())
afterEach(() => void vi.restoreAllMocks())

test('a name reads exactly as it was typed, in a title and in the text', async () => {
  drawWithTexts(<DialogHost />)
  void modalService.ask({
    component: 'confirmationModal',
    resolve: {
      title: '<b>x</b>',
      content: `<b>Sure?</b> ${escapeHtml('<b>x</b>')} <img src="x" onerror="alert(1)"> leaves.`,
    },
  })
  const dialog = await screen.findByRole('dialog', { name: '<b>x</b>' })
  expect(dialog).toHaveProperty('textContent', expect.stringContaining('Sure? <b>x</b>  leaves.'))
  expect(dialog.querySelector('img')).toBeNull()
})

test('of two dialogs that open at once, the upper one is alive and leaves first', async () => {
  drawWithTexts(<DialogHost />)
  const lower = modalService.openNotification({ title: 'Lower' })
  const upper = modalService.openNotification({ title: 'Upper' })

  // What is dead has no role.
  await screen.findByRole('dialog', { name: 'Upper' })
  expect(screen.queryByRole('dialog', { name: 'Lower' })).toBeNull()
  await userEvent.keyboard('{Escape}')
  await expect(upper).resolves.toBeUndefined()

  await screen.findByRole('dialog', { name: 'Lower' })
  expect(leaveTopLayer('back')).toBe(true)
  await expect(lower).resolves.toBeUndefined()
})

test.each([
  [{}, []],
  [{ buttonSecondaryTitle: 'Not now' }, ['Not now']],
  [{ buttonTitle: 'Pin it', buttonSecondaryTitle: 'Not now' }, ['Not now', 'Pin it']],
])('a sheet with %o has the buttons %o and, as the last, the one that closes it', async (titles, names) => {
  drawWithTexts(<BottomSheet show title="Pin the post?" {...titles} />)
  const dialog = await screen.findByRole('dialog', { name: 'Pin the post?' })
  const buttons = within(dialog).getAllByRole('button')
  expect(buttons.map((button) => button.textContent || button.getAttribute('aria-label'))).toEqual([...names, 'Close'])
})

test('Enter in a field presses the main button of a dialog, unless the field has a use for it', async () => {
  const onSave = vi.fn<() => void>()
  const fields = (
    <>
      <ModalBody>
        <Input aria-label="Name" />
        <TextArea aria-label="Text" />
        <SearchField aria-label="Search" value="" onChange={() => {}} />
      </ModalBody>
      <ModalFooter>
        <Button category="blind">Cancel</Button>
        <Button onClick={onSave}>Save</Button>
      </ModalFooter>
    </>
  )
  const { rerender } = drawWithTexts(<Modal show>{fields}</Modal>)
  await userEvent.type(await screen.findByLabelText('Text'), 'One{Enter}two')
  await userEvent.type(screen.getByLabelText('Search'), '{Enter}')
  expect(onSave).not.toHaveBeenCalled()
  await userEvent.type(screen.getByLabelText('Name'), 'Kiln{Enter}')
  expect(onSave).toHaveBeenCalledTimes(1)

  rerender(<Drawer show>{fields}</Drawer>)
  await userEvent.type(await screen.findByLabelText('Name'), 'Kiln{Enter}')
  expect(onSave).toHaveBeenCalledTimes(1)
})

test('what people type during a save would be lost, so nothing can be typed until it has failed', async () => {
  let fail = () => {}
  const callback = vi.fn<() => Promise<never>>(
    () => new Promise((_, reject) => (fail = () => reject(new Error('The server is gone.')))),
  )
  drawWithTexts(<DialogHost />)
  const { dismiss } = modalService.open({
    component: 'renameModal',
    resolve: { model: { name: 'Kiln', options: { callback } } },
  })
  const field = await screen.findByRole('textbox')
  await userEvent.type(field, ' 2{Enter}')
  expect(field.closest('[inert]')).not.toBeNull()
  await act(async () => fail())
  expect(field.closest('[inert]')).toBeNull()
  expect(document.activeElement).toBe(field)

  // Whoever has left it meanwhile hears of the failure, too.
  await userEvent.type(field, '{Enter}')
  await act(async () => void dismiss('escape key press'))
  await waitFor(() => expect(field.isConnected).toBe(false))
  await act(async () => fail())
  expect(toasts.at(-1)?.message).toContain('wasn’t saved')
})

test('Escape closes a sheet and goes no further, unless nobody listens', async () => {
  const onClose = vi.fn<() => void>()
  const onKeyDown = vi.fn<() => void>()
  const sheet = (onClose?: () => void) => (
    <div onKeyDown={onKeyDown}>
      <BottomSheet show title="Pin the post?" onClose={onClose} />
    </div>
  )
  const { rerender } = drawWithTexts(sheet(onClose))
  fireEvent.keyDown(await screen.findByRole('dialog'), { key: 'Escape' })
  expect([onClose, onKeyDown].map((heard) => heard.mock.calls.length)).toEqual([1, 0])

  rerender(sheet())
  fireEvent.keyDown(screen.getByRole('dialog'), { key: 'Escape' })
  expect([onClose, onKeyDown].map((heard) => heard.mock.calls.length)).toEqual([1, 1])
})

test('Escape closes a dialog also when the button that had the focus is gone', async () => {
  drawWithTexts(<DialogHost />)
  const notice = modalService.openNotification({ title: 'Removed' })
  await screen.findByRole('dialog', { name: 'Removed' })
  fireEvent.keyDown(document.body, { key: 'Escape' })
  await expect(notice).resolves.toBeUndefined()
})

test('a drawer that breaks says so in its place, and closes', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const Broken = () => {
    throw new Error('A field is missing.')
  }
  const onClose = vi.fn<() => void>()
  drawWithTexts(
    <>
      <h1>Visitors</h1>
      <Drawer show onClose={onClose}>
        <Broken />
      </Drawer>
    </>,
  )
  await screen.findByRole('dialog', { name: 'This can’t be shown' })
  screen.getByRole('heading', { name: 'Visitors', hidden: true })
  await userEvent.click(screen.getByRole('button', { name: 'Close' }))
  expect(onClose).toHaveBeenCalled()
})

test('a popup draws a paragraph for each line, and says whether it was dismissed', async () => {
  const onClose = vi.fn<(isDismissed: true) => void>()
  const onSubmit = vi.fn<() => void>()
  drawWithTexts(
    <Popup show title="Log out?" content={'One\n\nThree'} buttonName="Log out" {...{ onClose, onSubmit }} />,
  )
  const dialog = await screen.findByRole('dialog')
  expect([...dialog.querySelectorAll('p')].map((line) => line.textContent)).toEqual(['One', '', 'Three'])

  await userEvent.click(screen.getByRole('button', { name: 'Log out' }))
  await userEvent.click(screen.getByRole('button', { name: 'Cancel' }))
  expect([onSubmit.mock.calls, onClose.mock.calls]).toEqual([[[]], [[true]]])
})

test.each([
  ['a list', [{ value: 'edit', label: 'Edit' }]],
  [
    'groups',
    [{ items: [] }, { header: 'action', insertDivider: true, items: [{ value: 'edit', label: '<b>Edit</b>' }] }],
  ],
  ['a record', { edit: { name: 'Edit' }, sep1: '---------' }],
])('a menu takes %s and reports the chosen value', async (_, items) => {
  const onAction = vi.fn<(value: string) => void>()
  drawWithTexts(
    <Menu items={items} onAction={onAction}>
      <Button>More</Button>
    </Menu>,
  )
  await userEvent.click(screen.getByRole('button', { name: 'More' }))
  const entry = await screen.findByRole('menuitem', { name: 'Edit' })
  expect(screen.queryByRole('separator')).toBeNull()
  await userEvent.click(entry)
  expect(onAction.mock.calls).toEqual([['edit']])
})

function SharedMenu() {
  const trigger = useRef<HTMLElement>(null)
  const [isOpen, setIsOpen] = useState(false)
  return (
    <>
      <Button ref={trigger} onClick={() => setIsOpen(true)}>
        More
      </Button>
      <Menu
        isOpen={isOpen}
        onOpenChange={setIsOpen}
        triggerRef={trigger}
        items={[{ value: 'edit', label: 'Edit' }]}
        onAction={() => {}}
      />
    </>
  )
}

test.each([
  ['phone', false],
  ['desk', true],
])('on a %s, a menu that many buttons share is ready for the keyboard and goes with “back”', async (_, isDesk) => {
  pretendDesk(isDesk)
  drawWithTexts(<SharedMenu />)
  await userEvent.tab()
  await userEvent.keyboard('{Enter}')
  const entry = await screen.findByRole('menuitem')
  await vi.waitFor(() => expect(document.activeElement).toBe(entry))

  act(() => void leaveTopLayer('back'))
  await vi.waitFor(() => expect(screen.queryByRole('menu')).toBeNull())
  expect(leaveTopLayer('back')).toBe(false)
})

function Folder() {
  const [isOpen, setIsOpen] = useState(true)
  useBackStep(isOpen ? () => setIsOpen(false) : undefined)
  return isOpen ? 'Inside a folder' : 'At the top'
}

test('“back” leads out of what people have opened in a dialog before it ends the dialog; Escape ends it at once', async () => {
  const leave = vi.fn()
  drawWithTexts(
    <Modal show onClose={leave} aria-label="Files">
      <Folder />
    </Modal>,
  )
  await screen.findByText('Inside a folder')
  act(() => void leaveTopLayer('escape key press'))
  expect(leave).toHaveBeenCalledOnce()
  act(() => void leaveTopLayer('back'))
  await screen.findByText('At the top')
  expect(leave).toHaveBeenCalledOnce()
  act(() => void leaveTopLayer('back'))
  expect(leave).toHaveBeenCalledTimes(2)
})

const zones = [
  { value: 'Europe/Lisbon', label: '(GMT) Lisbon' },
  { value: 'Europe/Berlin', label: '(GMT +1:00) Berlin' },
  { value: 'Europe/Istanbul', label: '(GMT +3:00) Istanbul' },
]

test('a time zone chosen with the keyboard is reported like a clicked one', async () => {
  const onChange = vi.fn<(value: string) => void>()
  const { rerender } = drawWithTexts(
    <TimeZoneDropdown value="Europe/Berlin" onTimeZoneChange={onChange} timeZones={zones} />,
  )
  const trigger = screen.getByRole('combobox')
  expect(trigger).toHaveProperty('textContent', '(GMT +1:00) Berlin')

  await userEvent.click(trigger)
  await screen.findByRole('listbox')
  await userEvent.keyboard('{ArrowDown}{Enter}')
  expect(onChange.mock.calls).toEqual([['Europe/Istanbul']])
  expect(trigger).toHaveProperty('textContent', '(GMT +3:00) Istanbul')

  await userEvent.click(trigger)
  await userEvent.click(await screen.findByRole('option', { name: '(GMT) Lisbon' }))
  expect(onChange.mock.lastCall).toEqual(['Europe/Lisbon'])

  rerender(<TimeZoneDropdown value="Mars/Base" onTimeZoneChange={onChange} timeZones={zones} />)
  expect(trigger).toHaveProperty('textContent', '(GMT) Lisbon')
})

test('a drawing is cleaned before it becomes part of the page', async () => {
  const markup =
    '<svg xmlns="http://www.w3.org/2000/svg"><script>alert(1)</script><path d="M0 0h8" onclick="alert(1)"/></svg>'
  const { container } = drawWithTexts(<SvgImage path={`data:image/svg+xml,${encodeURIComponent(markup)}`} />)
  await vi.waitFor(() => expect(container.querySelector('path')).not.toBeNull())
  expect(container.querySelector('script, [onclick]')).toBeNull()
})
