import { act, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { beforeEach, expect, test, vi } from 'vitest'
import { newRecord } from '~instance/core/table'
import type { Passport } from '~/data/passports/passport'
import { registerDialogs, openDialogs } from '~/platform/dialogs'
import { toasts } from '~/platform/toasts'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { type PassportOptions, PassportTypeahead } from './passport-typeahead'
import type { PassportChoice } from './use-passport'

const passport = (name: string, details: object = {}) => ({
  ...newRecord(),
  name,
  isForNotifications: false,
  ...details,
})
const chat = passport('House chat')
const films = passport('Film store', { applicationName: 'film-store', category: 'library' })
const old = passport('Old chat', { status: 'Invalid' })

const hear = vi.fn<(choice: PassportChoice) => void>()
let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  hear.mockClear()
  toasts.clear()
  pretendDesk()
  instance = await startInstance({ passports: [chat, films, old], as: maya })
})

/** Its host keeps what it reports, as a form does. */
function Host({ id, options }: { id?: string; options?: PassportOptions }) {
  const [model, setModel] = useState<Pick<Passport, 'id'> | null>(id ? { id } : null)
  const take = (choice: PassportChoice) => {
    hear(choice)
    setModel(choice.value)
  }
  return <PassportTypeahead label="Account" model={model} options={options} onChange={take} />
}
const field = () => screen.getByRole<HTMLInputElement>('combobox', { name: 'Account' })
const choose = async (name: RegExp) => {
  await userEvent.click(field())
  await userEvent.click(await screen.findByRole('option', { name }))
}

test('a passport that fails its check, or is never made, leaves the one before', async () => {
  registerDialogs({ passportCreateModal: async () => ({ default: () => null }) })
  const validationCallback = async ({ name }: Passport) =>
    name === 'House chat' ? null : 'Failed to validate passport'
  drawWithTexts(<Host id={chat.id} options={{ validationCallback }} />)
  await waitFor(() => expect(field().value).toBe('House chat (House chat)'))

  await choose(/Film store/)
  await screen.findByText('Failed to validate passport')
  await choose(/Create a new passport/)
  await act(async () => void openDialogs.at(-1)?.props.dismiss('cancel'))
  await choose(/Create a new passport/)
  await act(async () => openDialogs.at(-1)?.props.close({ status: 'failed' } as never))
  expect(toasts).toHaveLength(1)

  expect(hear).not.toHaveBeenCalled()
  expect(field().value).toBe('House chat (House chat)')
})

test('greys what can’t be used here, and reports a choice', async () => {
  drawWithTexts(<Host options={{ supportedTypes: ['house-chat'] }} />)
  await userEvent.click(field())
  const rows = await screen.findAllByRole('option', { name: /chat|Film/ })
  expect(rows.map((row) => [row.textContent?.split(' (')[0], row.ariaDisabled])).toEqual(
    expect.arrayContaining([
      ['House chat', null],
      ['Film store', 'true'],
      ['Old chat', 'true'],
    ]),
  )
  await choose(/House chat/)
  await waitFor(() => expect(hear.mock.calls).toMatchObject([[{ value: { id: chat.id }, refreshConfig: false }]]))
})

test.each([
  ['has stopped working', old.id, /no longer active/, []],
  ['isn’t there any more', 'gone', undefined, [{ value: null, refreshConfig: true }]],
])('says when the stored passport %s', async (_, id, problem, reports) => {
  drawWithTexts(<Host id={id} />)
  if (problem) await screen.findByText(problem)
  await waitFor(() => expect(hear.mock.calls.flat()).toEqual(reports))
})

test('keeps the stored passport when it can’t be read', async () => {
  instance.network.troubles = [{ request: `GET /api/v3/passport/passports/${chat.id}`, effect: 'fails' }]
  drawWithTexts(<Host id={chat.id} />)
  await waitFor(() => expect(toasts).toHaveLength(1))
  expect(hear).not.toHaveBeenCalled()
})
