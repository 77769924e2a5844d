import { screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { beforeEach, expect, test, vi } from 'vitest'
import { channel } from '~instance/channels/channel'
import { device } from '~instance/devices/device'
import { content } from '~instance/library/content'
import { contentIn } from '~instance/playlists/playlist'
import { playlistService } from '~/data/playlists/playlist-service'
import type { PlayoutTagRule, TagRule } from '~/data/playlists/playout-property'
import DialogHost from '~/kit/overlays/dialog-host'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { harbourHouse, locations, maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import '../dialogs'
import { RazPlayoutTagRules } from './playout-tag-rules'

const { Network } = RAZEnums.ResourceType
const publishTo = [{ targetId: harbourHouse.id, targetType: Network, name: 'Harbour House' }]
const lunch = channel({ name: 'Lunch', publishTo })
const [soup, cake] = ['Soup', 'Cake'].map((name) => contentIn(lunch, content({ name })))
const display = (name: string, ...tags: string[]) => device({ name, tags, networkId: harbourHouse.id })
const devices = [display('Gate', 'Entrance'), display('Canteen', 'Kitchen', '4K'), display('Bar', 'kitchen')]

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  pretendDesk()
  vi.spyOn(window, 'scrollTo').mockReturnValue()
  const contents = ['Soup', 'Cake'].map((name) => content({ name }))
  const playlistSources = [soup, cake].flatMap((source) => source ?? [])
  instance = await startInstance({ channels: [lunch], contents, playlistSources, devices, locations, as: maya })
})

function draw(given: Partial<Parameters<typeof RazPlayoutTagRules>[0]> = {}) {
  const reported: PlayoutTagRule[] = []
  function Host() {
    const [value, setValue] = useState<PlayoutTagRule | null>(given.value ?? null)
    return (
      <RazPlayoutTagRules
        channelId={lunch.id}
        {...given}
        value={value}
        onChange={(rule) => {
          reported.push(rule)
          setValue(rule)
        }}
      />
    )
  }
  drawWithTexts(
    <>
      <Host />
      <DialogHost />
    </>,
  )
  return { user: userEvent.setup(), reported, field: screen.getByRole('combobox', { name: 'Displays' }) }
}

const press = async (user: ReturnType<typeof userEvent.setup>, name: string) =>
  user.click(await screen.findByRole('button', { name }))
const reached = async (...names: string[]) =>
  waitFor(() => {
    const table = screen.getByRole('grid', { name: 'Plays on' })
    const shown = within(table)
      .getAllByRole('row')
      .flatMap((row) => row.querySelector('bdi')?.textContent ?? [])
    expect(shown).toEqual(names)
  })

test('rules say which displays they let through, and serve other contents once they have a name', async () => {
  const { user, reported, field } = draw()
  expect(field).toHaveProperty('value', 'Every display')
  await user.click(field)
  await user.click(await screen.findByRole('option', { name: /by their own tags/ }))
  await reached('Bar', 'Canteen', 'Gate')

  await press(user, 'Add rule')
  await user.click(await screen.findByRole('combobox', { name: 'Tags' }))
  await user.click(await screen.findByRole('option', { name: 'Kitchen' }))
  await user.click(screen.getAllByRole('button', { name: 'Apply' }).at(-1)!)
  await reached('Bar', 'Canteen')
  await user.type(await screen.findByRole('textbox', { name: 'Name' }), 'Kitchens')
  await waitFor(() => expect(screen.getByRole('button', { name: 'Save' })).toHaveProperty('disabled', false))
  await press(user, 'Save')
  await waitFor(() => expect(field).toHaveProperty('value', 'Kitchens'))
  expect(reported).toMatchObject([{ tagRuleTemplateName: 'Kitchens', tagRules: [{ values: ['Kitchen'] }] }])

  // Another content has them too, and people hear of both before they go.
  const [playoutTagRule] = reported
  const uses = [soup, cake].flatMap((source) =>
    source ? [{ id: source.id, playoutSchedule: { playoutTagRule } }] : [],
  )
  await playlistService.updatePlaylistItems(lunch.id, uses)
  await press(user, 'Edit')
  await press(user, 'Delete')
  const question = (await screen.findByText(/play on every display/)).closest('section, [role=dialog]')
  expect(question?.textContent).toMatch(/Cake.*Soup|Soup.*Cake/)
  await user.click(screen.getAllByRole('button', { name: 'Delete' }).at(-1)!)
  await waitFor(() => expect(field).toHaveProperty('value', 'Every display'))
  expect((await playlistService.getTagRuleTemplates()).size).toBe(0)
})

