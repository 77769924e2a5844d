import { screen, waitFor } from '@testing-library/react'
import { userEvent } from '@testing-library/user-event'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { community } from '~instance/feeds/feed'
import { post } from '~instance/posts/post'
import { conversationalHelper } from '~/data/ai/conversational-helper'
import DialogHost from '~/kit/overlays/dialog-host'
import { closeDialogs } from '~/testing/close-dialogs'
import { startInstance } from '~/testing/instance'
import { jonas } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import './dialogs'

const service = '/api/v3/contentintelligence/conversations'
let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  instance = await startInstance({
    posts: ['one', 'two', 'three', 'four', 'five'].map((name) => post({ title: `Kiln ${name}`, postType: 'Story' })),
    feeds: [community({ name: 'Potters', memberIds: [jonas.id] })],
    as: jonas,
  })
  drawWithTexts(<DialogHost />)
})

afterEach(closeDialogs)

const ask = (text: string) => userEvent.type(screen.getByRole('textbox', { name: 'Your question' }), `${text}{Enter}`)
const said = () =>
  instance.data.conversations
    .all()
    .flatMap(({ messages }) => messages.filter(({ isMine, isHidden }) => isMine && !isHidden).map(({ text }) => text))

test('a wish is sent at once, and the answer says where it comes from', async () => {
  conversationalHelper.openConversationalModal({ label: 'Kiln', message: 'Where is the kiln?' }).catch(() => {})
  await screen.findByText('5 relevant sources found')
  expect(screen.getByText('Kiln four')).not.toBeNull()
  expect(screen.queryByText('Kiln five')).toBeNull()
  await userEvent.click(screen.getByRole('button', { name: 'Show more' }))
  expect(screen.getByText('Kiln five')).not.toBeNull()
  expect(said()).toEqual(['Where is the kiln?'])
})

test('people choose among what the assistant offers, and a choice that got lost can be made again', async () => {
  conversationalHelper.openConversationalModal({ label: '', message: 'Which community is for me?' }).catch(() => {})
  await screen.findByRole('button', { name: 'Select' })
  instance.network.troubles.push({ request: `POST ${service}`, effect: 'fails' })
  await userEvent.click(screen.getByRole('button', { name: 'Select' }))
  const retry = await screen.findByRole('button', { name: 'Retry' })
  instance.network.troubles.length = 0
  await userEvent.click(retry)
  await screen.findByRole('button', { name: 'Selected' })
  await screen.findByText(/^Potters it is/)
})

test('a message that wasn’t sent can be sent again, and none arrives twice when its answer is lost', async () => {
  conversationalHelper.openConversationalModal().catch(() => {})
  await screen.findByRole('textbox', { name: 'Your question' })
  instance.network.troubles.push({ request: `POST ${service}`, effect: 'fails' })
  await ask('Hello')
  const retry = await screen.findByRole('button', { name: 'Retry' })
  instance.network.troubles.length = 0
  await userEvent.click(retry)
  await screen.findByText(/found nothing/)

  instance.network.troubles.push({ request: `POST ${service}`, effect: 'is done, but its answer is lost' })
  await ask('Is it warm?')
  await waitFor(() => expect(screen.getAllByText(/found nothing/)).toHaveLength(2))
  expect(said()).toEqual(['Hello', 'Is it warm?'])
})

test('when the assistant gives up, it says so, and can be asked once more', async () => {
  conversationalHelper.openConversationalModal({ label: '', message: 'I want a raise' }).catch(() => {})
  await screen.findByText(/couldn’t answer/)
  expect(screen.getByText('Of money I know nothing.')).not.toBeNull()
  await userEvent.click(screen.getByRole('button', { name: 'Try again' }))
  await waitFor(() => expect(said()).toEqual(['I want a raise', 'I want a raise']))
})