test('a new name that fails leaves the saved rules as they are, and their dialog open', async () => {
  const tagRules: TagRule[] = [{ valueType: 'DeviceTag', operator: 'equal', values: ['4K'] }]
  const saved = await playlistService.createTagRuleTemplate({ name: 'Sharp ones', tagRules })
  const value = { tagRuleTemplateId: saved?.id, tagRuleTemplateName: saved?.name, tagRules }
  const { user, reported } = draw({ value })
  await press(user, 'Edit')
  await press(user, "Remove the rule “Includes '4K'”")
  await press(user, 'Add rule')
  await user.type(await screen.findByRole('combobox', { name: 'Tags' }), 'Entrance,')
  await user.click(screen.getAllByRole('button', { name: 'Apply' }).at(-1)!)

  instance.network.troubles.push({ request: 'POST /api/v3/channelplaylist/tagruletemplates', effect: 'fails' })
  await press(user, 'Save')
  await press(user, 'Save as new')
  await user.type(await screen.findByRole('textbox', { name: 'Name of the rules' }), 'Doors')
  await user.click(screen.getAllByRole('button', { name: 'Save' }).at(-1)!)
  await waitFor(() => expect(screen.getByRole('button', { name: 'Save' })).toHaveProperty('disabled', false))
  expect(reported).toEqual([])

  // The next Save still knows whose rules these are.
  instance.network.troubles.length = 0
  await press(user, 'Save')
  await press(user, 'Change it everywhere')
  await waitFor(() => expect(reported).toMatchObject([{ tagRuleTemplateId: saved?.id }]))
  expect(await playlistService.getTagRuleTemplates()).toMatchObject({
    items: [{ tagRules: [{ values: ['Entrance'] }] }],
  })
})

test('who wants rules for one content alone gets a dialog of its own, and the saved ones stay', async () => {
  const tagRules: TagRule[] = [{ valueType: 'DeviceTag', operator: 'equal', values: ['4K'] }]
  const value = { tagRuleTemplateId: 'sharp', tagRuleTemplateName: 'Sharp ones', tagRules }
  const { user, reported, field } = draw({ value })
  await user.click(field)
  await user.click(await screen.findByRole('option', { name: /by their own tags/ }))
  await press(user, 'Add rule')
  await user.type(await screen.findByRole('combobox', { name: 'Tags' }), 'Entrance,')
  await user.click(screen.getAllByRole('button', { name: 'Apply' }).at(-1)!)
  await press(user, 'Apply')
  await waitFor(() => expect(reported).toMatchObject([{ tagRules: [{ values: ['Entrance'] }] }]))
  expect(reported[0]).not.toHaveProperty('tagRuleTemplateId')
})

test('what a folder has is the default, and “every display” is another choice', async () => {
  const inherited = { tagRules: [{ valueType: 'ContentTag' as const, operator: 'equal' as const }] }
  const { user, reported, field } = draw({ isInheritedContent: true, inherited, contentTags: ['lobby', 'kitchen'] })
  expect(field).toHaveProperty('value', 'Displays with all tags of the content (default)')
  expect(screen.getByText('lobby and kitchen')).toBeTruthy()
  await user.click(field)
  await user.click(await screen.findByRole('option', { name: 'Every display' }))
  await user.click(field)
  await user.click(await screen.findByRole('option', { name: /default/ }))
  expect(reported).toEqual([
    { isDisabled: false, tagRules: [{ valueType: 'None' }] },
    { isDisabled: false, tagRules: [] },
  ])
})
